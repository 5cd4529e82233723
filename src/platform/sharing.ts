import Share, { type ShareSingleOptions, Social } from 'react-native-share';

export type WhatsApp = 'com.whatsapp' | 'com.whatsapp.w4b';

export interface Shared {
  text?: string;
  /** The address of a saved file, or a data URL. */
  file?: string;
  fileName?: string;
  /** The file's name in the other app; `fileName` by default. */
  title?: string;
}

const common = {
  title: 'Share via',
  /** The library saves pictures in data URLs to a file first. Other apps can read it only in internal storage. */
  useInternalStorage: true,
};

export const sharing = {
  /** Opens the share sheet. A browser throws if the user cancels; one without a share sheet saves the file and returns false. */
  async open({ text, file, fileName, title }: Shared): Promise<boolean> {
    // The library can't tell whether the user has shared or closed the sheet: it reports both as cancelled.
    await Share.open({ ...common, message: text, url: file, filename: title ?? fileName, failOnCancel: false });
    return true;
  },
  /** Opens a WhatsApp chat. `number` has the country code, but no plus. Without a number, the user picks the chat. */
  async toWhatsApp(app: WhatsApp, { text, file, fileName, title }: Shared, number?: string) {
    const social = app === 'com.whatsapp' ? Social.Whatsapp : Social.Whatsappbusiness;
    const options = { ...common, social, message: text, url: file, filename: title ?? fileName };
    // The library's types lack `whatsAppNumber`. An empty number would count as the address of a chat.
    await Share.shareSingle((number ? { ...options, whatsAppNumber: number } : options) as ShareSingleOptions);
  },
  isInstalled: async (app: WhatsApp) => (await Share.isPackageInstalled(app)).isInstalled,
};
