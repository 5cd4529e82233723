import { memo, useMemo, useState } from 'react';
import { ReceivePaymentModal } from '../billing/ReceivePaymentModal';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { useAppSelector } from '../core/store';
import { ActiveCustomer } from './ActiveCustomer';
import { type CustomerFilter, countFilters, foundCustomers } from './customer';
import { findCustomers, getCustomersActions } from './customerActions';
import { usePeopleSearch } from './usePeopleSearch';

type Props = { filter: CustomerFilter; onFilter: () => void; onOptions: (customer: Customer) => void };

/** Reloads with each applied filter, even if it equals the last one. */
export const ActiveCustomerList = memo(({ filter, onFilter, onOptions }: Props) => {
  const t = useText();
  const customers = useAppSelector((state) => state.customers.customers);
  /** The customers that match the filter. The store keeps all customers. */
  const [foundIds, setFoundIds] = useState<number[]>();
  const count = countFilters(filter);
  const list = useList(
    async () => {
      const result = count > 0 ? await findCustomers(filter) : await getCustomersActions();
      if (result.success) setFoundIds(result.ids);
      return result;
    },
    { wanted: filter, goesBack: true },
  );
  const found = useMemo(() => foundCustomers(customers, foundIds), [customers, foundIds]);
  const { search, setSearch, shown } = usePeopleSearch(found);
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
