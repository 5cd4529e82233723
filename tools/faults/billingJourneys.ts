import { askForChannel, back, type Journey, once } from './steps.ts';

/** Payments and invoices. */
export const billingJourneys: Record<string, Journey> = {
  'payment taken': ['customers', /^Receive Cash: /, { Amount: '50' }, 'Receive Payment'],
  'payment with an SMS': ['customers', /^Receive Cash: /, askForChannel, 'SMS (WEB)', 'Select', { Amount: '50' }, 'Receive Payment'],
  'payment for an invoice': ['customers', /^Receive Cash: /, 'Select an Invoice'],
  'received payments': ['payment taken', back, 'Payments Report', 'Received Payments'],
  'payments filtered': ['received payments', /\d{4}-\d/, 'Cash', 'Apply Filter'],
  'statement of a payment': ['received payments', /, ₹ 50$/],
  'payment corrected': ['received payments', /: Edit$/, { Amount: '60' }, 'Update'],
  'payment deleted': ['received payments', /: Delete$/, 'Yes, Delete'],
  'payments as a file': ['received payments', 'Download', 'Download (PDF)'],
  'uploaded receipts': ['dashboard', 'Payments Report', 'Payment Receipt'],
  'receipt approved': ['uploaded receipts', /^Approve: /, 'Receive Payment'],
  'receipt rejected': ['uploaded receipts', /^Reject: /, 'Yes, Reject'],

  invoices: ['dashboard', 'Invoice'],
  'invoices filtered': ['invoices', /^\d\d [A-Z][a-z]{2}, 20/, 'Unpaid', 'Apply Filter'],
  'older invoices': ['invoices', (page) => page.getByRole('button', { name: /^2\. / }).hover(), (page) => page.mouse.wheel(0, 9000)],
  'invoices added up': ['invoices', 'Total'],
  'invoices as a file': ['invoices', 'Download', 'Short Format (PDF)'],
  'invoices to send': ['invoices', 'Send Invoices', 'SMS (Web)'],
  'invoices sent by the service': ['invoices to send', /^Select All/, 'Send Invoices'],
  'invoice sent as a text': ['invoices', 'Send Invoices', 'SMS (SIM)', /^Select All/, 'Send Invoice'],
  invoice: ['invoices', /^1\. /],
  'invoice paid': ['invoice', 'More', 'Receive Cash', { Amount: '10' }, 'Receive Payment'],
  'invoice shared': ['invoice', 'Share Invoice', 'Others'],
  'invoice as a sheet': ['invoice', 'Share Invoice', 'Download', 'Excel'],
  'invoice on a small printer': ['invoice', 'Share Invoice', 'Print', 'Thermal (58MM)', once(/^Thermal printer/)],

  'account page': ['dashboard', 'Settings'],
  'billing settings': ['account page', 'Billing', { 'UPI ID': 'nandini@upi' }, 'Update'],
  'invoice settings': ['account page', 'Invoice'],
  'invoice settings changed': ['invoice settings', { 'GST Number': '27ABCDE1234F1Z5' }, 'Update'],
};
