import { useMemo, useState } from 'react';
import { useToday } from '../components/useToday';
import type { ReportFilter } from './reportFilter';

/** The filter of a report. Until the user changes it, the dates come from `datesFor` and move on with each new day. */
export function useReportFilter(datesFor: (today: Date) => ReportFilter) {
  const today = useToday();
  const [chosen, setChosen] = useState<{ filter?: ReportFilter }>({});
  const filter = useMemo(() => chosen.filter ?? datesFor(today), [chosen, today, datesFor]);
  return {
    filter,
    apply: (wanted: ReportFilter) => setChosen({ filter: { ...wanted } }),
    reset: () => setChosen({}),
  };
}
