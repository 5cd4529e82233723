import { roundNumber } from '../core/Lib/numbers';
import { BUY_TYPES, type BuyType } from '../core/slices/milkCollection/buyTypes';
import type { RateChartRow } from '../core/slices/milkCollection/mcRates';

const numberIn = (typed: string | number) => Number.parseFloat(String(typed)) || 0;
const tenths = (typed: string) => Math.round(Number.parseFloat(typed) * 10);

/** Returns the price in a chart for this milk, or an empty string. When buying milk, figures are rounded to one decimal: 4.31 is 4.3. */
export function chartRate(chart: RateChartRow[], milk: { fat: string; snf: string }, read = tenths) {
  const [fat, snf] = [read(milk.fat), read(milk.snf)];
  return String(chart.find((row) => read(row.fat) === fat && read(row.snf) === snf)?.rate ?? '').trim();
}

/** Returns the price per unit. For milk that is paid by fat alone, `rate` is the price of a kilogram of fat. */
export const unitRate = (type: BuyType | undefined, rate: string, fat: string, decimals = 4): string | number =>
  type === BUY_TYPES.fatOnly ? roundNumber((numberIn(rate) / 100) * numberIn(fat), decimals) : rate;

/** Returns the total price, with two decimals. */
export const totalOf = (quantity: string, rate: string | number) => (numberIn(quantity) * numberIn(rate)).toFixed(2);
