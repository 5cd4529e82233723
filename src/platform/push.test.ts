import { push } from './push';

let mockLast: unknown;
jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  getLastNotificationResponse: () => mockLast,
  addNotificationResponseReceivedListener: () => ({ remove: jest.fn() }),
}));
const mockStored = new Map<string, string>();
jest.mock('./storage', () => ({
  storage: { get: async (key: string) => mockStored.get(key), set: async (key: string, value: string) => mockStored.set(key, value) },
}));
jest.mock('./shownPush', () => ({ findShownPush: (id: string) => (id === 'm1' ? { title: 'Ghee offer', body: 'Ten for nine' } : {}) }));

test.each([
  ['the system showed by itself', 'm1', {}, ['Ghee offer', 'Ten for nine']],
  ['the app showed', 'm1', { title: 'Curd', body: 'Fresh' }, ['Curd', 'Fresh']],
  ['was not stored', 'm2', {}, ['', '']],
])('a tapped message that %s opens once, also if Android restores the app', async (_, identifier, content, texts) => {
  const notification = { request: { identifier, content: { title: null, body: null, ...content }, trigger: null } };
  mockLast = { notification };
  mockStored.clear();
  const opened = jest.fn();
  for (let start = 0; start < 2; start++) {
    push.onOpened(opened);
    await new Promise(process.nextTick);
    await new Promise(setImmediate);
  }
  expect(opened).toHaveBeenCalledTimes(1);
  expect(opened).toHaveBeenCalledWith(expect.objectContaining({ title: texts[0], body: texts[1] }));
});
