import { dairyOnwerSupportCall, sendWhatsAppText, supportCall } from '../../core/Lib/links';
import { settings } from '../../core/settings';
import { store } from '../../core/store';

export type Channel = 'call' | 'whatsapp';
/** The support for the app or, for delivery persons, also the owner of the dairy. */
export type Recipient = 'applicationSupport' | 'dairyOwner';

export function contact(channel: Channel, recipient: Recipient) {
  if (channel === 'call') return void (recipient === 'dairyOwner' ? dairyOnwerSupportCall() : supportCall());
  const { name, mobileNo, ownerMobileNo = '' } = store.getState().user.user;
  const text = `Hello Quelmora\nMy Name and mobile number is ${name}, ${mobileNo}\n`;
  void sendWhatsAppText(recipient === 'dairyOwner' ? ownerMobileNo : settings.supportPhone, text);
}
