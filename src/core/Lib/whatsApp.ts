import { sharing } from '../../platform/sharing';

export async function installedWhatsAppPackage() {
  const [whatsapp, whatsappBusiness] = await Promise.all([sharing.isInstalled('com.whatsapp'), sharing.isInstalled('com.whatsapp.w4b')]);
  return { whatsapp, whatsappBusiness };
}

type Message = {
  /** "whatsapp"; any other channel goes through WhatsApp Business. */
  shareVia: string;
  message: string;
  /** Ten digits. Without a number, or with the zeros that stand for none, WhatsApp asks for the chat. */
  mobileNumber: string;
  callback?: () => void;
};

/** Sends a text straight to one chat; nothing is told when the user turns back. */
export async function sendWhatsappMsg({ shareVia, message, mobileNumber, callback }: Message) {
  try {
    await sharing.toWhatsApp(
      shareVia === 'whatsapp' ? 'com.whatsapp' : 'com.whatsapp.w4b',
      { text: message },
      Number(mobileNumber) ? `91${mobileNumber}` : undefined,
    );
  } catch {
    return;
  }
  callback?.();
}
