import { maxValue, minValue, type Rule, required } from '../../components/form/validators';
import { customFieldLevelValidation } from '../../core/Lib/values';
import { BUY_TYPES, type MilkType } from '../../core/slices/milkCollection/buyTypes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import type { NewPurchase } from '../mcBuyMilkActions';
import { chartRate, totalOf, unitRate } from '../milkPrice';

/** What is typed for the can on the scale. Numbers stay texts, as they go to the service. */
export type Entry = {
  seller?: Seller;
  product?: SellerProduct;
  milkType: MilkType;
  fat: string;
  snf: string;
  quantity: string;
  /** Typed by hand; without it, the price follows from the product and the charts. */
  rate?: string;
  /** The milk that the chart was asked for: it waits until the typing rests. */
  priced: { fat: string; snf: string };
  note: string | null;
};

export const emptyEntry: Entry = { milkType: 'cow', fat: '', snf: '', quantity: '', priced: { fat: '', snf: '' }, note: null };

const noMilk = { fat: '', snf: '', priced: emptyEntry.priced, rate: undefined };

export const withProduct = (entry: Entry, product?: SellerProduct): Entry => ({ ...entry, ...noMilk, product });

/** Begins with the first thing that the seller brings. What was weighed for the one before stays with that one. */
export function withSeller(entry: Entry, seller?: Seller): Entry {
  const isSame = !entry.seller || entry.seller.id === seller?.id;
  return { ...withProduct(entry, seller?.products[0]), seller, ...(!isSame && { quantity: '', note: entry.note && '' }) };
}

/** Seller and product as they are by now: nothing is bought at the price of before. */
export function withRecords(entry: Entry, sellers: readonly Seller[]): Entry {
  const seller = sellers.find(({ id }) => id === entry.seller?.id);
  if (!seller || seller === entry.seller) return entry;
  const product = seller.products.find(({ id }) => id === entry.product?.id);
  return product ? { ...entry, seller, product } : { ...withProduct(entry, seller.products[0]), seller };
}

/** A price typed by hand holds until the milk is measured anew. */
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

/** For the next can of the same seller: what is likely to be the same stays. */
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

/** What stands in the field for the rate: for milk paid by fat alone, the price of a kilogram of fat. */
export function rateOf({ rate, product, milkType, priced }: Pick<Entry, 'rate' | 'product' | 'milkType' | 'priced'>, rates: Rates): string {
  if (rate !== undefined || !product) return rate ?? '';
  switch (product.buy_type) {
    case BUY_TYPES.fixRate:
      return String(product.fix_rate ?? '');
    case BUY_TYPES.fatOnly:
      // 0 stands for "not loaded" and for "not set": nobody sells milk for nothing.
      return Number(rates.fatOnly) ? String(rates.fatOnly) : '';
    case BUY_TYPES.fatSnf:
      return chartRate(milkType === 'cow' ? rates.cmFatSnfRates : rates.bmFatSnfRates, priced);
  }
}

/** What the whole can comes to. */
export const priceOf = ({ product, fat, quantity }: Entry, rate: string) => totalOf(quantity, unitRate(product?.buy_type, rate, fat));

const isNumber: Rule = (value) => (/^-?(\d+\.?\d*|\.\d+)$/.test(String(value)) ? undefined : 'Enter number only');
const amount = [required, isNumber, minValue(0), maxValue(999_999)];
const percentage = [required, isNumber, minValue(1), maxValue(15)];

export type EntryErrors = { [Field in 'seller' | 'product' | 'fat' | 'snf' | 'quantity' | 'rate']?: string };

/** What is wrong, field by field in their order on the screen. */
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

/** Without what goes for the whole queue. */
export type Purchase = Omit<NewPurchase, 'send_sms' | 'take_print' | 'space' | 'dupId'>;

/** As the service wants it: what a way of pricing does not ask for is left out. */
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

/** "007" is 7. */
export function sellerByCode(sellers: readonly Seller[], typed: string) {
  const code = Number.parseInt(typed, 10);
  return sellers.find((seller) => Number(seller.code) === code);
}

/** Who comes next in the queue: after somebody who is not in it, its first; after the last, nobody. */
export const sellerAfter = (sellers: readonly Seller[], current?: Seller): Seller | undefined =>
  sellers[sellers.findIndex(({ id }) => id === current?.id) + 1];
