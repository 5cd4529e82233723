import { useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { NoData } from '../../components/NoData';
import { SearchBar } from '../../components/SearchBar';
import { useList } from '../../components/useList';
import { useOpening } from '../../components/useOpening';
import { useText } from '../../core/i18n';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { useAppSelector } from '../../core/store';
import { EstoreSubscriptionCard } from './EstoreSubscriptionCard';
import { RequestFilterSheet } from './RequestFilterSheet';
import { filterCount, filterSummary, type RequestFilter } from './request';
import { estoreSubscriptions } from './requestActions';
import { SubscriptionDetailsWindow } from './SubscriptionDetailsWindow';

/** Who wants a regular delivery: the newest first, each answered in its sheet. */
export default function EstoreSubscriptions() {
  const t = useText();
  const [filter, setFilter] = useState<RequestFilter>({});
  const [isFiltering, setFiltering] = useState(false);
  const details = useOpening<SubscriptionRequest>();
  const requests = useAppSelector((state) => state.estore.estoreRecentSubscription.subscriptionData);
  const list = useList((page) => estoreSubscriptions({ ...filter, page }), {
    wanted: filter,
    goesBack: true,
    isHeld: requests.length > 0,
    keepsRows: true,
  });
  return (
    <Page>
      <SearchBar placeholder={filterSummary(filter)} onPressFilter={() => setFiltering(true)} filterCount={filterCount(filter)} />
      <List
        list={list}
        data={requests}
        keyExtractor={({ id }) => String(id)}
        renderItem={(request) => <EstoreSubscriptionCard request={request} onPress={details.open} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <RequestFilterSheet filter={filter} visible={isFiltering} onClose={() => setFiltering(false)} onApply={setFilter} />
      <SubscriptionDetailsWindow request={details.subject} visible={details.visible} onClose={details.close} />
    </Page>
  );
}
