import { storage } from '../../platform/storage';

export const localStorageKeys = {
  /** The push token that was last sent to the service. */
  PUSH_NOTIFICATION_TOKEN: '@PUSH_NOTIFICATION_TOKEN',
};

// Storage errors are ignored: nothing that is stored here is worth an error message.
const nothing = () => undefined;

export const setValueToLocalStorage = ({ key, value }: { key: string; value: string | number | boolean }) =>
  storage.set(key, String(value)).catch(nothing);
export const getValueFromLocalStorage = async ({ key }: { key: string }) => (await storage.get(key).catch(nothing)) ?? undefined;
