import { isEmpty } from '../../core/Lib/values';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { BUY_TYPES, type BuyType } from '../../core/slices/milkCollection/buyTypes';
import { totalOf, unitRate } from '../milkPrice';

type Milk = Pick<MilkPurchase, 'fat' | 'snf'>;

/** Returns how the price of a purchase was determined, by the figures that it has. */
export const buyTypeOf = ({ fat, snf }: Milk): BuyType =>
  !isEmpty(snf) ? BUY_TYPES.fatSnf : !isEmpty(fat) ? BUY_TYPES.fatOnly : BUY_TYPES.fixRate;

/**
 * Returns the price of a kilogram of fat, which is what users type when they pay by fat alone. It is calculated from the stored price of a
 * litre. Since that is rounded, a result close to a whole number counts as that number.
 */
function getFatRate(rate: number, fat: number): string {
  const perKilo = (rate / fat) * 100;
  const rest = Number(perKilo.toFixed(4)) % 1;
  if (rest === 0) return String(Math.round(perKilo));
  if (rest <= 0.1) return String(Math.floor(perKilo));
  if (rest >= 0.89) return String(Math.ceil(perKilo));
  return perKilo.toFixed(2);
}

/** Returns the initial value of the rate field. With 0% fat, it is empty. */
export function shownRate({ fat, snf, rate }: Milk & Pick<MilkPurchase, 'rate'>): string {
  if (buyTypeOf({ fat, snf }) !== BUY_TYPES.fatOnly) return String(rate ?? '');
  return Number(fat) ? getFatRate(rate, Number(fat)) : '';
}

export type Figures = Record<'fat' | 'snf' | 'quantity' | 'rate', string>;

/**
 * Returns the price per unit and the total after a correction. The stored values stay unless one of their figures has changed, since
 * calculating them again from rounded figures could give a different result.
 */
export function correctedPrice(purchase: MilkPurchase, stored: Figures, typed: Figures) {
  const isSame = (...names: (keyof Figures)[]) => names.every((name) => typed[name] === stored[name]);
  const type = buyTypeOf(purchase);
  const rate = type === BUY_TYPES.fatOnly && isSame('fat', 'rate') ? purchase.rate : unitRate(type, typed.rate, typed.fat, 2);
  return { rate, total: isSame('fat', 'rate', 'quantity') ? Number(purchase.total_amount).toFixed(2) : totalOf(typed.quantity, rate) };
}
