import { t } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { BUY_TYPES, type DayShift, type MilkType } from '../../core/slices/milkCollection/buyTypes';
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import {
  afterSave,
  type Entry,
  type EntryErrors,
  emptyEntry,
  errorsIn,
  type Purchase,
  type Rates,
  rateOf,
  sellerAfter,
  sellerByCode,
  toPurchase,
  withMilkType,
  withPrice,
  withProduct,
  withRecords,
  withSeller,
} from './purchase';

/** The figures of a purchase, in the order in which they are typed. */
export const figures = ['fat', 'snf', 'quantity', 'rate'] as const;
export type Figure = (typeof figures)[number];
/** A field for numbers: the seller's code or a figure. */
export type NumberField = 'code' | Figure;

export type Form = {
  entry: Entry;
  /** The seller's code, as typed. `isNew`: the seller has not been looked up yet. */
  code: { text: string; isNew: boolean };
  /** The seller was selected as the next in the queue, not by code or name. */
  isInTurn: boolean;
  /** The field that should have the focus. A new object sets the focus again, even for the same field. */
  focus: { field: NumberField };
  /** The fields whose errors show: figures that have lost the focus, and all fields after an attempt to submit. */
  checked: readonly (keyof EntryErrors)[];
  /** The purchase in flight. `andNext`: selects the next seller in the queue afterwards. */
  sent?: { purchase: Purchase; andNext: boolean };
  /** A message to show once. */
  notice?: { message: string; isError?: true };
};

export type BuyingEvent =
  | { type: 'typed'; field: NumberField | 'note'; text: string }
  /** The Enter key of the keyboard. */
  | { type: 'enter'; field: NumberField }
  /** The user has stopped typing for a moment, or left the code field. */
  | { type: 'paused' }
  /** A figure has got the focus. */
  | { type: 'focused' }
  | { type: 'blurred'; field: Figure }
  | { type: 'seller'; seller: Seller }
  | { type: 'product'; product: SellerProduct }
  | { type: 'milk'; milkType: MilkType }
  | { type: 'skip' }
  | { type: 'submit'; andNext: boolean }
  | { type: 'saved' }
  | { type: 'refused' };

/** The data outside the form that the reducer needs. */
export type Context = {
  /** All active sellers. */
  sellers: readonly Seller[];
  /** The sellers to go through: all of them, or only the absent ones. */
  queue: readonly Seller[];
  /** The sellers are still loading, so that codes can't be looked up yet. */
  isLoading: boolean;
  rates: Rates;
  date: Date;
  shift: DayShift;
};

const noCode = { text: '', isNew: false };

/** Returns the first figure to type for a product. */
const firstFigure = (product?: SellerProduct): Figure => (!product || product.buy_type === BUY_TYPES.fixRate ? 'quantity' : 'fat');

export const initialForm = (first?: Seller): Form => ({
  entry: withSeller(emptyEntry, first),
  code: noCode,
  isInTurn: false,
  focus: { field: first ? firstFigure(first.products[0]) : 'code' },
  checked: [],
});

/** Returns the next state of the form, after an input of the user or a response of the service. */
export function buyingReducer(before: Form, event: BuyingEvent, context: Context): Form {
  if (before.sent) return reduceWhileSending(before, event, context);
  if (event.type === 'typed') return setText(before, event.field, event.text);

  const state = lookUp(before, context);
  switch (event.type) {
    case 'enter':
      return pressEnter(state, event.field, context);
    case 'blurred':
      return { ...state, checked: [...state.checked, event.field] };
    case 'seller':
      return selectSeller(state, event.seller);
    case 'product':
      return { ...state, entry: withProduct(state.entry, event.product), focus: { field: firstFigure(event.product) } };
    case 'milk':
      return { ...state, entry: withMilkType(state.entry, event.milkType) };
    case 'skip':
      return selectNextSeller(state, context);
    case 'submit':
      return submit(state, event.andNext, context);
    default:
      return state;
  }
}

