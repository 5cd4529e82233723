/*
 * Runs `screenListeners` in a real stack of four screens and checks which taps close one.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { renderForTest } from '../components/renderForTest';
import { goBack, navigationRef, push } from '../core/navigation';
import { Stack, screenListeners } from './stack';

const Empty = () => null;

test('a double tap on an arrow in the header closes one screen, and a later tap the next one', async () => {
  // The listener compares times from `performance.now()`, which now moves only when the test
  // advances it.
  jest.useFakeTimers();
  const { container } = await renderForTest(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenListeners={screenListeners}>
        <Stack.Screen name="login" component={Empty} />
        <Stack.Screen name="registration" component={Empty} />
        <Stack.Screen name="terms" component={Empty} />
        <Stack.Screen name="settings" component={Empty} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // Each push has its own `act`, so a screen is in place before the next one goes on top.
  for (const name of ['registration', 'terms', 'settings'] as const) await act(async () => push(name));
  /** Android reports the taps of its own arrow on whichever screen is on top by then. */
  const tapArrow = () =>
    act(async () =>
      container
        .queryAll(({ props }) => props.onHeaderBackButtonClicked)
        .at(-1)
        ?.props.onHeaderBackButtonClicked(),
    );
  const tapArrowOfScreen = () => act(async () => void goBack());
  // The second tap comes 200 ms after a close, within the listener's 400 ms, and is refused.
  // Another 500 ms make it 700, so the next round's first tap closes `terms` and its double leaves
  // `registration` open.
  for (const [tapFirst, top] of [
    [tapArrowOfScreen, 'terms'],
    [tapArrow, 'registration'],
  ] as const) {
    await tapFirst();
    jest.advanceTimersByTime(200);
    await tapArrow();
    expect(navigationRef.getCurrentRoute()?.name).toBe(top);
    jest.advanceTimersByTime(500);
  }
});
