import { type TextKey, t } from '../../core/i18n';
import { sendSms } from '../../core/Lib/links';
import { findWhatsApp, sendWhatsappMsg } from '../../core/Lib/whatsApp';
import { showSnackbarMessage } from '../../core/messages';
import { Permission } from '../../core/Permission';
import type { DeliveryRound } from '../../core/routes';

export type MessageChannel = Exclude<DeliveryRound['whatsappType'], ''>;

/** The apps by which a customer is told of a delivery. */
export const DELIVERY_MESSAGE_CHANNELS: { code: MessageChannel; title: TextKey }[] = [
  { code: 'whatsapp', title: 'abbr.whatsapp' },
  { code: 'whatsappBusiness', title: 'abbr.whatsAppBusiness' },
  { code: 'text', title: 'abbr.sms' },
];

const kinds = { whatsapp: 'whatsapp', whatsappBusiness: 'whatsAppBusiness' } as const;

/** Tells why not: this user may not see the customers' numbers, or the app is missing. Every phone can send an SMS. */
export async function canSendBy(channel: MessageChannel) {
  if (!Permission.canSeeCustomerNumbers()) {
    showSnackbarMessage({ message: `${t('error.411')}\n${t('dbPermissions.show_cust_mob_no')}`, isError: true });
    return false;
  }
  return channel === 'text' || (await findWhatsApp(kinds[channel])) !== undefined;
}

/** `callback` runs once the other app has taken the message. Without a number it asks for the person. */
export const sendBy = (channel: MessageChannel, mobileNo: string, message: string, callback?: () => void) =>
  channel === 'text' ? sendSms(mobileNo, message, callback) : sendWhatsappMsg({ via: kinds[channel], mobileNo, message, callback });
