import * as Notifications from 'expo-notifications';
import { findShownPush } from './shownPush';
import { storage } from './storage';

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

const OPENED = '@openedPushes';
const KEPT = 20;

/**
 * Whether the user opens this message for the first time. Each time Android restores the app, even days later, it delivers the message that
 * started the app again.
 */
async function isNew(id: string) {
  const opened: string[] = JSON.parse((await storage.get(OPENED)) ?? '[]');
  await storage.set(OPENED, JSON.stringify([id, ...opened.filter((one) => one !== id)].slice(0, KEPT))).catch(() => undefined);
  return !opened.includes(id);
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
    const open = async ({ notification }: Notifications.NotificationResponse) => {
      if (await isNew(notification.request.identifier)) handler(toMessage(notification));
    };
    const first = Notifications.getLastNotificationResponse();
    if (first) void open(first);
    const listener = Notifications.addNotificationResponseReceivedListener(open);
    return () => listener.remove();
  },
};
