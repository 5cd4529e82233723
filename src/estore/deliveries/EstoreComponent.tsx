import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { Icon } from '../../components/Icon';
import { isKnown, useList } from '../../components/list/useList';
import { Spinner } from '../../components/Spinner';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { color, radius, space } from '../../core/theme';
import { EstoreSupport } from '../EstoreSupport';
import { getEstoreDeliveryCounts } from './estoreDeliveryActions';

/** The start screen for store deliveries, or the store's benefits if the dairy has none. */
export function EstoreComponent() {
  const t = useText();
  const hasStore = useAppSelector((state) => state.user.user.estoreEnabled);
  if (!hasStore) return <EstoreSupport />;
  return (
    <View style={styles.page}>
      <PendingDeliveries />
      {Permission.isV2User() && (
        <Button title={t('estore.label.startDelivery').toUpperCase()} onPress={() => navigate('estoreDeliveryList')} />
      )}
    </View>
  );
}

/** The number of orders that are waiting for delivery. */
function PendingDeliveries() {
  const t = useText();
  const list = useList<number>(
    async () => {
      const answer = await getEstoreDeliveryCounts();
      return answer.success ? { success: true, rows: [answer.pending] } : answer;
    },
    { goesBack: true },
  );
  return (
    <View style={styles.pending}>
      <Icon family="Ionicons" name="alert-circle" size={30} color={color.pending} />
      {isKnown(list) ? (
        <AppText style={styles.count}>{list.rows[0] ?? '-'}</AppText>
      ) : (
        <Spinner size="small" color={color.brand} style={styles.count} />
      )}
      <AppText align="center">{t('estore.countCard.Pending Delivery')}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.s, gap: space.l },
  pending: {
    alignSelf: 'center',
    width: '45%',
    marginTop: space.s,
    padding: space.s,
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: '#fad6af',
  },
  count: { height: 30, fontSize: 20, lineHeight: 30, fontWeight: '700' },
});
