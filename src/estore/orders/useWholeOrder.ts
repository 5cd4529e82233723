import { useCallback } from 'react';
import { useList } from '../../components/list/useList';
import type { WholeOrder } from './order';
import { showEstoreOnetimeOrder } from './orderActions';

/** Loads the order of a screen. If that fails, the screen closes. */
export function useWholeOrder(estoreOnetimeOrderId: number) {
  const { status, rows, changeRows, reload } = useList<WholeOrder>(
    async () => {
      const answer = await showEstoreOnetimeOrder({ estoreOnetimeOrderId });
      return answer.success ? { success: true, rows: [answer.estoreOnetimeOrder] } : answer;
    },
    { wanted: estoreOnetimeOrderId, goesBack: true },
  );
  const setOrder = useCallback((order: WholeOrder) => changeRows([order]), [changeRows]);
  return { order: status === 'loading' ? undefined : rows[0], setOrder, load: reload };
}
