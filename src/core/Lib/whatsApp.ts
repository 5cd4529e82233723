import { sharing, type WhatsApp } from '../../platform/sharing';
import { type TextKey, t } from '../i18n';
import { showSnackbarMessage } from '../messages';

export type WhatsAppKind = 'whatsapp' | 'whatsAppBusiness';

const apps = {
  whatsapp: { id: 'com.whatsapp', missing: 'v2.invoices.message.whatsappNotInstalled' },
  whatsAppBusiness: { id: 'com.whatsapp.w4b', missing: 'v2.invoices.message.waBusinessNoInstalled' },
} as const;

/** Undefined where the phone lacks it, which the user is told. */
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

/** A phone that has both apps belongs to a business. */
export async function anyWhatsApp(): Promise<WhatsApp | undefined> {
  const kind = (await installedWhatsApps()).at(-1);
  return kind && apps[kind].id;
}

/** The chat of a number with ten digits. Without one, or with the zeros that stand for a hidden one, WhatsApp asks for the chat. */
export const chatOf = (mobileNo = '') => (Number(mobileNo) ? `91${mobileNo}` : undefined);

type Message = { via: WhatsAppKind; message: string; mobileNo: string; callback?: () => void };

/** Sends a text straight to one chat; nothing is told when the user turns back. */
export async function sendWhatsappMsg({ via, message, mobileNo, callback }: Message) {
  try {
    await sharing.toWhatsApp(apps[via].id, { text: message }, chatOf(mobileNo));
  } catch {
    return;
  }
  callback?.();
}
