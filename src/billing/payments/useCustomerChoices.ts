import { useLoadedData } from '../../components/list/useLoad';
import type { Choice } from '../../components/window/PickerDialog';
import { useText } from '../../core/i18n';
import { customerList } from '../../customers/customerActions';

/** Loads all customers as the options of a filter, after an option for "all customers". */
export function useCustomerChoices() {
  const t = useText();
  const { data = [], load } = useLoadedData(customerList);
  return { load, choices: [{ id: null, name: t('placeholder.allCustomers') }, ...data] };
}

export const nameOf = <Id>(choices: Choice<Id>[], id: Id | undefined) => choices.find((choice) => choice.id === id)?.name;
