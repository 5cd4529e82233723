import { useMemo } from 'react';
import type { Choice } from '../components/window/PickerDialog';
import { useAppSelector } from '../core/store';

/** Adds the address to each customer of a picker, since two may have the same name. */
export function useAddresses<Id>(data: readonly Choice<Id>[]) {
  const customers = useAppSelector((state) => state.customers.customers);
  return useMemo(() => {
    const addresses = new Map<unknown, string>(customers.map(({ id, address }) => [id, address]));
    return data.map((choice) => ({ ...choice, subtitle: addresses.get(choice.id) }));
  }, [data, customers]);
}
