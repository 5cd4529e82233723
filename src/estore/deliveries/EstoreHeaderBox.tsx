/*
 * Shows one count with the help of the list hook, which takes care of the loading status.
 */
import { StyleSheet, View } from 'react-native';
import { isKnown, useList } from '../../components/list/useList';
import { space } from '../../core/theme';
import { CountCard } from './CountCard';
import { getEstoreDeliveryCounts } from './estoreDeliveryActions';

/** The number of store orders that are waiting for delivery. */
export function EstoreHeaderBox() {
  const list = useList<number>(
    async () => {
      const result = await getEstoreDeliveryCounts();
      // Wraps the number as a list with one row: a count of 7 becomes `[7]` and is read back below
      // as `rows[0]`.
      return result.success ? { success: true, rows: [result.pending] } : result;
    },
    { goesBack: true },
  );
  return (
    <View style={styles.row}>
      <CountCard title="Pending Delivery" count={list.rows[0]} isLoading={!isKnown(list)} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center', paddingTop: space.s } });
