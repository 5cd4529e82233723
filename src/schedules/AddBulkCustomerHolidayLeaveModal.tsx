/*
 * Fills the shared leave form with a field that opens a list of customers. The list reports its
 * choice to the state here, from which the form learns whether anyone is chosen and the request
 * takes its ids.
 */
import { useState } from 'react';
import { PickField } from '../components/form/Field';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { createBulkCustomersHoliday } from './customerHolidayActions';
import { LeaveForm, type LeaveFormProps } from './LeaveForm';
import { SelectCustomerModal } from './SelectCustomerModal';

/** Puts several customers on leave for the same days. */
export function AddBulkCustomerHolidayLeaveModal(form: LeaveFormProps) {
  const t = useText();
  // Kept outside the list's window, so the choice outlasts its closing and is handed back when it
  // opens again. An empty array counts as no choice.
  const [chosen, choose] = useState<number[]>([]);
  const list = useOpening();
  return (
    <>
      <LeaveForm
        {...form}
        title={t('label.addBulkCustomersLeave')}
        isChosen={chosen.length > 0}
        customerField={(error) => (
          <PickField
            label={t('label.selectCustomers')}
            placeholder={t('label.selectCustomers')}
            required
            text={chosen.length > 0 ? 'Customer Selected' : ''}
            open={list.visible}
            error={error}
            onPress={() => list.open()}
          />
        )}
        save={(leave) => createBulkCustomersHoliday({ ...leave, selectedCustomerIds: chosen })}
      />
      {list.render((window) => (
        <SelectCustomerModal {...window} chosen={chosen} onChoose={choose} />
      ))}
    </>
  );
}
