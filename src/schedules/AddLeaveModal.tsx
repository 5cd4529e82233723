/*
 * Fills the shared leave form with a select for a single customer, and adds the chosen id to the
 * leave when it is saved.
 */
import { useState } from 'react';
import { useText } from '../core/i18n';
import { CustomerSelect } from '../customers/CustomerSelect';
import { useActiveCustomers } from '../customers/useActiveCustomers';
import { createCustomerHoliday } from './customerHolidayActions';
import { LeaveForm, type LeaveFormProps } from './LeaveForm';

/** Puts one customer on leave. */
export function AddLeaveModal({ customerId, ...form }: LeaveFormProps & { customerId?: number }) {
  const t = useText();
  const customers = useActiveCustomers();
  // The prop is only the initial choice, and a later change of it has no effect here.
  const [chosenId, choose] = useState(customerId);
  // An id that is not among the active customers, for example before they are loaded, counts as
  // not chosen. Saving then fails without a request.
  const chosen = customers.find(({ id }) => id === chosenId);
  return (
    <LeaveForm
      {...form}
      title={t('label.addCustomerHoliday')}
      isChosen={chosen !== undefined}
      customerField={(error) => <CustomerSelect required data={customers} value={chosenId} error={error} onChange={choose} />}
      save={async (leave) => (chosen ? createCustomerHoliday({ ...leave, customerId: chosen.id }) : { success: false })}
    />
  );
}
