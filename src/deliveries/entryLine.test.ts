/*
 * Follows an entry line from typing to the request: parsing the quantity, computing the total,
 * filling the form and building the body.
 */
import { entryLines, lineTotal, Mapping, readQuantity } from './entryLine';

test('a quantity is parsed while it is typed', () => {
  // A result in quotes is still text, which keeps the point of "5." while typing goes on. "1.5.2"
  // isn't a number in progress, so it's cut to the number 1.5.
  const cases: [typed: string, unit: string, read: string | number][] = [
    ['5.', 'liter', '5.'],
    ['.5', 'liter', '0.5'],
    ['', 'liter', ''],
    ['1.5.2', 'liter', 1.5],
    ['2kg', 'kg', 2],
    ['kg', 'kg', ''],
    ['3.7', 'bottle', 3],
    ['.5', 'bottle', 0],
    ['', 'bottle', ''],
  ];
  for (const [typed, unit, read] of cases) expect([typed, unit, readQuantity(typed, unit)]).toEqual([typed, unit, read]);
});

test('the total of a line always has two decimals', () => {
  // The quantity isn't rounded before multiplying: 1.005 x 100 gives 100.50. Empty text counts as
  // 0.
  const cases = [
    ['2', 56, '112.00'],
    ['0.5', '45.5', '22.75'],
    ['1.005', 100, '100.50'],
    ['3.', '1.15', '3.45'],
    ['10', '32.755', '327.55'],
    ['', 56, '0.00'],
    ['2', '', '0.00'],
  ] as const;
  for (const [quantity, price, total] of cases) expect([quantity, price, lineTotal(quantity, price)]).toEqual([quantity, price, total]);
});

const products = [
  { id: 1, product_name: 'Cow Milk', unit: 'liter', price: 56 },
  { id: 2, product_name: 'Curd', unit: 'packet', price: 45 },
  { id: 3, product_name: 'Ghee', unit: 'kg', price: 640 },
];
/**
 * The customer's price of 40 differs from the 45 in `products`, which shows which of the two a
 * line takes.
 */
const curd = { milkman_product_id: 2, product_name: 'Curd', unit: 'packet', quantity: 2, price: 40 };
const ghee = { milkman_product_id: 3, product_name: 'Ghee', unit: 'kg', quantity: 0.5, price: 600, order_id: 9, total: 300 };
const shown = (lines: ReturnType<typeof entryLines>) =>
  lines.map(({ product_name, quantity, price, totalPrice }) => `${product_name}: ${quantity} x ${price} = ${totalPrice}`);

test('the form starts with the planned products, and after a delivery with the delivered ones', () => {
  // Curd has place 0. The others share place 1, and the stable sort keeps them in the order of
  // `products`.
  expect(shown(entryLines({ customer_products: [curd], ordered_products: [] }, products))).toEqual([
    'Curd: 2 x 40 = 80.00',
    'Cow Milk:  x 56 = ',
    'Ghee:  x 640 = ',
  ]);
  // Once something is delivered, planned quantities no longer fill the form, but Curd keeps its
  // price and its first place. The total of Ghee is the delivered 300, not computed again.
  expect(shown(entryLines({ customer_products: [curd], ordered_products: [ghee] }, products))).toEqual([
    'Curd:  x 40 = ',
    'Cow Milk:  x 56 = ',
    'Ghee: 0.5 x 600 = 300',
  ]);
});

test('a line without a quantity is sent as null, and a quantity of 0 as it is', () => {
  const line = { milkman_product_id: 1, price: 56, totalPrice: '' };
  const { buyer_customer_order } = Mapping.orders([
    { ...line, quantity: '' },
    { ...line, quantity: 0, totalPrice: '0.00' },
  ]);
  // A check for a truthy quantity would turn the 0 into null as well.
  expect(buyer_customer_order.buyer_customer_order_products_attributes).toEqual([
    null,
    { milkman_product_id: 1, price: 56, quantity: 0, total: '0.00' },
  ]);
});
