import * as SecureStore from 'expo-secure-store';

/** While many apps use Android's key store, it ends some of their calls early. Another attempt then succeeds. */
async function retry<T>(call: () => Promise<T>, left = 3): Promise<T> {
  try {
    return await call();
  } catch (error) {
    if (left === 0) throw error;
    await new Promise((resolve) => setTimeout(resolve, 100));
    return retry(call, left - 1);
  }
}

/** Values of any size, stored encrypted; the key never leaves the phone's key store. */
export const secretStorage = {
  /** A value that can't be decrypted any more counts as absent. */
  get: (key: string) => retry(() => SecureStore.getItemAsync(key)).catch(() => null),
  set: (key: string, value: string) => retry(() => SecureStore.setItemAsync(key, value)),
};
