import { useIsFocused } from '@react-navigation/native';
import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBrand } from '../core/side';
import { color, radius, shadow, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Fab, fabRoom } from './Fab';
import { Icon, type IconProps } from './Icon';
import { Overlay } from './Overlay';
import { Around, Press } from './Press';

export type DialAction = {
  title: string;
  icon: Omit<IconProps, 'size' | 'color'>;
  /** The colour of its button; else that of the side. */
  tint?: string;
  /** The dial stays open unless the action closes it. */
  onPress: (close: () => void) => void;
};

type Props = {
  label: string;
  name: string;
  actions: DialAction[];
  /** Where the cards hold the main action: it stands at the left, away from their next steps. */
  quiet?: boolean;
};

/** The floating button of a screen with several actions: it unfolds into their titles. Stands last in the screen. */
export function SpeedDial({ label, name, actions, quiet }: Props) {
  const place = useRef<ComponentRef<typeof View>>(null);
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  /** How far the screen's lower edge is from the window's, while the dial is open. */
  const [foot, setFoot] = useState<number>();
  // An action that leads to another screen leaves it open for the way back.
  const isOpen = useIsFocused() && foot !== undefined;
  const close = () => setFoot(undefined);
  const side = quiet && styles.left;
  const open = () => place.current?.measureInWindow((_, y) => setFoot(height - y));
  return (
    <>
      <View ref={place} collapsable={false} style={styles.edge} />
      {!isOpen && <Fab label={label} name={name} quiet={quiet} aria-expanded={false} onPress={open} style={side} />}
      {isOpen && (
        <Overlay layer="window" onBack={close} isLoose>
          <Around style={styles.veil} onPress={close} />
          <SafeAreaInsetsContext value={insets}>
            <View style={[styles.dial, quiet && styles.leftDial, { bottom: foot, paddingBottom: fabRoom - space.xs + insets.bottom }]}>
              <Actions actions={actions} close={close} isLeft={quiet} />
              <Fab label={label} name="close" quiet={quiet} aria-expanded onPress={close} style={side} />
            </View>
          </SafeAreaInsetsContext>
        </Overlay>
      )}
    </>
  );
}

function Actions({ actions, close, isLeft }: { actions: DialAction[]; close: () => void; isLeft?: boolean }) {
  const brand = useBrand();
  return (
    <View style={[styles.actions, isLeft && styles.leftActions]}>
      {actions.map(({ title, icon, tint, onPress }) => (
        <Press key={title} accessibilityLabel={title} onPress={() => onPress(close)} style={[styles.action, isLeft && styles.leftAction]}>
          <View style={styles.title}>
            <AppText kind="strong">{title}</AppText>
          </View>
          <View style={[styles.button, { backgroundColor: tint ?? brand }]}>
            <Icon {...icon} size={22} color={color.white} />
          </View>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', bottom: 0 },
  veil: { backgroundColor: color.scrim },
  dial: { position: 'absolute', left: space.s, right: 0, pointerEvents: 'box-none' },
  // Above the main button, each round button in line with its middle.
  actions: { paddingRight: space.l, alignItems: 'flex-end', gap: space.xs, pointerEvents: 'box-none' },
  action: { minHeight: size.touch + 4, paddingRight: 6, flexDirection: 'row', alignItems: 'center', gap: space.s },
  left: { left: space.l, right: 'auto' },
  leftDial: { left: 0, right: space.s },
  leftActions: { paddingLeft: space.l, alignItems: 'flex-start' },
  leftAction: { paddingLeft: 6, flexDirection: 'row-reverse' },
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
