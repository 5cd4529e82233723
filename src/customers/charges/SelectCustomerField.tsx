/*
 * Requests the customers when it appears and offers those in the store as choices for the form's
 * `customerId`.
 */
import { useEffect } from 'react';
import type { Control } from 'react-hook-form';
import { useAppSelector } from '../../core/store';
import { getCustomersActions } from '../customerActions';
import { FormCustomerSelect } from '../FormCustomerSelect';
import type { ChargeFields } from './AddDeliveryCharge';

/** Whose charge it is, of all active customers. */
export function SelectCustomerField({ control }: { control: Control<ChargeFields> }) {
  const customers = useAppSelector((state) => state.customers.customers);
  // The empty dependency list limits this to one request per mount; the result arrives through the
  // store.
  useEffect(() => {
    void getCustomersActions();
  }, []);
  return <FormCustomerSelect control={control} name="customerId" data={customers} />;
}
