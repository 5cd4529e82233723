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

/** One that the service knows and this app does not becomes the first. */
export const unitOf = (value?: string) => PRODUCT_UNITS.find((unit) => unit.value === value) ?? PRODUCT_UNITS[0];

/** "₹ 50 / litre" */
export const rateText = ({ price, unit }: MilkmanProduct) => `₹ ${price} / ${textOf('unit', unit)}`;

/** What the form edits, under the names by which the service takes it. Typed amounts stay texts. */
export type ProductFields = {
  product_name: string;
  price: string;
  product_mrp: string;
  gst_percentage: string;
  measure_unit: string;
  /** A newly picked photo as data; empty keeps the one that the service has. */
  pic: string;
  detail: string;
  /** Left out, like the two flags below, until the user decides. */
  empty_returnable?: boolean;
  product_category_id?: number;
  is_public: boolean;
  cust_can_subscribe?: boolean;
  cust_can_chg_subscribe?: boolean;
} & Record<`${CutOff}_day`, number> &
  Record<`${CutOff}_time`, string>;

/** Until when the customer app takes orders, and changes of subscriptions, for the morning and the evening. */
export type CutOff = 'm_cut_off' | 'e_cut_off' | 'm_subs_cut_off' | 'e_subs_cut_off';
export const ORDER_CUT_OFFS = ['m_cut_off', 'e_cut_off'] as const;
export const SUBSCRIPTION_CUT_OFFS = ['m_subs_cut_off', 'e_subs_cut_off'] as const;
export const NO_CUT_OFF = -1;

const amountText = (amount?: number | null) => String(amount ?? '');

/** A stored day counts only together with its time. */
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

/** The other way round: how the list shows what was saved. The service alone knows the address of a new photo. */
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

/** A customer never pays more than the printed price. Without a readable rate there is nothing to compare. */
export const mrpError = (mrp: string, rate: string) =>
  mrp !== '' && rate !== '' && Number(mrp) < Number(rate) ? t('message.mrpShouldBeMoreThenRate') : undefined;

/** The rate includes the GST: what of it is tax, and what is left. */
export function splitGst(rate: number, gstPercentage: number) {
  const gst = rate - rate * (100 / (100 + gstPercentage));
  return { withoutGst: rate - gst, gst };
}
