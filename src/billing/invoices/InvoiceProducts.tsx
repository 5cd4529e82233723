/*
 * Renders a card with a table of the products that one customer got between the start and end
 * dates of an invoice. It asks the summary sales report for that customer and period, and reads
 * the products from the first row of the answer. The head, the product lines and the loading
 * placeholder share one row style and one list of column widths, which keeps their columns in
 * line.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Bone, Skeleton } from '../../components/list/Placeholders';
import { Table } from '../../components/list/Table';
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import type { Invoice } from '../../core/slices/v2Invoices';
import { color, ruledRow, space } from '../../core/theme';
import { getSummarySalesReportService, type SalesSummary } from '../../reports/salesReportActions';

/** The products that the customer got in the period of an invoice. */
export function InvoiceProducts({ invoice }: { invoice: Invoice }) {
  const t = useText();
  const { customer_id: customerId, start_date: startDate, end_date: endDate } = invoice;
  // The invoice's own dates bound the report, so the table covers the same days as the bill.
  const { status, rows } = useList<SalesSummary>(
    () => getSummarySalesReportService({ page: 1, customerId, startDate, endDate, showRecordDeliveryedByDB: false, forInvoicePage: true }),
    { goesBack: true },
  );
  // Until a row has arrived, `rows[0]` is undefined and this gives an empty list, so the code
  // below can map and count without a check.
  const products = rows[0]?.products ?? [];
  // With no products, the status picks what stands under the head: the placeholder until it is
  // 'ready', then the text that nothing was delivered. As soon as there are products, neither
  // shows, whatever the status.
  return (
    <CardLayout cardStyle={styles.card} cardItemStyle={styles.table}>
      <Table>
        <ItemRow
          isHead
          cells={[t('v2.invoices.label.product'), t('v2.invoices.label.qty'), t('v2.invoices.label.rate'), t('v2.invoices.label.total')]}
        />
        {products.map(({ product_name, total_quantity, price, total_product_price }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two products may have one name and price
          <ItemRow key={index} cells={[product_name, total_quantity, price, total_product_price]} />
        ))}
      </Table>
      {status !== 'ready' && products.length === 0 && <ProductContentLoader />}
      {status === 'ready' && products.length === 0 && (
        <AppText tone="inkSoft" align="center" style={styles.none}>
          {' You have not delivered any products'}
        </AppText>
      )}
    </CardLayout>
  );
}

/**
 * Shares of the row by column, in the order of `cells`. They add up to 7.1, so the product name
 * takes 3 / 7.1, about 42%, of the width left after padding and gaps.
 */
const widths = [{ flex: 3 }, { flex: 1.3 }, { flex: 1.3 }, { flex: 1.5 }];

/**
 * Column 0 holds the name and stays left-aligned, because its index is falsy. The later columns
 * are figures, set to the right with digits of equal width. Column 3, the total, is bold in the
 * body too, so a new column before it would need this index and `widths` changed.
 */
const ItemRow = ({ cells, isHead = false }: { cells: (string | number)[]; isHead?: boolean }) => (
  <View role="row" style={[styles.row, isHead && styles.head]}>
    {cells.map((cell, column) => (
      <AppText
        // biome-ignore lint/suspicious/noArrayIndexKey: the columns never move
        key={column}
        role={isHead ? 'columnheader' : 'cell'}
        tone={isHead ? 'white' : 'ink'}
        align={column ? 'right' : undefined}
        style={[widths[column], column > 0 && styles.figure, (isHead || column === 3) && styles.bold]}
      >
        {cell}
      </AppText>
    ))}
  </View>
);

const ProductContentLoader = () => (
  <Skeleton rows={3}>
    <View style={styles.row}>
      <View style={widths[0]}>
        <Bone width="70%" height={12} />
      </View>
      <Bone width={40} height={12} />
      <Bone width={70} height={12} />
    </View>
  </Skeleton>
);

const styles = StyleSheet.create({
  card: { marginVertical: space.xs },
  table: { paddingVertical: 0, paddingHorizontal: 0 },
  row: { ...ruledRow, minHeight: 36, paddingVertical: space.xs, paddingHorizontal: space.s, gap: space.xs },
  head: { backgroundColor: color.brand },
  figure: { fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  none: { padding: space.m },
});
