/*
 * Compares whole bills as exact text, so a changed space or line break fails too. Each case alters
 * a base row that has one product.
 */
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';
import { invoiceText } from './invoiceText';

const milk = { product_name: 'Cow Milk', total_quantity: 20, unit: 'liter', price: 50, total_product_price: 1000 };
/**
 * The braces in the name check that it reaches the bill unchanged.
 */
const row = { customer_id: 1, name: 'Asha {{message}}', mobile_no: '9876543210', due: 500, delivery_charge: 0, paid_bw_dates: 1000 };
const days = { startDate: new Date(2027, 0, 1), endDate: new Date(2027, 0, 31) };
const text = (changes: Partial<MonthlyOrderRow> = {}, frame = { header: 'Dairy', footer: 'Thanks' }) =>
  invoiceText({ ...row, products: [milk], ...changes }, days, frame);

test('a bill lists the customer, the dates, each product and the dues', () => {
  const curd = { ...milk, product_name: 'Curd', total_quantity: 2.5, unit: 'kg', price: 80, total_product_price: 200 };
  // The past due is 500 due + 1000 paid - 1200 for products = 300.
  expect(text({ products: [milk, curd] })).toBe(
    [
      'Dairy\n\ninvoice details:\n\n Customer: Asha {{message}}\n Invoice From 01 Jan, 2027 To 31 Jan, 2027\n\n',
      'Cow Milk: 20(L)\n At Price: ₹ 50\n Total Price: ₹ 1000\n\n',
      'Curd: 2.5(KG)\n At Price: ₹ 80\n Total Price: ₹ 200\n\n',
      ' Past Due: ₹ 300.00\n\n Total Due: ₹ 500\n\nThanks',
    ].join(''),
  );
});

// In the second case, -40 + 1027.5 - 1000 = -12.5, shown as an advance without its sign. In the
// third, 510.1 + 1000 - 10.1 - 1000 = 500.
test.each<[string, Partial<MonthlyOrderRow>, string]>([
  ['nothing due', { due: 0, paid_bw_dates: 1000 }, ' Past Due: ₹ 0.00\n\n Total Due: ₹ 0\n\n'],
  ['an advance before and after', { due: -40, paid_bw_dates: 1027.5 }, ' Advance: ₹ 12.5\n\n Advance Paid: ₹ 40\n\n'],
  ['a delivery charge', { delivery_charge: 10.1, due: 510.1 }, ' Delivery Charge: ₹ 10.1\n Past Due: ₹ 500.00\n\n Total Due: ₹ 510.1\n\n'],
])('a bill shows %s', (_, changes, end) => {
  const message = text(changes, { header: '', footer: '' });
  expect(message.startsWith('\n\ninvoice details:')).toBe(true);
  // The searched text is 8 characters long, so the slice starts right after the product's total.
  expect(message.slice(message.indexOf('₹ 1000\n\n') + 8)).toBe(end);
});
