/*
 * Shows the active customers with search, filter and payment. The loader fetches either the
 * filtered or the full list and reports the ids through `onFound`; the rows themselves come back
 * from the parent as `found`. The search then narrows `found` to `shown`, which the list renders.
 * A row's payment button opens the one payment window that all rows share.
 */
import { memo } from 'react';
import { ReceivePaymentModal } from '../billing/ReceivePaymentModal';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { ActiveCustomer } from './ActiveCustomer';
import { type CustomerFilter, countFilters } from './customer';
import { findCustomers, getCustomersActions } from './customerActions';
import { usePeopleSearch } from './usePeopleSearch';

type Props = {
  filter: CustomerFilter;
  /** The customers that match the filter. */
  found: Customer[];
  /** Called with their ids after each load, or with nothing if there is no filter. */
  onFound: (ids?: number[]) => void;
  onFilter: () => void;
  onOptions: (customer: Customer) => void;
};

/** Reloads with each applied filter, even if it equals the last one. */
export const ActiveCustomerList = memo(({ filter, found, onFound, onFilter, onOptions }: Props) => {
  const t = useText();
  const count = countFilters(filter);
  const list = useList(
    async () => {
      // A filter object without any active criterion counts as 0 and loads the full list.
      const result = count > 0 ? await findCustomers(filter) : await getCustomersActions();
      // After a failed load the parent isn't told, so it keeps the ids it had. The result is
      // returned in both cases, for `useList` to deal with.
      if (result.success) onFound(result.ids);
      return result;
    },
    { wanted: filter, goesBack: true },
  );
  const { search, setSearch, shown } = usePeopleSearch(found);
  // Opened with the customer of the pressed row, whose details fill the window. A `due` of 250 is
  // passed as the amount; 0 or -50 passes none, as there is nothing to collect.
  const payment = useOpening<Customer>();

  return (
    <>
      <SearchBar onChangeText={setSearch} delay={500} onPressFilter={onFilter} filterCount={count} />
      <List
        list={list}
        data={shown}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(customer) => <ActiveCustomer customer={customer} onPay={payment.open} onOptions={onOptions} />}
        empty={<NoData image="CustomersImg" text={t('message.customerNotFound')} />}
        end={<EndOfList />}
        hasFab
      />
      {payment.render((window, { id, mobile_no, due }) => (
        <ReceivePaymentModal {...window} customerId={id} mobileNo={mobile_no} amount={due > 0 ? due : undefined} />
      ))}
    </>
  );
});
