import * as Clipboard from 'expo-clipboard';
import { sendSMSAsync } from 'expo-sms';
import { Linking } from 'react-native';

export const links = {
  /** Throws if no app on the phone can open the address. */
  open: (address: string): Promise<void> => Linking.openURL(address),
  /** Resolves when the user returns from the SMS app. An "sms:" link would lose the text after "&", however it is encoded. */
  async writeSms(numbers: string, text: string) {
    await sendSMSAsync(numbers, text);
  },
  canOpen: (address: string): Promise<boolean> => Linking.canOpenURL(address),
  async copy(text: string) {
    await Clipboard.setStringAsync(text);
  },
};
