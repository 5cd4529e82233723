/*
 * Treats a single order as a list with one row, so that `useList` can handle its loading, failure
 * and reload.
 */
import { useCallback } from 'react';
import { useList } from '../../components/list/useList';
import type { WholeOrder } from './order';
import { showEstoreOnetimeOrder } from './orderActions';

/** Loads the order of a screen. If that fails, the screen closes. */
export function useWholeOrder(estoreOnetimeOrderId: number) {
  const { status, rows, changeRows, reload } = useList<WholeOrder>(
    async () => {
      const result = await showEstoreOnetimeOrder({ estoreOnetimeOrderId });
      return result.success ? { success: true, rows: [result.estoreOnetimeOrder] } : result;
    },
    { wanted: estoreOnetimeOrderId, goesBack: true },
  );
  // Replaces the order without a request, such as after a status change. It keeps its identity as
  // long as `changeRows` does.
  const setOrder = useCallback((order: WholeOrder) => changeRows([order]), [changeRows]);
  // `order` is undefined while loading, so screens must handle that.
  return { order: status === 'loading' ? undefined : rows[0], setOrder, load: reload };
}
