export type Params = Record<string, unknown>;

/** Undefined and null are left out; empty strings are sent. */
export function queryOf(params: Params = {}) {
  const pairs = Object.entries(params).filter(([, value]) => value != null);
  const query = pairs.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(inQuery(value))}`).join('&');
  return query && `?${query}`;
}

/** Objects are sent as JSON. */
function inQuery(value: unknown) {
  // An invalid date has no JSON.
  if (value instanceof Date) return value.toJSON() ?? '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
