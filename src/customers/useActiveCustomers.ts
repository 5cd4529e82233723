import { useLoad } from '../components/list/useLoad';
import { useAppSelector } from '../core/store';
import { getCustomersActions } from './customerActions';

/** All customers to choose from: at once those of the last load, soon also whoever was added on another phone. */
export function useActiveCustomers() {
  useLoad(getCustomersActions);
  return useAppSelector((state) => state.customers.customers);
}
