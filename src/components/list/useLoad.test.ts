/*
 * Checks that when `wanted` is switched off and on twice, the answer to an overtaken request does
 * not end the loading state. `load` hands out promises that the test settles itself through
 * `answers`, one entry per call.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ActionResult } from '../../core/server/serverCalls';
import { useLoad } from './useLoad';

test('a repeated load is loading until the latest response arrives', async () => {
  const answers: ((answer: ActionResult) => void)[] = [];
  const load = () => new Promise<ActionResult>((answer) => answers.push(answer));
  const { result, rerender } = await renderHook(({ wanted }: { wanted: boolean }) => useLoad(load, wanted), {
    initialProps: { wanted: true },
  });
  await act(() => answers[0]?.({ success: true }));
  expect(result.current.status).toBe('ready');

  const askAgain = async () => {
    await rerender({ wanted: false });
    await rerender({ wanted: true });
  };
  await askAgain();
  await askAgain();
  // This answers the second request while the third is still open.
  await act(() => answers[1]?.({ success: false, isCancelReq: true }));
  expect(result.current.status).toBe('loading');
  await act(() => answers[2]?.({ success: false }));
  expect(result.current.status).toBe('failed');
});
