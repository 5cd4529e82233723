import Share, { type ShareSingleOptions, Social } from 'react-native-share';

export type WhatsApp = 'com.whatsapp' | 'com.whatsapp.w4b';

export interface Shared {
  text?: string;
  /** The address of a saved file, or a data address. */
  file?: string;
  fileName?: string;
  /** What the other app calls it; else by its file name. */
  title?: string;
}

export const sharing = {
  /** The phone's share sheet; fails when the user closes it without sharing. False where there is none: then a file was saved. */
  async open({ text, file, fileName, title }: Shared): Promise<boolean> {
    await Share.open({ title: 'Share via', message: text, url: file, filename: title ?? fileName });
    return true;
  },
  /** Straight to a chat: `number` has its country code and no plus. Without a number the user picks the chat. */
  async toWhatsApp(app: WhatsApp, { text, file, fileName, title }: Shared, number?: string) {
    const social = app === 'com.whatsapp' ? Social.Whatsapp : Social.Whatsappbusiness;
    const options = { title: 'Share via', social, message: text, url: file, filename: title ?? fileName };
    // Its types lack the number, and an empty one would be sent as a chat address.
    await Share.shareSingle((number ? { ...options, whatsAppNumber: number } : options) as ShareSingleOptions);
  },
  isInstalled: async (app: WhatsApp) => (await Share.isPackageInstalled(app)).isInstalled,
};
