/*
 * Loads the deleted customers and shows those that match the search. The rows come from the store,
 * and the search picks from them without another request in this component.
 */
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { getDelCustomers } from './customerActions';
import { DelCustomer } from './DelCustomer';
import { usePeopleSearch } from './usePeopleSearch';

export function DeletedCustomerList() {
  const t = useText();
  // `FooterTabs` counts the same array, so its number follows what is loaded here and ignores the
  // search.
  const customers = useAppSelector((state) => state.customers.delCustomers);
  // The loader takes no use of its first argument; it only passes on whether this is a background
  // call.
  const list = useList((_, isBGCall) => getDelCustomers(isBGCall));
  const { search, setSearch, shown } = usePeopleSearch(customers);
  return (
    <>
      <SearchBar onChangeText={setSearch} />
      <List
        list={list}
        data={shown}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(customer) => <DelCustomer customer={customer} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
    </>
  );
}
