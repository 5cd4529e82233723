/*
 * Lists the facts of one booking in a sheet, each as a name with its value. Everything comes from
 * the booking that was passed in, so opening the sheet loads nothing.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Sheet } from '../components/window/Sheet';
import { textOf, useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { color, space } from '../core/theme';
import { type Booking, totalOf } from './booking';

type Props = { visible: boolean; onClose: () => void; booking: Booking };

/** All details of a booking. */
export function MoreDetailWindow({ visible, onClose, booking }: Props) {
  const t = useText();
  const unit = textOf('sUnit', booking.unit, '');
  // Each name is also the React key of its row, so no two may be the same. The rate gets its unit
  // only if there is one: with 'L' it ends in ' / L', and with an empty unit `&&` gives the empty
  // string, so no lone slash appears.
  const facts = [
    ['Customer', booking.customer_name],
    ['Product', booking.product_name],
    ['Qty', `${booking.quantity} ${unit}`],
    ['Rate', money(booking.rate) + (unit && ` / ${unit}`)],
    ['Total', money(totalOf(booking))],
    ['Order Date', dateHFormat(booking.order_date)],
    ['Created At', booking.created_at],
    ['Status', textOf('label', booking.status)],
  ];
  return (
    <Sheet visible={visible} onClose={onClose} title="More Details" height={0.7} closeTitle={t('v2.filters.btn.close')}>
      {facts.map(([name, value]) => (
        <View key={name} style={styles.fact}>
          <AppText tone="inkSoft">{name} :</AppText>
          <AppText kind="strong" align="right" style={styles.fill}>
            {value}
          </AppText>
        </View>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  fact: { paddingVertical: space.s, flexDirection: 'row', gap: space.s, borderBottomWidth: 1, borderColor: color.hair },
});
