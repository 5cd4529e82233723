import { NoData } from '../components/list/NoData';
import { LoadingOrFailed } from '../components/list/NotLoaded';
import { useLoad } from '../components/list/useLoad';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { getCustomersActions } from './customerActions';

/** The empty state of a customer picker. If the store has no customers yet, this loads them. */
export function NoCustomers() {
  const t = useText();
  const isNone = useAppSelector((state) => state.customers.customers.length === 0);
  const load = useLoad(getCustomersActions, isNone);
  return isNone && load.status !== 'ready' ? <LoadingOrFailed {...load} /> : <NoData text={t('message.cusNotFound')} />;
}
