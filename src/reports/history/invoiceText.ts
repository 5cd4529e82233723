/*
 * Builds the text of one customer's bill from a monthly order row, the dates of the filter and a
 * given header and footer. The text grows in one variable: a line for each product is appended
 * directly, while the other parts go through a helper that replaces the whole text with its
 * translation.
 */
import { type TextKey, type TextValues, t, textOf } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';
import { type HistoryFilter, pastDue } from './history';

type Frame = { header: string; footer: string };

/** Returns a customer's bill as a message. Each translation gets the message so far as a value, so that a language can change the order. */
export function invoiceText(row: MonthlyOrderRow, { startDate, endDate }: HistoryFilter, { header, footer }: Frame) {
  const { name, products, delivery_charge, due } = row;
  const past = pastDue(row);
  let message = `${header}\n\n`;
  const add = (key: TextKey, values?: TextValues) => {
    // `message` comes after the spread, so no entry of `values` can replace it. The result
    // overwrites the text, so a translation must contain the `message` value, or all earlier lines
    // are lost.
    message = t(key, { ...values, message });
  };

  add('label.invoiceDetails');
  add('label.customerMsg', { name });
  add('label.customerInvoiceFrom', { startDate: dateHFormat(startDate), endDate: dateHFormat(endDate) });
  for (const { product_name, total_quantity, unit, price, total_product_price } of products) {
    message += `${product_name}: ${total_quantity}(${textOf('sUnit', unit)})\n`;
    add('label.invoicePrice', { price: money(price) });
    add('label.invoiceTotalPrice', { total_price: money(total_product_price) });
  }
  if (delivery_charge > 0) add('label.invoiceDeliveryCharge', { delivery_charge: money(delivery_charge) });
  if (past >= 0) add('label.invoicePastDue', { past_due: money(past.toFixed(2)) });
  else add('label.invoiceAdvance', { advance: money(-past) });
  // The sign picks the wording: a `due` of -50 is shown as 50 paid in advance, and 0 counts as
  // due.
  if (due >= 0) add('label.invoiceTotalDue', { total_due: money(due) });
  else add('label.invoiceAdvancePaid', { advance_paid: money(-due) });
  return message + footer;
}
