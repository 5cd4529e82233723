import { useReturn } from '../components/useReturn';

const changes = { count: 0 };

/** A purchase was entered, corrected or deleted, or a payment to its seller taken back. */
export function notePurchaseChange() {
  changes.count += 1;
}

/** For a screen that shows what was bought or what is owed for it, such as the dashboard's figures of today. */
export const usePurchaseChanges = (reload: () => void) => useReturn(reload, changes);
