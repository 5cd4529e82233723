/*
 * Lists customers without a delivery, page by page, and marks each row as on leave or not
 * delivered. One answer supplies both parts: the rows go through useList, while the ids of the
 * leaves are kept in a state of their own. A card combines them by looking up its id in that set.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { List } from '../../components/list/List';
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { getCustomerLeaveReport } from '../../schedules/customerHolidayActions';
import { initialFilter } from './history';
import { SearchFilter } from './SearchFilter';

/** The customers who got nothing on a day, either because of a leave or although a delivery was due. */
export default function LeaveReport({ route }: ScreenProps<'leaveReport'>) {
  const t = useText();
  // Takes only the customer from the route, which may have no parameters at all.
  const [filter, setFilter] = useState(() => initialFilter({ customerId: route.params?.customerId }));
  // Also passed to the list as extraData, because a new set alone leaves the row data unchanged
  // and the labels could stay outdated.
  const [leaves, setLeaves] = useState<ReadonlySet<string>>(new Set());
  const list = useList(
    async (page, isBGCall) => {
      // Only a successful answer replaces the set, so a failed load keeps the labels of the rows
      // still shown. The result is returned in either case, as useList needs it too.
      const result = await getCustomerLeaveReport({ ...filter, page, isBGCall });
      if (result.success) setLeaves(new Set(result.leaves));
      return result;
    },
    { wanted: filter },
  );
  return (
    <List
      list={list}
      data={list.rows}
      extraData={leaves}
      keyExtractor={({ id }) => id}
      renderItem={({ id, position, name, address, t_date }) => {
        // A row whose id is missing from the set counts as not delivered and is shown in the
        // danger tone.
        const isLeave = leaves.has(id);
        return (
          <CardLayout cardStyle={listCard}>
            <View style={styles.row}>
              <AppText kind="strong" numberOfLines={2} style={styles.name}>
                {`${position}. ${name}`}
              </AppText>
              <AppText>{dateDMFormat(t_date)}</AppText>
            </View>
            <AppText kind="note" tone="inkSoft" numberOfLines={1}>
              {address}
            </AppText>
            <AppText kind="strong" tone={isLeave ? 'inkSoft' : 'danger'} align="right">
              {t(isLeave ? 'message.onLeave' : 'message.notDelivered')}
            </AppText>
          </CardLayout>
        );
      }}
      // With the dates above, an empty list needs no text.
      empty={<View />}
      panel={<SearchFilter value={filter} onChange={setFilter} />}
      isPanelFixed
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1 },
});
