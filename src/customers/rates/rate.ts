import type { TextKey } from '../../core/i18n';
import { addAmount } from '../../core/Lib/numbers';
import { isEmpty } from '../../core/Lib/values';
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';

/** A customer's special price for a product. */
export type ProductRate = {
  id: number;
  milkman_product_id: number;
  product_name: string;
  /** The price for everybody else. */
  original_price: number | string;
  price: number | string;
  /** The difference to `original_price`, for a variable rate. */
  var_price: number | string;
  rate_type: RateType;
};

type Texts = Record<'title' | 'label' | 'note', TextKey>;

/** A variable rate (`vr`) is a difference to the product's price, and changes along with it. A fixed rate (`fr`) is a price of its own. */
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

/** The values of the form. */
export type RateDraft = {
  productId?: number;
  productName: string;
  originalPrice?: number | string;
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

/** The initial `newRate`: no difference, or the product's own price. */
export const initialRate = (rateType: RateType, originalPrice?: number | string) => (rateType === 'vr' ? '0' : String(originalPrice ?? ''));

/** The lowest `newRate` for which the customer's price is not negative. There is no limit until a product is chosen. */
export function lowestRate({ productId, rateType, originalPrice = 0 }: RateDraft) {
  if (productId === undefined) return -99_999_999;
  return rateType === 'vr' ? -Number(originalPrice) : 0;
}

/** The price that results for the customer. */
export function sellingRate({ rateType, originalPrice, newRate }: RateDraft) {
  if (originalPrice === undefined) return '0';
  return rateType === 'vr' ? addAmount(originalPrice, Number.parseFloat(newRate) || 0).toFixed(2) : newRate || '0';
}

/** All products of the dairy, and the special prices of all customers by customer id. */
export type PriceList = {
  milkmanProducts: MilkmanProduct[];
  products: Record<string, { milkman_product_id: number; price: number | string | null }[]>;
};

/** A product with the price that a customer pays. */
export type PricedProduct = Pick<MilkmanProduct, 'id' | 'product_name' | 'unit' | 'price'>;

/** Returns all products with the prices that a customer pays. Without a customer, they have their usual prices. */
export const pricedFor = ({ milkmanProducts, products }: PriceList, customerId?: number): PricedProduct[] =>
  milkmanProducts.map((product) => {
    const special = customerId === undefined ? [] : products[customerId];
    const price = special?.find(({ milkman_product_id }) => milkman_product_id === product.id)?.price;
    return isEmpty(price) ? product : { ...product, price: Number(price) };
  });
