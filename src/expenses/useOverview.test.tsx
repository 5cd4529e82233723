/*
 * Runs useOverview against the real store with a mocked apiGet and fake timers, so that the delay
 * can be stepped through to the millisecond. The single test goes through a quiet period, a failed
 * reload and a change of period in that order, and each part builds on the state left by the one
 * before.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { apiGet } from '../core/server/apiClient';
import { dispatch, store } from '../core/store';
import type { Period } from './expense';
import { useOverview } from './useOverview';

jest.mock('../core/server/apiClient');
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Day 0 of the next month is the last day of this one: month(1) runs from 1 to 28 February 2027.
 */
const month = (number: number): Period => ({ startDate: new Date(2027, number, 1), endDate: new Date(2027, number + 1, 0) });
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

test('quick changes cause one request, for the last period, and figures survive a failed reload only for their own period', async () => {
  const [january, february, march] = [month(0), month(1), month(2)];
  // A text and a null check the conversion in the hook: '-20.5' becomes -20.5 and null becomes 0.
  const asked = jest.mocked(apiGet).mockResolvedValue({ ok: true, status: 200, data: { income: '-20.5', total_expenses: null } });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, rerender } = await renderHook(useOverview, { initialProps: january, wrapper });
  await wait(900);
  await rerender(february);
  await wait(900);
  // The new array restarts the delay even though it is empty.
  await act(() => dispatch({ type: 'GET_RECENT_EXPENSES', data: { recent_expenses: [] } }));
  await wait(900);
  expect(asked).not.toHaveBeenCalled();
  // Now 1100 ms have passed since the last change, more than the delay of 1000 ms.
  await wait(200);
  expect(asked.mock.calls).toEqual([[expect.any(String), { start_date: february.startDate, end_date: february.endDate }]]);
  const known = { isLoading: false, overview: { income: -20.5, expenses: 0 } };
  expect(result.current).toEqual(known);

  asked.mockResolvedValue({ ok: false, isCancelReq: false });
  await act(() => dispatch({ type: 'GET_RECENT_EXPENSES', data: { recent_expenses: [] } }));
  await wait(1100);
  expect(asked).toHaveBeenCalledTimes(2);
  expect(result.current).toEqual(known);
  // March is another Period object, so the figures kept for February no longer count.
  await rerender(march);
  await wait(1100);
  expect(asked).toHaveBeenCalledTimes(3);
  expect(result.current).toEqual({ isLoading: false, overview: undefined });
});
