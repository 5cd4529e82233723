import { useState } from 'react';
import { FilterSheet } from '../../components/form/FilterSheet';
import { useDraft } from '../../components/form/useDraft';
import { SearchBar } from '../../components/list/SearchBar';
import { useLoadedData } from '../../components/list/useLoad';
import { getSalesReportFilter } from '../../core/filterActions';
import { type SalesChoices, SalesFilterForm } from './SalesFilterForm';
import { countFilters, describeFilter, type SalesFilter } from './salesFilter';

type Props = { filter: SalesFilter; setFilter: (filter: SalesFilter) => void };

/** The search bar above a sales report. It shows the filter, and opens the sheet to change it. */
export function SalesFilterBar({ filter, setFilter }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [draft, change] = useDraft(filter);
  const { data: choices, load } = useLoadedData<SalesChoices>(getSalesReportFilter);
  // If the report was opened for one customer, their name only comes with the choices.
  const named = { ...filter, customer: choices?.customers.find(({ id }) => id === filter.customer?.id) ?? filter.customer };

  return (
    <>
      <SearchBar placeholder={describeFilter(named)} filterCount={countFilters(filter)} onPressFilter={() => setOpen(true)} />
      <FilterSheet visible={isOpen} onClose={() => setOpen(false)} onApply={() => setFilter({ ...draft })} height={0.8}>
        <SalesFilterForm filter={draft} onChange={change} choices={choices} load={load} />
      </FilterSheet>
    </>
  );
}
