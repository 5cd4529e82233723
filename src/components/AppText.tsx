import { Text, type TextProps } from 'react-native';
import { color, type Tone, type } from '../core/theme';

type Props = TextProps & { kind?: keyof typeof type; tone?: Tone; align?: 'center' | 'right' };

/** Tamil letters are half as wide again as others: they stand a tenth smaller, so that words stay whole. */
const isTamil = (text: unknown) => typeof text === 'string' && /[\u0B80-\u0BFF]/.test(text);

/** Every text of the app. */
export function AppText({ kind = 'body', tone = 'ink', align, style, ...rest }: Props) {
  const look = type[kind];
  const narrow = isTamil(rest.children) && { fontSize: look.fontSize * 0.88 };
  return <Text style={[look, narrow, { color: color[tone], textAlign: align }, style]} {...rest} />;
}
