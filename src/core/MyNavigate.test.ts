/*
 * Checks which screen and which parameters `MyNavigate` passes to the mocked `navigate`, for both
 * generations of accounts. Each test sets the generation by `asAccount` first, then reads the
 * latest call by `opened()`: the screen at index 0, the parameters at index 1.
 */
import { MyNavigate } from './MyNavigate';
import { navigate } from './navigation';
import { Permission } from './Permission';

jest.mock('./navigation', () => ({ navigate: jest.fn() }));
const opened = () => jest.mocked(navigate).mock.lastCall;
const asAccount = (v2: boolean) => jest.spyOn(Permission, 'isV2User').mockReturnValue(v2);

test.each([
  ['navigateToKxSalesReportSelection', 'v2SalesReport', 'orderHistory'],
  ['kxSummaryOrderReport', 'v2SalesSummaryReport', 'summaryOrderReport'],
  ['kxDetailOrderReport', 'v2SalesDetailReport', 'detailOrderReport'],
  ['kxPaymentHistoryReport', 'v2ReceivedPayments', 'paymentHistory'],
  ['kxPaymentReceipt', 'v2PaymentReceipt', 'paymentHistory'],
] as const)('%s opens %s in newer accounts, and %s in older ones', (operation, newer, older) => {
  asAccount(true);
  MyNavigate[operation]();
  expect(opened()?.[0]).toBe(newer);
  asAccount(false);
  MyNavigate[operation]();
  expect(opened()?.[0]).toBe(older);
});

test('the newer sales reports start with the current month, unless the caller gives other dates', () => {
  // Months count from 0, so this is the evening of 29 February in a leap year. The expected dates
  // are midnights, so the time of day must not leak into them.
  jest.useFakeTimers({ now: new Date(2028, 1, 29, 18) });
  const [firstDay, lastDay] = [new Date(2028, 1, 1), new Date(2028, 1, 29)];
  asAccount(true);
  MyNavigate.kxSummaryOrderReport({ customerId: 7 });
  expect(opened()?.[1]).toEqual({ customerId: 7, startDate: firstDay, endDate: lastDay });
  // Only the end is given, so the start still comes from the current month.
  MyNavigate.kxDetailOrderReport({ endDate: new Date(2028, 0, 5) });
  expect(opened()?.[1]).toEqual({ startDate: firstDay, endDate: new Date(2028, 0, 5) });
  // The payment history gets no default dates: blanks pass through as they are.
  MyNavigate.kxPaymentHistoryReport({ startDate: '', endDate: '' });
  expect(opened()?.[1]).toEqual({ startDate: '', endDate: '' });

  asAccount(false);
  MyNavigate.kxSummaryOrderReport({ customerId: 7 });
  expect(opened()?.[1]).toEqual({ customerId: 7 });
  jest.useRealTimers();
});
