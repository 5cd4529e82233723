/*
 * Draws one customer's card in the summary report: the name with an invoice button, the sold
 * products, and a total at the bottom. The card only displays the summary; opening the invoices is
 * left to the parent through `onInvoice`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { useText } from '../../core/i18n';
import { money, sumOf } from '../../core/Lib/numbers';
import { space } from '../../core/theme';
import { reportStyles } from '../reportStyles';
import { SoldProducts } from '../SoldProducts';
import type { SalesSummary } from '../salesReportActions';

type Props = { summary: SalesSummary; onInvoice: (customerId: number) => void };

/** The products that a customer got, and their total price. */
export function SummaryCard({ summary: { id, name, products }, onInvoice }: Props) {
  const t = useText();
  // Added up here from the listed rows, so it matches what the card shows. Rows of 120.5 and 30
  // give 150.5, which `toFixed` turns into "150.50" before `money` formats it.
  const total = sumOf(products, ({ total_product_price }) => total_product_price);
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={1} style={styles.name}>
          {name}
        </AppText>
        <Button small look="plain" title={t('btn.invoice')} about={name} onPress={() => onInvoice(id)} />
      </View>
      <SoldProducts products={products} />
      <View style={[styles.total, reportStyles.reportRowOdd]}>
        <AppText kind="strong">{t('payment.total')}</AppText>
        <AppText kind="strong">{money(total.toFixed(2))}</AppText>
      </View>
    </CardLayout>
  );
}

/**
 * The card has no padding of its own, so the head and the total set theirs. `flex` on the name
 * leaves room for the button beside a long name.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { padding: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1 },
  total: { minHeight: 36, paddingHorizontal: space.xs, alignItems: 'center', justifyContent: 'space-between' },
});
