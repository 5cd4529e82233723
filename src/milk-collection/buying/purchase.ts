import { maxValue, minValue, type Rule, required } from '../../components/form/validators';
import { customFieldLevelValidation } from '../../core/Lib/values';
import { BUY_TYPES, type MilkType } from '../../core/slices/milkCollection/buyTypes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import type { NewPurchase } from '../mcBuyMilkActions';
import { chartRate, totalOf, unitRate } from '../milkPrice';

/** The values of the buying form. Numbers stay strings, since they are sent as typed. */
export type Entry = {
  seller?: Seller;
  product?: SellerProduct;
  milkType: MilkType;
  fat: string;
  snf: string;
  quantity: string;
  /** The rate, if the user has typed one. Otherwise, it comes from the product or the charts. */
  rate?: string;
  /** The figures that were last looked up in the chart. This waits until the user pauses typing. */
  priced: { fat: string; snf: string };
  note: string | null;
};

export const emptyEntry: Entry = { milkType: 'cow', fat: '', snf: '', quantity: '', priced: { fat: '', snf: '' }, note: null };

const noMilk = { fat: '', snf: '', priced: emptyEntry.priced, rate: undefined };

export const withProduct = (entry: Entry, product?: SellerProduct): Entry => ({ ...entry, ...noMilk, product });

/** Selects a seller, with their first product. Clears the quantity and note of another seller. */
export function withSeller(entry: Entry, seller?: Seller): Entry {
  const isSame = !entry.seller || entry.seller.id === seller?.id;
  return { ...withProduct(entry, seller?.products[0]), seller, ...(!isSame && { quantity: '', note: entry.note && '' }) };
}

/** Updates the seller and product to their current records, so that nothing is bought at an old price. */
export function withRecords(entry: Entry, sellers: readonly Seller[]): Entry {
  const seller = sellers.find(({ id }) => id === entry.seller?.id);
  if (!seller || seller === entry.seller) return entry;
  const product = seller.products.find(({ id }) => id === entry.product?.id);
  return product ? { ...entry, seller, product } : { ...withProduct(entry, seller.products[0]), seller };
}

/** Looks up the price again if the fat or SNF has changed. This discards a typed rate. */
export function withPrice(entry: Entry): Entry {
  const { fat, snf, priced, product } = entry;
  const isNew = product?.buy_type === BUY_TYPES.fatSnf && (fat !== priced.fat || snf !== priced.snf);
  return isNew ? { ...entry, priced: { fat, snf }, rate: undefined } : entry;
}

export const withMilkType = ({ rate, ...entry }: Entry, milkType: MilkType): Entry => ({
  ...entry,
  milkType,
  priced: { fat: entry.fat, snf: entry.snf },
});

/** Clears the form for the next purchase from the same seller, except for values that are likely to stay the same. */
export function afterSave(entry: Entry): Entry {
  const rest = { ...entry, quantity: '', note: '' };
  switch (entry.product?.buy_type) {
    case BUY_TYPES.fatSnf:
      return { ...rest, fat: '', priced: { fat: '', snf: entry.snf }, rate: undefined };
    case BUY_TYPES.fatOnly:
      return { ...rest, fat: '' };
    default:
      return rest;
  }
}

export type Rates = { cmFatSnfRates: RateChartRow[]; bmFatSnfRates: RateChartRow[]; fatOnly: number | string };

/** Returns the value of the rate field. For milk that is paid by fat alone, this is the price of a kilogram of fat. */
export function rateOf({ rate, product, milkType, priced }: Pick<Entry, 'rate' | 'product' | 'milkType' | 'priced'>, rates: Rates): string {
  if (rate !== undefined || !product) return rate ?? '';
  switch (product.buy_type) {
    case BUY_TYPES.fixRate:
      return String(product.fix_rate ?? '');
    case BUY_TYPES.fatOnly:
      // 0 means that the rate has not loaded or was never set. Never buy milk for that price.
      return Number(rates.fatOnly) ? String(rates.fatOnly) : '';
    case BUY_TYPES.fatSnf:
      return chartRate(milkType === 'cow' ? rates.cmFatSnfRates : rates.bmFatSnfRates, priced);
  }
}

/** Returns the price of the whole quantity. */
export const priceOf = ({ product, fat, quantity }: Entry, rate: string) => totalOf(quantity, unitRate(product?.buy_type, rate, fat));

const isNumber: Rule = (value) => (/^-?(\d+\.?\d*|\.\d+)$/.test(String(value)) ? undefined : 'Enter number only');
const amount = [required, isNumber, minValue(0), maxValue(999_999)];
const percentage = [required, isNumber, minValue(1), maxValue(15)];

export type EntryErrors = { [Field in 'seller' | 'product' | 'fat' | 'snf' | 'quantity' | 'rate']?: string };

/** Returns the errors by field, in the order of the form. */
export function errorsIn({ seller, product, fat, snf, quantity }: Entry, rate: string): EntryErrors {
  const type = product?.buy_type;
  const checked = {
    seller: required(seller?.name),
    product: required(product?.product_name),
    fat: type === BUY_TYPES.fatOnly || type === BUY_TYPES.fatSnf ? customFieldLevelValidation(fat, percentage) : undefined,
    snf: type === BUY_TYPES.fatSnf ? customFieldLevelValidation(snf, percentage) : undefined,
    quantity: customFieldLevelValidation(quantity, amount),
    rate: customFieldLevelValidation(rate, amount),
  };
  return Object.fromEntries(Object.entries(checked).filter(([, error]) => error !== undefined));
}

/** A purchase without the options that apply to the whole queue. */
export type Purchase = Omit<NewPurchase, 'send_sms' | 'take_print' | 'space' | 'dupId'>;

/** Converts the entry for the service. Leaves out the figures that the buy type doesn't need. */
export function toPurchase(
  entry: Entry & { product: SellerProduct },
  rate: string,
): Omit<Purchase, 'sellerId' | 'purchase_date' | 'day_shift'> {
  const { product, fat, snf, quantity, milkType, note } = entry;
  const { id, buy_type } = product;
  return {
    ...(buy_type !== BUY_TYPES.fixRate && { fat }),
    ...(buy_type === BUY_TYPES.fatSnf && { snf }),
    rate: unitRate(buy_type, rate, fat),
    quantity,
    milk_type: buy_type === BUY_TYPES.fatSnf ? milkType : null,
    total_amount: priceOf(entry, rate),
    seller_customer_product_id: id,
    buy_type,
    note,
  };
}

/** Finds a seller by number: "007" is 7. */
export function sellerByCode(sellers: readonly Seller[], typed: string) {
  const code = Number.parseInt(typed, 10);
  return sellers.find((seller) => Number(seller.code) === code);
}

/** Returns the next seller in the queue, or the first one if the current seller is not in it. */
export const sellerAfter = (sellers: readonly Seller[], current?: Seller): Seller | undefined =>
  sellers[sellers.findIndex(({ id }) => id === current?.id) + 1];
