/*
 * Lets the user drag the customers of a group into a new order. `useList` holds the rows,
 * `ReorderList` reports a drop with the rows already rearranged, and `drop` stores them and sends
 * the one move to the service. A loader shows while that request runs.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { NoData } from '../../components/list/NoData';
import { NotLoaded } from '../../components/list/NotLoaded';
import { LoaderComponent } from '../../components/list/Placeholders';
import { ReorderList } from '../../components/list/ReorderList';
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color, ruledRow, space } from '../../core/theme';
import { getSalesGroupAssignCustomerListAction, type Member, updateSalesGroupAssignCustomerOrder } from '../salesGroupActions';
import { BarsLoader } from '../TickLine';

/**
 * `ReorderList` gets this as its fixed row height, and `Row` fills it with `flex: 1`. The loading
 * bars are lower by `space.s`, because `BarsLoader` puts padding around each one.
 */
const ROW_HEIGHT = 64;

/** The order of a group's customers on the round. Each move is saved at once. */
export default function ChangeSequenceSalesGroupCustomers({ route }: ScreenProps<'salesGroupAssignCustomerChangeSequence'>) {
  const t = useText();
  const { salesGroupId } = route.params;
  const list = useList<Member>(
    async () => {
      const result = await getSalesGroupAssignCustomerListAction({ groupId: salesGroupId });
      return result.success ? { success: true, rows: result.customers } : result;
    },
    { goesBack: true },
  );
  const [isSaving, setSaving] = useState(false);

  async function drop(rows: Member[], to: number) {
    // `rows` is already in the new order, so the customer at `to` is the one that was dragged. An
    // index outside the list gives nothing to save.
    const moved = rows[to];
    if (!moved) return;
    // The rows change before the request, so the customer stays where it was dropped while the
    // answer is awaited.
    list.changeRows(rows);
    setSaving(true);
    // Only the moved customer is sent, with a position that counts from 1: a drop at index 0 sends
    // 1, and a drop at index 4 sends 5.
    const { success } = await updateSalesGroupAssignCustomerOrder({ salesGroupId, customerId: moved.id, updatePosition: to + 1 });
    // This comes before the check of `success`, so a refusal also takes the loader away.
    setSaving(false);
    if (success) showSnackbarMessage({ message: t('message.recordUpdated'), delay: 200 });
  }

  // Rows that are held count more than the status: once loading is over they are shown, whatever
  // it says. Without rows, `ready` means an empty group, and any other status offers a retry.
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <AppText style={styles.strong}>{t('salesGroup.text.customerAppearOrder')}</AppText>
        <AppText kind="note" tone="inkSoft">
          {t('salesGroup.text.changingOrderMessage')}
        </AppText>
      </View>
      {list.status === 'loading' ? (
        <BarsLoader rows={11} height={ROW_HEIGHT - space.s} />
      ) : list.rows.length > 0 ? (
        <ReorderList
          data={list.rows}
          keyOf={({ id }) => String(id)}
          rowHeight={ROW_HEIGHT}
          renderRow={(customer) => <Row {...customer} />}
          onReorder={(rows, _, to) => void drop(rows, to)}
        />
      ) : list.status === 'ready' ? (
        <NoData />
      ) : (
        <NotLoaded onRetry={list.retry} />
      )}
      {isSaving && <LoaderComponent />}
    </View>
  );
}

/**
 * Each text keeps to one line and its scaling is limited, since the row can't grow beyond the
 * fixed height.
 */
const Row = ({ name, address }: Member) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AppText numberOfLines={1} maxFontSizeMultiplier={littleLarger} style={styles.name}>
        {name}
      </AppText>
      {address && (
        <AppText kind="note" tone="inkSoft" numberOfLines={1} maxFontSizeMultiplier={littleLarger}>
          {address}
        </AppText>
      )}
    </View>
    <Icon family="Ionicons" name="menu-outline" size={26} color={color.inkSoft} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  head: { padding: space.m, gap: space.xs, borderBottomWidth: 1, borderColor: color.line },
  strong: { fontSize: 16 },
  row: { ...ruledRow, flex: 1, paddingHorizontal: space.m },
  texts: { flex: 1 },
  name: { fontSize: 16, textTransform: 'capitalize' },
});
