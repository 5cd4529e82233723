/*
 * Sends three kinds of message through notices.show and checks that the body reaches the native
 * module unchanged, even when it is empty.
 */
import { TurboModuleRegistry } from 'react-native';
import { notices } from './notices';

const displayNotification = jest.fn(async () => {});
const phone = {
  getConstants: () => ({ ANDROID_API_LEVEL: 36 }),
  addListener() {},
  removeListeners() {},
  createChannel: async () => {},
  displayNotification,
};
// Only the native module is replaced, so the library's own checks still run and their errors fail
// the test.
jest.spyOn(TurboModuleRegistry, 'getEnforcing').mockReturnValue(phone as never);

test.each([
  ['a text', { body: 'Ten for nine' }],
  ['a title alone', { body: '' }],
  ['a picture', { body: 'Ten for nine', imageUrl: 'https://dairy.example/ghee.png' }],
])('a message with %s is shown', async (_, message) => {
  await notices.show({ title: 'Ghee offer', ...message }, { id: 'news', name: 'News', urgent: false });
  expect(displayNotification).toHaveBeenLastCalledWith(expect.objectContaining({ body: message.body }));
});
