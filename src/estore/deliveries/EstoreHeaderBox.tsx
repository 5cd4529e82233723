import { StyleSheet, View } from 'react-native';
import { useList } from '../../components/useList';
import { space } from '../../core/theme';
import { CountCard } from './CountCard';
import { getEstoreDeliveryCounts } from './estoreDeliveryActions';

/** How many orders of the online store wait for their delivery. */
export function EstoreHeaderBox() {
  const { rows } = useList<number>(
    async () => {
      const answer = await getEstoreDeliveryCounts();
      return answer.success ? { success: true, rows: [answer.deliveryCounts.delivery_pending_count] } : answer;
    },
    { goesBack: true },
  );
  const [count] = rows;
  return (
    <View style={styles.row}>
      <CountCard title="Pending Delivery" count={count ?? 0} isLoading={count === undefined} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center', paddingTop: space.s } });
