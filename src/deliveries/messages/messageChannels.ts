import { type TextKey, t } from '../../core/i18n';
import { sendSms } from '../../core/Lib/links';
import { installedWhatsAppPackage, sendWhatsappMsg } from '../../core/Lib/whatsApp';
import { showSnackbarMessage } from '../../core/messages';
import type { DeliveryRound } from '../../core/routes';

export type MessageChannel = Exclude<DeliveryRound['whatsappType'], ''>;

/** The apps by which a customer is told of a delivery. */
export const DELIVERY_MESSAGE_CHANNELS: { code: MessageChannel; title: TextKey }[] = [
  { code: 'whatsapp', title: 'abbr.whatsapp' },
  { code: 'whatsappBusiness', title: 'abbr.whatsAppBusiness' },
  { code: 'text', title: 'abbr.sms' },
];

const notInstalled = {
  whatsapp: 'v2.invoices.message.whatsappNotInstalled',
  whatsappBusiness: 'v2.invoices.message.waBusinessNoInstalled',
} as const;

/** Every phone can send an SMS; for the others it tells when their app is missing. */
export async function canSendBy(channel: MessageChannel) {
  if (channel === 'text') return true;
  const { [channel]: isInstalled } = await installedWhatsAppPackage();
  if (!isInstalled) showSnackbarMessage({ message: t(notInstalled[channel]), isError: true });
  return isInstalled;
}

/** `callback` runs once the other app has taken the message. Without a number it asks for the person. */
export const sendBy = (channel: MessageChannel, mobileNumber: string, message: string, callback?: () => void) =>
  channel === 'text'
    ? sendSms(Number(mobileNumber) ? mobileNumber : '', message, callback)
    : sendWhatsappMsg({ shareVia: channel, mobileNumber, message, callback });
