import { useState } from 'react';
import { searchCustomers } from './customer';

/** What the text in the search field finds, also of rows that come or change while it stands there. */
export function usePeopleSearch<Row extends { name: string; mobile_no: string }>(rows: Row[]) {
  const [search, setSearch] = useState('');
  return { search, setSearch, shown: searchCustomers(rows, search) };
}
