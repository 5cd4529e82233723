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

/** The totals of all invoices that match the filter. */
export function InvoiceTotalWindow({ visible, onClose, filter }: Props) {
  const t = useText();
  return (
    <Sheet visible={visible} onClose={onClose} title={t('v2.invoices.label.total')} closeTitle={t('v2.filters.btn.close')}>
      <AppText kind="note" tone="inkSoft" align="center">
        {t('message.currentInvoiceAmounts')}
      </AppText>
      <Totals filter={filter} />
    </Sheet>
  );
}

/** A component of its own, so that the totals load with each opening of the sheet. */
function Totals({ filter }: Pick<Props, 'filter'>) {
  const t = useText();
  const { data, load } = useLoadedData((isBGCall) => getInvoicesTotalAction(filter, isBGCall));
  if (load.status === 'failed') return <NotLoaded onRetry={load.retry} />;
  if (!data) return null;
  const { total_amounts, total_remaining_amounts } = data;
  const lines: [label: string, amount: number | string, tone: Tone][] = [
    [t('v2.invoices.label.totalInvoicesAmount'), total_amounts, 'ink'],
    [`${t('v2.invoices.label.totalPaid')}(-)`, subtractAmount(total_amounts, total_remaining_amounts), 'ink'],
    [t('v2.invoices.label.totalRemainingAmount'), total_remaining_amounts, 'danger'],
  ];
  return (
    <View style={styles.lines}>
      {lines.map(([label, amount, tone]) => (
        <View key={label} style={styles.line}>
          <AppText kind="strong" style={styles.fill}>{`${label}\u00A0\u00A0: `}</AppText>
          <AppText kind="amount" tone={tone}>
            {money(amount)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  lines: { marginTop: space.m, borderTopWidth: 1, borderColor: color.hair },
  line: { ...ruledRow, paddingVertical: space.s },
});
