import { useState } from 'react';
import type { ActionResult } from '../../core/serverCalls';
import { useList } from './useList';

/** `failed`: an empty list would say that there is nothing, and offer to add what is there already. */
export type Load = { status: 'loading' | 'ready' | 'failed'; retry?: () => void };

/** Loads what a form or sheet offers to choose from, each time that it becomes `wanted`. */
export function useLoad(load: (isBGCall: boolean) => Promise<ActionResult>, wanted = true): Load {
  const { status, retry } = useList((_, isBGCall) => load(isBGCall), { wanted });
  return { status: status === 'loading' || status === 'failed' ? status : 'ready', retry };
}

/** The same for an answer that only the caller needs: it keeps it for as long as its screen is open. */
export function useOffered<Data>(ask: (isBGCall: boolean) => Promise<ActionResult<{ data: Data }>>, wanted = true) {
  const [data, setData] = useState<Data>();
  const load = useLoad(async (isBGCall) => {
    const answer = await ask(isBGCall);
    if (answer.success) setData(answer.data);
    return answer;
  }, wanted);
  return { data, load };
}
