import { useState } from 'react';
import { searchCustomers } from './customer';

/** Filters rows by the text in the search field, including rows that load or change later. */
export function usePeopleSearch<Row extends { name: string; mobile_no: string }>(rows: Row[]) {
  const [search, setSearch] = useState('');
  return { search, setSearch, shown: searchCustomers(rows, search) };
}
