/*
 * Checks the pure helpers behind the product form: the tax split, the MRP rule, and the conversion
 * between stored products and form fields.
 */
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { mrpError, productFields, savedProduct, splitGst } from './product';

// First row: 50 × 100 / 118 is 42.37 without GST, which leaves 7.63 as tax.
test.each([
  // rate, GST in per cent, without GST, GST
  [50, 18, '42.37', '7.63'],
  [100, 100, '50.00', '50.00'],
  [72, 5, '68.57', '3.43'],
  [56, 0, '56.00', '0.00'],
])('a rate of %d that includes %d %% GST is %s without it', (rate, percentage, withoutGst, gst) => {
  const parts = splitGst(rate, percentage);
  expect([parts.withoutGst.toFixed(2), parts.gst.toFixed(2)]).toEqual([withoutGst, gst]);
});

// The rows "9" against "10" and "100" against "20" fail if the amounts are compared as text. Empty
// amounts are skipped, and "abc" becomes NaN, which is never less than a number.
test.each([
  ['15', '20', true],
  ['9', '10', true],
  ['20', '20', false],
  ['100', '20', false],
  ['', '20', false],
  ['15', '', false],
  ['15', 'abc', false],
])('an MRP of "%s" for a rate of "%s" is wrong: %s', (mrp, rate, isWrong) => {
  expect(Boolean(mrpError(mrp, rate))).toBe(isWrong);
});

test('a stored cut-off day without a time is ignored, and an unknown unit becomes the first one', () => {
  const stored = { unit: 'gallon', m_cut_off_day: 1, m_cut_off_time: '', e_cut_off_day: 2, e_cut_off_time: '07:05 PM' };
  expect(productFields(stored as MilkmanProduct)).toMatchObject({
    measure_unit: 'liter',
    m_cut_off_day: -1,
    m_cut_off_time: '',
    e_cut_off_day: 2,
    e_cut_off_time: '07:05 PM',
  });
});

// The empty MRP goes through null and comes back as an empty string, and the price returns from
// the number 640.5.
test('saved values appear in the form again', () => {
  const fields = {
    ...productFields(),
    product_name: 'Ghee',
    price: '640.5',
    gst_percentage: '12',
    measure_unit: 'kg',
    product_category_id: 3,
  };
  expect(productFields({ in_stock: true, ...savedProduct(fields) } as MilkmanProduct)).toEqual(fields);
});
