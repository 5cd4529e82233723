/*
 * Shows a card with one head for all its bookings, then the bookings grouped by product, each in a
 * row with a menu. The rows change nothing themselves: a menu item asks for confirmation where
 * needed and then hands the step and the booking to the parent. The head comes from the first
 * booking, so all of them must share the customer, day and shift.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Picture } from '../components/Picture';
import { Menu } from '../components/window/Menu';
import { textOf, useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { askToDelete, showAlert } from '../core/messages';
import { color, space } from '../core/theme';
import { type Booking, byProduct, totalOf } from './booking';

/** `oba` (approve) and `obr` (reject) are the service's names. */
export type BookingStep = 'oba' | 'obr' | 'delete';

/**
 * The left edge of a row has these colours. The status text does too, except for `pending`, which
 * has a text colour of its own.
 */
const statusColors = { pending: '#F1B63E', approved: color.brandDark, rejected: color.danger };
/**
 * From the letter of a shift to its translation key: "M" becomes "m" and then "morn". Any other
 * value is used as the key itself, in lower case.
 */
const shiftNames: Record<string, string> = { m: 'morn', e: 'even' };

type RowProps = { booking: Booking; onStep: (step: BookingStep, booking: Booking) => void; onMore: (booking: Booking) => void };
/**
 * Everything but the bookings is passed on to each row unchanged.
 */
type Props = Omit<RowProps, 'booking'> & { bookings: Booking[] };

/** A customer's bookings for one day and shift. */
export function BookingCard({ bookings, ...steps }: Props) {
  const [first] = bookings;
  // An empty list has no booking to take the head from.
  if (!first) return null;
  const shift = first.shift.toLowerCase();
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <Picture name="uploadLogoIcon" size={26} disc={40} />
        <AppText kind="strong" numberOfLines={1} style={styles.fill}>
          {first.customer_name}
        </AppText>
        <View>
          <AppText kind="strong" align="right">
            {dateDMFormat(first.order_date)}
          </AppText>
          <AppText kind="note" tone="inkSoft" align="right">
            {textOf('label', shiftNames[shift] ?? shift)}
          </AppText>
        </View>
      </View>
      {byProduct(bookings).map((group) => (
        <View key={group[0]?.product_id}>
          <AppText kind="note" tone="inkSoft">
            {group[0]?.product_name}
          </AppText>
          {group.map((booking) => (
            <BookingRow key={booking.id} booking={booking} {...steps} />
          ))}
        </View>
      ))}
    </CardLayout>
  );
}

/**
 * On a window 360 wide, the columns share 360 - 130 = 230, which gives 57.5 for the quantity, 71.3
 * for the amount and 101.2 for the status. The amount gets a no-break space in place of its first
 * space, so it does not break there.
 */
function BookingRow({ booking, onStep, onMore }: RowProps) {
  const t = useText();
  /** The width of the three columns, without the menu. */
  const room = useWindowDimensions().width - 130;
  const { customer_name, order_date, quantity, unit, status, product_name, booked_by_buyer_customer } = booking;
  // Names the booking in each confirmation, as the dialog may cover its row.
  const whom = `${customer_name}, ${product_name}\n${dateDMFormat(order_date)}, ${quantity} ${textOf('sUnit', unit)}`;
  // The step runs only after a yes. The other button just cancels.
  const askTo = (step: BookingStep, message: string) =>
    showAlert({
      title: t('label.confirm'),
      message: `${whom}\n${message}`,
      buttons: [
        { text: t('btn.no'), cancel: true },
        { text: t('btn.yesChange'), onPress: () => onStep(step, booking) },
      ],
    });
  // Missing from the menu of an approved booking, as `reject` is from that of a rejected one. A
  // pending booking offers both, and a decision can still be reversed.
  const approve = {
    title: t('btn.approve'),
    icon: { family: 'Ionicons', name: 'checkmark-done-outline' } as const,
    onPress: () => askTo('oba', t('message.confirmApproveMsg')),
  };
  const reject = {
    title: t('btn.reject'),
    icon: { family: 'Ionicons', name: 'close-circle-outline' } as const,
    onPress: () => askTo('obr', t('message.confirmRejectMsg')),
  };
  // Left out for a booking that has `booked_by_buyer_customer` set.
  const remove = {
    title: t('btn.delete'),
    icon: { family: 'Ionicons', name: 'trash-outline' } as const,
    danger: true,
    onPress: () => askToDelete({ whom, onYes: () => onStep('delete', booking) }),
  };
  // Needs no confirmation, as it only hands the booking to the parent.
  const more = { title: t('btn.more'), icon: { family: 'Ionicons', name: 'expand' } as const, onPress: () => onMore(booking) };

  return (
    <View style={[styles.row, { borderLeftColor: statusColors[status] }]}>
      <AppText room={room * QUANTITY} style={styles.quantity}>{`${quantity} ${textOf('sUnit', unit)}`}</AppText>
      <AppText kind="strong" numberOfLines={1} room={room * AMOUNT} style={styles.amount}>
        {money(totalOf(booking)).replace(' ', '\u00A0')}
      </AppText>
      <AppText room={room * STATUS} style={[styles.status, { color: status === 'pending' ? color.pendingText : statusColors[status] }]}>
        {textOf('label', status)}
      </AppText>
      <Menu
        label={`${product_name}: ${t('btn.more')}`}
        items={[
          ...(status === 'approved' ? [] : [approve]),
          ...(status === 'rejected' ? [] : [reject]),
          ...(booked_by_buyer_customer ? [] : [remove]),
          more,
        ]}
      />
    </View>
  );
}

/** The widths of the three columns. The status has the longest words. */
const [QUANTITY, AMOUNT, STATUS] = [0.25, 0.31, 0.44];

/**
 * The columns take their `flex` from the constants that also set `room` in the rows, so both have
 * to change together. These styles read the constants while the module loads, so they must stay
 * below them.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { paddingVertical: space.s, gap: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  row: {
    marginTop: space.xs,
    paddingLeft: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    borderLeftWidth: 3,
    backgroundColor: '#f9f9f9',
  },
  quantity: { flex: QUANTITY },
  amount: { flex: AMOUNT },
  status: { flex: STATUS, fontWeight: '700' },
});
