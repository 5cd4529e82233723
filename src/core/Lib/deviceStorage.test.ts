/*
 * With a storage that rejects each read and write, setting a value still resolves, and getting one
 * gives undefined, as if nothing were stored.
 */
import { getValueFromLocalStorage, localStorageKeys, setValueToLocalStorage } from './deviceStorage';

jest.mock('../../platform/storage', () => {
  const fail = async () => {
    throw new Error('disk full');
  };
  return { storage: { set: fail, get: fail } };
});

test('storage errors are ignored', async () => {
  const key = localStorageKeys.PUSH_NOTIFICATION_TOKEN;
  await setValueToLocalStorage({ key, value: true });
  expect(await getValueFromLocalStorage({ key })).toBeUndefined();
});
