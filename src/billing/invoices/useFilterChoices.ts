/*
 * Turns one response into three option lists and can translate a filter's ids into names from
 * those lists. Each list begins with an entry whose id is null, and that entry is there even
 * before the response has arrived.
 */
import { useLoadedData } from '../../components/list/useLoad';
import type { Choice } from '../../components/window/PickerDialog';
import { getInvoiceFilter } from '../../core/filterActions';
import { useText } from '../../core/i18n';
import { nameOf } from '../payments/useCustomerChoices';
import type { InvoiceFilter } from './invoice';

type Choices = Choice<number | null>[];
export type FilterChoices = ReturnType<typeof useFilterChoices>;

/** Loads the options of the invoice filter when the screen opens. */
export function useFilterChoices() {
  const t = useText();
  const { data, load } = useLoadedData(getInvoiceFilter);
  const none = { id: null, name: t('placeholder.none') };
  const customers: Choices = [{ id: null, name: t('placeholder.allCustomers') }, ...(data?.customers ?? [])];
  const persons: Choices = [none, ...(data?.delivery_boys ?? [])];
  const groups: Choices = [none, ...(data?.sales_groups ?? [])];
  // Until data arrives, `maxUnpaid` is 0 and the lists hold just their first entry.
  return {
    load,
    maxUnpaid: data?.max_unpaid ?? 0,
    customers,
    persons,
    groups,
    // The order is customer, person, group, and `describeFilter` prints names in the order it
    // receives them.
    namesOf: ({ customerId, deliveryBoyId, salesGroupId }: InvoiceFilter) => [
      nameOf(customers, customerId),
      nameOf(persons, deliveryBoyId),
      nameOf(groups, salesGroupId),
    ],
  };
}
