import { useEffect, useEffectEvent, useRef } from 'react';
import { noteUserWaiting } from '../../core/server/losses';
import type { ActionResult } from '../../core/server/serverCalls';
import { useLeave } from '../useLeave';
import { useReturn } from '../useReturn';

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
  const isMissing = useRef(false);
  const load = useEffectEvent(async () => {
    noteUserWaiting();
    isMissing.current = false;
    const result = request && (await request());
    if (!result || result.isCancelReq) return;
    if (result.success) onLoaded(result as Extract<Result, { success: true }>);
    else if (close) close();
    else {
      isMissing.current = true;
      goBack();
    }
  });
  useEffect(() => void load(), []);
  // The screen stays open if the user was on another one when the request failed.
  useReturn(() => isMissing.current && void load());
}
