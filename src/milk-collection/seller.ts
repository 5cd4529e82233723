import { isEmpty } from '../core/Lib/values';
import type { Seller } from '../core/slices/milkCollection/sellers';

/** By a part of the name, or by the whole code: 12 does not find 123. */
export function findSellers(sellers: readonly Seller[], typed: string): readonly Seller[] {
  if (isEmpty(typed)) return sellers;
  const wanted = typed.toLowerCase();
  return sellers.filter(({ name, code }) => name.toLowerCase().includes(wanted) || String(code) === typed);
}
