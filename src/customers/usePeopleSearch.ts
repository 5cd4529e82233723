import { useState } from 'react';
import { searchCustomers } from './customer';

/** What a typed text finds. After a change of any row the whole list shows, until the next letter is typed. */
export function usePeopleSearch<Row extends { name: string; mobile_no: string }>(rows: Row[]) {
  const [search, setSearch] = useState('');
  const [searched, setSearched] = useState(rows);
  if (searched !== rows) {
    setSearched(rows);
    setSearch('');
  }
  return { search, setSearch, shown: searchCustomers(rows, search) };
}
