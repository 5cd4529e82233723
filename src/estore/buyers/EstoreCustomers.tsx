import { useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { NoData } from '../../components/NoData';
import { SearchBar } from '../../components/SearchBar';
import { useList } from '../../components/useList';
import { useOpening } from '../../components/useOpening';
import { useText } from '../../core/i18n';
import { datesText } from '../orders/order';
import { AddressesListWindow } from './AddressesListWindow';
import { BuyerFilterSheet } from './BuyerFilterSheet';
import type { BuyerFilter, EstoreBuyerCustomer } from './buyer';
import { estoreCustomers } from './buyerActions';
import { CustomerCard } from './CustomerCard';
import { CustomerDetailWindow } from './CustomerDetailWindow';

/** Who buys in the online store. */
export default function EstoreCustomers() {
  const t = useText();
  const [filter, setFilter] = useState<BuyerFilter>({});
  const [isFiltering, setFiltering] = useState(false);
  const details = useOpening<EstoreBuyerCustomer>();
  /** They lie over the details. */
  const [areAddressesShown, showAddresses] = useState(false);
  const list = useList((page) => estoreCustomers({ ...filter, page }), { wanted: filter, goesBack: true, keepsRows: true });
  const { startDate, endDate, subscribed } = filter;
  return (
    <Page>
      <SearchBar
        placeholder={[datesText(filter), subscribed && t('estore.label.subscribedOnly')].filter(Boolean).join(', ')}
        onPressFilter={() => setFiltering(true)}
        filterCount={[startDate ?? endDate, subscribed].filter(Boolean).length}
      />
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(customer) => <CustomerCard customer={customer} onPress={details.open} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <BuyerFilterSheet filter={filter} visible={isFiltering} onClose={() => setFiltering(false)} onApply={setFilter} />
      <CustomerDetailWindow
        customer={details.subject}
        visible={details.visible}
        onClose={details.close}
        onAddresses={() => showAddresses(true)}
      />
      <AddressesListWindow customerId={details.subject?.id} visible={areAddressesShown} onClose={() => showAddresses(false)} />
    </Page>
  );
}
