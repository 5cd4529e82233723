import { roundNumber } from '../../core/Lib/numbers';
import { isEmpty } from '../../core/Lib/values';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { BUY_TYPES, type BuyType } from '../../core/slices/milkCollection/buyTypes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';

type Milk = Pick<MilkPurchase, 'fat' | 'snf'>;

/** How the price of a purchase was found, from what was measured. */
export const buyTypeOf = ({ fat, snf }: Milk): BuyType =>
  !isEmpty(snf) ? BUY_TYPES.fatSnf : !isEmpty(fat) ? BUY_TYPES.fatOnly : BUY_TYPES.fixRate;

/**
 * A purchase keeps the price of a litre, rounded; whoever pays by fat thinks in the price of a kilogram of it. What comes out
 * beside a whole number is that number.
 */
function getFatRate(rate: number, fat: number): string {
  const perKilo = (rate / fat) * 100;
  const rest = Number(perKilo.toFixed(4)) % 1;
  if (rest === 0) return String(Math.round(perKilo));
  if (rest <= 0.1) return String(Math.floor(perKilo));
  if (rest >= 0.89) return String(Math.ceil(perKilo));
  return perKilo.toFixed(2);
}

/** What the rate field begins with. Without fat there is no price of it. */
export function shownRate({ fat, snf, rate }: Milk & Pick<MilkPurchase, 'rate'>): string {
  if (buyTypeOf({ fat, snf }) !== BUY_TYPES.fatOnly) return String(rate ?? '');
  return Number(fat) ? getFatRate(rate, Number(fat)) : '';
}

const read = (typed: string | number | null) => Number.parseFloat(String(typed));

/** The price that a chart has for just this milk, or the empty text. */
export const rateInChart = (chart: RateChartRow[], fat: string, snf: string) =>
  String(chart.find((row) => read(row.fat) === read(fat) && read(row.snf) === read(snf))?.rate ?? '').trim();

/** The price of a litre: typed, or worked out from that of the fat. */
export function literRate(buyType: BuyType, rate: string, fat: string): string | number {
  return buyType === BUY_TYPES.fatOnly ? roundNumber(((read(rate) || 0) / 100) * (read(fat) || 0)) : rate;
}

/** With its paise. */
export const totalOf = (quantity: string, rate: string | number) => ((read(quantity) || 0) * (read(rate) || 0)).toFixed(2);
