import { useEffect, useState } from 'react';
import type { Choice } from '../../components/PickerDialog';
import { getInvoiceFilter } from '../../core/filterActions';
import { useText } from '../../core/i18n';
import { nameOf } from '../payments/useCustomerChoices';
import type { InvoiceFilter } from './invoice';

type Choices = Choice<number | null>[];
export type FilterChoices = ReturnType<typeof useFilterChoices>;

/** What the invoices can be limited to. It is loaded once, when their screen opens. */
export function useFilterChoices() {
  const t = useText();
  const [loaded, setLoaded] = useState({
    isLoading: true,
    customers: [] as Choices,
    persons: [] as Choices,
    groups: [] as Choices,
    maxUnpaid: 0,
  });
  useEffect(() => {
    void getInvoiceFilter().then(({ data }) =>
      setLoaded({
        isLoading: false,
        customers: data?.customers ?? [],
        persons: data?.delivery_boys ?? [],
        groups: data?.sales_groups ?? [],
        maxUnpaid: data?.max_unpaid ?? 0,
      }),
    );
  }, []);

  const none = { id: null, name: t('placeholder.none') };
  const customers: Choices = [{ id: null, name: t('placeholder.allCustomers') }, ...loaded.customers];
  const persons: Choices = [none, ...loaded.persons];
  const groups: Choices = [none, ...loaded.groups];
  return {
    ...loaded,
    customers,
    persons,
    groups,
    namesOf: ({ customerId, deliveryBoyId, salesGroupId }: InvoiceFilter) => [
      nameOf(customers, customerId),
      nameOf(persons, deliveryBoyId),
      nameOf(groups, salesGroupId),
    ],
  };
}
