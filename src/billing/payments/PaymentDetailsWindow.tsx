/*
 * Shows a fixed heading at once and, below it, a `Statement` that loads the payment's details by
 * id. `Statement` passes through three states, failed, loading and loaded, and just the last one
 * draws the invoice lines and the remainder. Keeping the request in the inner component means that
 * the title and explanation stay in place while the part below changes.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { NotLoaded } from '../../components/list/NotLoaded';
import { CardLoader } from '../../components/list/Placeholders';
import { useLoadedData } from '../../components/list/useLoad';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { ruledRow, space } from '../../core/theme';
import { AmountBadge } from '../AmountBadge';
import { invoicePeriod } from './payment';
import { getPaymentDetails } from './paymentActions';

type Props = { visible: boolean; onClose: () => void; paymentId: number };

/** The invoices that a payment has paid, and how much of it is left. */
export function PaymentDetailsWindow({ visible, onClose, paymentId }: Props) {
  const t = useText();
  return (
    <Sheet visible={visible} onClose={onClose} title={t('v2.payments.label.paymentStatement')} closeTitle={t('v2.filters.btn.close')}>
      <AppText tone="inkSoft" align="center">
        {t('v2.payments.message.paymentStatement')}
      </AppText>
      <AppText kind="strong" style={styles.heading}>
        Invoices
      </AppText>
      <Statement id={paymentId} />
    </Sheet>
  );
}

function Statement({ id }: { id: number }) {
  const t = useText();
  const { data, load } = useLoadedData(async () => {
    const result = await getPaymentDetails({ id });
    // `getPaymentDetails` returns its fields next to `success`, so the whole result is wrapped as
    // `data` for the hook. A failure is passed on unchanged.
    return result.success ? { success: true, data: result } : result;
  });
  // Checked before the missing data, since a failed first load has no data either and would
  // otherwise show the loader with no way to retry.
  if (load.status === 'failed') return <NotLoaded onRetry={load.retry} />;
  if (!data) return <CardLoader iRow={2} />;
  const { paymentDetails: lines, remainingUnsettledAmount: rest } = data;
  // The message for no invoices and the remainder are independent, so both can appear. The
  // remainder may be text or missing, hence the conversion: '0.00' becomes 0 and is hidden,
  // although the string itself is truthy, while '-50' is shown.
  return (
    <>
      {lines.length === 0 && <AppText style={styles.line}>{t('v2.payments.message.notAdjustedInAnyInvoice')}</AppText>}
      {lines.map((line) => (
        <View key={line.invoice_number} style={styles.line}>
          <View style={styles.fill}>
            <AppText kind="strong">{`${t('v2.invoices.label.invoiceRef')}: #${line.invoice_number}`}</AppText>
            <AppText kind="note" tone="inkSoft">
              {invoicePeriod(line)}
            </AppText>
          </View>
          <AmountBadge amount={line.amount} />
        </View>
      ))}
      {Number(rest || 0) !== 0 && (
        <View style={styles.rest}>
          <AppText kind="note" tone="inkSoft" style={styles.fill}>
            {`${t('v2.payments.message.remainingAmountToBeAdjusted')}:`}
          </AppText>
          <AppText kind="note" tone="inkSoft">
            {money(rest)}
          </AppText>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  heading: { marginTop: space.m, textDecorationLine: 'underline' },
  line: { ...ruledRow, paddingVertical: space.s },
  rest: { marginTop: space.s, flexDirection: 'row', gap: space.s },
});
