/*
 * Checks that usePaidSince adds up the payments of one customer from a given time on.
 */
import { renderHook } from '@testing-library/react-native';
import { notePayment, usePaidSince } from './paidSince';

test('counts only payments that were received after the list was created', async () => {
  jest.useFakeTimers({ now: new Date('2027-01-31T10:00:00Z') });
  notePayment(1, 50);
  notePayment(2, 7);
  notePayment(1, 0.5);
  const paid = async (createdAt?: string) => (await renderHook(() => usePaidSince(1, createdAt))).result.current;
  // 50 + 0.5, without the 7 of customer 2.
  expect(await paid('2027-01-31T09:00:00Z')).toBe(50.5);
  expect(await paid('2027-01-31T11:00:00Z')).toBe(0);
});
