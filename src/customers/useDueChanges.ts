import { useReturn } from '../components/useReturn';

const changes = { count: 0 };

/** A payment, a delivery or a charge was entered, corrected or deleted. */
export function noteDueChange() {
  changes.count += 1;
}

/** For a screen that shows what customers owe: else its next payment would begin with an old due. */
export const useDueChanges = (reload: () => void) => useReturn(reload, changes);
