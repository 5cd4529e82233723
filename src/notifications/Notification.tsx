/*
 * Draws one notification as a card and decides which buttons it gets. The link button comes from
 * the record's own address and title, while `screenOf` turns the record's type into a title and a
 * function that opens a screen, or into undefined. `memo` compares the record by identity, so a
 * changed notification must arrive as a new object to be drawn again.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout, listCard } from '../components/CardLayout';
import { Picture } from '../components/Picture';
import type { PictureName } from '../components/pictures';
import { t, useText } from '../core/i18n';
import { dateWithoutTime } from '../core/Lib/dates';
import { openLink } from '../core/Lib/links';
import { MyNavigate } from '../core/MyNavigate';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import { isDeliveryMode } from '../core/side';
import type { NotificationRecord } from '../core/slices/notifications';
import { color, space } from '../core/theme';

/**
 * Types without an entry, such as `mm_online_receipt`, get `notificationIcon`.
 */
const pictures: Record<string, PictureName> = {
  bc_order_noti: 'newOrderReceiveIcon',
  bc_subs_noti: 'newOrderReceiveIcon',
  leave_noti: 'holidayIcon',
};

/** A notification, with buttons for its link and for the screen that it is about. */
export const Notification = memo(({ notification }: { notification: NotificationRecord }) => {
  // Hides the imported `t` inside the component. `screenOf` uses the imported one, since a plain
  // function cannot call a hook.
  const t = useText();
  // At a scale of 1 the label stands above the date. Above 1.2 both share one line, because they
  // then have a row to themselves.
  const { fontScale } = useWindowDimensions();
  const { noti_type, read, title, message, date, external_url, link_title } = notification;
  // Both are needed, since an address without a title would give a button without text.
  const link = Boolean(external_url && link_title);
  const screen = screenOf(notification);
  return (
    <CardLayout cardStyle={listCard}>
      <View style={styles.head}>
        <View>
          <Picture name={pictures[noti_type] ?? 'notificationIcon'} size={26} disc={40} />
          {!read && <View style={styles.unread} />}
        </View>
        <AppText kind="strong" style={styles.title}>
          {title}
        </AppText>
        <AppText kind="note" tone="inkSoft" align="right">
          {`${t('label.createdAt')}${fontScale > 1.2 ? ' ' : '\n'}${date}`}
        </AppText>
      </View>
      <AppText style={styles.message}>{message}</AppText>
      {(link || screen) && (
        <View style={styles.buttons}>
          {link && <Button small title={link_title} onPress={() => void openLink(external_url)} />}
          {screen && <Button small title={screen.title} onPress={screen.open} />}
        </View>
      )}
    </CardLayout>
  );
});

/** Returns the button for the screen that a notification is about. News has none, and the milk-collection side lacks these screens. */
function screenOf({ noti_type, other_date }: NotificationRecord) {
  if (!isDeliveryMode()) return;
  // Without `other_date` the screen still opens, with `date` undefined.
  const date = other_date ? dateWithoutTime(other_date) : undefined;
  // Any other type falls out of the switch and returns undefined, which leaves out the button.
  switch (noti_type) {
    case 'bc_order_noti':
      return { title: t('label.orderBooking'), open: () => navigate('orderBooking', { date }) };
    case 'leave_noti':
      return { title: t('label.customerHoliday'), open: () => navigate('customerHoliday', { date }) };
    case 'mm_online_receipt':
      return {
        title: t('tabs.receiptDetails'),
        open: () => MyNavigate.kxPaymentReceipt({ page: 1, startDate: date }),
      };
    case 'mm_estore_noti':
      // The permission is read when the card is drawn, not when the button is pressed.
      return Permission.isMilkman() ? { title: 'Goto Estore', open: () => navigate('eStoreDashboard') } : undefined;
  }
}

/**
 * The title asks for a width of 70 before it grows, and the row wraps when that no longer fits.
 * The border lies inside the 12 of `unread`, which leaves a dot 8 wide.
 */
const styles = StyleSheet.create({
  // In large letters, the date takes a line of its own, since the title would have no room beside it.
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', alignItems: 'center', columnGap: space.s },
  title: { flexGrow: 1, flexBasis: 70 },
  unread: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: color.white,
    backgroundColor: color.pending,
  },
  message: { marginTop: space.s },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: space.s, marginTop: space.s },
});
