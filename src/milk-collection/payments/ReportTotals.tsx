/*
 * Shows four totals side by side in a strip in the brand colour. The figures come ready from the
 * service through `meta`; nothing is added up here. Until `meta` arrives, the labels stand above
 * '…', so the strip is there from the start.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { FootStrip } from '../../components/Page';
import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import type { State } from '../../core/store';

type Props = {
  /** Undefined until the report has loaded. */
  meta?: State['milkCollection']['paymentReport']['meta'];
};

/** The totals of the whole report: the amounts for purchases and payments, and how much is left to pay. */
export function ReportTotals({ meta }: Props) {
  const t = useText();
  // Without `meta`, these texts contain 'undefined', so they must not be shown without the check
  // below. The labels also serve as React keys and have to differ from each other.
  const sums = [
    [t('collection.paymentReport.totalCredit'), `${meta?.credited}/-`],
    [t('collection.paymentReport.totalDebit'), `${meta?.debited}/-`],
    [t('collection.paymentReport.dueAmount'), `${meta?.dueAmount}`],
    [t('collection.paymentReport.remainingAmount'), `${meta?.grandTotal}/-`],
  ] as const;
  // One long value makes all four smaller, so that they keep the same size. The '/-' counts too:
  // '12345678/-' has 10 characters and stays large, while '123456789/-' has 11 and shrinks the
  // row.
  const isLong = sums.some(([, value]) => value.length > 10);
  return (
    <FootStrip style={{ backgroundColor: useBrand() }}>
      <View style={styles.sums}>
        {sums.map(([label, value], index) => (
          <View key={label} style={[styles.sum, index > 0 && styles.next]}>
            <AppText tone="white" align="center" numberOfLines={2} style={styles.label}>
              {label}
            </AppText>
            <AppText tone="white" align="center" numberOfLines={1} adjustsFontSizeToFit style={[styles.value, isLong && styles.long]}>
              {meta ? value : '…'}
            </AppText>
          </View>
        ))}
      </View>
    </FootStrip>
  );
}

/**
 * `space-between` puts the label at the top and the value at the bottom, so the values line up
 * even if only one label wraps.
 */
const styles = StyleSheet.create({
  sums: { flexDirection: 'row' },
  sum: { flex: 1, minHeight: 60, paddingVertical: 8, paddingHorizontal: 3, justifyContent: 'space-between' },
  next: { borderLeftWidth: 1, borderColor: 'rgba(255,255,255,0.4)' },
  label: { fontSize: 12, lineHeight: 17, fontWeight: '700' },
  value: { fontSize: 15, lineHeight: 22, fontWeight: '700', fontVariant: ['tabular-nums'] },
  // Browsers ignore `adjustsFontSizeToFit`.
  long: { fontSize: 12 },
});
