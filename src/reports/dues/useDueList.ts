import { useEffect, useEffectEvent, useState } from 'react';
import { useList } from '../../components/list/useList';
import { t } from '../../core/i18n';
import { dateTimeFormat } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import { type DueList, generateDueListReport, getDueListReport } from './dueActions';

const POLL = 10_000;

/** Loads the list of dues up to a day. Polls the service while it is preparing the list. */
export function useDueList(tillDate: Date) {
  const [answered, setAnswered] = useState<DueList & { tillDate: Date }>();
  const show = (data: DueList) => {
    setAnswered({ ...data, tillDate });
    if (data.created_at && data.status === 'completed') showToast(t('message.reportCreatedAt', { date: dateTimeFormat(data.created_at) }));
  };
  const loaded = useList(
    async (_, isBGCall) => {
      const result = await getDueListReport({ tillDate, isBGCall });
      if (result.success) show(result.data);
      // A failure ends the polling, so don't go on showing that the list is being prepared.
      else if (!result.isCancelReq) setAnswered((held) => (held?.status === 'pending' ? undefined : held));
      return result;
    },
    // Later payments don't change a list that the service has created.
    { wanted: tillDate, staleAfter: 'losses' },
  );

  const poll = useEffectEvent(() => loaded.update());
  useEffect(() => {
    if (answered?.status !== 'pending') return;
    const timer = setTimeout(poll, POLL);
    return () => clearTimeout(timer);
  }, [answered]);

  async function generate() {
    const result = await generateDueListReport({ tillDate });
    if (!result.success) return;
    show(result.data);
    showToast(t('message.weAreGeneratingReport'));
  }

  // Never show the dues of another day.
  const dueList = answered?.tillDate === tillDate ? answered : undefined;
  // After a failed load, `generate` may have brought the list.
  const isOver = loaded.status === 'ready' || loaded.status === 'failed';
  return { dueList, generate, list: isOver ? { ...loaded, status: dueList ? ('ready' as const) : ('failed' as const) } : loaded };
}
