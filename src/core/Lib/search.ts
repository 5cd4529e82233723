import { isEmpty } from './values';

/**
 * Returns the rows in which one of the texts contains the typed one, ignoring case. Spaces around the typed text count, unless it has
 * nothing else. Callers that don't want that trim it first.
 */
export function searchRows<Row>(rows: readonly Row[], typed: string, textsOf: (row: Row) => (string | undefined)[]): readonly Row[] {
  if (isEmpty(typed)) return rows;
  const wanted = typed.toLowerCase();
  return rows.filter((row) => textsOf(row).some((text) => text?.toLowerCase().includes(wanted)));
}
