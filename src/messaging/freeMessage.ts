import { sendSms } from '../core/Lib/links';
import { findWhatsApp, sendWhatsappMsg } from '../core/Lib/whatsApp';
import { showSnackbarMessage } from '../core/messages';
import type { Customer } from '../core/slices/customers';
import { sendCustomMessageToCustomers } from '../notifications/notificationActions';

export type Recipient = Pick<Customer, 'id' | 'name' | 'mobile_no'>;

export const MESSAGE_TYPES = ['sms', 'whatsapp', 'whatsAppBusiness', 'notification'] as const;
export type MessageType = (typeof MESSAGE_TYPES)[number];

/** WhatsApp takes one chat at a time, the others take everybody at once. Gives the ids of those who are done with by it. */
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
  const answer = await sendCustomMessageToCustomers({ message, customerIds: recipients.map(({ id }) => id) });
  if (answer.success) showSnackbarMessage({ message: 'Message be sent soon!', delay: 200 });
  else if (answer.message) showSnackbarMessage({ message: answer.message, isError: true, delay: 200 });
}

/** Nobody can tell whether the user sends the text in the end, so the next tap goes on to the next customer. */
async function shareWithFirst(by: 'whatsapp' | 'whatsAppBusiness', message: string, [first]: Recipient[]) {
  if (!(await findWhatsApp(by)) || !first) return [];
  void sendWhatsappMsg({ via: by, message, mobileNo: first.mobile_no });
  return [first.id];
}
