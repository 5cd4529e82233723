import { isEmpty } from './values';

/**
 * The rows that have the typed text in one of their texts, in small letters or capitals. Blanks around it count, unless
 * there is nothing else: where they should not, the caller trims them.
 */
export function searchRows<Row>(rows: readonly Row[], typed: string, textsOf: (row: Row) => (string | undefined)[]): readonly Row[] {
  if (isEmpty(typed)) return rows;
  const wanted = typed.toLowerCase();
  return rows.filter((row) => textsOf(row).some((text) => text?.toLowerCase().includes(wanted)));
}
