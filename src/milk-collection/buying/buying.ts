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
const figures = ['fat', 'snf', 'quantity', 'rate'] as const;
export type Figure = (typeof figures)[number];
/** A field for numbers: the seller's code or a figure. */
export type Place = 'code' | Figure;

type State = {
  entry: Entry;
  /** The seller's code, as typed. `isNew`: the seller has not been looked up yet. */
  code: { text: string; isNew: boolean };
  /** The seller was selected as the next in the queue, not by code or name. */
  isInTurn: boolean;
  /** The field that should have the focus. A new object sets the focus again, even for the same field. */
  cursor: { place: Place };
  /** The fields whose errors show: figures that have lost the focus, and all fields after an attempt to submit. */
  checked: readonly (keyof EntryErrors)[];
  /** The purchase in flight. `andNext`: selects the next seller in the queue afterwards. */
  sent?: { purchase: Purchase; andNext: boolean };
  /**
   * The input for the next purchase, typed into the code field while one is in flight. The Enter key has ended each word except the last.
   * After the response, the code field still takes the input for `cursor.place`, until that field has the focus.
   */
  typedAhead?: readonly string[];
  /** A message to show once. */
  notice?: { message: string; isError?: true };
};

export type BuyingEvent =
  | { type: 'typed'; place: Place | 'note'; text: string }
  /** The Enter key of the keyboard. */
  | { type: 'enter'; place: Place }
  /** The user has stopped typing for a moment, or left the code field. */
  | { type: 'paused' }
  /** A figure has got the focus. */
  | { type: 'focused' }
  | { type: 'blurred'; place: Figure }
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

export const initialState = (first?: Seller): State => ({
  entry: withSeller(emptyEntry, first),
  code: noCode,
  isInTurn: false,
  cursor: { place: first ? firstFigure(first.products[0]) : 'code' },
  checked: [],
});

