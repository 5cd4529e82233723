import * as SecureStore from 'expo-secure-store';

/** Values of any size, stored encrypted; the key never leaves the phone's key store. */
export const secretStorage = {
  /** A value that can't be decrypted any more counts as absent. */
  get: (key: string) => SecureStore.getItemAsync(key).catch(() => null),
  set: (key: string, value: string) => SecureStore.setItemAsync(key, value),
};
