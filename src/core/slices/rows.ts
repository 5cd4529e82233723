type Row = { id: number };

/** A new list in which only the row of that id is another; without such a row, the same list. */
export function changeById<R extends Row>(rows: R[], id: number, change: (row: R) => R): R[] {
  return rows.some((row) => row.id === id) ? rows.map((row) => (row.id === id ? change(row) : row)) : rows;
}

export const replaceById = <R extends Row>(rows: R[], changed: R): R[] => changeById(rows, changed.id, () => changed);

export const removeById = <R extends Row>(rows: R[], id: number): R[] => rows.filter((row) => row.id !== id);

/**
 * Adds a later page, without the rows that are held already: a change may have moved them from one page to another. So every row needs
 * an `id` of its own. Where the service sends that of a customer, the action makes one.
 */
export function addPage<R>(held: R[], page: R[], keyOf: (row: R) => unknown = (row) => (row as Partial<Row>).id ?? row): R[] {
  const known = new Set(held.map(keyOf));
  return [...held, ...page.filter((row) => !known.has(keyOf(row)))];
}

/** The page to ask for next (null after the last) and the one held. */
export type PageMeta = { nextPage: number | null; currentPage: number };
/** The same as the service writes it. */
export type PageAnswer = { next_page: number | null; current_page: number };

/** Before the first load. */
export const noPage: PageMeta = { nextPage: 1, currentPage: 0 };
/** An answer that doesn't tell was the last page. */
export const pageOf = (meta?: PageAnswer | null): PageMeta => ({ nextPage: meta?.next_page ?? null, currentPage: meta?.current_page ?? 1 });
