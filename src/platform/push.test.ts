/*
 * Starts listening twice with the same last response, as two app starts would, and expects one
 * call of the handler. The native text is found for m1 but not for m2, which opens with empty
 * texts.
 */
import { push } from './push';

let mockLast: unknown;
jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  getLastNotificationResponse: () => mockLast,
  addNotificationResponseReceivedListener: () => ({ remove: jest.fn() }),
}));
/**
 * Kept between the two rounds, so the second finds the id that the first stored.
 */
const mockStored = new Map<string, string>();
jest.mock('./storage', () => ({
  storage: { get: async (key: string) => mockStored.get(key), set: async (key: string, value: string) => mockStored.set(key, value) },
}));
jest.mock('expo', () => ({
  requireNativeModule: () => ({ find: (id: string) => (id === 'm1' ? '{"id":"m1","title":"Ghee offer","body":"Ten for nine"}' : null) }),
}));

test.each([
  ['was stored', 'm1', ['Ghee offer', 'Ten for nine']],
  ['was not stored', 'm2', ['', '']],
])('a tapped message that %s opens once, also if Android restores the app', async (_, identifier, texts) => {
  mockLast = { notification: { request: { identifier, content: { title: null, body: null }, trigger: null } } };
  mockStored.clear();
  const opened = jest.fn();
  for (let start = 0; start < 2; start++) {
    push.onOpened(opened);
    // onOpened doesn't return the promise of its work, so the test lets pending steps finish.
    await new Promise(process.nextTick);
    await new Promise(setImmediate);
  }
  expect(opened).toHaveBeenCalledTimes(1);
  expect(opened).toHaveBeenCalledWith(expect.objectContaining({ title: texts[0], body: texts[1] }));
});
