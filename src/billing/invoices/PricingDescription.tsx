/*
 * Lists the parts of an invoice's bill from the subtotal down to the amount to pay, with earlier
 * unpaid invoices as lines of their own. The figures are printed as the invoice holds them and
 * nothing is added up here, so changing a line never changes the total.
 */
import { CardLayout } from '../../components/CardLayout';
import { MoneyLine } from '../../components/MoneyLine';
import { useText } from '../../core/i18n';
import { dateDMFormat, dateHFormat } from '../../core/Lib/dates';
import type { Invoice } from '../../core/slices/v2Invoices';
import { space } from '../../core/theme';

/** Shows how the amount to pay is calculated. */
export function PricingDescription({ invoice }: { invoice: Invoice }) {
  const t = useText();
  const { past_due_invoices: open } = invoice;
  // Anything other than an array, such as null, counts as no earlier invoices, which leaves out
  // both the heading and its lines. The invoice number serves as the key, so it must not repeat
  // within the list.
  const earlier = Array.isArray(open) ? open : [];
  return (
    <CardLayout cardStyle={{ marginVertical: space.xs }} cardItemStyle={{ paddingVertical: space.s }}>
      <MoneyLine label={t('v2.invoices.label.subTotal')} value={invoice.sub_total_without_gst} />
      <MoneyLine label="GST(+)" value={invoice.total_gst_amount ?? 0} />
      <MoneyLine label={`${t('v2.invoices.label.deliveryCharges')}(+)`} value={invoice.delivery_charges} />
      {invoice.is_it_opening_balance && <MoneyLine label={t('v2.invoices.label.openingBalance')} value={invoice.opening_balance} />}
      <MoneyLine label={`${t('v2.invoices.label.paid')}(-)`} value={invoice.paid_amount} />
      {earlier.length > 0 && <MoneyLine label={t('v2.invoices.label.pastDueInvoices')} />}
      {earlier.map(({ invoice_number, start_date, end_date, due_amount }) => (
        <MoneyLine
          key={invoice_number}
          isPart
          label={`#${invoice_number} (${dateDMFormat(start_date)} - ${dateHFormat(end_date)})`}
          value={due_amount}
        />
      ))}
      <MoneyLine isTotal label={t('v2.invoices.label.amountToPay')} value={invoice.amount_to_pay} />
    </CardLayout>
  );
}
