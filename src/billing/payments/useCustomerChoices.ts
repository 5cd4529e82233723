import { useEffect, useState } from 'react';
import type { Choice } from '../../components/PickerDialog';
import { useText } from '../../core/i18n';
import { customerList } from '../../customers/customerActions';

/** All customers for a filter, after the entry that chooses none of them. They come when the screen opens. */
export function useCustomerChoices() {
  const t = useText();
  const [customers, setCustomers] = useState<Choice<number | null>[]>();
  useEffect(() => void customerList().then(({ data = [] }) => setCustomers(data)), []);
  return { isLoading: customers === undefined, choices: [{ id: null, name: t('placeholder.allCustomers') }, ...(customers ?? [])] };
}

export const nameOf = <Id>(choices: Choice<Id>[], id: Id | undefined) => choices.find((choice) => choice.id === id)?.name;
