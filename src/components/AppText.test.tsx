import { screen } from '@testing-library/react-native';
import { PixelRatio, StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { renderForTest } from './renderForTest';

/** As it is drawn: a phone in tests is set to letters twice as large. */
async function sizeOf(text: string, room: number) {
  await renderForTest(<AppText room={room}>{text}</AppText>);
  const { style, maxFontSizeMultiplier } = screen.getByText(text).props;
  return (StyleSheet.flatten(style).fontSize ?? 0) * Math.min(PixelRatio.getFontScale(), maxFontSizeMultiplier);
}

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
  const room = 12 * widthInEms;
  const width = (await sizeOf(text, room)) * widthInEms;
  expect(width).toBeLessThan(room * 1.05);
  expect(width).toBeGreaterThan(room * 0.75);
});

test.each([
  ['grows', true, 2],
  ['does not', false, 1],
])('in large letters a line that %s gets room for %s', async (_, allowFontScaling, lines) => {
  await renderForTest(
    <AppText numberOfLines={1} allowFontScaling={allowFontScaling}>
      Utpadak
    </AppText>,
  );
  expect(screen.getByText('Utpadak').props.numberOfLines).toBe(lines);
});

test('a word too long for its column breaks before it is too small to read, a figure does not', async () => {
  expect(await sizeOf('Venkatasubramanian', 50)).toBeGreaterThan(9);
  expect(await sizeOf('1234567.50', 30)).toBeLessThan(6);
});
