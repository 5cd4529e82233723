import { useState } from 'react';

/** The filter of a report with `SearchDates`. New dates wait for the "Search" button or another choice, which applies at once. */
export function useSearch<Filter extends object>(initial: () => Filter) {
  /** The values of the fields. */
  const [filter, setFilter] = useState(initial);
  /** The filter of the report. A new object reloads it, even with equal values. */
  const [wanted, setWanted] = useState(filter);
  const change = (changed: Partial<Filter>) => setFilter({ ...filter, ...changed });
  function search(changed: Partial<Filter> = {}) {
    change(changed);
    setWanted({ ...filter, ...changed });
  }
  return { filter, wanted, change, search };
}
