/*
 * Checks that `close` from one opening leaves a later one alone.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useOpening } from './useOpening';

test('a late close does not close a form that was opened since', async () => {
  const { result } = await renderHook(() => useOpening<string>());
  await act(() => result.current.open('Curd'));
  // Held from the first opening, whose number no longer matches after "Butter" opens.
  const { close } = result.current;
  await act(() => result.current.close());
  await act(() => result.current.open('Butter'));
  await act(() => close());
  expect(result.current).toMatchObject({ subject: 'Butter', visible: true });
});
