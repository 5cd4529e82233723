import { sendSms } from '../core/Lib/links';
import { findWhatsApp, sendWhatsappMsg } from '../core/Lib/whatsApp';
import { showSnackbarMessage } from '../core/messages';
import type { Customer } from '../core/slices/customers';
import { sendCustomMessageToCustomers } from '../notifications/notificationActions';

export type Recipient = Pick<Customer, 'id' | 'name' | 'mobile_no'>;

export const MESSAGE_TYPES = ['sms', 'whatsapp', 'whatsAppBusiness', 'notification'] as const;
export type MessageType = (typeof MESSAGE_TYPES)[number];

/**
 * Sends the message to everybody, or by WhatsApp only to the first recipient, since it opens one chat at a time. Returns the ids to remove
 * from the selection.
 */
export async function sendFreeMessage(by: MessageType, message: string, recipients: Recipient[]): Promise<number[]> {
  switch (by) {
    case 'sms':
      await sendSms(
        recipients.map(({ mobile_no }) => mobile_no),
        message,
      );
      return [];
    case 'notification':
      await notify(message, recipients);
      return [];
    default:
      return shareWithFirst(by, message, recipients);
  }
}

async function notify(message: string, recipients: Recipient[]) {
  const result = await sendCustomMessageToCustomers({ message, customerIds: recipients.map(({ id }) => id) });
  if (result.success) showSnackbarMessage({ message: 'Message be sent soon!', delay: 200 });
  else if (result.message) showSnackbarMessage({ message: result.message, isError: true, delay: 200 });
}

/** The app can't know whether the user really sends the text in WhatsApp, so it always counts as sent. */
async function shareWithFirst(by: 'whatsapp' | 'whatsAppBusiness', message: string, [first]: Recipient[]) {
  if (!(await findWhatsApp(by)) || !first) return [];
  void sendWhatsappMsg({ via: by, message, mobileNo: first.mobile_no });
  return [first.id];
}
