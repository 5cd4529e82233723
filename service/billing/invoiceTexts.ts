/*
 * Turns a bill into plain text in two shapes: a message with one fact per line, and a receipt of
 * fixed width for a thermal printer. Both take their amounts from the invoice and its helpers and
 * calculate no totals of their own. In the receipt, `columns` lays out a row of figures and
 * `dayLines` builds the daily part, which a detailed receipt puts before the totals per product.
 */
import { balanceText } from '../messaging/smsSending.ts';
import { centred, pair, rule, wrapped } from '../papers/receiptLines.ts';
import { dayText } from '../time.ts';
import { amountLines, type Bill, type InvoiceType, otherAmounts, periodText, soldProducts } from './invoice.ts';
import type { InvoiceHead } from './invoiceHead.ts';

/** An invoice as a text message. It avoids special characters, which would halve the length of an SMS. */
export function invoiceMessage({ dairy_name, upi_id }: InvoiceHead, { invoice, sales }: Bill) {
  // `Math.abs` drops the sign, so the label has to tell whether an amount is added or taken off.
  // Dashes are replaced after joining, which also covers those in names.
  return [
    `Dear ${invoice.customer_name},`,
    `Invoice #${invoice.invoice_number} (${periodText(invoice)})`,
    ...soldProducts(sales).map(({ product, quantity, rate, amount }) => `${product}: ${quantity} x ${rate} = Rs. ${amount}`),
    ...otherAmounts(invoice).map(([label, amount]) => `${label}: Rs. ${Math.abs(amount)}`),
    `Amount to Pay: Rs. ${invoice.amount_to_pay}`,
    ...(invoice.customer_total_due < 0 ? [balanceText(invoice.customer_total_due)] : []),
    ...(upi_id ? [`UPI ID: ${upi_id}`] : []),
    dairy_name,
  ]
    .join('\n')
    .replaceAll('–', '-');
}

/**
 * The widths 6, 7, 8 and 11 add up to 32, the full line. `columns('10 Jan', '2', '', '105.00')`
 * pads the empty evening to 8 spaces, so the amount still ends at the right edge.
 */
const columns = (first: string, ...figures: string[]) =>
  first.padEnd(6) + figures.map((figure, i) => figure.padStart([7, 8, 11][i] ?? 0)).join('');

/** The deliveries day by day, grouped by product. */
const dayLines = (sales: Bill['sales']) =>
  [...Map.groupBy(sales, ({ rate, product }) => `${product} @ ${rate}`)].flatMap(([title, own]) => [
    ...wrapped(title),
    ...own.map(({ date, morning, evening, amount }) =>
      columns(dayText(date).slice(0, 6), morning ? String(morning) : '', evening ? String(evening) : '', amount.toFixed(2)),
    ),
    rule,
  ]);

/** An invoice for a 58 mm printer, which has 32 characters per line. */
export function invoiceReceipt(settings: InvoiceHead, { invoice, sales }: Bill, type: InvoiceType) {
  const { customer_name, customer_total_due: due } = invoice;
  const owner = [settings.show_name && settings.owner_name, settings.show_mobile_no && settings.owner_mobile_no].filter(Boolean).join(', ');
  // Each product group of `dayLines` ends with its own rule, so the totals per product follow
  // without another one. Without sales, the column titles and the rule after the products are left
  // out too.
  const lines = [
    ...(settings.show_dairy_name ? centred(settings.dairy_name) : []),
    ...centred(owner),
    ...(settings.gstin ? centred(`GSTIN ${settings.gstin}`) : []),
    ...(settings.fssai_num ? centred(`FSSAI ${settings.fssai_num}`) : []),
    rule,
    ...wrapped(`Invoice #${invoice.invoice_number}`),
    ...wrapped(periodText(invoice)),
    ...wrapped(customer_name),
    rule,
    ...(type === 'detailed' && sales.length ? [columns('Date', 'Morn', 'Even', 'Amount'), ...dayLines(sales)] : []),
    ...soldProducts(sales).flatMap(({ product, quantity, rate, amount }) => pair(`${product} ${quantity} x ${rate}`, amount.toFixed(2))),
    ...(sales.length ? [rule] : []),
    ...amountLines(invoice).flatMap(([label, amount]) => pair(label, amount.toFixed(2))),
    rule,
    ...pair('Amount to Pay', `Rs ${invoice.amount_to_pay.toFixed(2)}`),
    ...(due < 0 ? pair('Advance', `Rs ${(-due).toFixed(2)}`) : []),
    ...(settings.upi_id ? ['', ...wrapped(`UPI ${settings.upi_id}`)] : []),
    ...(settings.delivery_report_invoice_message ? ['', ...centred(settings.delivery_report_invoice_message)] : []),
  ];
  return lines.join('\n');
}
