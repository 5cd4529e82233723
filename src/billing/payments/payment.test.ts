/*
 * Checks which dates a new payment form starts with, and which of the picked dates are kept for
 * the next form.
 */
import { datesToRemember, openingDates } from './payment';

/**
 * Months count from 0, so this is 14 January. The odd seconds and milliseconds show whether the
 * time of entry is carried over to a picked day.
 */
const now = new Date(2027, 0, 14, 6, 30, 5, 123);
const yesterday = new Date(2027, 0, 13);
const lastOfDecember = new Date(2026, 11, 31);
const receiptDate = new Date(2027, 0, 11, 21, 15);

describe('a new payment', () => {
  test.each([
    ['is dated today by default', { remembered: {}, mayChange: true }, now],
    [
      'is dated on the day that was picked last',
      { remembered: { payReceiveDate: yesterday }, mayChange: true },
      new Date(2027, 0, 13, 6, 30, 5, 123),
    ],
    ['is dated today if the user may not change that', { remembered: { payReceiveDate: yesterday }, mayChange: false }, now],
    ['is dated like the uploaded receipt', { remembered: { payReceiveDate: yesterday }, mayChange: false, receiptDate }, receiptDate],
  ])('%s', (_, opening, expected) => {
    // The invoice date is the last day of the month before "now" in each of these cases, as none
    // of them sets it.
    expect(openingDates({ now, ...opening })).toEqual({ date: lastOfDecember, payReceiveDate: expected });
  });

  test.each([
    ['last month', {}, lastOfDecember],
    ['the month that was picked last', { remembered: { date: yesterday } }, yesterday],
    ['the month of the report that opened the form', { remembered: { date: yesterday }, invoiceMonthDate: receiptDate }, receiptDate],
  ])('is for %s', (_, opening, expected) => {
    // The case is spread last, so its remembered dates replace the empty default.
    expect(openingDates({ now, remembered: {}, mayChange: true, ...opening }).date).toEqual(expected);
  });
});

test('does not remember today as the payment date, which would be wrong tomorrow', () => {
  const picked = datesToRemember({ date: lastOfDecember }, 'payReceiveDate', yesterday, now);
  expect(picked).toEqual({ date: lastOfDecember, payReceiveDate: yesterday });
  // Picking today sets the remembered payment date to undefined, which toEqual treats like a
  // missing key.
  expect(datesToRemember(picked, 'payReceiveDate', new Date(2027, 0, 14), now)).toEqual({ date: lastOfDecember });
});
