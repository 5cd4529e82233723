import { TableRow } from '../../components/list/Table';
import { type t, useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import type { ProductDetailRow } from '../../core/slices/productMonthlyHistory';
import { amountOf } from './productSales';

export const productDayColumns = (text: typeof t) => [
  { title: text('label.date'), flex: 12 },
  { title: text('label.product'), flex: 16 },
  { title: `${text('label.qty')} (${text('label.morn')})`, flex: 14, isFigure: true },
  { title: text('label.price'), id: 'morning', flex: 13, isFigure: true },
  { title: `${text('label.qty')} (${text('label.even')})`, flex: 14, isFigure: true },
  { title: text('label.price'), id: 'evening', flex: 13, isFigure: true },
  { title: text('payment.total'), flex: 18, isFigure: true, isBold: true },
];

/** The sales of one product on one day. */
export function ProductDayRow({ row, index }: { row: ProductDetailRow; index: number }) {
  const { order_date, product_name, m_quantity, m_price, e_quantity, e_price } = row;
  const cells = [dateDMFormat(order_date), product_name, m_quantity, m_price, e_quantity, e_price, money(amountOf([row]))];
  return <TableRow index={index} columns={productDayColumns(useText())} cells={cells} />;
}
