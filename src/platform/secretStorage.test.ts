/*
 * Makes the mocked key store fail once or always, to check the repeated attempts of secretStorage.
 */
import * as SecureStore from 'expo-secure-store';
import { secretStorage } from './secretStorage';

jest.mock('expo-secure-store', () => ({ getItemAsync: jest.fn(), setItemAsync: jest.fn() }));
const busy = new Error('Could not decrypt the value');

test('a busy key store loses no value', async () => {
  jest.mocked(SecureStore.getItemAsync).mockRejectedValueOnce(busy).mockResolvedValue('session');
  jest.mocked(SecureStore.setItemAsync).mockRejectedValueOnce(busy).mockResolvedValue();
  expect(await secretStorage.get('user')).toBe('session');
  await secretStorage.set('user', 'newer session');
  expect(SecureStore.setItemAsync).toHaveBeenLastCalledWith('user', 'newer session');
  // One failed call and one successful repeat.
  expect(SecureStore.setItemAsync).toHaveBeenCalledTimes(2);
});

test('a value that can never be decrypted counts as absent', async () => {
  // All four attempts fail, with 100 ms between them, so the null comes after about 300 ms.
  jest.mocked(SecureStore.getItemAsync).mockRejectedValue(busy);
  expect(await secretStorage.get('user')).toBeNull();
});
