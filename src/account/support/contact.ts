import { dairyOnwerSupportCall, sendWhatsAppText, supportCall } from '../../core/Lib/links';
import { settings } from '../../core/settings';
import { store } from '../../core/store';

export type Way = 'call' | 'whatsapp';
/** The support for the app or, for delivery persons, also the owner of the dairy. */
export type Recipient = 'applicationSupport' | 'dairyOwner';

export function contact(way: Way, recipient: Recipient) {
  if (way === 'call') return void (recipient === 'dairyOwner' ? dairyOnwerSupportCall() : supportCall());
  const { name, mobileNo, ownerMobileNo = '' } = store.getState().user.user;
  const text = `Hello Quelmora\nMy Name and mobile number is ${name}, ${mobileNo}\n`;
  void sendWhatsAppText(recipient === 'dairyOwner' ? ownerMobileNo : settings.supportPhone, text);
}
