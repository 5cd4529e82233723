/*
 * Shows how many orders wait for delivery, with a button to the list of deliveries. The button
 * depends on a permission of the user, while the count shows for everyone whose dairy has a store.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { EstoreSupport } from '../EstoreSupport';
import { EstoreHeaderBox } from './EstoreHeaderBox';

/** The start screen for store deliveries, or the store's benefits if the dairy has none. */
export function EstoreComponent() {
  const t = useText();
  const hasStore = useAppSelector((state) => state.user.user.estoreEnabled);
  // Returns before the header is mounted, so no count is requested without a store. Hooks have to
  // stay above this line.
  if (!hasStore) return <EstoreSupport />;
  return (
    <View style={styles.page}>
      <EstoreHeaderBox />
      {Permission.isV2User() && (
        <Button title={t('estore.label.startDelivery').toUpperCase()} onPress={() => navigate('estoreDeliveryList')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { padding: space.s, gap: space.l } });
