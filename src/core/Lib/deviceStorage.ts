import { storage } from '../../platform/storage';

export const localStorageKeys = {
  /** The push token that the service knows. */
  PUSH_NOTIFICATION_TOKEN: '@PUSH_NOTIFICATION_TOKEN',
  /** Set on the way back to a list whose rows may have changed; the list takes it away and loads anew. */
  DELIVERY_PAGE_BACK: '@DELIVERY_PAGE_BACK',
  INVOICE_PAGE_BACK: '@INVOICE_PAGE_BACK',
  SELLER_PAGE_BACK: '@SELLER_PAGE_BACK',
};

// A store that fails counts as one without a value: nothing that is kept here is worth an error on screen.
const nothing = () => undefined;

export const setValueToLocalStorage = ({ key, value }: { key: string; value: string | number | boolean }) =>
  storage.set(key, String(value)).catch(nothing);
export const getValueFromLocalStorage = async ({ key }: { key: string }) => (await storage.get(key).catch(nothing)) ?? undefined;
export const removeToLocalStorage = ({ key }: { key: string }) => storage.remove(key).catch(nothing);
