export type Params = Record<string, unknown>;

/** Undefined values are left out; null and empty strings are sent as empty. */
export function queryOf(params: Params = {}) {
  const pairs = Object.entries(params).filter(([, value]) => value !== undefined);
  const query = pairs.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(inQuery(value))}`).join('&');
  return query && `?${query}`;
}

/** Objects are sent as JSON. */
function inQuery(value: unknown) {
  if (value === null) return '';
  // An invalid date counts as null, as in a JSON body.
  if (value instanceof Date) return value.toJSON() ?? '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
