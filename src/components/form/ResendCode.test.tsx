/*
 * Checks that the countdown follows the clock and not the number of ticks.
 */
import { act, screen } from '@testing-library/react-native';
import { renderForTest } from '../renderForTest';
import { ResendCode } from './ResendCode';

jest.useFakeTimers();

test('time also passes while the phone shows another app', async () => {
  await renderForTest(<ResendCode send={jest.fn()} maxResends={1} />);
  expect(screen.getByText('Please Wait 60 Seconds')).toBeVisible();
  const back = performance.now() + 45_000;
  // The clock jumps 45 seconds but only one tick runs: 60 - 45 leaves 15, where counting ticks
  // would leave 59.
  jest.spyOn(performance, 'now').mockImplementation(() => back);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('Please Wait 15 Seconds')).toBeVisible();
});
