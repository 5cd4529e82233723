import { StyleSheet, Text, type TextProps } from 'react-native';
import { color, type Tone, type } from '../core/theme';

type Props = TextProps & {
  kind?: keyof typeof type;
  tone?: Tone;
  align?: 'center' | 'right';
  /** The width of a line where it is short: a Tamil word that is longer stands smaller still. */
  room?: number;
};

const isTamil = (text: unknown): text is string => typeof text === 'string' && /[\u0B80-\u0BFF]/.test(text);

/** Tamil letters are half as wide again as others: they stand a tenth smaller, so that words stay whole. */
export const fontSizeFor = (text: unknown, fontSize: number) => (isTamil(text) ? fontSize * 0.88 : fontSize);

/** The font size at which the longest word fills the room. The dot above a letter (0BCD) takes none. */
function fittingSize(text: string, room: number) {
  const words = text.replaceAll('\u0BCD', '').split(' ');
  return room / Math.max(...words.map((word) => word.length)) / 0.83;
}

/** Every text of the app. */
export function AppText({ kind = 'body', tone = 'ink', align, room = Number.POSITIVE_INFINITY, style, ...rest }: Props) {
  const look = type[kind];
  const text = rest.children;
  const size = isTamil(text) && {
    fontSize: Math.min(fontSizeFor(text, StyleSheet.flatten(style)?.fontSize ?? look.fontSize), fittingSize(text, room)),
  };
  return (
    <Text
      style={[look, { color: color[tone], textAlign: align }, rest.numberOfLines !== undefined && styles.long, style, size]}
      {...rest}
    />
  );
}

// In a browser the longest word of several lines would else push away what stands beside it.
const styles = StyleSheet.create({ long: { minWidth: 0 } });
