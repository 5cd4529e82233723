/*
 * Draws a grid of shortcuts from a fixed table, where each entry has its text key, its icon and
 * the screen it opens. A further shortcut only needs a further entry.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, useHalfCardRoom } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Disc } from '../../components/Picture';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { color, space } from '../../core/theme';

/**
 * `as const` keeps the exact strings as types, so that `t` and `navigate` can check them against
 * the known texts and screens. `action` is also the React key, so two cards must not open the same
 * screen.
 */
const cards = [
  { title: 'estore.label.locations', iconName: 'location-pin', action: 'estoreLocations' },
  { title: 'estore.label.subscriptions', iconName: 'loop', action: 'estoreSubscription' },
  { title: 'estore.label.customers', iconName: 'people', action: 'estoreCustomers' },
  { title: 'estore.label.orders', iconName: 'calendar', action: 'estoreOneTimeOrders' },
] as const;

/** The cards that open the other screens of the store. */
export function StoreManagement() {
  const t = useText();
  // Measured once here and given to each title, as all the cards are equally wide.
  const room = useHalfCardRoom();
  return (
    <>
      <AppText kind="strong" style={styles.heading}>
        {t('estore.label.storeManagement')}
      </AppText>
      <View style={styles.cards}>
        {cards.map(({ title, iconName, action }) => (
          <CardLayout key={action} onPress={() => navigate(action)} cardStyle={styles.card} cardItemStyle={styles.content}>
            <Disc side={40} style={styles.disc}>
              <Icon family="SimpleLineIcons" name={iconName} size={22} color={color.estore} />
            </Disc>
            <AppText tone="estore" align="center" room={room} style={styles.title}>
              {t(title)}
            </AppText>
          </CardLayout>
        ))}
      </View>
    </>
  );
}

/**
 * Two cards take 80% of the row and a third would need 120%, so the row wraps after two, and
 * `flexGrow` then fills up the rest. Four cards make two rows of two, but a fifth would stretch
 * over a whole row. The card's own margin is 0 because `gap` does the spacing.
 */
const styles = StyleSheet.create({
  heading: { paddingTop: space.m, paddingHorizontal: space.s, paddingBottom: space.s },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, paddingHorizontal: space.s },
  card: { flexGrow: 1, flexBasis: '40%', margin: 0 },
  content: { paddingVertical: space.s, alignItems: 'center', gap: space.xs },
  disc: { backgroundColor: color.estorePale },
  title: { fontWeight: '700' },
});
