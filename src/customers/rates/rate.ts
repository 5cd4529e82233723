import type { TextKey } from '../../core/i18n';

/** What a customer pays for one product instead of its usual price. */
export type ProductRate = {
  id: number;
  milkman_product_id: number;
  product_name: string;
  /** What everybody else pays now. */
  original_price: number;
  price: number;
  /** The difference of a variable rate. */
  var_price: number;
  rate_type: RateType;
};

type Texts = Record<'title' | 'label' | 'note', TextKey>;

/** Variable: so much more or less than the product's price, whatever that becomes. Fixed: a price of its own. */
export const rateTypes = {
  vr: {
    title: 'v2.setCusProductRate.variableRate',
    label: 'v2.setCusProductRate.variableRateLabel',
    note: 'v2.setCusProductRate.variableRateNote',
  },
  fr: {
    title: 'v2.setCusProductRate.fixRate',
    label: 'v2.setCusProductRate.fixRateLabel',
    note: 'v2.setCusProductRate.fixRateNote',
  },
} satisfies Record<string, Texts>;
export type RateType = keyof typeof rateTypes;

/** What the form edits. */
export type RateDraft = {
  productId?: number;
  productName: string;
  originalPrice?: number;
  rateType: RateType;
  /** As typed: the difference, or the price itself. */
  newRate: string;
};

export const blankRate: RateDraft = { productName: '', rateType: 'vr', newRate: '' };

export const draftOf = ({ milkman_product_id, product_name, original_price, price, var_price, rate_type }: ProductRate): RateDraft => ({
  productId: milkman_product_id,
  productName: product_name,
  originalPrice: original_price,
  rateType: rate_type,
  newRate: String(rate_type === 'vr' ? var_price : price),
});

/** No difference yet, or the product's own price, to begin from. */
export const startRate = (rateType: RateType, originalPrice?: number) => (rateType === 'vr' ? '0' : String(originalPrice ?? ''));

/** Nobody is paid for taking milk. */
export function lowestRate({ productId, rateType, originalPrice = 0 }: RateDraft) {
  if (productId === undefined) return -99_999_999;
  return rateType === 'vr' ? -originalPrice : 0;
}

/** What the customer will pay. */
export function sellingRate({ rateType, originalPrice, newRate }: RateDraft) {
  if (originalPrice === undefined) return '0';
  return rateType === 'vr' ? (originalPrice + (Number.parseFloat(newRate) || 0)).toFixed(2) : newRate || '0';
}
