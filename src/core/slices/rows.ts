type Row = { id: number };
/** A record to choose from, such as a customer or a sales group. */
export type Named = Row & { name: string };

/** Returns a copy of the list in which the row with this id is changed, or the same list if there is none. */
export function changeById<R extends Row>(rows: R[], id: number, change: (row: R) => R): R[] {
  return rows.some((row) => row.id === id) ? rows.map((row) => (row.id === id ? change(row) : row)) : rows;
}

export const replaceById = <R extends Row>(rows: R[], changed: R): R[] => changeById(rows, changed.id, () => changed);

export const removeById = <R extends Row>(rows: R[], id: number): R[] => rows.filter((row) => row.id !== id);

/**
 * Adds a further page, without rows that are already in the list: a change may have moved them to another page. So every row needs a
 * unique `id`. If the service sends the customer's id instead, the action has to create one.
 */
export function addPage<R>(held: R[], page: R[], keyOf: (row: R) => unknown = (row) => (row as Partial<Row>).id ?? row): R[] {
  const known = new Set(held.map(keyOf));
  return [...held, ...page.filter((row) => !known.has(keyOf(row)))];
}

/** The page to load next (null after the last one), and the last one that was loaded. */
export type PageMeta = { nextPage: number | null; currentPage: number };
/** The same in the service's format. */
export type PageResponse = { next_page: number | null; current_page: number };

/** Before the first load. */
export const noPage: PageMeta = { nextPage: 1, currentPage: 0 };
/** Without `meta`, the response is the last page. */
export const pageOf = (meta?: PageResponse | null): PageMeta => ({
  nextPage: meta?.next_page ?? null,
  currentPage: meta?.current_page ?? 1,
});
