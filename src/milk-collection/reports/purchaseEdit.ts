import { isEmpty } from '../../core/Lib/values';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { BUY_TYPES, type BuyType } from '../../core/slices/milkCollection/buyTypes';
import { totalOf, unitRate } from '../milkPrice';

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

export type Figures = Record<'fat' | 'snf' | 'quantity' | 'rate', string>;

/**
 * The rate of a unit and the total, as they are corrected. They follow from rounded figures, so they stay as they were until
 * one of those is changed.
 */
export function correctedPrice(purchase: MilkPurchase, stored: Figures, typed: Figures) {
  const isSame = (...names: (keyof Figures)[]) => names.every((name) => typed[name] === stored[name]);
  const type = buyTypeOf(purchase);
  const rate = type === BUY_TYPES.fatOnly && isSame('fat', 'rate') ? purchase.rate : unitRate(type, typed.rate, typed.fat, 2);
  return { rate, total: isSame('fat', 'rate', 'quantity') ? Number(purchase.total_amount).toFixed(2) : totalOf(typed.quantity, rate) };
}
