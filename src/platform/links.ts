import * as Clipboard from 'expo-clipboard';
import { Linking } from 'react-native';

export const links = {
  /** Throws if no app on the phone can open the address. */
  open: (address: string): Promise<void> => Linking.openURL(address),
  canOpen: (address: string): Promise<boolean> => Linking.canOpenURL(address),
  async copy(text: string) {
    await Clipboard.setStringAsync(text);
  },
};
