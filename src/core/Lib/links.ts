import { links } from '../../platform/links';
import { t } from '../i18n';
import { showAlert, showToast } from '../messages';
import { settings } from '../settings';
import { store } from '../store';
import { isEmpty } from './values';

const ignore = () => undefined;

/** Opens an address outside the app; tells when nothing on the phone takes it. */
export async function openLink(address: string, title = 'An error occurred') {
  try {
    await links.open(address);
  } catch (failure) {
    showAlert({ title, message: failure instanceof Error ? failure.message : String(failure) });
  }
}

/** Tells so only when it is there to be pasted. */
export const copyText = (text: string, told: string) => links.copy(text).then(() => showToast(told), ignore);

export const openStorePage = (packageId: string) => openLink(settings.storePage + packageId);

export const supportCall = () => links.open(`tel:+91${settings.supportPhone}`).catch(ignore);
export const dairyOnwerSupportCall = () => links.open(`tel:+91${store.getState().user.user.ownerMobileNo}`).catch(ignore);

/** Ten digits each, as the phone's own apps take them; nothing for the zeros that stand for a missing or hidden one. */
const known = (number: string) => (Number(number) ? `+91${number}` : '');

/** Who has no number is asked for in the other app. Several go in at once. */
export async function sendSms(to: string | string[], body: string, callback?: () => void) {
  const numbers = [to].flat().map(known).filter(Boolean);
  const opened = await links.open(`sms:${numbers}?body=${encodeURIComponent(body)}`).then(() => true, ignore);
  if (opened) callback?.();
}

/** Opens a WhatsApp chat by its link; without WhatsApp on the phone, `notInstalled` tells so. */
export async function openWhatsApp(link: string, notInstalled: () => void) {
  const possible = await links.canOpen(link).catch(ignore);
  if (possible) await openLink(link);
  else if (possible === false) notInstalled();
}

export const sendWhatsAppText = (number: string, text: string) =>
  openWhatsApp(`whatsapp://send?text=${encodeURIComponent(text)}${known(number) && `&phone=${known(number)}`}`, () =>
    showToast(t('message.whatsappNotInstalled')),
  );

type Place = { address: string; latitude?: number | null; longitude?: number | null };

/** Leads to a door: to its pin on the map where it has one, else to whatever the map finds for its address. */
export function showOnMap({ address, latitude, longitude }: Place) {
  const hasPin = !isEmpty(latitude) && !isEmpty(longitude);
  // Addresses are typed by others: an "&" or "#" in one must not cut it off.
  const goal = hasPin ? `${latitude},${longitude}` : encodeURIComponent(address);
  void links.open(`google.navigation:q=${goal}&mode=l`).catch(ignore);
}
