import { useEffect } from 'react';
import { store, useAppSelector } from '../core/store';
import { getCustomersActions } from './customerActions';

/** All customers to choose from; they are loaded in the background if nothing has done so yet. */
export function useActiveCustomers() {
  useEffect(() => {
    if (store.getState().customers.customers.length === 0) void getCustomersActions();
  }, []);
  return useAppSelector((state) => state.customers.customers);
}
