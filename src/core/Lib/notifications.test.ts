import notifee from 'react-native-notify-kit';
import { displayAppNotification } from './notifications';

jest.mock('react-native-notify-kit', () => ({
  __esModule: true,
  default: { onBackgroundEvent: jest.fn(), createChannel: jest.fn(async () => ''), displayNotification: jest.fn(async () => '') },
  AndroidCategory: { CALL: 'call', MESSAGE: 'msg' },
  AndroidImportance: { HIGH: 4, DEFAULT: 3 },
  AndroidStyle: { BIGPICTURE: 0, BIGTEXT: 1 },
  EventType: { PRESS: 1 },
}));

const imageUrl = 'http://service/ghee.png';

test.each([
  [{}, { channelId: 'app_update', importance: 3, category: 'msg', style: { type: 1, text: 'Today' } }],
  [
    { channelId: 'news', imageUrl },
    { channelId: 'news', importance: 4, category: 'call', style: { type: 0, picture: imageUrl } },
  ],
  [{ channelId: 'unheard of' }, { channelId: 'app_update', importance: 3 }],
])('a push message with %j', async (fields, android) => {
  await displayAppNotification({ title: 'Milk < 5 L & <b>Ghee</b>', body: 'Today', ...fields });
  expect(notifee.createChannel).toHaveBeenLastCalledWith(
    expect.objectContaining({ id: android.channelId, importance: android.importance }),
  );
  expect(notifee.displayNotification).toHaveBeenLastCalledWith(
    expect.objectContaining({
      title: '<p style="color: #4caf50;"><b>Milk &lt; 5 L &amp; &lt;b>Ghee&lt;/b></b></p>',
      body: 'Today',
      android: expect.objectContaining(android),
    }),
  );
});
