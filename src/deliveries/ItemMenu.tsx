/*
 * Shows a customer's balance as a button that opens a menu of actions for that customer. itemsFor
 * builds the entries from the row, the date of the round and the store's setting for empty
 * bottles. Some entries go to another screen, while those for leave and deletion run an action
 * from here and report its success in a short message. Cancelling a leave and deleting a customer
 * ask first, adding a leave starts at once.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { IconButton } from '../components/IconButton';
import { MenuAnchor, type MenuItem } from '../components/window/Menu';
import { t, useText } from '../core/i18n';
import { MyNavigate } from '../core/MyNavigate';
import { askToDelete, showAlert, showSnackbarMessage, showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { useAppSelector } from '../core/store';
import { color, radius, shadow, size, space } from '../core/theme';
import { call } from '../customers/CallButton';
import { deleteCustomer } from '../customers/customerActions';
import { createCustomerHoliday, delCustomerHolidays, resetCustomerHolidayFromDelivery } from '../schedules/customerHolidayActions';
import { balanceAmount } from './deliveryRow';

/**
 * orderDate is the date of the round. It decides which day a leave is added for and is passed
 * along when one is cancelled.
 */
type Props = { row: DeliveryListRow; orderDate: Date };

/** A customer's balance. Pressing it opens a menu with everything else that can be done for them. */
export function ItemMenu({ row, orderDate }: Props) {
  useText(); // Renders again when the language changes.
  const hasBottles = useAppSelector((state) => state.customersAndOrder.hasEmptyReturnProduct);
  // A balance of exactly 0 is not due, so it is labelled as an advance and gets the brand colour.
  // 50 is due and shown in the danger colour, -50 is an advance.
  const isDue = row.total_due > 0;
  const [amount, kind] = [balanceAmount(row.total_due), t(isDue ? 'payment.due' : 'payment.adv')];
  return (
    <MenuAnchor items={itemsFor(row, orderDate, hasBottles)}>
      {(menu) => (
        <IconButton
          name="more-vert"
          label={`${row.name}, ${amount} ${kind}: options`}
          size={22}
          color={color.brand}
          style={styles.balance}
          {...menu}
        >
          <View style={styles.sum}>
            <AppText kind="amount" tone={isDue ? 'danger' : 'brand'}>
              {amount}
            </AppText>
            <AppText kind="note" tone="inkSoft">
              {kind}
            </AppText>
          </View>
        </IconButton>
      )}
    </MenuAnchor>
  );
}

/**
 * A plain function and no hook, which is why it uses the imported t. It runs with each render of
 * ItemMenu, so the titles follow the language and the entries follow the row.
 */
function itemsFor({ id, name, is_on_holiday, mobile_no }: DeliveryListRow, orderDate: Date, hasBottles: boolean) {
  // The first entry depends on is_on_holiday, so a customer gets either the one for adding a leave
  // or the one for cancelling it, never both.
  const items: (MenuItem | false)[] = [
    is_on_holiday
      ? { title: t('btn.cancelLeave'), onPress: () => askToCancelLeave(id, name, orderDate) }
      : { title: t('message.onLeave'), onPress: () => addLeave(id, orderDate) },
    hasBottles && { title: t('btn.receiveBottle'), onPress: () => navigate('receiveBottles', { customerId: id }) },
    Permission.isV2User() && { title: t('btn.invoice'), onPress: () => navigate('v2Invoices', { customerId: id }) },
    { title: t('label.summaryReport'), onPress: () => MyNavigate.kxSummaryOrderReport({ customerId: id }) },
    { title: t('label.detailReport'), onPress: () => MyNavigate.kxDetailOrderReport({ customerId: id }) },
    {
      title: t('label.paymenthistory'),
      onPress: () => MyNavigate.kxPaymentHistoryReport({ startDate: '', endDate: '', id, back: true }),
    },
    { title: t('label.call'), onPress: () => call(mobile_no) },
    { title: t('customer.editCustomer'), onPress: () => navigate('v2ShowCustomerProfile', { id, backDeliveryProp: true }) },
    { title: t('customer.deleteCustomer'), danger: true, onPress: () => askToDeleteCustomer(id, name) },
    { title: t('label.customerHoliday'), onPress: () => navigate('customerHoliday', { id }) },
    { title: t('label.orderBooking'), onPress: () => navigate('orderBooking') },
  ];
  // Without empty bottles, and with isV2User giving false, two of the eleven entries drop out and
  // nine remain. The comparison also narrows the type to MenuItem.
  return items.filter((item) => item !== false);
}

/**
 * Adds a leave of a single day, since the start and the end are both the date of the round.
 */
async function addLeave(id: number, orderDate: Date) {
  const { success, message } = await createCustomerHoliday({ startDate: orderDate, endDate: orderDate, customerId: id });
  // A failure is shown only if the action returned a message for it. Without one, this function
  // ends silently.
  if (success) showToast(t('message.addedLeave'));
  else if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
}

/**
 * Nothing is changed before the user answers yes, as the other button only cancels. The name
 * stands on a line of its own above the warning, so it is clear whose leave is meant.
 */
const askToCancelLeave = (customerId: number, name: string, orderDate: Date) =>
  showAlert({
    title: t('label.warning'),
    message: `${name}\n${t('message.warningCancelLeaveMsg')}`,
    buttons: [
      { text: t('btn.no'), cancel: true },
      {
        text: t('btn.yes'),
        async onPress() {
          // 'cancelLeave' takes the place of the leave's id.
          if (!(await delCustomerHolidays({ customerId, holidayId: 'cancelLeave', orderDate })).success) return;
          // Reached only after a successful cancellation. A failed one has returned above, so
          // neither this reset nor the message follows it.
          resetCustomerHolidayFromDelivery({ customerId });
          showSnackbarMessage({ message: t('message.canceledLeave') });
        },
      },
    ],
  });

/**
 * Takes the name only for the question. The deletion itself goes by the id.
 */
const askToDeleteCustomer = (id: number, name: string) =>
  askToDelete({
    whom: name,
    // The toast depends on success, so a failed deletion is never announced as done.
    async onYes() {
      if ((await deleteCustomer({ id })).success) showToast(t('message.customerDeleted'));
    },
  });

/**
 * Width and height follow the content, so a long amount widens the button, while minHeight keeps
 * it tall enough to press.
 */
const styles = StyleSheet.create({
  balance: {
    width: 'auto',
    height: 'auto',
    minHeight: size.touch,
    paddingVertical: 3,
    paddingLeft: space.s,
    paddingRight: 2,
    flexDirection: 'row-reverse',
    alignItems: 'flex-start',
    gap: 2,
    borderRadius: radius.control,
    backgroundColor: color.white,
    ...shadow.card,
  },
  sum: { alignItems: 'flex-end' },
});
