import { submitFCToken } from '../authActions';
import { getValueFromLocalStorage, localStorageKeys, setValueToLocalStorage } from './deviceStorage';

/** Registers this phone for the signed-in user's push messages. Without a token, it sends the one stored before. */
export async function submitDeviceTokenToServer({ token }: { token?: string } = {}) {
  const key = localStorageKeys.PUSH_NOTIFICATION_TOKEN;
  const known = token || (await getValueFromLocalStorage({ key }));
  if (!known) return;
  void submitFCToken({ token: known });
  await setValueToLocalStorage({ key, value: known });
}
