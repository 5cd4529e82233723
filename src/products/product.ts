import { type TextKey, t, textOf } from '../core/i18n';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';

/** The units of sale, in the order in which the form offers them. */
export const PRODUCT_UNITS = [
  { value: 'liter', perUnit: 'unit.perLiter' },
  { value: 'kg', perUnit: 'unit.perKG' },
  { value: 'piece', perUnit: 'unit.perPiece' },
  { value: 'packet', perUnit: 'unit.perPacket' },
  { value: 'box', perUnit: 'unit.perBox' },
  { value: 'bottle', perUnit: 'unit.perBottle' },
  { value: 'dozen', perUnit: 'unit.perDozen' },
  { value: 'crate', perUnit: 'unit.perCrate' },
] as const satisfies { value: string; perUnit: TextKey }[];

/** Returns the first unit if the app doesn't know the given one. */
const unitOf = (value?: string) => PRODUCT_UNITS.find((unit) => unit.value === value) ?? PRODUCT_UNITS[0];

/** "₹ 50 / litre" */
export const rateText = ({ price, unit }: MilkmanProduct) => `₹ ${price} / ${textOf('unit', unit)}`;

/** The fields of the product form, with the names that the service expects. Amounts stay strings, as typed. */
export type ProductFields = {
  product_name: string;
  price: string;
  product_mrp: string;
  gst_percentage: string;
  measure_unit: string;
  /** A newly picked photo as a data URL. If empty, the product keeps its photo. */
  pic: string;
  detail: string;
  /** For a new product, this is not sent until the user sets it. The same goes for the two `cust_can_…` flags. */
  empty_returnable?: boolean;
  product_category_id?: number;
  is_public: boolean;
  cust_can_subscribe?: boolean;
  cust_can_chg_subscribe?: boolean;
} & Record<`${CutOff}_day`, number> &
  Record<`${CutOff}_time`, string>;

/** The deadlines for orders and for subscription changes in the customer app, each for morning (`m_`) and evening (`e_`). */
export type CutOff = 'm_cut_off' | 'e_cut_off' | 'm_subs_cut_off' | 'e_subs_cut_off';
export const ORDER_CUT_OFFS = ['m_cut_off', 'e_cut_off'] as const;
export const SUBSCRIPTION_CUT_OFFS = ['m_subs_cut_off', 'e_subs_cut_off'] as const;
export const NO_CUT_OFF = -1;

const amountText = (amount?: number | null) => String(amount ?? '');

/** Ignores a stored day without a time. */
function storedCutOff<Name extends CutOff>(product: MilkmanProduct | undefined, name: Name) {
  const time = product?.[`${name}_time`]?.trim() ?? '';
  const day = time && product ? product[`${name}_day`] : NO_CUT_OFF;
  return { [`${name}_day`]: day, [`${name}_time`]: time } as Record<`${Name}_day`, number> & Record<`${Name}_time`, string>;
}

export function productFields(product?: MilkmanProduct): ProductFields {
  return {
    product_name: product?.product_name ?? '',
    price: amountText(product?.price),
    product_mrp: amountText(product?.product_mrp),
    gst_percentage: amountText(product?.gst_percentage),
    measure_unit: unitOf(product?.unit).value,
    pic: '',
    detail: product?.detail ?? '',
    empty_returnable: product?.empty_returnable,
    product_category_id: product?.product_category_id ?? undefined,
    is_public: product?.is_public ?? true,
    cust_can_subscribe: product?.cust_can_subscribe,
    cust_can_chg_subscribe: product?.cust_can_chg_subscribe,
    ...storedCutOff(product, 'm_cut_off'),
    ...storedCutOff(product, 'e_cut_off'),
    ...storedCutOff(product, 'm_subs_cut_off'),
    ...storedCutOff(product, 'e_subs_cut_off'),
  };
}

/** Turns saved form fields back into a record for the list. A new photo is left out, since only the service knows its address. */
export function savedProduct({ price, product_mrp, gst_percentage, measure_unit, pic, ...fields }: ProductFields): Partial<MilkmanProduct> {
  const amount = (text: string) => (text === '' ? null : Number(text));
  return {
    ...(fields as Partial<MilkmanProduct>),
    price: Number(price),
    product_mrp: amount(product_mrp),
    gst_percentage: amount(gst_percentage),
    unit: measure_unit,
  };
}

/** Returns an error if the rate is higher than the printed maximum price (MRP). */
export const mrpError = (mrp: string, rate: string) =>
  mrp !== '' && rate !== '' && Number(mrp) < Number(rate) ? t('message.mrpShouldBeMoreThenRate') : undefined;

/** Splits a rate that includes GST into the tax and the amount without it. */
export function splitGst(rate: number, gstPercentage: number) {
  const gst = rate - rate * (100 / (100 + gstPercentage));
  return { withoutGst: rate - gst, gst };
}
