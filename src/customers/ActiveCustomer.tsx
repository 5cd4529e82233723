import { memo } from 'react';
import { ReceivePayment } from '../billing/ReceivePayment';
import { IconButton } from '../components/IconButton';
import { navigate } from '../core/navigation';
import type { Customer } from '../core/slices/customers';
import { color } from '../core/theme';
import { CustomerCard } from './CustomerCard';

type Props = { customer: Customer; onOptions: (customer: Customer) => void };

export const ActiveCustomer = memo(({ customer, onOptions }: Props) => {
  const { id, name, mobile_no, position, joined, due } = customer;
  return (
    <CustomerCard
      customer={customer}
      title={`#${position} ${name}`}
      joined={joined}
      onPress={() => navigate('v2ShowCustomerProfile', { id })}
      action={<ReceivePayment customerId={id} mobileNo={mobile_no} amount={due > 0 ? due : undefined} />}
      corner={<IconButton name="more-vert" label={`${name}: options`} color={color.inkSoft} onPress={() => onOptions(customer)} />}
    />
  );
});
