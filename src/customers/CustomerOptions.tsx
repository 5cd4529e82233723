/*
 * Builds the menu of one customer and opens what its entries lead to. Some entries navigate to a
 * screen with the customer's id, others open a dialog through `step`, and deletion asks first and
 * then runs `remove`. Entries that do not apply to the user are `false` in the array and are
 * dropped before the sheet gets them.
 */
import { type Option, OptionsSheet } from '../components/window/OptionsSheet';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { MyNavigate } from '../core/MyNavigate';
import { askToDelete, showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import type { Customer } from '../core/slices/customers';
import { CustomerPositionModal } from './CustomerPositionModal';
import { AddDeliveryCharge } from './charges/AddDeliveryCharge';
import { deleteCustomer } from './customerActions';
import { InviteCustomer } from './InviteCustomer';

type Props = { visible: boolean; onClose: () => void; customer: Customer };

/** The options of a customer, and the dialogs that they open. */
export function CustomerOptions({ visible, onClose, customer }: Props) {
  const t = useText();
  const { id } = customer;
  // Holds the name of the open dialog apart from `visible`, so that a dialog can be open while the
  // menu is closed.
  const step = useOpening<'charge' | 'position' | 'invite'>();
  const mayCharge = Permission.canAddDeliveryCharge();

  async function remove() {
    // After a failure the menu stays open and no success message appears.
    if (!(await deleteCustomer({ id })).success) return;
    onClose();
    showSnackbarMessage({ message: t('message.customerDeleted'), delay: 200 });
  }

  // A condition that does not hold puts `false` in the place of its entry, which keeps the order
  // of the others. A user who is not a V2 user and may not add charges gets 7 of the 10 entries.
  const options: (Option | false)[] = [
    {
      title: t('customer.editCustomer'),
      subtitle: t('header.editCustomerProfile'),
      icon: { family: 'FontAwesome', name: 'edit' },
      onPress: () => navigate('v2ShowCustomerProfile', { id }),
    },
    {
      title: t('customer.deleteCustomer'),
      subtitle: t('header.deleteTheCustomer'),
      icon: { family: 'FontAwesome', name: 'trash-o' },
      danger: true,
      keepsOpen: true,
      // `keepsOpen` leaves the menu up behind the question, so answering no returns the user to
      // it. After a yes, `remove` closes it itself, once the deletion has succeeded.
      onPress: () => askToDelete({ whom: customer.name, onYes: remove }),
    },
    Permission.isV2User() && {
      title: t('label.invoice'),
      subtitle: t('header.invoiceReport'),
      icon: { family: 'FontAwesome', name: 'wpforms' },
      onPress: () => navigate('v2Invoices', { customerId: id }),
    },
    {
      title: t('label.saleSummaryReport'),
      subtitle: t('header.summarySalesReport'),
      icon: { family: 'FontAwesome', name: 'file-text-o' },
      onPress: () => MyNavigate.kxSummaryOrderReport({ customerId: id }),
    },
    {
      title: t('label.saleDetailReport'),
      subtitle: t('header.dateWiseDetailSalesReport'),
      icon: { family: 'FontAwesome', name: 'calendar' },
      onPress: () => MyNavigate.kxDetailOrderReport({ customerId: id }),
    },
    {
      title: t('label.paymenthistory'),
      subtitle: t('header.receivedPaymentReports'),
      icon: { family: 'FontAwesome', name: 'money' },
      onPress: () => MyNavigate.kxPaymentHistoryReport({ startDate: '', endDate: '', id, back: true }),
    },
    mayCharge && {
      title: t('label.setDeliveryCharge'),
      subtitle: t('header.perUnitBasedDeliveryCharge'),
      icon: { family: 'AntDesign', name: 'medicine-box' },
      onPress: () => navigate('v2ApplyDeliveryCharge', { customerId: id }),
    },
    mayCharge && {
      title: t('label.setFixDeliveryCharge'),
      subtitle: t('header.fixedDeliveryCharge'),
      icon: { family: 'AntDesign', name: 'medicine-box' },
      // Opens a dialog on top of this component instead of navigating; the name must be one that
      // `step.render` below handles.
      onPress: () => step.open('charge'),
    },
    {
      title: t('label.changePosition'),
      subtitle: t('header.changeThePositionOfCustomer'),
      icon: { family: 'AntDesign', name: 'swap' },
      onPress: () => step.open('position'),
    },
    {
      title: t('btn.showToken'),
      subtitle: t('v2.customerProfile.label.askCustomerToJoinYour'),
      icon: { family: 'MaterialCommunityIcons', name: 'email-send-outline' },
      onPress: () => step.open('invite'),
    },
  ];

  // The dialogs are siblings of the sheet, not its children, so they do not depend on the sheet
  // being visible. The filter also narrows the type, as `OptionsSheet` is given options without
  // `false`.
  return (
    <>
      <OptionsSheet visible={visible} onClose={onClose} title={customer.name} options={options.filter((option) => option !== false)} />
      {step.render((window, name) => {
        if (name === 'charge') return <AddDeliveryCharge {...window} customerId={id} />;
        if (name === 'position') return <CustomerPositionModal {...window} customer={customer} />;
        // Only 'invite' is left here. A name added to the type of `step` needs its own branch
        // above, or it would open the invitation.
        return <InviteCustomer {...window} customer={customer} />;
      })}
    </>
  );
}
