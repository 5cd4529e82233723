/*
 * Follows a push message from the mocked Expo listener through `push` and `displayAppNotification`
 * to the native `show` call, and checks the channel, picture and urgency that arrive there.
 */
import { push } from '../../platform/push';
import { displayAppNotification } from './notifications';

let mockArrive: (notification: object) => void;
const mockShow = jest.fn();
// The arrow function reads `mockShow` only when called: this factory can run during the imports,
// before the constant has its value.
jest.mock('expo', () => ({ requireNativeModule: () => ({ show: (...shown: unknown[]) => mockShow(...shown) }) }));
jest.mock('../../platform/storage', () => ({}));
jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  addNotificationReceivedListener: (listener: typeof mockArrive) => {
    mockArrive = listener;
  },
}));

const imageUrl = 'http://service/ghee.png';

test.each([
  [{ channelId: null, imageUrl: null }, [undefined, 'app_update', false]],
  [{ channelId: 'news', imageUrl }, [imageUrl, 'news', true]],
  [{ channelId: 'unheard of', imageUrl: null }, [undefined, 'app_update', false]],
])('a push message with %j shows while the app is open', (notification, shown) => {
  push.onMessage(displayAppNotification);
  const trigger = { remoteMessage: { messageId: 'm1', notification } };
  mockArrive({ request: { identifier: 'a tag', content: { title: 'Ghee offer', body: null }, trigger } });
  // The id comes from `messageId`, not from the request's identifier, and the null body becomes an
  // empty text.
  expect(mockShow).toHaveBeenLastCalledWith('m1', 'Ghee offer', '', ...shown);
});
