/*
 * Defines the columns of the day-by-day sales table and draws its rows. The table's head in
 * ProductHistory uses the same columns, which keeps the head and the rows aligned.
 */
import { TableRow } from '../../components/list/Table';
import { t, useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import type { ProductDetailRow } from '../../core/slices/productMonthlyHistory';
import { amountOf } from './productSales';

/**
 * A function, so that the titles are translated at each call and not once on import. The flex
 * values add up to 100, so each is a percentage of the width. The ids tell apart the two columns
 * titled with the same price label.
 */
export const productDayColumns = () => [
  { title: t('label.date'), flex: 12 },
  { title: t('label.product'), flex: 16 },
  { title: `${t('label.qty')} (${t('label.morn')})`, flex: 14, isFigure: true },
  { title: t('label.price'), id: 'morning', flex: 13, isFigure: true },
  { title: `${t('label.qty')} (${t('label.even')})`, flex: 14, isFigure: true },
  { title: t('label.price'), id: 'evening', flex: 13, isFigure: true },
  { title: t('payment.total'), flex: 18, isFigure: true, isBold: true },
];

/** The sales of one product on one day. */
export function ProductDayRow({ row, index }: { row: ProductDetailRow; index: number }) {
  useText(); // Renders again when the language changes.
  const { order_date, product_name, m_quantity, m_price, e_quantity, e_price } = row;
  // The cells must stay in the order of productDayColumns. amountOf takes a list, hence the row in
  // brackets.
  const cells = [dateDMFormat(order_date), product_name, m_quantity, m_price, e_quantity, e_price, money(amountOf([row]))];
  return <TableRow index={index} columns={productDayColumns()} cells={cells} />;
}
