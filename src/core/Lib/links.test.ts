/*
 * Checks which links and texts the helpers in `links.ts` hand to other apps. The platform module
 * is replaced by mocks, so nothing leaves the test: `opened()` reads the links passed to
 * `links.open`, while SMS texts are read from `links.writeSms`. Messages for the user come from
 * the `floating` store.
 */
import { links } from '../../platform/links';
import { floating } from '../messages';
import { sendSms, sendWhatsAppText, showOnMap, withCountryCode } from './links';

jest.mock('../../platform/links', () => ({
  links: { open: jest.fn(async () => undefined), writeSms: jest.fn(async () => undefined), canOpen: jest.fn(async () => true) },
}));
jest.useFakeTimers();
const opened = () => (links.open as jest.Mock).mock.calls;
// `mock.calls` is one live array, so `splice(0)` empties it in place. Calls of `writeSms` and
// `canOpen` are not emptied here.
beforeEach(() => opened().splice(0));

test('special characters in a text reach the other app unchanged', async () => {
  const typed = 'Shop 4 & 5, #12\n?mode=d';
  // Left bare, the "&" would end the text and the "#" would cut off the rest of the link.
  const inLink = 'Shop%204%20%26%205%2C%20%2312%0A%3Fmode%3Dd';
  showOnMap({ address: typed });
  await sendWhatsAppText('9000000001', typed);
  expect(opened().flat()).toEqual([`google.navigation:q=${inLink}&mode=l`, `whatsapp://send?text=${inLink}&phone=+919000000001`]);
});

// A single 0 is a valid coordinate, but 0 / 0, blanks and a missing half all fall back to the
// address.
test.each([
  [26.9, 75.8, '26.9,75.8'],
  [0, 9.5, '0,9.5'],
  [0, 0, 'Jaipur'],
  [null, 75.8, 'Jaipur'],
  ['', '', 'Jaipur'],
  [undefined, undefined, 'Jaipur'],
])('with the coordinates %p and %p, the map leads to %s', (latitude, longitude, goal) => {
  showOnMap({ address: 'Jaipur', latitude: latitude as number, longitude: longitude as number });
  expect(opened()).toEqual([[`google.navigation:q=${goal}&mode=l`]]);
});

test('without WhatsApp, a message shows and nothing opens', async () => {
  (links.canOpen as jest.Mock).mockResolvedValueOnce(false);
  await sendWhatsAppText('9000000001', 'Hello');
  expect(opened()).toEqual([]);
  expect(floating.get().toast?.message).toBe('WhatsApp not installed.');
});

test('the callback runs only if the SMS app has opened', async () => {
  const done = jest.fn();
  (links.writeSms as jest.Mock).mockRejectedValueOnce(new Error('no SMS app'));
  await sendSms('9000000001', 'Hello', done);
  expect(done).not.toHaveBeenCalled();
  await sendSms('9000000001', 'Hello', done);
  expect(done).toHaveBeenCalledTimes(1);
});

test('hidden numbers are left out, so that the user picks the recipient in the other app', async () => {
  await sendSms(withCountryCode('0000000000'), 'Hello');
  await sendSms(['9000000001', '0000000000', '9000000002'], 'Hello');
  await sendWhatsAppText('0000000000', 'Hello');
  // Only the last two calls count, since those of the test before may still be recorded.
  expect((links.writeSms as jest.Mock).mock.calls.slice(-2)).toEqual([
    ['', 'Hello'],
    ['9000000001,9000000002', 'Hello'],
  ]);
  expect(opened()).toEqual([['whatsapp://send?text=Hello']]);
});
