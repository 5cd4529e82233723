import { type ComponentProps, type ComponentRef, type ReactNode, useRef } from 'react';
import { Animated, ScrollView, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, ruledRow, shadow, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon, type IconProps } from '../Icon';
import { IconButton } from '../IconButton';
import { Backdrop, Press } from '../Press';
import { useAppear } from '../useAppear';
import { Overlay } from './Overlay';
import { useOpening } from './useOpening';

/** `danger`: the action deletes something. */
export type MenuItem = { title: string; icon?: Omit<IconProps, 'size'>; danger?: boolean; onPress: () => void };

type Choice = {
  /** A title above the items. */
  heading?: string;
  items: MenuItem[];
};
type Props = Omit<ComponentProps<typeof IconButton>, 'onPress' | 'name'> & Choice & { name?: IconProps['name'] };
type Place = { x: number; y: number; width: number; height: number };

/** An icon button that opens a list of actions. By default, the icon is three dots. */
export const Menu = ({ heading, items, name = 'more-vert', ...button }: Props) => (
  <MenuAnchor heading={heading} items={items}>
    {(menu) => <IconButton name={name} color={color.inkSoft} {...menu} {...button} />}
  </MenuAnchor>
);

type AnchorProps = Choice & {
  style?: StyleProp<ViewStyle>;
  /** Renders the button that opens the list, which needs the given props. */
  children: (menu: { onPress: () => void; 'aria-expanded': boolean }) => ReactNode;
};

/** The same for any other button. */
export function MenuAnchor({ heading, items, style, children }: AnchorProps) {
  const anchor = useRef<ComponentRef<typeof View>>(null);
  // Lists reuse their rows for other records, so keep the items of the record for which the menu was opened.
  const menu = useOpening<Choice & { place: Place }>();
  const show = () =>
    anchor.current?.measureInWindow((x, y, width, height) => menu.open({ heading, items, place: { x, y, width, height } }));
  return (
    <View ref={anchor} collapsable={false} style={style}>
      {children({ onPress: show, 'aria-expanded': menu.visible })}
      {menu.render((window, opened) => (
        <MenuList {...window} {...opened} />
      ))}
    </View>
  );
}

type ListProps = Choice & { place: Place; visible: boolean; onClose: () => void };

function MenuList({ heading, items, place, visible, onClose }: ListProps) {
  const { progress, mounted } = useAppear(visible, 120);
  if (!mounted) return null;
  return (
    <Overlay layer="menu" onBack={visible ? onClose : undefined}>
      <Backdrop onPress={onClose} />
      <Box place={place} style={{ opacity: progress }}>
        {heading && (
          <View style={styles.item}>
            <AppText kind="strong">{heading}</AppText>
          </View>
        )}
        {items.map(({ title, icon, danger, onPress }) => (
          <Press
            key={title}
            accessibilityRole="menuitem"
            accessibilityLabel={title}
            style={styles.item}
            onPress={() => {
              onClose();
              onPress();
            }}
          >
            {icon && <Icon color={danger ? color.danger : color.inkSoft} {...icon} size={22} />}
            <AppText tone={danger ? 'danger' : 'ink'} style={[styles.title, danger && styles.bold]}>
              {title}
            </AppText>
          </Press>
        ))}
      </Box>
    </Overlay>
  );
}

/** Leaves a gap between the menu and the edge of the screen, even if its button has none. */
const fromEdge = (distance: number) => Math.max(space.xs, distance);

type BoxProps = { place: Place; style: ComponentProps<typeof Animated.View>['style']; children: ReactNode };

/** Puts the menu beside its button, on the side with more space. It is a component of its own because it needs the overlay's safe area. */
function Box({ place, style, children }: BoxProps) {
  const screen = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const isLeft = place.x + place.width / 2 > screen.width / 2;
  const edge = fromEdge(isLeft ? screen.width - place.x - place.width : place.x);
  // On a phone, a long text would make the menu wider than the space beside the edge.
  const across = { [isLeft ? 'marginRight' : 'marginLeft']: edge, maxWidth: Math.min(300, screen.width - edge - space.xs) };
  const top = insets.top + space.xs;
  const bottom = insets.bottom + space.xs;
  const isAbove = place.y - top > screen.height - bottom - place.y - place.height;
  return (
    <View
      style={[
        styles.screen,
        { top, bottom, flexDirection: isAbove ? 'column-reverse' : 'column', alignItems: isLeft ? 'flex-end' : 'flex-start' },
      ]}
    >
      {/* Keeps the button free. It shrinks if the menu is too long for the space beside the button. */}
      <View style={[styles.free, { height: isAbove ? screen.height - bottom - place.y : place.y + place.height - top }]} />
      <Animated.View role="menu" style={[styles.list, across, style]}>
        <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  free: { flexShrink: 1, pointerEvents: 'none' },
  list: {
    minWidth: 180,
    maxHeight: '100%',
    borderRadius: radius.card,
    backgroundColor: color.white,
    overflow: 'hidden',
    ...shadow.float,
  },
  item: { ...ruledRow, minHeight: size.touch, paddingHorizontal: space.m },
  title: { flexShrink: 1 },
  bold: { fontWeight: '700' },
});
