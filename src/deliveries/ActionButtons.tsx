/*
 * Chooses the buttons that fit the state of one customer's delivery. Payment and quantity go up to
 * the owner of the forms, while delivering and undoing start from here. A placed order can be
 * edited or removed, a scheduled one without an order can be delivered at once, and otherwise only
 * cash and quantity remain.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { useText } from '../core/i18n';
import { showAlert } from '../core/messages';
import { space } from '../core/theme';
import type { DeliveryCardProps } from './DeliveryCard';
import { undoOrderAction } from './deliveryActions';
import { MORNING } from './shifts';
import { useDelivery } from './useDelivery';

type Props = Omit<DeliveryCardProps, 'onSelect'>;

/** The buttons of a delivery card. The last one is the next step. */
export function ActionButtons({ row, round, onEntry, onPay }: Props) {
  const t = useText();
  // Called with the row's own products, so "Deliver" needs no form.
  const deliver = useDelivery(round);
  const { id, name, order_placed, scheduled, customer_products } = row;

  // Nothing is undone until the user answers "Yes".
  const askToUndo = () =>
    showAlert({
      title: t('label.removeDeliver'),
      message: `${row.name}\n${t('message.removeDeliveryMsg')}`,
      dismissable: false,
      buttons: [
        { text: t('btn.no'), cancel: true },
        {
          text: t('btn.yes'),
          danger: true,
          // The shift is passed on as a yes or no, so each value other than MORNING counts as not
          // morning.
          onPress: () => undoOrderAction({ customerId: id, morning: round.shift === MORNING, orderDate: round.orderDate }),
        },
      ],
    });

  return (
    <View style={styles.buttons}>
      <Button small look="plain" title={t('btn.receiveCash')} about={name} onPress={() => onPay(row)} style={styles.button} />
      <Button
        small
        look="plain"
        title={t(order_placed ? 'btn.edit' : 'label.changeQty')}
        about={name}
        onPress={() => onEntry(row)}
        style={styles.button}
      />
      {order_placed && <Button small look="danger" title={t('label.removeDeliver')} about={name} onPress={askToUndo} style={styles.undo} />}
      {!order_placed && scheduled && (
        <Button small title={t('label.deliver')} about={name} onPress={() => deliver(row, customer_products)} style={styles.button} />
      )}
    </View>
  );
}

/**
 * With `box-none`, a press in the gaps between the buttons reaches what lies beneath, while the
 * buttons still take theirs.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, pointerEvents: 'box-none' },
  // Never as wide as a line: a second tap on "Deliver", which was here a moment before, must not hit this button.
  undo: { paddingHorizontal: space.s },
  button: { flexGrow: 1, paddingHorizontal: space.xs },
});
