import { sharing, type WhatsApp } from '../../platform/sharing';
import { type TextKey, t } from '../i18n';
import { showSnackbarMessage } from '../messages';

export type WhatsAppKind = 'whatsapp' | 'whatsAppBusiness';

const apps = {
  whatsapp: { id: 'com.whatsapp', missing: 'v2.invoices.message.whatsappNotInstalled' },
  whatsAppBusiness: { id: 'com.whatsapp.w4b', missing: 'v2.invoices.message.waBusinessNoInstalled' },
} as const;

/** Returns the app, or shows an error if it is not installed. */
export async function findWhatsApp(kind: WhatsAppKind, missing: TextKey = apps[kind].missing): Promise<WhatsApp | undefined> {
  const { id } = apps[kind];
  if (await sharing.isInstalled(id)) return id;
  showSnackbarMessage({ message: t(missing), isError: true });
}

export async function installedWhatsApps(): Promise<WhatsAppKind[]> {
  const kinds = ['whatsapp', 'whatsAppBusiness'] as const;
  const installed = await Promise.all(kinds.map((kind) => sharing.isInstalled(apps[kind].id)));
  return kinds.filter((_, index) => installed[index]);
}

/** Prefers WhatsApp Business: a phone that has both apps belongs to a business. */
export async function anyWhatsApp(): Promise<WhatsApp | undefined> {
  const kind = (await installedWhatsApps()).at(-1);
  return kind && apps[kind].id;
}

/** Adds the country code to a number of ten digits. If it is missing or hidden (all zeros), the user picks the chat in WhatsApp. */
export const chatOf = (mobileNo = '') => (Number(mobileNo) ? `91${mobileNo}` : undefined);

type Message = { via: WhatsAppKind; message: string; mobileNo: string; callback?: () => void };

/** Opens a WhatsApp chat with a text. If the user cancels, nothing happens. */
export async function sendWhatsappMsg({ via, message, mobileNo, callback }: Message) {
  try {
    await sharing.toWhatsApp(apps[via].id, { text: message }, chatOf(mobileNo));
  } catch {
    return;
  }
  callback?.();
}
