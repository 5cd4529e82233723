/** Rounds halves up, also below zero. `toPrecision` corrects floating-point errors, as in 1.005. */
export const roundNumber = (x: number, decimals = 2) => {
  const unit = 10 ** decimals;
  return Math.round(Number((x * unit).toPrecision(15))) / unit + 0;
};

/** Adds amounts of money without floating-point errors: 0.3 - 0.1 - 0.2 is 0. */
export const addAmount = (held: number | string, amount: number | string) => roundNumber(Number(held) + Number(amount));
export const subtractAmount = (held: number | string, amount: number | string) => roundNumber(Number(held) - Number(amount));

/** The total of all rows, to two decimals. Rows without a value count as 0. */
export const sumOf = <Row>(rows: readonly Row[], part: (row: Row) => number | string) =>
  roundNumber(rows.reduce((sum, row) => sum + Number(part(row) || 0), 0));

export const percentage = (total: number, percent: number) => (total / 100) * percent;

export const money = (amount: number | string) => `₹ ${amount}`;

const oneDecimal = (x: number) => Math.round(x * 10) / 10;

/** The numbers from `from` to `to`, both included, with at most one decimal each. */
export function range(from: number, to: number, step: number) {
  const numbers: number[] = [];
  for (let x = oneDecimal(from); x <= oneDecimal(to); x = oneDecimal(x + step)) numbers.push(x);
  return numbers;
}

/** A number for the user to type, to confirm a dangerous step. */
export const random3DigitNumber = () => 100 + Math.floor(Math.random() * 900);

/** Reduces a typed or pasted phone number to ten digits: "+91 98765 43210" becomes 9876543210. A number may itself begin with 91. */
export function tenDigits(text: string) {
  const digits = text.replace(/\D/g, '');
  return (/^(?:0{0,2}91|0)(\d{10})$/.exec(digits)?.[1] ?? digits).slice(0, 10);
}
