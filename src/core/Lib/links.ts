import { links } from '../../platform/links';
import { t } from '../i18n';
import { showAlert, showToast } from '../messages';
import { settings } from '../settings';
import { store } from '../store';
import { isEmpty } from './values';

const ignore = () => undefined;

/** Opens an address outside the app. Shows an error if no app on the phone can open it. */
export async function openLink(address: string, title = 'An error occurred') {
  try {
    await links.open(address);
  } catch (failure) {
    showAlert({ title, message: failure instanceof Error ? failure.message : String(failure) });
  }
}

/** Copies a text, then shows a message if that worked. */
export const copyText = (text: string, message: string) => links.copy(text).then(() => showToast(message), ignore);

export const openStorePage = (packageId: string) => openLink(settings.storePage + packageId);

export const supportCall = () => links.open(`tel:+91${settings.supportPhone}`).catch(ignore);
export const dairyOnwerSupportCall = () => links.open(`tel:+91${store.getState().user.user.ownerMobileNo}`).catch(ignore);

/** Adds the country code to a number of ten digits. A missing or hidden number, which is all zeros, becomes an empty string. */
export const withCountryCode = (number: string) => (Number(number) ? `+91${number}` : '');

/**
 * Opens the phone's SMS app with a text for one or more numbers, to which it adds no country code. Without a number, the user picks the
 * recipient there.
 */
export async function sendSms(to: string | string[], body: string, callback?: () => void) {
  const numbers = [to].flat().filter(Number).join();
  const opened = await links.writeSms(numbers, body).then(() => true, ignore);
  if (opened) callback?.();
}

/** Opens a WhatsApp chat by its link, or calls `notInstalled` if the phone has no WhatsApp. */
export async function openWhatsApp(link: string, notInstalled: () => void) {
  const possible = await links.canOpen(link).catch(ignore);
  if (possible) await openLink(link);
  else if (possible === false) notInstalled();
}

export const sendWhatsAppText = (number: string, text: string) =>
  openWhatsApp(`whatsapp://send?text=${encodeURIComponent(text)}${withCountryCode(number) && `&phone=${withCountryCode(number)}`}`, () =>
    showToast(t('message.whatsappNotInstalled')),
  );

type Coordinates = { latitude?: number | null; longitude?: number | null };

/** Whether a place is set on the map. 0 / 0 counts as none, since it lies in the sea. */
export const isOnMap = ({ latitude, longitude }: Coordinates) =>
  !isEmpty(latitude) && !isEmpty(longitude) && Boolean(latitude || longitude);

/** Starts navigation to a customer: to the coordinates if they are known, otherwise to the address. */
export function showOnMap({ address, ...place }: Coordinates & { address: string }) {
  // Users type the addresses, which may contain "&" or "#".
  const goal = isOnMap(place) ? `${place.latitude},${place.longitude}` : encodeURIComponent(address);
  void links.open(`google.navigation:q=${goal}&mode=l`).catch(ignore);
}
