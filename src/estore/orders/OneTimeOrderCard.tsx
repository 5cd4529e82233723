/*
 * Draws one order as a pressable card that opens its details. The delivery status sets both the
 * look of the card and the words on it, and the visible texts are repeated in short as the card's
 * label. The card is memoised, so a list that renders again redraws only cards whose order is
 * another object; an order changed in place would keep its old look.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { navigate } from '../../core/navigation';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import { space } from '../../core/theme';
import { orderStatusObj } from '../estoreStatus';
import { StatusCard } from '../StatusCard';

/** An order in the owner's lists. */
export const OneTimeOrderCard = memo(({ recentOrder }: { recentOrder: OneTimeOrder }) => {
  // Called for the hook and not for its result: the words come from textOf, a plain function, and
  // only a hook can make a memoised card render again while its order stays the same.
  useText();
  const { id, order_no, delivery_status, customer_name, delivery_address, total_payable_amount, delivery_date } = recentOrder;
  // A status without a look of its own gets the red alert look, so the card still renders.
  const look = orderStatusObj({ deliveryStatus: delivery_status });
  const status = textOf('estore.countCard', delivery_status);
  return (
    <StatusCard
      look={look}
      label={`${customer_name}, ${status}, ${money(total_payable_amount)}, #${order_no}`}
      onPress={() => navigate('estoreOneTimeOrderDetail', { estoreOnetimeOrderId: id })}
    >
      <AppText kind="strong" numberOfLines={1} style={styles.name}>
        {customer_name}
      </AppText>
      <View style={styles.between}>
        <AppText numberOfLines={1} style={[styles.status, look.textStyle]}>
          {status}
        </AppText>
        <AppText kind="note" tone="inkSoft">{`#${order_no}`}</AppText>
      </View>
      <AppText kind="note" tone="inkSoft" numberOfLines={2}>
        {delivery_address?.full_address}
      </AppText>
      <View style={styles.between}>
        <AppText kind="amount">{money(total_payable_amount)}</AppText>
        <AppText kind="note">{dateHFormat(delivery_date)}</AppText>
      </View>
    </StatusCard>
  );
});

/**
 * Capitalising changes the display only; the label and the order keep the name as stored. `status`
 * may shrink so that a long one is cut before it pushes out the order number.
 */
const styles = StyleSheet.create({
  name: { textTransform: 'capitalize' },
  between: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  status: { flexShrink: 1, fontWeight: '700' },
});