/** While a purchase is in flight, only its response changes the form. */
function reduceWhileSending(state: Form, event: BuyingEvent, context: Context): Form {
  const { entry, sent } = state;
  switch (event.type) {
    case 'saved': {
      const saved = { ...state, sent: undefined, entry: afterSave(entry), code: noCode, checked: [] };
      return sent?.andNext ? selectNextSeller(saved, context) : saved;
    }
    case 'refused':
      return { ...state, sent: undefined };
    default:
      return state;
  }
}

const setText = (state: Form, field: NumberField | 'note', text: string): Form =>
  field === 'code' ? { ...state, code: { text, isNew: true }, isInTurn: false } : { ...state, entry: { ...state.entry, [field]: text } };

/** Looks up the seller by the typed code, and the price of the milk. This happens when the user stops typing, or with their next step. */
function lookUp(before: Form, { sellers, queue, isLoading }: Context): Form {
  const state = { ...before, entry: withRecords(before.entry, sellers) };
  const { code, entry } = state;
  const named = sellerByCode(queue, code.text);
  // A code that found nobody is looked up again, since the queue may have changed.
  const isDone = !code.isNew && (entry.seller !== undefined || !named);
  if (isDone || isEmpty(code.text) || isLoading) return { ...state, entry: withPrice(entry) };
  return { ...setSeller(state, named), code: { ...code, isNew: false } };
}

/** Sets the seller. Another seller clears the form's errors. */
const setSeller = (state: Form, seller?: Seller): Form => ({
  ...state,
  entry: withSeller(state.entry, seller),
  checked: seller === state.entry.seller ? state.checked : [],
});

/** Selects a seller by name or from the queue. This clears the code, since it would belong to another seller. */
const selectSeller = (state: Form, seller: Seller): Form => ({
  ...setSeller(state, seller),
  code: noCode,
  isInTurn: false,
  focus: { field: firstFigure(seller.products[0]) },
});

function selectNextSeller(state: Form, { queue }: Context): Form {
  const next = sellerAfter(queue, state.entry.seller);
  return next ? { ...selectSeller(state, next), isInTurn: true, notice: { message: 'Next Seller Selected' } } : state;
}

/**
 * Handles the Enter key, which moves from the code to the figures and submits after the last one. The next seller then comes from the queue
 * if this one did; otherwise, the user types another code.
 */
function pressEnter(state: Form, from: NumberField, context: Context): Form {
  // Ignore repeated presses: they must neither go back to the seller of the last purchase, nor skip a figure.
  if (from === 'code' && state.code.text === '') return state;
  if ((from === 'fat' || from === 'snf') && state.entry[from] === '') return state;
  const field = fieldAfter(from, state.entry, context.rates);
  if (!field) return submit(state, state.isInTurn, context);
  return { ...state, focus: { field } };
}

function fieldAfter(field: NumberField, entry: Entry, rates: Rates): NumberField | undefined {
  if (field === 'code') return entry.seller ? firstFigure(entry.product) : 'code';
  if (field === 'fat' && entry.product?.buy_type === BUY_TYPES.fatSnf) return 'snf';
  if (field === 'fat' || field === 'snf') return 'quantity';
  return field === 'quantity' && rateOf(entry, rates) === '' ? 'rate' : undefined;
}

function submit(before: Form, andNext: boolean, { rates, date, shift }: Context): Form {
  const state: Form = { ...before, checked: ['seller', 'product', ...figures] };
  const { entry } = state;
  const { seller, product } = entry;
  const rate = rateOf(entry, rates);
  const wrong = errorsIn(entry, rate);
  if (!seller || !product || Object.keys(wrong).length > 0) {
    const field = (seller && figures.find((figure) => wrong[figure])) ?? 'code';
    return { ...state, focus: { field }, notice: { message: t('validation.fixError'), isError: true } };
  }
  const purchase = { ...toPurchase({ ...entry, product }, rate), sellerId: seller.id, purchase_date: date, day_shift: shift };
  return { ...state, sent: { purchase, andNext }, focus: { field: 'code' } };
}
