import { PixelRatio, StyleSheet, Text, type TextProps } from 'react-native';
import { color, type Tone, type } from '../core/theme';
import { fontSizeFor, isTamil, longestWord } from './textWidth';

type Props = TextProps & {
  kind?: keyof typeof type;
  tone?: Tone;
  align?: 'center' | 'right';
  /** The width of a line where it is short: a text stands smaller rather than break in the middle of a word. */
  room?: number;
};

/** Below it nobody reads a word: it breaks after all. A figure never does. */
const SMALLEST = 9.5;

/** Up to here texts grow with the letters that the phone is set to: a title that is large anyway would only lose its end. */
const LARGEST = 28;

/** The most that the words of a button, a message or the like may grow, which have no more room in large letters. */
export const littleLarger = 1.3;

/** In large letters a text gets twice its lines, but for those that stand smaller to fit or hardly grow. */
function linesFor({ numberOfLines, adjustsFontSizeToFit, allowFontScaling = true, maxFontSizeMultiplier }: Props) {
  const grows = allowFontScaling && !adjustsFontSizeToFit && !maxFontSizeMultiplier && PixelRatio.getFontScale() > 1.2;
  return numberOfLines && grows ? 2 * numberOfLines : numberOfLines;
}

/** Every text of the app. */
export function AppText({ kind = 'body', tone = 'ink', align, room = Number.POSITIVE_INFINITY, style, ...rest }: Props) {
  const look = type[kind];
  const text = rest.children;
  const { maxFontSizeMultiplier = Math.max(LARGEST / look.fontSize, 1) } = rest;
  const scale = Math.min(PixelRatio.getFontScale(), maxFontSizeMultiplier ?? 1);
  const fitted = typeof text === 'string' &&
    (Number.isFinite(room) || isTamil(text)) && {
      fontSize: Math.min(
        fontSizeFor(text, StyleSheet.flatten(style)?.fontSize ?? look.fontSize),
        Math.max(room / longestWord(text), /\d/.test(text) ? 0 : SMALLEST) / scale,
      ),
    };
  return (
    <Text
      style={[look, { color: color[tone], textAlign: align }, rest.numberOfLines !== undefined && styles.long, style, fitted]}
      {...rest}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      numberOfLines={linesFor(rest)}
    />
  );
}

// In a browser the longest word of several lines would else push away what stands beside it.
const styles = StyleSheet.create({ long: { minWidth: 0 } });