/** Returns the next state of the buying form, after an input of the user or a response of the service. */
export function buyingReducer(before: State, event: BuyingEvent, context: Context): State {
  const { cursor, typedAhead } = before;
  if (before.sent) return reduceWhileSending(before, event, context);
  if (event.type === 'typed')
    return typedAhead && event.place === 'code'
      ? { ...setText(before, cursor.place, event.text), typedAhead: [event.text] }
      : setText(before, event.place, event.text);

  const state = lookUp(before, context);
  switch (event.type) {
    case 'enter':
      return pressEnter(state, typedAhead && event.place === 'code' ? cursor.place : event.place, context);
    case 'focused':
      return { ...state, typedAhead: undefined };
    case 'blurred':
      return { ...state, checked: [...state.checked, event.place] };
    case 'seller':
      return selectSeller(state, event.seller);
    case 'product':
      return { ...state, entry: withProduct(state.entry, event.product), cursor: { place: firstFigure(event.product) } };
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

/** While a purchase is in flight, the form stays as it is, and all input is for the next purchase. */
function reduceWhileSending(state: State, event: BuyingEvent, context: Context): State {
  const { entry, sent, typedAhead = [''] } = state;
  const answered = { ...state, sent: undefined, typedAhead: undefined };
  switch (event.type) {
    case 'typed':
      return event.place === 'code' ? { ...state, typedAhead: [...typedAhead.slice(0, -1), event.text] } : state;
    case 'enter':
      // Without new input, this is a repeated press. Ignore it.
      return typedAhead.at(-1) ? { ...state, typedAhead: [...typedAhead, ''] } : state;
    case 'saved': {
      const saved = { ...answered, entry: afterSave(entry), code: noCode, checked: [] };
      const next = sent?.andNext ? selectNextSeller(saved, context) : saved;
      // After the last seller in the queue, drop the input: it was meant as the figures of a next one, not as a code.
      return sent?.andNext && next === saved ? saved : replayInput(next, typedAhead, context);
    }
    case 'refused':
      return answered;
    default:
      return state;
  }
}

/** Puts the words that were typed ahead into the fields that they were meant for, as far as possible. */
function replayInput(before: State, [word = '', ...rest]: readonly string[], context: Context): State {
  const { place } = before.cursor;
  const state = word === '' ? before : setText(before, place, word);
  if (rest.length === 0) return { ...state, typedAhead: place === 'code' ? undefined : [word] };
  const next = pressEnter({ ...lookUp(state, context), typedAhead: [''] }, place, context);
  if (next.sent) return { ...next, typedAhead: rest };
  // After an unknown code, a missing price or a wrong figure, drop the rest, since it would end up in the wrong field.
  return next.typedAhead && next.cursor.place !== 'rate' ? replayInput(next, rest, context) : next;
}

const setText = (state: State, place: Place | 'note', text: string): State =>
  place === 'code' ? { ...state, code: { text, isNew: true }, isInTurn: false } : { ...state, entry: { ...state.entry, [place]: text } };

/** Looks up the seller by the typed code, and the price of the milk. This happens when the user stops typing, or with their next step. */
function lookUp(before: State, { sellers, queue, isLoading }: Context): State {
  const state = { ...before, entry: withRecords(before.entry, sellers) };
  const { code, entry } = state;
  const named = sellerByCode(queue, code.text);
  // A code that found nobody is looked up again, since the queue may have changed.
  const isDone = !code.isNew && (entry.seller !== undefined || !named);
  if (isDone || isEmpty(code.text) || isLoading) return { ...state, entry: withPrice(entry) };
  return { ...setSeller(state, named), code: { ...code, isNew: false } };
}

/** Sets the seller. Another seller clears the form's errors. */
const setSeller = (state: State, seller?: Seller): State => ({
  ...state,
  entry: withSeller(state.entry, seller),
  checked: seller === state.entry.seller ? state.checked : [],
});

/** Selects a seller by name or from the queue. This clears the code, since it would belong to another seller. */
const selectSeller = (state: State, seller: Seller): State => ({
  ...setSeller(state, seller),
  code: noCode,
  isInTurn: false,
  cursor: { place: firstFigure(seller.products[0]) },
});

function selectNextSeller(state: State, { queue }: Context): State {
  const next = sellerAfter(queue, state.entry.seller);
  return next ? { ...selectSeller(state, next), isInTurn: true, notice: { message: 'Next Seller Selected' } } : state;
}

/**
 * Handles the Enter key, which moves from the code to the figures and submits after the last one. The next seller then comes from the queue
 * if this one did; otherwise, the user types another code.
 */
function pressEnter(state: State, from: Place, context: Context): State {
  // Ignore repeated presses: they must neither go back to the seller of the last purchase, nor skip a figure.
  if (from === 'code' && state.code.text === '') return state;
  if ((from === 'fat' || from === 'snf') && state.entry[from] === '') return state;
  const place = placeAfter(from, state.entry, context.rates);
  if (!place) return submit(state, state.isInTurn, context);
  return { ...state, cursor: { place }, typedAhead: state.typedAhead && place !== 'code' ? [''] : undefined };
}

function placeAfter(place: Place, entry: Entry, rates: Rates): Place | undefined {
  if (place === 'code') return entry.seller ? firstFigure(entry.product) : 'code';
  if (place === 'fat' && entry.product?.buy_type === BUY_TYPES.fatSnf) return 'snf';
  if (place === 'fat' || place === 'snf') return 'quantity';
  return place === 'quantity' && rateOf(entry, rates) === '' ? 'rate' : undefined;
}

function submit(before: State, andNext: boolean, { rates, date, shift }: Context): State {
  const state: State = { ...before, checked: ['seller', 'product', ...figures] };
  const { entry } = state;
  const { seller, product } = entry;
  const rate = rateOf(entry, rates);
  const wrong = errorsIn(entry, rate);
  if (!seller || !product || Object.keys(wrong).length > 0) {
    const place = (seller && figures.find((figure) => wrong[figure])) ?? 'code';
    return { ...state, cursor: { place }, typedAhead: undefined, notice: { message: t('validation.fixError'), isError: true } };
  }
  const purchase = { ...toPurchase({ ...entry, product }, rate), sellerId: seller.id, purchase_date: date, day_shift: shift };
  return { ...state, sent: { purchase, andNext }, typedAhead: [''], cursor: { place: 'code' } };
}
