import { storage } from '../../platform/storage';

export const localStorageKeys = {
  /** The push token that the service knows. */
  PUSH_NOTIFICATION_TOKEN: '@PUSH_NOTIFICATION_TOKEN',
};

// A store that fails counts as one without a value: nothing that is kept here is worth an error on screen.
const nothing = () => undefined;

export const setValueToLocalStorage = ({ key, value }: { key: string; value: string | number | boolean }) =>
  storage.set(key, String(value)).catch(nothing);
export const getValueFromLocalStorage = async ({ key }: { key: string }) => (await storage.get(key).catch(nothing)) ?? undefined;
