/*
 * Checks the pure functions behind the buying form: pricing, validation, what is cleared between
 * sellers and purchases, conversion for the service, and lookups in the queue. The builders make
 * small products, sellers and chart rows, and `enter` combines them into an entry whose typed
 * figures have been looked up. Chart prices depend on that step, because `rateOf` reads the
 * figures stored in `priced`, not those in `fat` and `snf`.
 */
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import {
  afterSave,
  type Entry,
  emptyEntry,
  errorsIn,
  priceOf,
  rateOf,
  sellerAfter,
  sellerByCode,
  toPurchase,
  withPrice,
  withProduct,
  withSeller,
} from './purchase';

const product = (buy_type: SellerProduct['buy_type'], id = 1, fix_rate: number | null = null): SellerProduct => ({
  id,
  milkman_product_id: id,
  product_name: 'Milk',
  buy_type,
  fix_rate,
});
/**
 * The id differs from the code (code 7 has id 70), so a lookup that mixed up the two would fail.
 */
const seller = (code: number, ...products: SellerProduct[]) => ({ id: code * 10, code, name: `No. ${code}`, products }) as Seller;
const row = (fat: string, snf: string, rate: string) => ({ fat, snf, rate });
const rates = {
  fatOnly: 750,
  cmFatSnfRates: [row('4.0', '8.5', '36.80'), row('4', '8.6', ''), row('4.3', '8.5', '38')],
  bmFatSnfRates: [row('6.0', '9.0', '52.10')],
};
/**
 * The order matters: `withProduct` clears fat, SNF and rate, so the typed values come after it.
 * `withPrice` comes last to copy the figures into `priced`; for `fat_snf` it would also drop a
 * typed rate.
 */
const enter = (buy_type: SellerProduct['buy_type'], typed: Partial<Entry>, fix_rate?: number) =>
  withPrice({ ...withProduct(emptyEntry, product(buy_type, 1, fix_rate ?? null)), ...typed });

test.each([
  ['fat_only', { fat: '6.5', quantity: '10' }, '750', '487.50'],
  ['fat_only', { fat: '', quantity: '10' }, '750', '0.00'],
  ['fix_rate', { quantity: '2.5' }, '45.5', '113.75'],
  ['fix_rate', { quantity: '2.5', rate: '40' }, '40', '100.00'],
  ['fat_snf', { fat: '4', snf: '8.5', quantity: '12.5' }, '36.80', '460.00'],
  // Charts have one decimal.
  ['fat_snf', { fat: '4.31', snf: '8.50', quantity: '1' }, '38', '38.00'],
  ['fat_snf', { fat: '4', snf: '8.6', quantity: '1' }, '', '0.00'],
  ['fat_snf', { fat: '9', snf: '8.5', quantity: '1' }, '', '0.00'],
  ['fat_snf', { fat: '', snf: '', quantity: '1' }, '', '0.00'],
  ['fat_snf', { fat: '6', snf: '9', milkType: 'buffalo', quantity: '1' }, '52.10', '52.10'],
  ['fat_snf', { fat: '6', snf: '9', quantity: '1' }, '', '0.00'],
] as const)('%s with %j costs %s a unit, %s in all', (type, typed, rate, total) => {
  const entry = enter(type, typed, 45.5);
  // By fat alone, 10 units at 6.5 % fat hold 0.65 of fat, and 0.65 × 750 = 487.50. A missing rate
  // stays an empty string, while the total still reads 0.00.
  expect([rateOf(entry, rates), priceOf(entry, rateOf(entry, rates))]).toEqual([rate, total]);
});

test('requires a rate until the rates have loaded, and then fills it in unless the user has typed one', () => {
  const entry = enter('fat_only', { fat: '6', quantity: '1' });
  // A `fatOnly` of 0 becomes an empty rate, which fails as required; a literal 0 would pass, since
  // amounts may be 0.
  expect(errorsIn(entry, rateOf(entry, { ...rates, fatOnly: 0 }))).toMatchObject({ rate: 'Required' });
  expect(rateOf(entry, rates)).toBe('750');
  expect(rateOf({ ...entry, rate: '700' }, rates)).toBe('700');
});

test('a typed rate stays until the fat or SNF changes', () => {
  // The rate is added after `enter`, whose `withPrice` has already stored 4 and 8.5 as priced.
  // Only a differing figure then discards the 40.
  const typed = { ...enter('fat_snf', { fat: '4', snf: '8.5' }), rate: '40' };
  expect(rateOf(withPrice(typed), rates)).toBe('40');
  expect(rateOf(withPrice({ ...typed, fat: '4.3' }), rates)).toBe('38');
});

