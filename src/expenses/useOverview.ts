import { useEffect, useEffectEvent, useState } from 'react';
import { retries } from '../core/losses';
import { useAppSelector } from '../core/store';
import type { Period } from './expense';
import { incomeExpenseSumReport } from './expenseActions';

const AFTER_CHANGES = 1000;

export type Overview = { income: number; expenses: number };

/** Income and expenses of a period, asked for once its changes, and those of the expenses in the store, have come to rest. */
export function useOverview(period: Period) {
  const recent = useAppSelector((state) => state.recentExpensesReducer.recentExpenses);
  const listed = useAppSelector((state) => state.expensesReducer.expenses);
  const retryCount = retries.use();
  const [isLoading, setLoading] = useState(false);
  const [overview, setOverview] = useState<Overview & { of?: Period }>({ income: 0, expenses: 0 });

  const load = useEffectEvent(async () => {
    setLoading(true);
    const { success, data, isCancelReq } = await incomeExpenseSumReport(period);
    // A newer request goes on.
    if (isCancelReq) return;
    setLoading(false);
    if (success) setOverview({ income: Number(data.income), expenses: Number(data.total_expenses), of: period });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins the wait anew
  useEffect(() => {
    const timer = setTimeout(load, AFTER_CHANGES);
    return () => clearTimeout(timer);
  }, [period, recent, listed, retryCount]);

  return { ...overview, isLoading, isOld: overview.of !== period };
}
