import { useLoad } from '../components/list/useLoad';
import { useAppSelector } from '../core/store';
import { getCustomersActions } from './customerActions';

/** Returns all customers, for a picker. Those loaded before are there at once; a reload adds new ones from other phones. */
export function useActiveCustomers() {
  useLoad(getCustomersActions);
  return useAppSelector((state) => state.customers.customers);
}
