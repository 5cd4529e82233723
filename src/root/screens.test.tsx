/*
 * Renders the whole app against the service called directly in this process, signs in, and opens
 * the screens one after another. Each screen is measured only once its requests have been
 * answered, first with an open keyboard and then without. Console errors and unreadable texts end
 * up in one comparison, so either kind fails the test. Sign-in must come first, because the
 * parameters of the screens are read from the store.
 */
import { act, render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Dimensions } from 'react-native';
import { createService } from '../../service/service';
import { keyboard } from '../components/window/keyboard';
import { changeMode, userAuth } from '../core/authActions';
import { reset } from '../core/navigation';
import type { RouteName } from '../core/routes';
import { store } from '../core/store';
import { milkCollectionScreens, saleScreens, sharedScreens, storeScreens } from '../navigation/screens';
import App from './App';
import { type Element, loadPhoneLayout, phone } from './phoneLayoutForTest';

// Native modules accept every call and return nothing.
jest.mock('react-native/Libraries/TurboModule/TurboModuleRegistry', () => {
  const { default: known } = jest.requireMock('react-native/Libraries/BatchedBridge/NativeModules');
  // The result can be awaited, and its `remove` also lets it pass for a listener's subscription.
  const call = () => Object.assign(Promise.resolve(), { remove: () => undefined });
  // `getConstants` has to return an object at once, not a promise, because its result is read for
  // properties.
  const silent = new Proxy({}, { get: (_, name) => (name === 'getConstants' ? () => ({}) : call) });
  const get = (name: string) => known[name] ?? silent;
  return { get, getEnforcing: get };
});
jest.mock('expo-contacts', () => ({}));
jest.mock('react-native-safe-area-context', () => {
  const { default: mock } = jest.requireActual('react-native-safe-area-context/jest/mock');
  // Jest moves mocks above the imports, so the metrics are required in here.
  const { phone: initialMetrics } = jest.requireActual('./phoneLayoutForTest');
  return { ...mock, SafeAreaProvider: (props: { children: ReactNode }) => mock.SafeAreaProvider({ ...props, initialMetrics }) };
});
jest.mock('../platform/splash', () => ({ splash: { keep: jest.fn(), hide: jest.fn() } }));
jest.mock('../components/map/MapPane', () => ({ __esModule: true, default: () => null }));
jest.mock('./PushNotification', () => ({ PushNotification: () => null }));

const service = createService({ preparation: 0 });
/**
 * Requests that have no answer yet.
 */
let running = 0;
async function request(path: string, init: RequestInit) {
  running++;
  const response = await service.request(path, init);
  running--;
  return response;
}

/** The parameters of all screens. */
const params = () => ({
  ...{ id: 1, customerId: 1, salesGroupId: 1, deliveryBoyId: 2, estoreOnetimeOrderId: 19, isPaid: true },
  ...{ tab: 'a', milkType: 'cow', title: 'prepareCowSnfChart' },
  ...{ orderedProducts: [], customerProducts: [], selectedCustomersIds: [], ticket: {} },
  preInvoiceData: store.getState().v2Invoices.invoices[0],
  seller: store.getState().milkCollection.sellers.sellers[0],
});

// A browser shows a text outside `Text`, such as a stray "0", but Android crashes. It also lays some screens out differently.
test('React Native renders every screen without an error, and its layout leaves room for all texts, also above the keyboard', async () => {
  const error = jest.spyOn(console, 'error');
  const unreadableTexts = await loadPhoneLayout();
  Dimensions.set({ window: { ...phone.frame, scale: 2, fontScale: 1 } });
  globalThis.fetch = request as never;
  const { toJSON } = await render(<App />);
  await act(() => userAuth({ mobileNo: '9000000001', password: 'dairy-demo' }));
  for (const side of [{ ...saleScreens, ...storeScreens, ...sharedScreens }, milkCollectionScreens]) {
    for (const name of Object.keys(side)) {
      await act(async () => {
        // `params()` runs anew for each screen and so reads what the store holds by then.
        reset(name as RouteName, params() as never);
        // The wait comes before the check, since a new screen may not have sent its first request
        // yet.
        do await new Promise((later) => setTimeout(later, 5));
        while (running > 0);
      });
      const unreadable = [];
      // The lowest visible point is 740 - 48 - 280 = 412 with the keyboard, and 692 without.
      // Ending with 0 leaves the keyboard closed for the next screen.
      for (const height of [280, 0]) {
        await act(async () => keyboard.set(height));
        unreadable.push(...unreadableTexts(toJSON() as Element, height));
      }
      // The name stands on both sides only to show in a failure which screen it was.
      expect([name, ...error.mock.calls.map(String), ...unreadable]).toEqual([name]);
    }
    await act(async () => changeMode());
  }
});
