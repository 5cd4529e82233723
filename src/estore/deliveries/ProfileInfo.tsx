/*
 * Shows the person at the door who gets the order, and offers two ways to reach them. Both buttons
 * pass data of the order straight to helpers, which open the map or start the call, so nothing is
 * stored here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Photo } from '../../components/Picture';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { call } from '../../customers/CallButton';
import { NO_MOBILE_NUMBER } from '../../customers/customer';
import { openOnMap } from '../openOnMap';
import type { WholeOrder } from '../orders/order';

/** The buyer's name and address, with buttons for the map and a call. */
export function ProfileInfo({ order }: { order: WholeOrder }) {
  const t = useText();
  // The address can be missing: the text line then stays empty, and openOnMap does nothing when
  // pressed. The number is compared with NO_MOBILE_NUMBER, which stands for a buyer without one,
  // and the call button is left out on a match. Otherwise +91 goes in front, so the stored number
  // must not contain it already.
  const { customer_name, customer_mobile_no, delivery_address } = order;
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.line}>
        <Photo />
        <View style={styles.fill}>
          <AppText kind="strong" style={styles.name}>
            {customer_name}
          </AppText>
          <AppText>{delivery_address?.full_address}</AppText>
        </View>
      </View>
      <View style={styles.line}>
        <Button
          small
          look="outline"
          title={t('estore.label.map')}
          icon={{ family: 'FontAwesome', name: 'location-arrow' }}
          onPress={() => openOnMap(delivery_address)}
          style={styles.fill}
        />
        {customer_mobile_no !== NO_MOBILE_NUMBER && (
          <Button
            small
            look="outline"
            title={t('label.calls')}
            icon={{ name: 'call' }}
            onPress={() => call(`+91${customer_mobile_no}`)}
            style={styles.fill}
          />
        )}
      </View>
    </CardLayout>
  );
}

/**
 * `fill` serves both rows: beside the photo it gives the texts the remaining width, and below it
 * the buttons share the row equally, or the map button takes it all when there is no call button.
 */
const styles = StyleSheet.create({
  card: { gap: space.s, paddingVertical: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  name: { textTransform: 'capitalize' },
});
