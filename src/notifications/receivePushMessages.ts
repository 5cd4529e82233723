/*
 * Connects push messages to the app: it counts and displays those that arrive while the app is
 * open, and opens the notifications screen when one is tapped. It also prepares the channels,
 * sends the device's token to the server and asks for the permission. These three run side by side
 * and nothing waits for them, so the caller gets the function that stops the listeners at once.
 */
import { t } from '../core/i18n';
import { submitDeviceTokenToServer } from '../core/Lib/deviceToken';
import { addNotificationChannels, displayAppNotification } from '../core/Lib/notifications';
import { openSettings } from '../core/Lib/phonePermissions';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import type { OpenedNotification } from '../core/routes';
import { permissions } from '../platform/permissions';
import { push } from '../platform/push';
import { increaseUnreadNotificationCountByOne } from './notificationActions';

/** Receives push messages until the returned function is called. If anything fails, the app works without them. */
export function receivePushMessages() {
  /** The messages that arrived while the app was open. */
  const shownByApp = new Set<string>();
  // Each registration returns the function that ends it.
  const stops = [
    push.onMessage((message) => {
      increaseUnreadNotificationCountByOne();
      // Remembered by id, so that a later tap can be recognised. Such a message opens with the
      // title "Message" and its body, and any other one with its own title, body and picture.
      shownByApp.add(message.id);
      displayAppNotification(message);
    }),
    push.onOpened((message) => handleOpenNotification(shownByApp.has(message.id) ? { title: 'Message', body: message.body } : message)),
  ];
  void addNotificationChannels();
  void sendToken();
  void requestNotificationPermission();
  return () => {
    for (const stop of stops) stop();
  };
}

/**
 * Passes on only the three fields that the screen uses, in a new object for each tap, which makes
 * the screen's effect run again.
 */
const handleOpenNotification = ({ title, body, imageUrl }: OpenedNotification) =>
  navigate('notifications', { notification: { title, body, imageUrl } });

async function sendToken() {
  // A failure to get the token counts as having none, and then nothing is sent.
  const token = await push.token().catch(() => undefined);
  if (token) await submitDeviceTokenToServer({ token });
}

/**
 * After a denial, the system can still be asked again, so "allow" calls this function once more.
 * If the answer is "blocked", only the settings help. Any other answer, or a failed request, ends
 * it silently.
 */
async function requestNotificationPermission() {
  const answer = await permissions.request('notifications').catch(() => undefined);
  if (answer === 'denied') {
    showAlert({
      title: t('label.enableNotification'),
      message: t('message.whyNotificationEnable'),
      buttons: [
        { text: t('btn.skip'), cancel: true },
        { text: t('btn.allow'), onPress: () => void requestNotificationPermission() },
      ],
    });
  }
  if (answer === 'blocked') {
    showSnackbarMessage({
      message: t('message.youBlockedNotification'),
      isError: true,
      btnText: 'Setting',
      onPressCallback: () => void openSettings(),
    });
  }
}
