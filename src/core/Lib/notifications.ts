import { type Channel, type Message, push } from '../../platform/push';

/** The phone's settings show these names. */
const DEFAULT_CHL: Channel = { id: 'app_update', name: 'About App Action Regarding Update', urgent: false };
const NOTI_CNL_TYPES = [DEFAULT_CHL, { id: 'news', name: 'News About App Product, Help, Guide and More', urgent: true }];

export const addNotificationChannels = () => Promise.all(NOTI_CNL_TYPES.map(push.addChannel)).catch(() => undefined);

/** Shows a push message that has arrived while the app is open, on the channel that the message names. */
export const displayAppNotification = (message: Message) =>
  push.show(message, NOTI_CNL_TYPES.find(({ id }) => id === message.channelId) ?? DEFAULT_CHL);
