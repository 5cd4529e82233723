import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useBrand } from '../core/side';
import { color, radius, shadow, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon, type IconProps } from './Icon';
import { Fab, Press } from './Press';
import { useBackPress } from './useBackPress';

export type DialAction = {
  title: string;
  icon: Omit<IconProps, 'size' | 'color'>;
  /** The colour of its button; else that of the side. */
  tint?: string;
  /** The dial stays open unless the action closes it. */
  onPress: (close: () => void) => void;
};

type Props = { label: string; name: string; actions: DialAction[] };

/** The floating button of a screen with several actions: it unfolds into their titles. Stands last in the screen. */
export function SpeedDial({ label, name, actions }: Props) {
  const brand = useBrand();
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  useBackPress(open ? close : undefined);

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {open && (
        <>
          <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.veil]} onPress={close} />
          <View style={styles.actions}>
            {actions.map(({ title, icon, tint, onPress }) => (
              <Press key={title} accessibilityLabel={title} onPress={() => onPress(close)} style={styles.action}>
                <View style={styles.title}>
                  <AppText kind="strong">{title}</AppText>
                </View>
                <View style={[styles.button, { backgroundColor: tint ?? brand }]}>
                  <Icon {...icon} size={22} color={color.white} />
                </View>
              </Press>
            ))}
          </View>
        </>
      )}
      <Fab label={label} name={open ? 'close' : name} aria-expanded={open} onPress={() => setOpen(!open)} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  veil: { backgroundColor: color.scrim },
  // Above the main button, each round button in line with its middle.
  actions: {
    position: 'absolute',
    left: space.s,
    right: space.l,
    pointerEvents: 'box-none',
    bottom: 85,
    alignItems: 'flex-end',
    gap: space.xs,
  },
  action: { minHeight: size.touch + 4, paddingRight: 6, flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: {
    flexShrink: 1,
    paddingVertical: space.xs,
    paddingHorizontal: space.s,
    borderRadius: radius.control,
    backgroundColor: color.white,
  },
  button: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    ...shadow.card,
  },
});
