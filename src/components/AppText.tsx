import { PixelRatio, StyleSheet, Text, type TextProps } from 'react-native';
import { color, type Tone, type } from '../core/theme';

type Props = TextProps & {
  kind?: keyof typeof type;
  tone?: Tone;
  align?: 'center' | 'right';
  /** The width of a line where it is short: a text stands smaller rather than break in the middle of a word. */
  room?: number;
};

const isTamil = (text: string) => /[\u0B80-\u0BFF]/.test(text);

/** Tamil letters are half as wide again as others: they stand a tenth smaller, so that words stay whole, but not where all is small. */
export const fontSizeFor = (text: unknown, fontSize: number) =>
  typeof text === 'string' && isTamil(text) ? Math.max(fontSize * 0.88, Math.min(fontSize, 12)) : fontSize;

/** Northern and southern scripts hang the second of two joined letters under the first, and set most vowels above or below. */
const joined = /[\u094D\u0A4D\u0ACD\u0B4D\u0C4D][\u0900-\u0C7F]/g;
const signs =
  /[\u0901-\u0903\u093C-\u094C\u0A01-\u0A03\u0A3C-\u0A4C\u0A70\u0A71\u0A81-\u0A83\u0ABC-\u0ACC\u0B01-\u0B03\u0B3C-\u0B4C\u0C00-\u0C03\u0C3C-\u0C4C]/g;
const withoutRoom = /[\u094D\u0A4D\u0ACD\u0B4D\u0BCD\u0C4D\u200C\u200D]/g;

/** How wide a line is at a font size of 1, in bold and within a tenth: no phone tells before it has drawn it. */
export function lineWidth(text: string) {
  // Taken apart, as some Tamil signs stand on both sides of their letter.
  const letters = text.normalize('NFD').replace(joined, '\u093F').replace(withoutRoom, '');
  const count = (some: RegExp) => letters.match(some)?.length ?? 0;
  const wide = count(/[ஆஊஐஔஞணனைஷஸஹmwMW]/g);
  const narrow = count(/[ாிீுூijltfrI.,:()|' \u00A0]/g);
  const letter = isTamil(text) ? 0.93 : /[\u0B00-\u0C7F]/.test(text) ? 0.88 : /[\u0900-\u0AFF]/.test(text) ? 0.74 : 0.67;
  return letter * (letters.length + 0.4 * wide - 0.5 * narrow - 0.7 * count(signs) - 0.15 * count(/\d/g));
}

export const longestWord = (text: string) => Math.max(...text.split(/[ \n\u200B/-]/).map(lineWidth));

/** Below it nobody reads a word: it breaks after all. A figure never does. */
const SMALLEST = 9.5;

/** Up to here texts grow with the letters that the phone is set to: a title that is large anyway would only lose its end. */
const LARGEST = 28;

/** The most that the words of a button, a message or the like may grow, which have no more room in large letters. */
export const littleLarger = 1.3;

/** In large letters a text gets twice its lines, but for those that stand smaller to fit or hardly grow. */
const linesFor = ({ numberOfLines, adjustsFontSizeToFit, maxFontSizeMultiplier }: Props) =>
  numberOfLines && !adjustsFontSizeToFit && !maxFontSizeMultiplier && PixelRatio.getFontScale() > 1.2 ? 2 * numberOfLines : numberOfLines;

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
