import { NativeModules } from 'react-native';
import { displayAppNotification } from './notifications';

// Mocks only the native module, since the library's own checks can throw.
const phone = {
  getConstants: () => ({ ANDROID_API_LEVEL: 34 }),
  addListener: jest.fn(),
  removeListeners: jest.fn(),
  createChannel: jest.fn(async () => undefined),
  displayNotification: jest.fn(async () => undefined),
};
NativeModules.NotifeeApiModule = phone;

const imageUrl = 'http://service/ghee.png';

test.each([
  [{}, { channelId: 'app_update', importance: 3, category: 'msg', style: { type: 1, text: 'Today' } }],
  [
    { channelId: 'news', imageUrl },
    { channelId: 'news', importance: 4, category: 'call', style: { type: 0, picture: imageUrl } },
  ],
  [
    { channelId: 'unheard of', body: '' },
    { channelId: 'app_update', importance: 3 },
  ],
])('a push message with %j', async (fields, android) => {
  const message = { title: 'Milk < 5 L & <b>Ghee</b>', body: 'Today', ...fields };
  await displayAppNotification(message);
  expect(phone.createChannel).toHaveBeenLastCalledWith(expect.objectContaining({ id: android.channelId, importance: android.importance }));
  expect(phone.displayNotification).toHaveBeenLastCalledWith(
    expect.objectContaining({
      title: '<p style="color: #4caf50;"><b>Milk &lt; 5 L &amp; &lt;b>Ghee&lt;/b></b></p>',
      body: message.body,
      android: expect.objectContaining(android),
    }),
  );
});
