import type { TextKey } from '../../core/i18n';
import { sendSms } from '../../core/Lib/links';
import { findWhatsApp, sendWhatsappMsg } from '../../core/Lib/whatsApp';
import type { DeliveryRound } from '../../core/routes';

export type MessageChannel = Exclude<DeliveryRound['whatsappType'], ''>;

/** The apps that can send delivery messages. */
export const DELIVERY_MESSAGE_CHANNELS: { code: MessageChannel; title: TextKey }[] = [
  { code: 'whatsapp', title: 'abbr.whatsapp' },
  { code: 'whatsappBusiness', title: 'abbr.whatsAppBusiness' },
  { code: 'text', title: 'abbr.sms' },
];

const kinds = { whatsapp: 'whatsapp', whatsappBusiness: 'whatsAppBusiness' } as const;

/** Returns whether the phone has this app. If not, shows an error. */
export const canSendBy = async (channel: MessageChannel) => channel === 'text' || (await findWhatsApp(kinds[channel])) !== undefined;

/** Opens the app with the message, then calls `callback`. Without a number, the user picks the recipient there. */
export const sendBy = (channel: MessageChannel, mobileNo: string, message: string, callback?: () => void) =>
  channel === 'text' ? sendSms(mobileNo, message, callback) : sendWhatsappMsg({ via: kinds[channel], mobileNo, message, callback });
