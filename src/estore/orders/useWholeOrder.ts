import { useEffect, useState } from 'react';
import { useLeave } from '../../components/useLeave';
import { onlyLosses, useReturn } from '../../components/useReturn';
import type { WholeOrder } from './order';
import { showEstoreOnetimeOrder } from './orderActions';

/** The order that a screen is about, loaded when it opens. Without it there is nothing to show: then the screen closes. */
export function useWholeOrder(estoreOnetimeOrderId: number) {
  const { goBack } = useLeave();
  const [order, setOrder] = useState<WholeOrder>();

  async function load() {
    setOrder(undefined);
    const { success, isCancelReq, estoreOnetimeOrder } = await showEstoreOnetimeOrder({ estoreOnetimeOrderId });
    if (success) setOrder(estoreOnetimeOrder);
    else if (!isCancelReq) goBack();
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: another order alone loads anew
  useEffect(() => void load(), [estoreOnetimeOrderId]);

  /** A change that got no answer may have arrived all the same. */
  async function check() {
    if (!order) return;
    const { success, estoreOnetimeOrder } = await showEstoreOnetimeOrder({ estoreOnetimeOrderId });
    if (success) setOrder(estoreOnetimeOrder);
  }
  useReturn(check, onlyLosses);

  return { order, setOrder, load };
}
