import { isEmpty } from './values';

/**
 * Returns the rows in which one of the texts contains the typed one, ignoring case. Spaces around the typed text count, so callers may want
 * to trim it first. If there is nothing but spaces, all rows match.
 */
export function searchRows<Row>(rows: readonly Row[], typed: string, textsOf: (row: Row) => (string | undefined)[]): readonly Row[] {
  if (isEmpty(typed)) return rows;
  const wanted = typed.toLowerCase();
  return rows.filter((row) => textsOf(row).some((text) => text?.toLowerCase().includes(wanted)));
}
