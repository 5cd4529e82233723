import { getValueFromLocalStorage, localStorageKeys, removeToLocalStorage, setValueToLocalStorage } from './deviceStorage';

jest.mock('../../platform/storage', () => {
  const fail = async () => {
    throw new Error('disk full');
  };
  return { storage: { set: fail, get: fail, remove: fail } };
});

test('a store that fails counts as an empty one', async () => {
  const key = localStorageKeys.DELIVERY_PAGE_BACK;
  await setValueToLocalStorage({ key, value: true });
  await removeToLocalStorage({ key });
  expect(await getValueFromLocalStorage({ key })).toBeUndefined();
});