test('selecting another seller clears the values of the last one', () => {
  const [first, second] = [seller(1, product('fat_snf')), seller(2, product('fix_rate', 2, 36))];
  const typed: Entry = { ...withSeller({ ...emptyEntry, quantity: '5' }, first), fat: '4', snf: '8.5', rate: '99', note: 'Sour' };
  // A quantity that was typed before selecting a seller is kept.
  expect(typed.quantity).toBe('5');
  // The ids differ, so quantity and note are cleared too. The typed 99 goes as well, which lets
  // the product's own 36 show.
  const next = withSeller(typed, second);
  expect(next).toMatchObject({ seller: second, fat: '', snf: '', quantity: '', note: '' });
  expect(rateOf(next, rates)).toBe('36');
  const nobody = withSeller(next, undefined);
  expect([nobody.product, rateOf(nobody, rates)]).toEqual([undefined, '']);
});

test.each([
  ['fat_snf', { fat: '', snf: '8.5', quantity: '', note: '' }, ''],
  ['fat_only', { fat: '', quantity: '', note: '' }, '700'],
  ['fix_rate', { quantity: '', note: '' }, '700'],
] as const)('after a purchase by %s, the form continues with %j', (type, left, rate) => {
  // Only `fat_snf` loses the typed 700, since its price depends on the next fat value. SNF stays,
  // but without fat the chart gives no rate.
  const entry = afterSave({ ...enter(type, { fat: '4', snf: '8.5', quantity: '3', note: 'Sour' }), rate: '700' });
  expect(entry).toMatchObject(left);
  expect(rateOf(entry, rates)).toBe(rate);
});

test.each([
  [{ quantity: '0' }, {}],
  [{ quantity: '999999' }, {}],
  [{ quantity: '1000000' }, { quantity: 'Must be less than or equal 999999' }],
  [{ quantity: '-1' }, { quantity: 'Must be greater than or equal 0' }],
  [{ quantity: '1.2.3' }, { quantity: 'Enter number only' }],
  [{ fat: '0.5' }, { fat: 'Must be greater than or equal 1' }],
  [{ fat: '15' }, {}],
  [
    { fat: '15.1', snf: '' },
    { fat: 'Must be less than or equal 15', snf: 'Required' },
  ],
])('%j has the errors %j', (typed, errors) => {
  // The typed values come last to override valid defaults, so exact equality also proves that no
  // other field reports an error. Both limits are inclusive: 15 passes, 15.1 doesn't.
  const entry = { ...withSeller(emptyEntry, seller(1, product('fat_snf'))), fat: '4', snf: '8.5', quantity: '1', ...typed };
  expect(errorsIn(entry, '36')).toEqual(errors);
});

test('the buy type decides which figures are required and sent', () => {
  const entry = { ...emptyEntry, fat: '6.5', snf: '8.5', quantity: '10' };
  expect(errorsIn({ ...entry, fat: '', snf: '', seller: seller(1), product: product('fix_rate') }, '1')).toEqual({});
  const sent = (type: SellerProduct['buy_type'], rate: string) => toPurchase({ ...entry, product: product(type) }, rate);
  const all = { quantity: '10', seller_customer_product_id: 1, note: null };
  expect(sent('fix_rate', '40')).toEqual({ ...all, buy_type: 'fix_rate', rate: '40', total_amount: '400.00', milk_type: null });
  // The rate sent is per unit of milk, not per kilogram of fat: 750 × 6.5 / 100 = 48.75, as a
  // number.
  expect(sent('fat_only', '750')).toEqual({
    ...all,
    buy_type: 'fat_only',
    fat: '6.5',
    rate: 48.75,
    total_amount: '487.50',
    milk_type: null,
  });
  expect(sent('fat_snf', '36.8')).toEqual({
    ...all,
    buy_type: 'fat_snf',
    fat: '6.5',
    snf: '8.5',
    rate: '36.8',
    total_amount: '368.00',
    milk_type: 'cow',
  });
});

test('finds a seller by code, and the next one in the queue', () => {
  const queue = [seller(7), seller(12), seller(123)];
  // Codes must match as whole numbers, so "1" finds neither 12 nor 123. Empty text parses to NaN,
  // which equals no code.
  expect(['007', '12.5', '12', '1', ''].map((typed) => sellerByCode(queue, typed)?.code)).toEqual([7, 12, 12, undefined, undefined]);
  // Sellers are compared by id, as these are new objects. One who isn't found has index -1, so the
  // next index is 0, the first seller.
  expect([undefined, seller(7), seller(99), seller(123)].map((current) => sellerAfter(queue, current)?.code)).toEqual([
    7,
    12,
    7,
    undefined,
  ]);
});
