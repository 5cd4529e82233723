import * as Notifications from 'expo-notifications';
import { findShownPush } from './shownPush';

export interface Message {
  title: string;
  body: string;
  imageUrl?: string;
  channelId?: string;
}

// A message that arrives while the app is open is shown by notices.ts, not by the system.
Notifications.setNotificationHandler({
  handleNotification: async () => ({ shouldShowBanner: false, shouldShowList: false, shouldPlaySound: false, shouldSetBadge: false }),
});

function toMessage({ request: { identifier, content, trigger } }: Notifications.Notification): Message {
  const remote = trigger && 'remoteMessage' in trigger ? trigger.remoteMessage?.notification : null;
  const shown = content.title || content.body ? {} : findShownPush(identifier);
  return {
    title: content.title || shown.title || '',
    body: content.body || shown.body || '',
    imageUrl: remote?.imageUrl ?? shown.imageUrl,
    channelId: remote?.channelId ?? undefined,
  };
}

export const push = {
  token: async (): Promise<string> => (await Notifications.getDevicePushTokenAsync()).data,
  /** Listens for messages that arrive while the app is open. Returns a function that stops it, as does `onOpened`. */
  onMessage(handler: (message: Message) => void) {
    const listener = Notifications.addNotificationReceivedListener((notification) => handler(toMessage(notification)));
    return () => listener.remove();
  },
  /** Listens for messages that the user taps, including the one that started the app. */
  onOpened(handler: (message: Message) => void) {
    const open = ({ notification }: Notifications.NotificationResponse) => {
      // Android makes the app's window anew when the phone's language or letter size changes: the message would open once more.
      Notifications.clearLastNotificationResponse();
      handler(toMessage(notification));
    };
    const first = Notifications.getLastNotificationResponse();
    if (first) open(first);
    const listener = Notifications.addNotificationResponseReceivedListener(open);
    return () => listener.remove();
  },
};
