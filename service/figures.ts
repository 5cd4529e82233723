/** Formats an amount with two decimals. With 0 decimals it formats a quantity, which keeps up to three. */
export const figure = (value: number, decimals = 2) =>
  // 'negative' avoids "-0.00" for a rounding error such as that of 0.1 + 0.2 - 0.3.
  value.toLocaleString('en-IN', { minimumFractionDigits: decimals, maximumFractionDigits: decimals || 3, signDisplay: 'negative' });

/** For tables where many cells have no value: 0 becomes an empty string. */
export const quantity = (value: number) => (value ? figure(value, 0) : '');
export const money = (value: number) => (value ? figure(value) : '');

/** "1 customer", "40 customers" */
export const counted = (count: number, what: string) => `${count} ${what}${count === 1 ? '' : 's'}`;

/** Rounded to two decimals, since 0.1 + 0.2 is slightly more than 0.3. */
export const sum = <Row>(rows: readonly Row[], part: (row: Row) => number) =>
  Number(rows.reduce((total, row) => total + part(row), 0).toFixed(2));
