/*
 * Joins the shared StoreList to the one-time orders.
 */
import { useAppSelector } from '../../core/store';
import { StoreList } from '../StoreList';
import { orderButtons } from '../storeFilter';
import { OneTimeOrderCard } from './OneTimeOrderCard';
import { estoreOnetimeOrders } from './orderActions';

/** Every order of the online store, for the owner. */
export default function OneTimeOrders() {
  // The rows come from the store and not from the loader, so a change to an order there shows up
  // here too.
  const orders = useAppSelector((state) => state.estore.estoreOneTimeOrder.oneTimeOrder);
  return (
    <StoreList
      load={estoreOnetimeOrders}
      rows={orders}
      renderItem={(order) => <OneTimeOrderCard recentOrder={order} />}
      buttons={orderButtons}
    />
  );
}
