export type Params = Record<string, unknown>;

/** Keys without a value are left out; null and the empty text are sent. */
export function queryOf(params: Params = {}) {
  const pairs = Object.entries(params).filter(([, value]) => value !== undefined);
  const query = pairs.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(inQuery(value))}`).join('&');
  return query && `?${query}`;
}

/** A nested record goes as JSON text. */
function inQuery(value: unknown) {
  if (value === null) return '';
  // As in a body, a date that could not be read counts as none.
  if (value instanceof Date) return value.toJSON() ?? '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
