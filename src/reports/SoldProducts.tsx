/*
 * Turns a customer's products into table rows under four translated column titles, leaving the
 * layout to the shared table.
 */
import { Table, TableHead, TableRows } from '../components/list/Table';
import { useText } from '../core/i18n';

type Product = { product_name: string; price: number; total_quantity: number; total_product_price: number };

/** A table of the products that a customer got, with a row for each price of a product. */
export function SoldProducts({ products }: { products: Product[] }) {
  const t = useText();
  // The shares add up to 100, so the product column gets 30 parts of it. Head and rows use the
  // same columns, and the cells below must follow their order, or figures land under the wrong
  // title.
  const columns = [
    { title: t('label.product'), flex: 30 },
    { title: t('label.price'), flex: 20, isFigure: true },
    { title: t('label.qty'), flex: 20, isFigure: true },
    { title: t('payment.total'), flex: 30, isFigure: true, isBold: true },
  ];
  return (
    <Table>
      <TableHead columns={columns} />
      <TableRows
        columns={columns}
        rows={products.map(({ product_name, price, total_quantity, total_product_price }) => [
          product_name,
          price,
          total_quantity,
          total_product_price,
        ])}
      />
    </Table>
  );
}
