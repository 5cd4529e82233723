/*
 * Sums up the sales filter in a search bar and lets a sheet edit a draft of it. Form changes touch
 * only the draft, and applying copies the draft into the report's filter. The choices for the form
 * are loaded once, when the bar mounts.
 */
import { type Dispatch, type SetStateAction, useEffect, useEffectEvent, useState } from 'react';
import { FilterSheet } from '../components/FilterSheet';
import { SearchBar } from '../components/SearchBar';
import { getSalesReportFilter } from '../core/filterActions';
import { type SalesChoices, SalesFilterForm } from './SalesFilterForm';
import { countFilters, describeFilter, type SalesFilter } from './salesFilter';

type Props = { filter: SalesFilter; setFilter: Dispatch<SetStateAction<SalesFilter>> };

/** Stands over a sales report: tells what it is limited to, and opens the sheet that changes it. */
export function SalesFilterBar({ filter, setFilter }: Props) {
  const [isOpen, setOpen] = useState(false);
  /** What was chosen but not applied stays until the report gets another filter. */
  const [draft, setDraft] = useState({ of: filter, filter });
  // Compares by identity. Setting state during the render makes React start over before the form
  // is drawn with an outdated draft, and as `of` then equals `filter`, it doesn't loop.
  if (draft.of !== filter) setDraft({ of: filter, filter });
  const [choices, setChoices] = useState<SalesChoices>();
  const [isLoading, setLoading] = useState(true);

  const loadChoices = useEffectEvent(async () => {
    const { success, data } = await getSalesReportFilter();
    // Comes before the success check, so the loader also ends after a failure.
    setLoading(false);
    if (!success) return;
    setChoices(data);
    const opened = data.customers.find(({ id }) => id === filter.customer?.id);
    // Replaces the customer with the loaded row of the same id. The updater checks the id again,
    // because another customer may have been picked during the request.
    if (opened) setFilter((now) => (now.customer?.id === opened.id ? { ...now, customer: opened } : now));
  });
  useEffect(() => void loadChoices(), []);

  return (
    <>
      <SearchBar placeholder={describeFilter(filter)} filterCount={countFilters(filter)} onPressFilter={() => setOpen(true)} />
      <FilterSheet visible={isOpen} onClose={() => setOpen(false)} onApply={() => setFilter({ ...draft.filter })} height={0.8}>
        <SalesFilterForm
          filter={draft.filter}
          onChange={(changed) => setDraft({ of: filter, filter: { ...draft.filter, ...changed } })}
          choices={choices}
          isLoading={isLoading}
        />
      </FilterSheet>
    </>
  );
}
