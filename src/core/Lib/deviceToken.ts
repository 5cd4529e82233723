import { submitFCToken } from '../authActions';
import { getValueFromLocalStorage, localStorageKeys, setValueToLocalStorage } from './deviceStorage';

/** Ties this phone's push messages to whoever is signed in. Without a token it sends the one kept from the last start. */
export async function submitDeviceTokenToServer({ token }: { token?: string } = {}) {
  const key = localStorageKeys.PUSH_NOTIFICATION_TOKEN;
  const known = token || (await getValueFromLocalStorage({ key }));
  if (!known) return;
  void submitFCToken({ token: known });
  await setValueToLocalStorage({ key, value: known });
}
