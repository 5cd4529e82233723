import { openingDates, rememberedAfter } from './payment';

const now = new Date(2027, 0, 14, 6, 30, 5, 123);
const yesterday = new Date(2027, 0, 13);
const lastOfDecember = new Date(2026, 11, 31);
const receiptDate = new Date(2027, 0, 11, 21, 15);

describe('a payment begins', () => {
  test.each([
    ['today, with nothing picked', { remembered: {}, mayChange: true }, now],
    [
      'on the day that was picked last',
      { remembered: { payReceiveDate: yesterday }, mayChange: true },
      new Date(2027, 0, 13, 6, 30, 5, 123),
    ],
    ['today for who may not change it', { remembered: { payReceiveDate: yesterday }, mayChange: false }, now],
    ['when its receipt came', { remembered: { payReceiveDate: yesterday }, mayChange: false, receiptDate }, receiptDate],
  ])('%s', (_, opening, expected) => {
    expect(openingDates({ now, ...opening })).toEqual({ date: lastOfDecember, payReceiveDate: expected });
  });

  test.each([
    ['the month before', {}, lastOfDecember],
    ['the one that was picked last', { remembered: { date: yesterday } }, yesterday],
    ['the one of the report that opened it', { remembered: { date: yesterday }, invoiceMonthDate: receiptDate }, receiptDate],
  ])('for the invoice of %s', (_, opening, expected) => {
    expect(openingDates({ now, remembered: {}, mayChange: true, ...opening }).date).toEqual(expected);
  });
});

test('today is not remembered, or tomorrow would be booked on it', () => {
  const picked = rememberedAfter({ date: lastOfDecember }, 'payReceiveDate', yesterday, now);
  expect(picked).toEqual({ date: lastOfDecember, payReceiveDate: yesterday });
  expect(rememberedAfter(picked, 'payReceiveDate', new Date(2027, 0, 14), now)).toEqual({ date: lastOfDecember });
});
