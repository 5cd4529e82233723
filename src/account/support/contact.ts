import { dairyOnwerSupportCall, sendWhatsAppText, supportCall } from '../../core/Lib/links';
import { settings } from '../../core/settings';
import { store } from '../../core/store';

export type Way = 'call' | 'whatsapp';
/** The makers of the app, or for a delivery person the owner of the dairy. */
export type Whom = 'applicationSupport' | 'dairyOwner';

export function contact(way: Way, whom: Whom) {
  if (way === 'call') return void (whom === 'dairyOwner' ? dairyOnwerSupportCall() : supportCall());
  const { name, mobileNo, ownerMobileNo = '' } = store.getState().user.user;
  const text = `Hello Quelmora\nMy Name and mobile number is ${name}, ${mobileNo}\n`;
  void sendWhatsAppText(whom === 'dairyOwner' ? ownerMobileNo : settings.supportPhone, text);
}
