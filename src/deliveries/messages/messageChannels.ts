import type { TextKey } from '../../core/i18n';
import { sendSms } from '../../core/Lib/links';
import { findWhatsApp, sendWhatsappMsg } from '../../core/Lib/whatsApp';
import type { DeliveryRound } from '../../core/routes';

export type MessageChannel = Exclude<DeliveryRound['whatsappType'], ''>;

/** The apps by which a customer is told of a delivery. */
export const DELIVERY_MESSAGE_CHANNELS: { code: MessageChannel; title: TextKey }[] = [
  { code: 'whatsapp', title: 'abbr.whatsapp' },
  { code: 'whatsappBusiness', title: 'abbr.whatsAppBusiness' },
  { code: 'text', title: 'abbr.sms' },
];

const kinds = { whatsapp: 'whatsapp', whatsappBusiness: 'whatsAppBusiness' } as const;

/** Every phone can send an SMS; for the others it tells when their app is missing. */
export const canSendBy = async (channel: MessageChannel) => channel === 'text' || (await findWhatsApp(kinds[channel])) !== undefined;

/** `callback` runs once the other app has taken the message. Without a number it asks for the person. */
export const sendBy = (channel: MessageChannel, mobileNo: string, message: string, callback?: () => void) =>
  channel === 'text' ? sendSms(mobileNo, message, callback) : sendWhatsappMsg({ via: kinds[channel], mobileNo, message, callback });
