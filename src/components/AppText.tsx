import { PixelRatio, Platform, StyleSheet, Text, type TextProps } from 'react-native';
import { color, type Tone, type } from '../core/theme';
import { fontSizeFor, isTamil, longestWord } from './textWidth';

type Props = TextProps & {
  kind?: keyof typeof type;
  tone?: Tone;
  align?: 'center' | 'right';
  /** The width of a line in a narrow place. The font shrinks so that the longest word fits. */
  room?: number;
};

/** The smallest readable font size. Longer words break instead, but texts with digits shrink further. */
const SMALLEST = 9.5;

/** The phone's font scale enlarges texts up to this size. Larger titles would only be cut off. */
const LARGEST = 28;

/** The highest font scale for texts with little space, such as those of buttons and messages. */
export const littleLarger = 1.3;

/** At a large font scale, a text may take twice its lines, unless it shrinks to fit or hardly grows. */
function linesFor({ numberOfLines, adjustsFontSizeToFit, allowFontScaling = true, maxFontSizeMultiplier }: Props) {
  const grows = allowFontScaling && !adjustsFontSizeToFit && !maxFontSizeMultiplier && PixelRatio.getFontScale() > 1.2;
  return numberOfLines && grows ? 2 * numberOfLines : numberOfLines;
}

/** Returns the font size at which the longest word fits. If that is too small to read, the word takes two lines. */
function fittingSize(text: string, normal: number, room: number, smallest: number) {
  const fitting = room / longestWord(text);
  const breaks = fitting < smallest && !/\d/.test(text);
  return Math.min(fontSizeFor(text, normal), breaks ? Math.max(1.8 * fitting, smallest) : fitting);
}

/** All texts of the app use this component. */
export function AppText({ kind = 'body', tone = 'ink', align, room = Number.POSITIVE_INFINITY, style, ...rest }: Props) {
  const look = type[kind];
  const text = rest.children;
  const { maxFontSizeMultiplier = Math.max(LARGEST / look.fontSize, 1) } = rest;
  const scale = Math.min(PixelRatio.getFontScale(), maxFontSizeMultiplier ?? 1);
  // `maxFontSizeMultiplier` limits only the letters. Before Android 14, the lines would grow on, until a title is higher than its header.
  const linesGrowOn = Platform.OS === 'android' && Platform.Version < 34 && rest.allowFontScaling !== false;
  const fitted = typeof text === 'string' &&
    (Number.isFinite(room) || isTamil(text)) && {
      fontSize: fittingSize(text, StyleSheet.flatten(style)?.fontSize ?? look.fontSize, room / scale, SMALLEST / scale),
    };
  return (
    <Text
      style={[
        styles.whole,
        look,
        { color: color[tone], textAlign: align },
        align === 'center' && styles.centred,
        rest.numberOfLines !== undefined && styles.long,
        style,
        fitted,
        linesGrowOn && { lineHeight: ((StyleSheet.flatten(style)?.lineHeight ?? look.lineHeight) * scale) / PixelRatio.getFontScale() },
      ]}
      textBreakStrategy={align === 'center' ? 'balanced' : undefined}
      {...rest}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      numberOfLines={linesFor(rest)}
    />
  );
}

const styles = StyleSheet.create({
  // Android would cut off the vowel signs that stick out of the text's box. At a large font scale, its lines grow less than the letters.
  whole: { ...(Platform.OS === 'android' && { overflow: 'visible' }) },
  // Like `textBreakStrategy`, for browsers: makes the lines equally long, instead of leaving one word for the last line.
  centred: { textAlign: 'center', ...(Platform.OS === 'web' && { textWrap: 'balance' }) },
  // Otherwise, a long word would push its neighbours away in a browser.
  long: { minWidth: 0 },
});
