import { push } from './push';

let mockLast: unknown = null;
jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  getLastNotificationResponse: () => mockLast,
  clearLastNotificationResponse() {
    mockLast = null;
  },
  addNotificationResponseReceivedListener: () => ({ remove: jest.fn() }),
}));
jest.mock('./shownPush', () => ({ findShownPush: (id: string) => (id === 'm1' ? { title: 'Ghee offer', body: 'Ten for nine' } : {}) }));

test.each([
  ['the system showed by itself', 'm1', {}, ['Ghee offer', 'Ten for nine']],
  ['the app showed', 'm1', { title: 'Curd', body: 'Fresh' }, ['Curd', 'Fresh']],
  ['was not stored', 'm2', {}, ['', '']],
])('a tapped message that %s', (_, identifier, content, texts) => {
  const notification = { request: { identifier, content: { title: null, body: null, ...content }, trigger: null } };
  mockLast = { notification };
  const opened = jest.fn();
  push.onOpened(opened);
  push.onOpened(opened);
  expect(opened).toHaveBeenCalledTimes(1);
  expect(opened).toHaveBeenCalledWith(expect.objectContaining({ title: texts[0], body: texts[1] }));
});
