import * as Clipboard from 'expo-clipboard';
import { sendSMSAsync } from 'expo-sms';
import { Linking } from 'react-native';

export const links = {
  /** Throws if no app on the phone can open the address. */
  async open(address: string) {
    // Android's SMS app cuts off the text of a link at "&", however it is encoded. So the text goes there by itself.
    const [, numbers = '', text] = /^sms:(.*)\?body=(.*)$/.exec(address) ?? [];
    if (text === undefined) await Linking.openURL(address);
    else await sendSMSAsync(numbers, decodeURIComponent(text));
  },
  canOpen: (address: string): Promise<boolean> => Linking.canOpenURL(address),
  async copy(text: string) {
    await Clipboard.setStringAsync(text);
  },
};
