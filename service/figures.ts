/** An amount with its paise; with 0 decimals a quantity, which shows only those that it has. */
export const figure = (value: number, decimals = 2) =>
  // What is left of 0.1 + 0.2 - 0.3 has no sign.
  value.toLocaleString('en-IN', { minimumFractionDigits: decimals, maximumFractionDigits: decimals || 3, signDisplay: 'negative' });

/** In a table where many lines have none. */
export const quantity = (value: number) => (value ? figure(value, 0) : '');
export const money = (value: number) => (value ? figure(value) : '');

/** "1 customer", "40 customers" */
export const counted = (count: number, what: string) => `${count} ${what}${count === 1 ? '' : 's'}`;

/** To the paisa, as 0.1 + 0.2 would be a little more than 0.3. */
export const sum = <Row>(rows: readonly Row[], part: (row: Row) => number) =>
  Number(rows.reduce((total, row) => total + part(row), 0).toFixed(2));
