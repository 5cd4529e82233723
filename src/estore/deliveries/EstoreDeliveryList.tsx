import { useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { NoData } from '../../components/NoData';
import { SearchBar } from '../../components/SearchBar';
import { useList } from '../../components/useList';
import { useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { OrderListContentLoader } from '../orders/OrderListContentLoader';
import { DeliveryCard } from './DeliveryCard';
import { filterCount, filterSummary, readyToDeliver } from './delivery';
import { estoreDeliveries } from './estoreDeliveryActions';
import { StoreDeliveryFilterSheet } from './StoreDeliveryFilterSheet';

/** The store's orders that are to be brought, or have been. */
export default function EstoreDeliveryList() {
  const t = useText();
  const [filter, setFilter] = useState(readyToDeliver);
  const [isFiltering, setFiltering] = useState(false);
  const orders = useAppSelector((state) => state.estore.estoreOneTimeDeliveryOrder.oneTimeDeliveryOrder);
  const list = useList((page) => estoreDeliveries({ ...filter, page }), {
    wanted: filter,
    goesBack: true,
    isHeld: orders.length > 0,
    keepsRows: true,
  });
  return (
    <Page>
      <SearchBar placeholder={filterSummary(filter)} onPressFilter={() => setFiltering(true)} filterCount={filterCount(filter)} />
      <List
        list={list}
        data={orders}
        keyExtractor={({ id }) => String(id)}
        renderItem={(order) => <DeliveryCard order={order} />}
        waiting={<OrderListContentLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <StoreDeliveryFilterSheet filter={filter} visible={isFiltering} onClose={() => setFiltering(false)} onApply={setFilter} />
    </Page>
  );
}
