/*
 * Calls links.open with an sms: and a tel: address, while mocks record the calls.
 */
import { sendSMSAsync } from 'expo-sms';
import { Linking } from 'react-native';
import { links } from './links';

jest.mock('expo-sms', () => ({ sendSMSAsync: jest.fn() }));

test('the SMS app gets the whole text, and other addresses open as links', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // Holds characters with a meaning in addresses; encodeURIComponent turns "&" into %26 and "+"
  // into %2B.
  const text = 'Sharma & Sons: 5% off?\nupi://pay?pa=a@upi&am=10+1';
  await links.open(`sms:+919000000001,+919000000002?body=${encodeURIComponent(text)}`);
  expect(sendSMSAsync).toHaveBeenCalledWith('+919000000001,+919000000002', text);
  expect(openURL).not.toHaveBeenCalled();
  await links.open('tel:+919000000001');
  expect(openURL).toHaveBeenCalledWith('tel:+919000000001');
});
