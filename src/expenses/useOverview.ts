import { useEffect, useEffectEvent, useState } from 'react';
import { retries } from '../core/server/losses';
import { useAppSelector } from '../core/store';
import type { Period } from './expense';
import { incomeExpenseSumReport } from './expenseActions';

const DELAY = 1000;

export type Overview = { income: number; expenses: number };

/**
 * Loads the income and expenses of a period, once neither the period nor the expenses in the store have changed for a moment. `overview` is
 * undefined until the figures of this period have loaded.
 */
export function useOverview(period: Period) {
  const recent = useAppSelector((state) => state.recentExpensesReducer.recentExpenses);
  const listed = useAppSelector((state) => state.expensesReducer.expenses);
  const retryCount = retries.use();
  const [isLoading, setLoading] = useState(false);
  const [known, setKnown] = useState<{ of: Period; overview: Overview }>();

  const load = useEffectEvent(async () => {
    setLoading(true);
    const { success, data, isCancelReq } = await incomeExpenseSumReport(period);
    // A newer request has cancelled this one, and is still loading.
    if (isCancelReq) return;
    setLoading(false);
    if (success) setKnown({ of: period, overview: { income: Number(data.income ?? 0), expenses: Number(data.total_expenses ?? 0) } });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change restarts the delay
  useEffect(() => {
    const timer = setTimeout(load, DELAY);
    return () => clearTimeout(timer);
  }, [period, recent, listed, retryCount]);

  return { isLoading, overview: known?.of === period ? known.overview : undefined };
}
