import { useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { NoData } from '../../components/NoData';
import { SearchBar } from '../../components/SearchBar';
import { useList } from '../../components/useList';
import { useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { OneTimeOrderCard } from './OneTimeOrderCard';
import { OrderFilterSheet } from './OrderFilterSheet';
import { OrderListContentLoader } from './OrderListContentLoader';
import { filterCount, filterSummary, type OrderFilter } from './order';
import { estoreOnetimeOrders } from './orderActions';

/** Every order of the online store, for the owner. */
export default function OneTimeOrders() {
  const t = useText();
  const [filter, setFilter] = useState<OrderFilter>({});
  const [isFiltering, setFiltering] = useState(false);
  const orders = useAppSelector((state) => state.estore.estoreOneTimeOrder.oneTimeOrder);
  const list = useList((page) => estoreOnetimeOrders({ ...filter, page }), {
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
        renderItem={(order) => <OneTimeOrderCard recentOrder={order} />}
        waiting={<OrderListContentLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <OrderFilterSheet filter={filter} visible={isFiltering} onClose={() => setFiltering(false)} onApply={setFilter} />
    </Page>
  );
}
