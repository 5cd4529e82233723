import { useEffect, useEffectEvent } from 'react';
import { noteUserWaiting } from '../../core/server/losses';
import type { ActionResult } from '../../core/server/serverCalls';
import { useLeave } from '../useLeave';

/**
 * Loads the initial values of a form once, when it opens, and closes the form if that fails. `request` is false if there is nothing to
 * load. For screens without input use `useList`, whose reloads would overwrite what the user has typed.
 */
export function useInitialValues<Result extends ActionResult>(
  request: false | (() => Promise<Result>),
  onLoaded: (result: Extract<Result, { success: true }>) => void,
  /** Closes the form. By default, this goes back to the previous screen. */
  close?: () => void,
) {
  const { goBack } = useLeave();
  const load = useEffectEvent(async () => {
    noteUserWaiting();
    const result = request && (await request());
    if (!result) return;
    if (result.success) onLoaded(result as Extract<Result, { success: true }>);
    else if (!result.isCancelReq) (close ?? goBack)();
  });
  useEffect(() => void load(), []);
}
