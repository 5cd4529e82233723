/** A half goes up, also below zero. The correction undoes the binary tail of numbers like 1.005. */
export const roundNumber = (x: number, decimals = 2) => {
  const unit = 10 ** decimals;
  return Math.round(Number((x * unit).toPrecision(15))) / unit + 0;
};

/** Money sums stay free of binary tails: 0.3 - 0.1 - 0.2 is 0. */
export const addAmount = (held: number | string, amount: number | string) => roundNumber(Number(held) + Number(amount));
export const subtractAmount = (held: number | string, amount: number | string) => roundNumber(Number(held) - Number(amount));

/** What the rows come to, to the paisa. */
export const sumOf = <Row>(rows: readonly Row[], part: (row: Row) => number | string) =>
  roundNumber(rows.reduce((sum, row) => sum + Number(part(row)), 0));

export const percentage = (total: number, percent: number) => (total / 100) * percent;

export const money = (amount: number | string) => `₹ ${amount}`;

const oneDecimal = (x: number) => Math.round(x * 10) / 10;

/** The numbers from `from` to `to`, both included, each with one decimal at most. */
export function range(from: number, to: number, step: number) {
  const numbers: number[] = [];
  for (let x = oneDecimal(from); x <= oneDecimal(to); x = oneDecimal(x + step)) numbers.push(x);
  return numbers;
}

/** The number from 100 to 999 that a dangerous step asks the user to type. */
export const random3DigitNumber = () => 100 + Math.floor(Math.random() * 900);

/** Of a phone number as it is typed or pasted. "+91 98765 43210" is 9876543210; a number may begin with 91 itself. */
export function tenDigits(text: string) {
  const digits = text.replace(/\D/g, '');
  return (/^(?:0{0,2}91|0)(\d{10})$/.exec(digits)?.[1] ?? digits).slice(0, 10);
}
