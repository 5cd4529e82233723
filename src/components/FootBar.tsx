/*
 * Draws a strip of equally wide parts: one for each action, then the total if there is one. An
 * action either runs its own `onPress` or gets its press props from a `MenuAnchor`, and both kinds
 * end in the same `Part`. The width of the window is shared out once, and that room goes to the
 * captions of all parts.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBrand } from '../core/side';
import { color, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon, type IconProps } from './Icon';
import { FootStrip } from './Page';
import { Press, type PressProps } from './Press';
import { keyboard } from './window/keyboard';
import { MenuAnchor, type MenuItem } from './window/Menu';

/**
 * The two kinds are told apart by the presence of `items`, so an action carries one or the other.
 */
type Action = { title: string; icon: Omit<IconProps, 'size' | 'color'> } & (
  | { onPress: () => void }
  /** Opens a list of actions. */
  | { items: MenuItem[] }
);

type Props = {
  /** The total of the list, shown after the actions. */
  total?: { title: string; amount: string };
  /**
   * Titles must differ within a bar, because they serve as React keys.
   */
  actions: Action[];
};

/** The bar below a list, with its total and with actions for the whole list. Three parts fit on the narrowest phone. */
export function FootBar({ total, actions }: Props) {
  const { width } = useWindowDimensions();
  const brand = useBrand();
  // While the user types in a search, the rows that it finds need the space.
  if (keyboard.use()) return null;
  // The width that a caption has within its part, without the padding on both sides. On a window
  // 360 wide, two actions and a total give 360 / 3 = 120, less twice `space.xs`. It has to follow
  // the padding of `styles.part`.
  const room = width / (actions.length + (total ? 1 : 0)) - 2 * space.xs;
  return (
    <FootStrip style={[styles.bar, { backgroundColor: brand }]}>
      {actions.map(({ title, icon, ...rest }, index) => {
        // The first action has no line at its left; each later one is divided from its neighbour.
        const part = { title, icon, room, isNext: index > 0 };
        return 'items' in rest ? (
          <MenuAnchor key={title} items={rest.items} style={styles.anchor}>
            {(menu) => <Part {...part} {...menu} />}
          </MenuAnchor>
        ) : (
          <Part key={title} {...part} {...rest} />
        );
      })}
      {total && (
        <View style={[styles.part, styles.next]}>
          <AppText
            kind="title"
            tone="white"
            align="center"
            numberOfLines={1}
            adjustsFontSizeToFit
            style={total.amount.length > 10 && styles.long}
          >
            {total.amount}
          </AppText>
          <AppText kind="strong" tone="white" align="center" room={room} style={styles.title}>
            {total.title}
          </AppText>
        </View>
      )}
    </FootStrip>
  );
}

type PartProps = Omit<PressProps, 'children' | 'style'> & Pick<Action, 'title' | 'icon'> & { isNext: boolean; room: number };

/**
 * `press` comes after the label, so props from a menu may replace it, but not the style, which is
 * set last.
 */
const Part = ({ title, icon, isNext, room, ...press }: PartProps) => (
  <Press accessibilityLabel={title} {...press} style={[styles.part, isNext && styles.next]}>
    <Icon {...icon} size={24} color={color.white} />
    <AppText kind="strong" tone="white" align="center" numberOfLines={2} room={room} style={styles.title}>
      {title}
    </AppText>
  </Press>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  anchor: { flex: 1, flexDirection: 'row' },
  part: { flex: 1, minHeight: 60, paddingVertical: 6, paddingHorizontal: space.xs, alignItems: 'center', justifyContent: 'center' },
  // Browsers don't support `adjustsFontSizeToFit`.
  long: { fontSize: 14 },
  next: { borderLeftWidth: 1, borderColor: 'rgba(255,255,255,0.4)' },
  title: { lineHeight: 20 },
});
