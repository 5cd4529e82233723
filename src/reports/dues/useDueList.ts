import { useEffect, useEffectEvent, useState } from 'react';
import { useList } from '../../components/list/useList';
import { onlyLosses } from '../../components/useReturn';
import { t } from '../../core/i18n';
import { dateTimeFormat } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import { type DueList, generateDueListReport, getDueListReport } from './dueActions';

const POLL = 10_000;

/** The list of dues until a day. While the service prepares it, it is asked for again and again. */
export function useDueList(tillDate: Date) {
  const [answered, setAnswered] = useState<DueList & { tillDate: Date }>();
  const show = (data: DueList) => {
    setAnswered({ ...data, tillDate });
    if (data.created_at && data.status === 'completed') showToast(t('message.reportCreatedAt', { date: dateTimeFormat(data.created_at) }));
  };
  const loaded = useList(
    async (_, isBGCall) => {
      const answer = await getDueListReport({ tillDate, isBGCall });
      if (answer.success) show(answer.data);
      // Nobody asks again for a list that is being prepared, so it must not go on saying so.
      else if (!answer.isCancelReq) setAnswered((held) => (held?.status === 'pending' ? undefined : held));
      return answer;
    },
    // It stays as the service has drawn it up, whatever is paid since.
    { wanted: tillDate, changes: onlyLosses },
  );

  const askAgain = useEffectEvent(() => loaded.update());
  useEffect(() => {
    if (answered?.status !== 'pending') return;
    const timer = setTimeout(askAgain, POLL);
    return () => clearTimeout(timer);
  }, [answered]);

  async function generate() {
    const answer = await generateDueListReport({ tillDate });
    if (!answer.success) return;
    show(answer.data);
    showToast(t('message.weAreGeneratingReport'));
  }

  // Dues of another day never stand under this one.
  const dueList = answered?.tillDate === tillDate ? answered : undefined;
  const isOver = loaded.status === 'ready' || loaded.status === 'failed';
  return { dueList, generate, list: isOver ? { ...loaded, status: dueList ? ('ready' as const) : ('failed' as const) } : loaded };
}
