// biome-ignore lint/correctness/useReactNativePlatformComponents: tests run as on Android
import { PermissionsAndroid, Platform } from 'react-native';
import { type Permission, permissions } from './permissions';

type Results = Awaited<ReturnType<typeof PermissionsAndroid.requestMultiple>>;

/**
 * Simulates a phone of this Android level that holds no permission yet. Keys of `answers` omit
 * "android.permission.", and a permission without an answer is granted. Returns the spy, so that
 * tests can count requests.
 */
function phoneOf(level: number, answers: Record<string, string> = {}) {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(level);
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  return jest.spyOn(PermissionsAndroid, 'requestMultiple').mockImplementation(async (names) => {
    return Object.fromEntries(names.map((name) => [name, answers[name.replace('android.permission.', '')] ?? 'granted'])) as Results;
  });
}
afterEach(() => jest.restoreAllMocks());

// The levels lie on both sides of each limit: notifications need a permission from 33, bluetooth
// from 31, storage only below 30.
test.each<[Permission, free: number, asked: number]>([
  ['notifications', 32, 33],
  ['storage', 30, 29],
  ['bluetooth', 30, 31],
])('%s is granted unasked on level %i, asked for on level %i', async (what, free, asked) => {
  const unasked = phoneOf(free);
  expect(await permissions.check(what)).toBe('granted');
  expect(await permissions.request(what)).toBe('granted');
  expect(unasked).not.toHaveBeenCalled();
  jest.restoreAllMocks();

  const question = phoneOf(asked);
  expect(await permissions.check(what)).toBe('denied');
  await permissions.request(what);
  expect(question).toHaveBeenCalledTimes(1);
});

// Permissions left out of a row are granted. Bluetooth needs both of its permissions, so refusing
// BLUETOOTH_SCAN is enough for "denied"; location needs one, so the coarse one suffices.
test.each<[Permission, Record<string, string>, string]>([
  ['contacts', { READ_CONTACTS: 'denied' }, 'denied'],
  ['contacts', { READ_CONTACTS: 'never_ask_again' }, 'blocked'],
  ['bluetooth', { BLUETOOTH_SCAN: 'denied' }, 'denied'],
  ['location', { ACCESS_FINE_LOCATION: 'denied' }, 'granted'],
  ['location', { ACCESS_FINE_LOCATION: 'denied', ACCESS_COARSE_LOCATION: 'denied' }, 'denied'],
])('%s answered with %o is %s', async (what, answers, expected) => {
  phoneOf(34, answers);
  expect(await permissions.request(what)).toBe(expected);
});
