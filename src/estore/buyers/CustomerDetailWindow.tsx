/*
 * Shows what is already known about a buyer, without loading anything. Two rows can be pressed:
 * the number starts a call, and the addresses are left to the parent through `onAddresses`, as
 * this sheet neither opens them nor closes itself for them.
 */
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { call } from '../../customers/CallButton';
import { NO_MOBILE_NUMBER } from '../../customers/customer';
import type { EstoreBuyerCustomer } from './buyer';
import { ItemRow } from './ItemRow';

type Props = { customer: EstoreBuyerCustomer; visible: boolean; onClose: () => void; onAddresses: () => void };

/** The details of a buyer. The user can call them, or open their addresses. */
export function CustomerDetailWindow({ customer, visible, onClose, onAddresses }: Props) {
  const t = useText();
  const { mobile_no } = customer;
  // A buyer without a number carries a fixed marker in `mobile_no`, not an empty value, so the
  // check is against that constant. The row then gets no press handler, which keeps the marker
  // from being dialled, though its text is still shown.
  const hasNumber = mobile_no !== NO_MOBILE_NUMBER;
  return (
    <Sheet visible={visible} onClose={onClose} title={t('estore.label.customerDetails')} closeTitle={t('v2.filters.btn.close')}>
      <ItemRow title={t('estore.label.customerName')} value={customer.name} />
      <ItemRow
        title={t('estore.label.mobileNumber')}
        subtitle={mobile_no}
        icon="call"
        onPress={hasNumber ? () => call(mobile_no) : undefined}
      />
      <ItemRow title={t('estore.label.ordersCount')} value={customer.estore_onetime_orders_count} />
      <ItemRow title={t('estore.label.subscriptionReqCount')} value={customer.estore_subs_count} />
      <ItemRow
        title={t('estore.label.subscribed')}
        subtitle={t('estore.messages.anySubscriptionRequest')}
        value={t(customer.subscribed ? 'estore.label.yes' : 'estore.label.no')}
      />
      <ItemRow
        title={`${t('estore.label.addresses')} (${customer.address_count})`}
        subtitle={t('estore.messages.addressesThatCustomer')}
        icon="chevron-right"
        onPress={onAddresses}
      />
    </Sheet>
  );
}
