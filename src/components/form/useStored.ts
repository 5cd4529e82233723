import { useEffect, useEffectEvent } from 'react';
import { noteUserWaiting } from '../../core/losses';
import type { ActionResult } from '../../core/serverCalls';
import { useLeave } from '../useLeave';

/**
 * For a form that begins with what is stored: it asks once as it opens, unless there is nothing to ask, and closes if no answer comes.
 * What only shows something loads by `useList`, which would put the stored values over typed ones.
 */
export function useStored<Answer extends ActionResult>(
  ask: false | (() => Promise<Answer>),
  take: (answer: Extract<Answer, { success: true }>) => void,
  /** The way out; else back. */
  leave?: () => void,
) {
  const { goBack } = useLeave();
  const load = useEffectEvent(async () => {
    noteUserWaiting();
    const answer = ask && (await ask());
    if (!answer) return;
    if (answer.success) take(answer as Extract<Answer, { success: true }>);
    else if (!answer.isCancelReq) (leave ?? goBack)();
  });
  useEffect(() => void load(), []);
}
