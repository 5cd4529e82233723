import { useMemo, useState } from 'react';
import { useToday } from '../components/useToday';
import type { ReportFilter } from './reportFilter';

/** Begins with what `startOf` makes of today, and moves on with the day until somebody has chosen otherwise. */
export function useReportFilter(startOf: (today: Date) => ReportFilter) {
  const today = useToday();
  const [chosen, setChosen] = useState<{ filter?: ReportFilter }>({});
  const filter = useMemo(() => chosen.filter ?? startOf(today), [chosen, today, startOf]);
  return {
    filter,
    apply: (wanted: ReportFilter) => setChosen({ filter: { ...wanted } }),
    reset: () => setChosen({}),
  };
}
