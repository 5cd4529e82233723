/*
 * Calculates from the props of the rendered text how large its letters and lines get on the
 * screen, and compares that with the space they have. The cases cover shrinking, extra lines,
 * breaking words and the line height on older Android.
 */
import { screen } from '@testing-library/react-native';
import { PixelRatio, Platform, StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { renderForTest } from './renderForTest';

/** The font size on the screen. The test phone's font scale is 2. */
async function sizeOf(text: string, room: number) {
  await renderForTest(<AppText room={room}>{text}</AppText>);
  const { style, maxFontSizeMultiplier } = screen.getByText(text).props;
  // The phone enlarges letters by its font scale, but no further than the multiplier allows.
  return (StyleSheet.flatten(style).fontSize ?? 0) * Math.min(PixelRatio.getFontScale(), maxFontSizeMultiplier);
}

test.each([
  ['வாடிக்கையாளர்கள்', 10.2],
  ['மொத்தம் வெளி', 4.9],
  ['తొలగించండి', 4.8],
  ['नोटिफिकेशन', 4.6],
  ['ହୋଇନାହିଁ', 4.7],
  ['Payments Received', 5.2],
  // Amounts never break, not even at the space.
  ['₹\u00A01280.00', 4.5],
])('makes "%s" so small that its longest word fits a narrow column', async (text, widthInEms) => {
  // The word fills this room exactly at a size of 12. For 5.2 ems, the room is 62.4, and widths
  // between 46.8 and 65.5 pass.
  const room = 12 * widthInEms;
  const width = (await sizeOf(text, room)) * widthInEms;
  expect(width).toBeLessThan(room * 1.05);
  // Without a lower limit, a font that shrinks far too much would pass too.
  expect(width).toBeGreaterThan(room * 0.75);
});

test.each([
  [true, 2],
  [false, 1],
])('at a large font scale, a one-line text with allowFontScaling=%s gets %i line(s)', async (allowFontScaling, lines) => {
  await renderForTest(
    <AppText numberOfLines={1} allowFontScaling={allowFontScaling}>
      Utpadak
    </AppText>,
  );
  expect(screen.getByText('Utpadak').props.numberOfLines).toBe(lines);
});

test('a long word breaks before it gets too small to read, an amount never breaks', async () => {
  expect(await sizeOf('Venkatasubramanian', 50)).toBeGreaterThan(9);
  // Digits keep `fittingSize` from breaking the text, so its size may fall below `SMALLEST`.
  expect(await sizeOf('1234567.50', 30)).toBeLessThan(6);
});

test('on Android 13, the lines of a text grow no more than its letters', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33);
  await renderForTest(<AppText maxFontSizeMultiplier={1.2}>Utpadak</AppText>);
  const { lineHeight, fontSize } = StyleSheet.flatten(screen.getByText('Utpadak').props.style);
  // Lines grow by the full scale of 2, letters by 1.2. `AppText` multiplies the line height by 1.2
  // / 2, so the normal ratio remains.
  expect((lineHeight * PixelRatio.getFontScale()) / (fontSize * 1.2)).toBeCloseTo(22 / 15);
});
