import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useBrand, useBrandTone } from '../core/side';
import { useAppSelector } from '../core/store';
import { color, radius, size, space } from '../core/theme';
import { AppText, littleLarger } from './AppText';
import { Icon, type IconProps } from './Icon';
import { Press, type PressProps } from './Press';
import { Spinner } from './Spinner';

/** `main` is the next step and takes the colour of the side; a screen has one. */
const looks = {
  main: { ground: undefined, frame: undefined, tone: 'white' },
  outline: { ground: color.white, frame: undefined, tone: undefined },
  plain: { ground: color.white, frame: color.line, tone: 'ink' },
  danger: { ground: color.danger, frame: color.danger, tone: 'white' },
  /** The plain button that undoes something, such as the Yes of a deletion. */
  dangerText: { ground: color.white, frame: color.line, tone: 'danger' },
  quiet: { ground: color.quiet, frame: color.quiet, tone: 'ink' },
} as const;
type ButtonLook = keyof typeof looks;

type Props = Omit<PressProps, 'children' | 'onPress'> & {
  title: string;
  /** Whom or what it concerns, for a screen reader, where each card of a list has such a button. */
  about?: string;
  /** Takes the title's place while the button is at work. */
  busyTitle?: string;
  /** While its promise runs the button shows a spinner and takes no second press. */
  onPress?: () => unknown;
  /** The same for work that began elsewhere. */
  loading?: boolean;
  look?: ButtonLook;
  /** Three of them fit into a card on the narrowest phone. */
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
  // One spinner a step: none beside the wait dialog.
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
        // The narrowest button of a sheet's foot has to hold its word.
        maxFontSizeMultiplier={littleLarger}
        // "Submitting..." may end earlier, but not break.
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
  // The spinner takes its room from the edges, not from the words.
  working: { paddingHorizontal: space.xs },
  small: { minHeight: size.touch - 4, paddingHorizontal: 8 },
  title: { flexShrink: 1 },
  smallTitle: { fontSize: 15 },
});
