import { sendSms, sendWhatsAppText, withCountryCode } from '../../core/Lib/links';
import { share } from '../../core/Lib/shareFile';
import { sendWhatsappMsg } from '../../core/Lib/whatsApp';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { getSmsSetting } from '../../messaging/smsActions';

/** The channels for sending a receipt to a customer, or to a seller on the milk-collection side. */
export const smsChoices = [
  { sendBy: 'sms', iconeName: 'mail-outline', label: 'smsSim' },
  { sendBy: 'smsWeb', iconeName: 'mail-outline', label: 'smsWeb' },
  { sendBy: 'whatsapp', iconeName: 'logo-whatsapp', label: 'whatsapp' },
  { sendBy: 'whatsAppBusiness', iconeName: 'logo-whatsapp', label: 'whatsAppBusiness' },
  { sendBy: 'other', iconeName: 'share-social-outline', label: 'others' },
] as const satisfies { sendBy: SendMedium; iconeName: string; label: string }[];

/** Whether the account has enough credit for the service to send SMS. */
export async function verifySMSCredit(): Promise<boolean> {
  const result = await getSmsSetting();
  return result.success && result.setting.has_sufficient_balance;
}

/**
 * Sends a receipt with one of the phone's apps. `mobileNo` has ten digits. If it is empty, the user picks the recipient in the other app.
 * `onFailure` gets the reason if sharing fails, or if the user closes the share sheet.
 */
export async function sendReceiptByApp(channel: SendMedium, receipt: string, mobileNo: string, onFailure?: (reason: string) => void) {
  switch (channel) {
    case 'sms':
      return sendSms(withCountryCode(mobileNo), receipt);
    case 'smsWeb':
      // The service has already sent it with the payment.
      return;
    case 'whatsapp':
      return sendWhatsAppText(mobileNo, receipt);
    case 'whatsAppBusiness':
      return sendWhatsappMsg({ via: channel, message: receipt, mobileNo });
    case 'other':
      return share({ text: receipt }).catch((failure) => onFailure?.(String(failure?.message ?? failure)));
  }
}
