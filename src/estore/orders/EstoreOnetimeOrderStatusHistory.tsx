import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Page } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import type { ScreenProps } from '../../core/routes';
import { color, space } from '../../core/theme';
import type { StatusChange } from './order';
import { getEstoreOnetimeOrderStatuses } from './orderActions';
import { EstoreOrderStatusContentLoader, StatusRow } from './StatusRow';

/** What became of an order, step by step. */
export default function EstoreOnetimeOrderStatusHistory({ route }: ScreenProps<'estoreOnetimeOrderStatusHistory'>) {
  const { goBack } = useLeave();
  const [changes, setChanges] = useState<StatusChange[]>();
  const load = useEffectEvent(async () => {
    const { success, isCancelReq, orderStatuses } = await getEstoreOnetimeOrderStatuses(route.params);
    if (success) setChanges(orderStatuses);
    else if (!isCancelReq) goBack();
  });
  useEffect(() => void load(), []);
  return (
    <Page style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        {changes ? (
          changes.map((change, index) => <StatusRow key={change.id} change={change} isLast={index === changes.length - 1} />)
        ) : (
          <EstoreOrderStatusContentLoader />
        )}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.white },
  content: { padding: space.m },
});
