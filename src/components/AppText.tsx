import { StyleSheet, Text, type TextProps } from 'react-native';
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

/** How wide a line is at a font size of 1, in bold and within a tenth: no phone tells before it has drawn it. */
export function lineWidth(text: string) {
  // Some Tamil signs stand on both sides of their letter; the dot above one takes no room.
  const letters = text.normalize('NFD').replaceAll('\u0BCD', '');
  const count = (some: RegExp) => letters.match(some)?.length ?? 0;
  const wide = count(/[ஆஊஐஔஞணனைஷஸஹmwMW]/g);
  const narrow = count(/[ாிீுூijltfrI.,:()|' \u00A0]/g);
  const letter = isTamil(text) ? 0.9 : /[\u0900-\u0D7F]/.test(text) ? 0.6 : 0.67;
  return letter * (letters.length + 0.4 * wide - 0.5 * narrow - 0.15 * count(/\d/g));
}

export const longestWord = (text: string) => Math.max(...text.split(/[ \n/-]/).map(lineWidth));

/** Every text of the app. */
export function AppText({ kind = 'body', tone = 'ink', align, room, style, ...rest }: Props) {
  const look = type[kind];
  const text = rest.children;
  const fitted = typeof text === 'string' &&
    (room !== undefined || isTamil(text)) && {
      fontSize: Math.min(
        fontSizeFor(text, StyleSheet.flatten(style)?.fontSize ?? look.fontSize),
        room === undefined ? Number.POSITIVE_INFINITY : room / longestWord(text),
      ),
    };
  return (
    <Text
      style={[look, { color: color[tone], textAlign: align }, rest.numberOfLines !== undefined && styles.long, style, fitted]}
      {...rest}
    />
  );
}

// In a browser the longest word of several lines would else push away what stands beside it.
const styles = StyleSheet.create({ long: { minWidth: 0 } });
