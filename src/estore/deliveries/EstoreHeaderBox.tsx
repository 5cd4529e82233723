import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLeave } from '../../components/useLeave';
import { space } from '../../core/theme';
import { CountCard } from './CountCard';
import { getEstoreDeliveryCounts } from './estoreDeliveryActions';

/** How many orders of the online store wait for their delivery, asked anew each time it shows. */
export function EstoreHeaderBox() {
  const { goBack } = useLeave();
  const [count, setCount] = useState<number>();
  const load = useEffectEvent(async (isShown: () => boolean) => {
    const { success, isCancelReq, deliveryCounts } = await getEstoreDeliveryCounts();
    if (!isShown()) return;
    if (success || isCancelReq) setCount(deliveryCounts?.delivery_pending_count ?? 0);
    else goBack();
  });
  useEffect(() => {
    let isShown = true;
    void load(() => isShown);
    return () => {
      isShown = false;
    };
  }, []);
  return (
    <View style={styles.row}>
      <CountCard title="Pending Delivery" count={count ?? 0} isLoading={count === undefined} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center', paddingTop: space.s } });
