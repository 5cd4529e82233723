/*
 * Shows either the active or the deleted customers and holds the state that the lists, the tabs
 * and the windows share. The filter goes down to `ActiveCustomerList`, which hands ids back
 * through `onFound`. `foundCustomers` combines those ids with the store's customers into the rows,
 * whose number also appears on the tab.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { titleOptions } from '../components/LongTitle';
import { Page } from '../components/Page';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { useAppSelector } from '../core/store';
import { ActiveCustomerList } from './ActiveCustomerList';
import { AddCusBtn } from './AddCusBtn';
import { CustomerFilterSheet } from './CustomerFilterSheet';
import { CustomerOptions } from './CustomerOptions';
import { type CustomerFilter, countFilters, foundCustomers } from './customer';
import { DeletedCustomerList } from './DeletedCustomerList';
import { FooterTabs } from './FooterTabs';

/** The dairy's customers, active and deleted. */
export default function CustomerList() {
  const t = useText();
  const navigation = useNavigation();
  const [isActive, setActive] = useState(true);
  // Kept here because a switch to the deleted customers unmounts `ActiveCustomerList`; the filter
  // is still there when the user comes back.
  const [filter, setFilter] = useState<CustomerFilter>({});
  /** The customers that match the filter. The store keeps all customers. */
  const [foundIds, setFoundIds] = useState<number[]>();
  const customers = useAppSelector((state) => state.customers.customers);
  const found = useMemo(() => foundCustomers(customers, foundIds), [customers, foundIds]);
  const [isFiltering, setFiltering] = useState(false);
  const options = useOpening<Customer>();
  // Clears the filter when a customer has been created, as it might hide them.
  const madeHere = useAppSelector((state) => state.customers.madeHere);
  const [known, setKnown] = useState(madeHere);
  // Compared while rendering, so React renders again with the new state before it shows anything.
  // Without `setKnown` the condition would stay true and the rendering would loop.
  if (known !== madeHere) {
    setKnown(madeHere);
    // An empty filter is left as it is, because a new `{}` would be another object and count as a
    // changed filter.
    if (countFilters(filter) > 0) setFilter({});
  }
  const openFilter = useCallback(() => setFiltering(true), []);

  const title = t(isActive ? 'label.customers' : 'btn.deletedCustomers');
  useEffect(() => navigation.setOptions(titleOptions(title)), [navigation, title]);

  return (
    <Page foot={<FooterTabs isActive={isActive} active={found.length} onChange={setActive} />}>
      {isActive ? (
        <>
          <ActiveCustomerList filter={filter} found={found} onFound={setFoundIds} onFilter={openFilter} onOptions={options.open} />
          <AddCusBtn />
        </>
      ) : (
        <DeletedCustomerList />
      )}
      <CustomerFilterSheet visible={isFiltering} onClose={() => setFiltering(false)} value={filter} onApply={setFilter} />
      {options.render((window, customer) => (
        <CustomerOptions {...window} customer={customer} />
      ))}
    </Page>
  );
}
