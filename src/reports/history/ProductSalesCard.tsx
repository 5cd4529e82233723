/*
 * Draws a card with a small table: a morning row, an evening row and a bold total. The quantities
 * are added here, while the amount comes from amountOf, which ProductHistory also uses for its
 * total over all cards.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Table, TableHead, TableRow } from '../../components/list/Table';
import { textOf, useText } from '../../core/i18n';
import { sumOf } from '../../core/Lib/numbers';
import type { ProductSummaryRow } from '../../core/slices/productMonthlyHistory';
import { space } from '../../core/theme';
import { amountOf } from './productSales';

/** The sales of one product. */
export function ProductSalesCard({ row }: { row: ProductSummaryRow }) {
  const t = useText();
  const { product_name, unit, m_quantity, m_price, e_quantity, e_price } = row;
  // The blank title stands above the row labels. The unit is in the heading, so the cells hold
  // bare numbers.
  const columns = [
    { title: ' ', flex: 1 },
    { title: `${t('label.qty')} (${textOf('sUnit', unit)})`, flex: 1, isFigure: true },
    { title: t('label.price'), flex: 1, isFigure: true },
  ];
  // Copies the columns, so that only the total row turns bold.
  const total = columns.map((column) => ({ ...column, isBold: true }));
  // Quantities are converted with Number before they are added: 2.5 and 1 give "3.50".
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <AppText kind="strong" style={styles.name}>
        {product_name}
      </AppText>
      <Table>
        <TableHead columns={columns} />
        <TableRow index={0} columns={columns} cells={[t('label.morn'), m_quantity, m_price]} />
        <TableRow index={0} columns={columns} cells={[t('label.even'), e_quantity, e_price]} />
        <TableRow
          index={1}
          columns={total}
          cells={[`${t('payment.total')} :`, sumOf([m_quantity, e_quantity], Number).toFixed(2), amountOf([row])]}
        />
      </Table>
    </CardLayout>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  name: { padding: space.s },
});
