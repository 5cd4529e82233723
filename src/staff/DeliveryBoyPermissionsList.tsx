/*
 * Loads the permission groups of one delivery person, lets the user tick them on cards and sends
 * the result in one request. The loaded map becomes one row per group, held by `useList`, and each
 * tick changes only these local rows. Nothing reaches the service until the bar at the foot calls
 * `save`, which reads the ticks back out of the same rows.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { List } from '../components/list/List';
import { useList } from '../components/list/useList';
import { Page } from '../components/Page';
import { textOf, useText } from '../core/i18n';
import { showToast } from '../core/messages';
import type { ScreenProps } from '../core/routes';
import { color, radius, space } from '../core/theme';
import { getPermissionList, updateDBPermissionsAction } from './deliveryBoyActions';
import { SaveBar } from './SaveBar';
import { BarsLoader, TickLine } from './TickLine';

type Rights = { name: string; rights: Record<string, boolean> };

/** The permissions of a delivery person. The service determines the groups, their permissions and the order. */
export default function DeliveryBoyPermissionsList({ route }: ScreenProps<'deliveryBoyPermissionsList'>) {
  const t = useText();
  const { deliveryBoyId } = route.params;
  const list = useList<Rights>(
    async () => {
      const result = await getPermissionList({ deliveryBoyId });
      // A refusal goes to `useList` as it is, because it has no permissions to turn into rows.
      if (!result.success) return result;
      return { success: true, rows: Object.entries(result.permissions).map(([name, rights]) => ({ name, rights })) };
    },
    { hasEdits: true },
  );
  const { rows, changeRows } = list;
  // The change starts from the rows held at that moment, so two quick ticks both count. Groups
  // that weren't pressed keep their `rights` object, which lets their memoized cards skip the
  // render.
  const toggle = useCallback(
    (name: string, key: string) =>
      changeRows((held) =>
        held.map((group) => (group.name === name ? { name, rights: { ...group.rights, [key]: !group.rights[key] } } : group)),
      ),
    [changeRows],
  );

  async function save() {
    // The request takes one flat list of ticked keys, without group names. Rights of `{ a: true,
    // b: false }` and `{ c: true }` in two groups give `['a', 'c']`, and `b` is removed by being
    // absent.
    const permissions = rows.flatMap(({ rights }) => Object.keys(rights).filter((key) => rights[key]));
    // After a refusal the ticks stay in `rows`, so the user can press save again without redoing
    // them.
    if ((await updateDBPermissionsAction({ deliveryBoyId, permissions })).success) showToast(t('message.recordUpdated'));
  }

  return (
    // Saving before the permissions have loaded would remove all of them.
    <Page foot={<SaveBar onPress={save} disabled={rows.length === 0} />}>
      <List
        list={list}
        data={rows}
        keyExtractor={({ name }) => name}
        renderItem={(group) => <RightsCard {...group} onToggle={toggle} />}
        waiting={<BarsLoader rows={4} height={200} />}
      />
    </Page>
  );
}

/**
 * The memo relies on stable props: `toggle` comes from `useCallback`, and the card passes its own
 * `name` back, so no card needs a handler made just for it.
 */
const RightsCard = memo(({ name, rights, onToggle }: Rights & { onToggle: (name: string, key: string) => void }) => {
  useText(); // Renders again when the language changes.
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong">{textOf('dbPermissionsHeaders', name, name).trim()}</AppText>
      </View>
      {Object.entries(rights).map(([key, isOn]) => (
        <TickLine
          key={key}
          label={textOf('dbPermissions', key, key)}
          checked={isOn}
          onPress={() => onToggle(name, key)}
          style={styles.line}
        >
          <AppText tone={isOn ? 'ink' : 'inkSoft'}>{textOf('dbPermissions', key, key)}</AppText>
        </TickLine>
      ))}
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  card: { paddingVertical: space.xs, paddingHorizontal: space.xs },
  head: { padding: space.s, borderRadius: radius.control, backgroundColor: color.brandMist },
  line: { paddingHorizontal: space.s },
});
