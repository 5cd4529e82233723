import { useMemo, useState } from 'react';
import { useToday } from '../components/useToday';
import type { ReportFilter } from './reportFilter';

/** Begins with what `startOf` makes of today, and moves on with the day until somebody has chosen otherwise. */
export function useReportFilter<Kind extends string>(startOf: (today: Date) => ReportFilter<Kind>) {
  const today = useToday();
  const [chosen, setChosen] = useState<{ filter?: ReportFilter<Kind> }>({});
  const filter = useMemo(() => chosen.filter ?? startOf(today), [chosen, today, startOf]);
  return {
    filter,
    apply: (wanted: ReportFilter<Kind>) => setChosen({ filter: { ...wanted } }),
    reset: () => setChosen({}),
  };
}
