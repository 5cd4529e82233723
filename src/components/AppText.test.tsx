import { screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { renderForTest } from './renderForTest';

test.each([
  ['வாடிக்கையாளர்கள்', 10.2],
  ['மொத்தம் வெளி', 4.9],
  ['తొలగించండి', 4.8],
  ['नोटिफिकेशन', 4.6],
  ['ହୋଇନାହିଁ', 4.7],
  ['Payments Received', 5.2],
  // A figure never breaks, not even at its blank.
  ['₹\u00A01280.00', 4.5],
])('where there is little room, no word of "%s" is wider', async (text, widthInEms) => {
  await renderForTest(<AppText room={40}>{text}</AppText>);
  const { fontSize = 0 } = StyleSheet.flatten(screen.getByText(text).props.style);
  expect(fontSize * widthInEms).toBeLessThan(42);
  expect(fontSize * widthInEms).toBeGreaterThan(28);
});
