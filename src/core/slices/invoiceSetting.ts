/** What the invoices show, and how the dairy can be paid. */
export type InvoiceSetting = {
  showName: boolean;
  showMobileNo: boolean;
  showDairyName: boolean;
  /** An empty row for a day without delivery. */
  showLeaveDay: boolean;
  payTmMobileNo: string;
  googlePay: string;
  phonepe: string;
  bankName: string;
  accountNo: string;
  ifscCode: string;
  upiId: string;
  accountHolderName: string;
  invoiceFooterNote: string;
  /** Whether customers get an app notification on each delivery; empty until loaded. */
  sendNotification: boolean | '';
  /** The detailed invoice has the products in rows (pc1) or in columns (pc2). */
  detailInvoiceFormat: string;
  /** A text until it is loaded. */
  tableFontSize: number | string;
  /** The address of a page that shows the formats. */
  sampleFormat?: string;
  qrCodeUrl: string;
  gstin: string;
  fssaiNum?: string;
};

const initial: { invoiceSetting: InvoiceSetting } = {
  invoiceSetting: {
    showName: false,
    showMobileNo: false,
    showDairyName: false,
    showLeaveDay: true,
    payTmMobileNo: '',
    googlePay: '',
    phonepe: '',
    bankName: '',
    accountNo: '',
    ifscCode: '',
    upiId: '',
    accountHolderName: '',
    invoiceFooterNote: '',
    sendNotification: '',
    detailInvoiceFormat: 'pc2',
    tableFontSize: '14',
    qrCodeUrl: '',
    gstin: '',
  },
};

export function invoiceSetting(state = initial, action: { type: 'GET_INVOICE_SETTING'; data: InvoiceSetting }): typeof initial {
  return action.type === 'GET_INVOICE_SETTING' ? { invoiceSetting: action.data } : state;
}
