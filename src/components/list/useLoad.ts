import { useState } from 'react';
import type { ActionResult } from '../../core/server/serverCalls';
import { useList } from './useList';

/** After `failed`, don't show an empty list: it would offer to add records that already exist. */
export type Load = { status: 'loading' | 'ready' | 'failed'; retry?: () => void };

/** Loads the choices of a form or sheet each time `wanted` becomes true. */
export function useLoad(load: (isBGCall: boolean) => Promise<ActionResult>, wanted = true): Load {
  const { status, retry } = useList((_, isBGCall) => load(isBGCall), { wanted });
  return { status: status === 'loading' || status === 'failed' ? status : 'ready', retry };
}

/** Like `useLoad`, but for data that only this component needs: it is returned instead of going into the store. */
export function useLoadedData<Data>(request: (isBGCall: boolean) => Promise<ActionResult<{ data: Data }>>, wanted = true) {
  const [data, setData] = useState<Data>();
  const load = useLoad(async (isBGCall) => {
    const result = await request(isBGCall);
    if (result.success) setData(result.data);
    return result;
  }, wanted);
  return { data, load };
}
