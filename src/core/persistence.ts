import { secretStorage } from '../platform/secretStorage';
import { restoreUnanswered } from './server/unanswered';
import { dispatch, type SavedState, savedSlices, store } from './store';

const KEY = 'qmv27062024';

/** Restores the saved slices from the device, then saves each change of them. If they can't be read, the user has to sign in again. */
export async function restoreStore() {
  const text = await secretStorage.get(KEY).catch(() => null);
  // Only now, since the first screen waits for the slices.
  restoreUnanswered().catch(() => undefined);
  dispatch({ type: 'RESTORED', saved: readSaved(text) });

  let held = store.getState();
  let saving = false;
  store.subscribe(async () => {
    if (saving) return;
    saving = true;
    // Changes made together are written once. Changes during a write are written after it.
    await Promise.resolve();
    while (savedSlices.some((name) => store.getState()[name] !== held[name])) {
      held = store.getState();
      const saved = Object.fromEntries(savedSlices.map((name) => [name, held[name]]));
      await secretStorage.set(KEY, JSON.stringify(saved)).catch(() => undefined);
    }
    saving = false;
  });
}

function readSaved(text: string | null): SavedState {
  try {
    const saved = JSON.parse(text ?? '{}');
    return typeof saved === 'object' && saved ? saved : {};
  } catch {
    return {};
  }
}
