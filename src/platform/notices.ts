import notifee, { AndroidCategory, AndroidImportance, AndroidStyle, EventType } from 'react-native-notify-kit';
import type { Message } from './push';

export interface Channel {
  id: string;
  name: string;
  /** Shows over other apps. */
  urgent: boolean;
}

// The library expects a handler, but there is nothing to do: pressing a notification already opens the app.
notifee.onBackgroundEvent(async () => {});

const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/** Notifications that the app shows itself. */
export const notices = {
  async show({ title, body, imageUrl }: Message, { id, name, urgent }: Channel) {
    const importance = urgent ? AndroidImportance.HIGH : AndroidImportance.DEFAULT;
    await notifee.createChannel({ id, name, importance });
    await notifee.displayNotification({
      title: `<p style="color: #4caf50;"><b>${escaped(title)}</b></p>`,
      body,
      android: {
        channelId: id,
        importance,
        category: urgent ? AndroidCategory.CALL : AndroidCategory.MESSAGE,
        smallIcon: 'notification_icon', // from the expo-notifications plugin in app.json
        // The library throws if the large icon is undefined, or the text of a style empty.
        ...(body && { style: { type: AndroidStyle.BIGTEXT, text: body } }),
        ...(imageUrl && { largeIcon: imageUrl, style: { type: AndroidStyle.BIGPICTURE, picture: imageUrl } }),
        fullScreenAction: urgent ? { id: 'default' } : undefined,
        pressAction: { id: 'default', launchActivity: 'default' },
      },
    });
  },
  /** Listens for presses while the app is open, and passes on the notification's text. Returns a function that stops it. */
  onPress: (handler: (body: string) => void) =>
    notifee.onForegroundEvent(({ type, detail: { notification } }) => {
      if (type === EventType.PRESS && notification) handler(notification.body ?? '');
    }),
};
