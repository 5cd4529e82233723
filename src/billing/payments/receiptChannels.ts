import { sendSms, sendWhatsAppText } from '../../core/Lib/links';
import { share } from '../../core/Lib/shareFile';
import { sendWhatsappMsg } from '../../core/Lib/whatsApp';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { getSmsSetting } from '../../messaging/smsActions';

/** The ways in which a receipt reaches a customer, or a seller on the milk-collection side. */
export const smsChoices = [
  { sendBy: 'sms', iconeName: 'mail-outline', label: 'smsSim' },
  { sendBy: 'smsWeb', iconeName: 'mail-outline', label: 'smsWeb' },
  { sendBy: 'whatsapp', iconeName: 'logo-whatsapp', label: 'whatsapp' },
  { sendBy: 'whatsAppBusiness', iconeName: 'logo-whatsapp', label: 'whatsAppBusiness' },
  { sendBy: 'other', iconeName: 'share-social-outline', label: 'others' },
] as const satisfies { sendBy: SendMedium; iconeName: string; label: string }[];

/** Whether the account has enough credit for the service to send SMS. */
export async function verifySMSCredit(): Promise<boolean> {
  const answer = await getSmsSetting();
  return answer.success && answer.setting.has_sufficient_balance;
}

/**
 * Hands a receipt to the phone. `mobileNo` has ten digits, or none: then the other app asks for the person. `tell` hears why nothing
 * was shared, also when the user has closed the share sheet.
 */
export async function sendReceipt(channel: SendMedium, receipt: string, mobileNo: string, tell?: (reason: string) => void) {
  switch (channel) {
    case 'sms':
      return sendSms(mobileNo, receipt);
    case 'smsWeb':
      // The service has sent it along with the payment.
      return;
    case 'whatsapp':
      return sendWhatsAppText(mobileNo, receipt);
    case 'whatsAppBusiness':
      return sendWhatsappMsg({ via: channel, message: receipt, mobileNo });
    case 'other':
      return share({ text: receipt }).catch((failure) => tell?.(String(failure?.message ?? failure)));
  }
}
