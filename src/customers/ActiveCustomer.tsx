/*
 * Fills the shared customer card for a row of the active list: pressing the person opens the
 * profile by `id`, while payment and options are handed back to the list with the whole customer.
 */
import { memo } from 'react';
import { ReceivePayment } from '../billing/ReceivePayment';
import { IconButton } from '../components/IconButton';
import { navigate } from '../core/navigation';
import type { Customer } from '../core/slices/customers';
import { color } from '../core/theme';
import { CustomerCard } from './CustomerCard';

type Props = { customer: Customer; onPay: (customer: Customer) => void; onOptions: (customer: Customer) => void };

/**
 * `memo` compares props by identity, so a row skips rendering only while the list passes the same
 * `customer`, `onPay` and `onOptions`.
 */
export const ActiveCustomer = memo(({ customer, onPay, onOptions }: Props) => {
  const { id, name, position, joined } = customer;
  return (
    <CustomerCard
      customer={customer}
      title={`#${position} ${name}`}
      joined={joined}
      onPress={() => navigate('v2ShowCustomerProfile', { id })}
      action={<ReceivePayment about={name} onPress={() => onPay(customer)} />}
      corner={<IconButton name="more-vert" label={`${name}: options`} color={color.inkSoft} onPress={() => onOptions(customer)} />}
    />
  );
});
