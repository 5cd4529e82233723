/*
 * Shows three sums in a sheet for the invoices that match a filter: the total, the part already
 * paid and the part still due. The total and the due part come from one request, and the paid part
 * is worked out from them here. A failed load offers a retry in the same sheet.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { NotLoaded } from '../../components/list/NotLoaded';
import { useLoadedData } from '../../components/list/useLoad';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { money, subtractAmount } from '../../core/Lib/numbers';
import { color, ruledRow, space, type Tone } from '../../core/theme';
import type { InvoiceFilter } from './invoice';
import { getInvoicesTotalAction } from './invoiceActions';

type Props = { visible: boolean; onClose: () => void; filter: InvoiceFilter };

/** The totals of all invoices that match the filter. Open it with `useOpening`, so that it never shows those of an earlier filter. */
export function InvoiceTotalWindow({ visible, onClose, filter }: Props) {
  const t = useText();
  // `data` and `load.status` are read separately below: the lines depend on `data` alone, and the
  // retry on the status alone.
  const { data, load } = useLoadedData((isBGCall) => getInvoicesTotalAction(filter, isBGCall), visible);
  // Builds one line of the sheet. The spaces before the colon are non-breaking, so the colon can't
  // wrap away from its label.
  const line = (label: string, amount: number | string, tone?: Tone) => (
    <View style={styles.line}>
      <AppText kind="strong" style={styles.fill}>{`${label}\u00A0\u00A0: `}</AppText>
      <AppText kind="amount" tone={tone}>
        {money(amount)}
      </AppText>
    </View>
  );

  // The paid sum is the total less the remainder: with 10000 in all and 2500 remaining, the middle
  // line shows 7500. The three lines therefore agree with each other even though the answer's paid
  // amount is not read.
  return (
    <Sheet visible={visible} onClose={onClose} title={t('v2.invoices.label.total')} closeTitle={t('v2.filters.btn.close')}>
      <AppText kind="note" tone="inkSoft" align="center">
        {t('message.currentInvoiceAmounts')}
      </AppText>
      {load.status === 'failed' && <NotLoaded onRetry={load.retry} />}
      {data && (
        <View style={styles.lines}>
          {line(t('v2.invoices.label.totalInvoicesAmount'), data.total_amounts)}
          {line(`${t('v2.invoices.label.totalPaid')}(-)`, subtractAmount(data.total_amounts, data.total_remaining_amounts))}
          {line(t('v2.invoices.label.totalRemainingAmount'), data.total_remaining_amounts, 'danger')}
        </View>
      )}
    </Sheet>
  );
}

/**
 * `fill` lets the label take the free width, which pushes the amounts to the right edge.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  lines: { marginTop: space.m, borderTopWidth: 1, borderColor: color.hair },
  line: { ...ruledRow, paddingVertical: space.s },
});
