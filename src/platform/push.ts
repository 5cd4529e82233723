import { requireNativeModule } from 'expo';
import * as Notifications from 'expo-notifications';
import { storage } from './storage';

export interface Message {
  id: string;
  title: string;
  body: string;
  imageUrl?: string;
  channelId?: string;
}

export interface Channel {
  id: string;
  /** Shown in the phone's settings. */
  name: string;
  /** Shows over other apps. */
  urgent: boolean;
}

interface ShownPush {
  /** When the user taps a message, the app gets only its id. This returns the text as JSON. */
  find: (id: string) => string | null;
  show: (id: string, title: string, body: string, imageUrl: string | undefined, channelId: string, isUrgent: boolean) => void;
}
const shownPush = requireNativeModule<ShownPush>('ShownPush'); // modules/shown-push

// Expo must not show messages that arrive while the app is open, since `push.show` does.
Notifications.setNotificationHandler(null);

const OPENED = '@openedPushes';
const KEPT = 20;

/** Whether the user opens this message for the first time. Android may deliver the one that started the app again, even days later. */
async function isNew(id: string) {
  const opened: string[] = JSON.parse((await storage.get(OPENED)) ?? '[]');
  await storage.set(OPENED, JSON.stringify([id, ...opened.filter((one) => one !== id)].slice(0, KEPT))).catch(() => undefined);
  return !opened.includes(id);
}

export const push = {
  token: async (): Promise<string> => (await Notifications.getDevicePushTokenAsync()).data,
  /** The service names a channel in each message. The system also uses it for messages that it shows itself. */
  addChannel: ({ id, name, urgent }: Channel) =>
    Notifications.setNotificationChannelAsync(id, {
      name,
      importance: urgent ? Notifications.AndroidImportance.HIGH : Notifications.AndroidImportance.DEFAULT,
    }),
  /** Listens for messages that arrive while the app is open. Returns a function that stops it, as does `onOpened`. */
  onMessage(handler: (message: Message) => void) {
    const listener = Notifications.addNotificationReceivedListener(({ request: { identifier, content, trigger } }) => {
      const { messageId, notification } = (trigger && 'remoteMessage' in trigger && trigger.remoteMessage) || {};
      handler({
        id: messageId ?? identifier,
        title: content.title ?? '',
        body: content.body ?? '',
        imageUrl: notification?.imageUrl ?? undefined,
        channelId: notification?.channelId ?? undefined,
      });
    });
    return () => listener.remove();
  },
  /** Listens for messages that the user taps, including the one that started the app. */
  onOpened(handler: (message: Message) => void) {
    const open = async ({ notification }: Notifications.NotificationResponse) => {
      const { identifier, content } = notification.request;
      if (!(await isNew(identifier))) return;
      handler({ id: identifier, title: content.title ?? '', body: content.body ?? '', ...JSON.parse(shownPush.find(identifier) ?? '{}') });
    };
    const first = Notifications.getLastNotificationResponse();
    if (first) void open(first);
    const listener = Notifications.addNotificationResponseReceivedListener(open);
    return () => listener.remove();
  },
  show: ({ id, title, body, imageUrl }: Message, channel: Channel) => shownPush.show(id, title, body, imageUrl, channel.id, channel.urgent),
};
