/*
 * Draws one order of the delivery list with its number, date, status and address. Only the two
 * buttons react to a press, not the card as a whole. As it is wrapped in `memo`, a card is drawn
 * again for a new order object but not merely because the list renders, so a changed order has to
 * arrive as a new object.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { navigate } from '../../core/navigation';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import { color, space } from '../../core/theme';
import { esoreOnetimeOrderStatusJson } from '../estoreStatus';
import { openOnMap } from '../openOnMap';
import { EDGE } from '../StatusCard';

/** An order in the list of deliveries, with buttons for the map and the details. */
export const DeliveryCard = memo(({ order }: { order: OneTimeOrder }) => {
  const t = useText();
  // Gives the colour of the status and the key of its text, which is translated below.
  const { text, textColor } = esoreOnetimeOrderStatusJson(order.delivery_status);
  // Also passed to both buttons as `about`, since their titles are the same on every card.
  const number = `#${order.order_no}`;
  // An order without an address leaves that text empty. The details get only the order's id, and
  // that screen finds the order by it.
  return (
    <CardLayout edge={EDGE} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.line}>
        <AppText style={styles.fill}>
          {t('estore.label.order')} <AppText kind="strong">{number}</AppText>
        </AppText>
        <AppText>{dateHFormat(order.delivery_date)}</AppText>
      </View>
      <AppText style={[styles.status, { color: textColor }]}>{textOf('estore.countCard', text)}</AppText>
      <AppText tone="inkSoft" numberOfLines={2}>
        {order.delivery_address?.full_address}
      </AppText>
      <View style={[styles.line, styles.ways]}>
        <Button
          small
          look="outline"
          title={t('estore.label.map')}
          about={number}
          icon={{ family: 'FontAwesome', name: 'location-arrow' }}
          onPress={() => openOnMap(order.delivery_address)}
          style={styles.fill}
        />
        <Button
          small
          title={t('estore.label.details')}
          about={number}
          onPress={() => navigate('estoreDeliverydetail', { estoreOnetimeOrderId: order.id })}
          style={styles.fill}
        />
      </View>
    </CardLayout>
  );
});

/**
 * `fill` lets the order number push the date to the right, and gives the two buttons equal widths.
 * `ways` is added to `line` to set the buttons apart with a thin rule.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  status: { fontWeight: '700' },
  ways: { marginTop: space.s, paddingTop: space.s, borderTopWidth: 1, borderColor: color.hair },
});
