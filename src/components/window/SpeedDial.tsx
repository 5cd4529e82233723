import { useIsFocused } from '@react-navigation/native';
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewProps, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { color, radius, shadow, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Fab, fabRoom } from '../Fab';
import { Icon, type IconProps } from '../Icon';
import { Backdrop, Press } from '../Press';
import { useClearOfMessages } from './clearOfMessages';
import { Overlay } from './Overlay';

export type DialAction = {
  title: string;
  icon: Omit<IconProps, 'size' | 'color'>;
  /** The colour of the button, by default the brand colour. */
  tint?: string;
  /** The dial stays open unless the action closes it. */
  onPress: (close: () => void) => void;
};

type Props = {
  label: string;
  name: string;
  actions: DialAction[];
  /** For screens whose main action is on the cards: the button is grey. */
  quiet?: boolean;
  /** Puts the button on the left, away from those on the cards. */
  isLeft?: boolean;
};

/** A floating button that opens a list of actions. It has to be the last element of the screen. */
export function SpeedDial({ label, name, actions, quiet, isLeft }: Props) {
  const t = useText();
  const place = useRef<ComponentRef<typeof View>>(null);
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  /** The distance between the lower edges of the screen and the window, while the dial is open. */
  const [foot, setFoot] = useState<number>();
  const [isUsed, setUsed] = useState(false);
  // If an action opens another screen, the dial is hidden, but still open when the user returns.
  const isOpen = useIsFocused() && foot !== undefined;
  const side = isLeft && styles.left;
  function open() {
    setUsed(false);
    place.current?.measureInWindow((_, y) => setFoot(height - y));
  }
  const close = () => setFoot(undefined);
  return (
    <>
      <View ref={place} collapsable={false} style={styles.edge} />
      {!isOpen && <Fab label={label} name={name} quiet={quiet} aria-expanded={false} onPress={open} style={side} />}
      {isOpen && (
        <OpenDial
          isUsed={isUsed}
          onUse={() => setUsed(true)}
          close={close}
          actions={actions}
          isLeft={isLeft}
          style={[isLeft ? styles.leftDial : styles.rightDial, { bottom: foot, paddingBottom: fabRoom - space.xs + insets.bottom }]}
        >
          <Fab label={t('btn.close')} name="close" quiet={quiet} aria-expanded onPress={close} style={side} />
        </OpenDial>
      )}
    </>
  );
}

type OpenProps = {
  actions: DialAction[];
  /** Whether an action was chosen since it was opened. */
  isUsed: boolean;
  onUse: () => void;
  close: () => void;
  /** Shows the round buttons to the left of their titles. */
  isLeft?: boolean;
  style: StyleProp<ViewStyle>;
  /** The button that closes the dial, in place of the one that opened it. */
  children: ReactNode;
};

function OpenDial({ actions, isUsed, onUse, close, isLeft, style, children }: OpenProps) {
  const brand = useBrand();
  const insets = useSafeAreaInsets();
  return (
    <Overlay layer="window" onBack={close} isModal={!isUsed}>
      {/* No veil after an action, so that the user can see its result. */}
      {!isUsed && <Backdrop style={styles.veil} onPress={close} />}
      <SafeAreaInsetsContext value={insets}>
        <Unfolded style={[styles.dial, style]}>
          <View style={[styles.actions, isLeft && styles.leftActions]}>
            {actions.map(({ title, icon, tint, onPress }) => (
              <Press
                key={title}
                accessibilityLabel={title}
                onPress={() => {
                  onUse();
                  onPress(close);
                }}
                style={[styles.action, isLeft && styles.leftAction]}
              >
                <View style={styles.title}>
                  <AppText kind="strong">{title}</AppText>
                </View>
                <View style={[styles.button, { backgroundColor: tint ?? brand }]}>
                  <Icon {...icon} size={22} color={color.white} />
                </View>
              </Press>
            ))}
          </View>
          {children}
        </Unfolded>
      </SafeAreaInsetsContext>
    </Overlay>
  );
}

/** Keeps messages off the open dial. It is a component of its own because the hook needs the context inside the overlay. */
const Unfolded = (props: ViewProps) => <View {...useClearOfMessages()} {...props} />;

/** The distance from the screen's edge at which the round buttons are centred over the main one. */
const EDGE = space.l + 6;

const styles = StyleSheet.create({
  edge: { position: 'absolute', bottom: 0 },
  veil: { backgroundColor: color.scrim },
  dial: { position: 'absolute', pointerEvents: 'box-none' },
  rightDial: { left: space.s, right: 0, paddingRight: EDGE },
  leftDial: { left: 0, right: space.s, paddingLeft: EDGE },
  actions: { alignItems: 'flex-end', gap: space.xs, pointerEvents: 'box-none' },
  leftActions: { alignItems: 'flex-start' },
  action: { minHeight: size.touch + 4, flexDirection: 'row', alignItems: 'center', gap: space.s },
  leftAction: { flexDirection: 'row-reverse' },
  left: { left: space.l, right: 'auto' },
  title: {
    flexShrink: 1,
    paddingVertical: space.xs,
    paddingHorizontal: space.s,
    borderRadius: radius.control,
    backgroundColor: color.white,
    ...shadow.card,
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
