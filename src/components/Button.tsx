import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useBrand, useBrandTone } from '../core/side';
import { useAppSelector } from '../core/store';
import { color, radius, size, space } from '../core/theme';
import { AppText, littleLarger } from './AppText';
import { Icon, type IconProps } from './Icon';
import { Press, type PressProps } from './Press';
import { Spinner } from './Spinner';

/** `main` is for the next step, in the brand colour. A screen has only one. */
const looks = {
  main: { ground: undefined, frame: undefined, tone: 'white' },
  outline: { ground: color.white, frame: undefined, tone: undefined },
  plain: { ground: color.white, frame: color.line, tone: 'ink' },
  danger: { ground: color.danger, frame: color.danger, tone: 'white' },
  /** A plain button that deletes or rejects something, such as "Yes" in a confirmation. */
  dangerText: { ground: color.white, frame: color.line, tone: 'danger' },
  quiet: { ground: color.quiet, frame: color.quiet, tone: 'ink' },
} as const;
type ButtonLook = keyof typeof looks;

type Props = Omit<PressProps, 'children' | 'onPress'> & {
  title: string;
  /** The record that the button belongs to. Screen readers need it if each card of a list has the same button. */
  about?: string;
  /** The title while the button is busy. */
  busyTitle?: string;
  /** If it returns a promise, the button is disabled and shows a spinner until the promise settles. */
  onPress?: () => unknown;
  /** Does the same for work that was started elsewhere. */
  loading?: boolean;
  look?: ButtonLook;
  /** Three small buttons fit into a card on the narrowest phone. */
  small?: boolean;
  icon?: Omit<IconProps, 'size' | 'color'>;
};

export function Button({
  title,
  about,
  busyTitle = title,
  onPress,
  look = 'main',
  small = false,
  icon,
  loading = false,
  disabled,
  style,
  ...rest
}: Props) {
  const brand = useBrand();
  const [isWorking, setWorking] = useState(false);
  const isBusy = loading || isWorking;
  // The wait dialog has a spinner already.
  const spins = useAppSelector((state) => isBusy && !state.loaderState.calls);
  const sideTone = useBrandTone();
  const { ground = brand, tone = sideTone } = looks[look];
  const frame = looks[look].frame ?? (look === 'outline' ? color[tone] : brand);

  async function press() {
    const work = onPress?.();
    if (!(work instanceof Promise)) return;
    setWorking(true);
    await work.finally(() => setWorking(false));
  }

  return (
    <Press
      kind={title}
      accessibilityLabel={about ? `${title}: ${about}` : title}
      accessibilityState={{ busy: isBusy, disabled: disabled || isBusy }}
      disabled={disabled || isBusy}
      onPress={press}
      hitSlop={small ? 2 : 0}
      style={[styles.button, small && styles.small, spins && styles.working, { backgroundColor: ground, borderColor: frame }, style]}
      {...rest}
    >
      {spins ? <Spinner size="small" color={color[tone]} /> : icon && <Icon {...icon} size={20} color={color[tone]} />}
      <AppText
        kind={small ? 'strong' : 'title'}
        tone={tone}
        align="center"
        // The title has to fit the narrowest button in a sheet's footer.
        maxFontSizeMultiplier={littleLarger}
        // A title such as "Submitting..." is cut off rather than wrapped.
        numberOfLines={isBusy && busyTitle !== title ? 1 : undefined}
        style={[styles.title, small && styles.smallTitle]}
      >
        {isBusy ? busyTitle : title}
      </AppText>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: size.main,
    paddingVertical: space.xs,
    paddingHorizontal: space.l,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  // The spinner takes its space from the padding, not from the title.
  working: { paddingHorizontal: space.xs },
  small: { minHeight: size.touch - 4, paddingHorizontal: 8 },
  title: { flexShrink: 1 },
  smallTitle: { fontSize: 15 },
});
