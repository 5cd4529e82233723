import { type ReactNode, useState } from 'react';
import { ActivityIndicator, Platform, Pressable, type PressableProps, type StyleProp, View, type ViewStyle } from 'react-native';
import { useBrand } from '../core/side';
import { color, radius, shadow, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon, type IconProps } from './Icon';

type PressProps = Omit<PressableProps, 'style' | 'children'> & { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Everything that can be pressed: a grey ripple on Android, a dim elsewhere. */
export function Press({ style, disabled, ...rest }: PressProps) {
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ color: color.ripple }}
      disabled={disabled}
      style={({ pressed }) => [style, disabled && { opacity: 0.45 }, pressed && Platform.OS !== 'android' && { opacity: 0.7 }]}
      {...rest}
    />
  );
}

/** `main` is the next step and takes the colour of the side; a screen has one. */
const looks = {
  main: { ground: undefined, frame: undefined, tone: 'white' },
  outline: { ground: color.white, frame: color.brandDark, tone: 'brandDark' },
  plain: { ground: color.white, frame: color.line, tone: 'ink' },
  danger: { ground: color.danger, frame: color.danger, tone: 'white' },
  /** The plain button that undoes something, such as the Yes of a deletion. */
  dangerText: { ground: color.white, frame: color.line, tone: 'danger' },
  quiet: { ground: color.quiet, frame: color.quiet, tone: 'ink' },
} as const;

type ButtonProps = Omit<PressProps, 'children' | 'onPress'> & {
  title: string;
  /** Takes the title's place while the button is at work. */
  busyTitle?: string;
  /** While its promise runs the button shows a spinner and takes no second press. */
  onPress?: () => unknown;
  look?: keyof typeof looks;
  small?: boolean;
  icon?: Omit<IconProps, 'size' | 'color'>;
  /** The same for work that began elsewhere. */
  loading?: boolean;
};

export function Button({
  title,
  busyTitle = title,
  onPress,
  look = 'main',
  small = false,
  icon,
  loading = false,
  disabled,
  style,
  ...rest
}: ButtonProps) {
  const brand = useBrand();
  const [isWorking, setWorking] = useState(false);
  const isBusy = loading || isWorking;
  const { ground = brand, frame = brand, tone } = looks[look];
  const height = small ? size.touch - 4 : size.main;

  async function press() {
    const work = onPress?.();
    if (!(work instanceof Promise)) return;
    setWorking(true);
    await work.finally(() => setWorking(false));
  }

  return (
    <Press
      accessibilityLabel={title}
      accessibilityState={{ busy: isBusy, disabled: disabled || isBusy }}
      disabled={disabled || isBusy}
      onPress={press}
      hitSlop={small ? 2 : 0}
      style={[
        styles.button,
        { minHeight: height, paddingHorizontal: small ? space.s : space.l, backgroundColor: ground, borderColor: frame },
        style,
      ]}
      {...rest}
    >
      {isBusy ? <ActivityIndicator size="small" color={color[tone]} /> : icon && <Icon {...icon} size={20} color={color[tone]} />}
      <AppText kind={small ? 'strong' : 'title'} tone={tone} align="center" style={[{ flexShrink: 1 }, small && { fontSize: 15 }]}>
        {isBusy ? busyTitle : title}
      </AppText>
    </Press>
  );
}

type IconButtonProps = IconProps & Omit<PressProps, 'children'> & { label: string; children?: ReactNode };

/** An icon that can be pressed; `label` is what a screen reader says. */
export function IconButton({ label, name, family, size: side, color: tint, style, children, ...rest }: IconButtonProps) {
  return (
    <Press accessibilityLabel={label} style={[styles.icon, style]} {...rest}>
      <Icon name={name} family={family} size={side} color={tint} />
      {children}
    </Press>
  );
}

/** The one floating button of a screen; `quiet` where the cards hold the main action. Lists leave `fabRoom` free at their foot. */
export function Fab({ quiet = false, style, ...rest }: IconButtonProps & { quiet?: boolean }) {
  const brand = useBrand();
  return (
    <View style={[styles.fab, { backgroundColor: quiet ? color.line : brand }, style]}>
      <IconButton color={quiet ? color.ink : color.white} size={28} style={{ width: 60, height: 60 }} {...rest} />
    </View>
  );
}
export const fabRoom = 90;

const styles = {
  button: {
    paddingVertical: space.xs,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  icon: { width: size.touch, height: size.touch, alignItems: 'center', justifyContent: 'center' },
  fab: { position: 'absolute', right: space.l, bottom: space.m, borderRadius: 30, overflow: 'hidden', ...shadow.float },
} satisfies Record<string, ViewStyle>;
