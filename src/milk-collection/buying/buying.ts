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

/** In the order in which they are typed. */
const figures = ['fat', 'snf', 'quantity', 'rate'] as const;
export type Figure = (typeof figures)[number];
export type Place = 'code' | Figure;

type State = {
  entry: Entry;
  /** `isNew`: nobody has been looked up for it yet. */
  code: { text: string; isNew: boolean };
  /** The seller came as the next in the queue, not by a code or a name. */
  isInTurn: boolean;
  /** Where the next figure goes. A new object moves the cursor, even to where it stands. */
  cursor: { place: Place };
  /** Whose errors show: figures that were left, and from a try to submit on everything. */
  checked: readonly (keyof EntryErrors)[];
  /** On its way to the service. `andNext`: then it is the next seller's turn. */
  sent?: { purchase: Purchase; andNext: boolean };
  /**
   * What is typed for the next seller meanwhile, in the field for the code. The keypad's own key has ended each word but the
   * last. After the answer that field stands for the next figure until the cursor has come there.
   */
  ahead?: readonly string[];
  /** Told once. */
  news?: { message: string; isError?: true };
};

export type BuyingEvent =
  | { type: 'typed'; place: Place | 'note'; text: string }
  /** The keypad's own key. */
  | { type: 'key'; place: Place }
  /** No key for a moment, or the field for the code was left. */
  | { type: 'rested' }
  /** The cursor is at a figure. */
  | { type: 'came' }
  | { type: 'left'; place: Figure }
  | { type: 'seller'; seller: Seller }
  | { type: 'product'; product: SellerProduct }
  | { type: 'milk'; milkType: MilkType }
  | { type: 'skip' }
  | { type: 'submit'; andNext: boolean }
  | { type: 'saved' }
  | { type: 'refused' };

/** What else decides. */
export type Known = {
  /** Everybody who may bring milk. */
  sellers: readonly Seller[];
  /** Who of them is waited for. */
  queue: readonly Seller[];
  /** The sellers are on their way: nobody is looked up by what was known before. */
  isWaiting: boolean;
  rates: Rates;
  date: Date;
  shift: DayShift;
};

const noCode = { text: '', isNew: false };

/** What is measured first of a product. */
const firstFigure = (product?: SellerProduct): Figure => (!product || product.buy_type === BUY_TYPES.fixRate ? 'quantity' : 'fat');

export const begin = (first?: Seller): State => ({
  entry: withSeller(emptyEntry, first),
  code: noCode,
  isInTurn: false,
  cursor: { place: first ? firstFigure(first.products[0]) : 'code' },
  checked: [],
});

/** Buying from a queue: what becomes of it with each key, choice and answer. */
export function step(before: State, event: BuyingEvent, known: Known): State {
  const { cursor, ahead } = before;
  if (before.sent) return meanwhile(before, event, known);
  if (event.type === 'typed')
    return ahead && event.place === 'code'
      ? { ...put(before, cursor.place, event.text), ahead: [event.text] }
      : put(before, event.place, event.text);

  const state = settle(before, known);
  switch (event.type) {
    case 'key':
      return goOn(state, ahead && event.place === 'code' ? cursor.place : event.place, known);
    case 'came':
      return { ...state, ahead: undefined };
    case 'left':
      return { ...state, checked: [...state.checked, event.place] };
    case 'seller':
      return turnTo(state, event.seller);
    case 'product':
      return { ...state, entry: withProduct(state.entry, event.product), cursor: { place: firstFigure(event.product) } };
    case 'milk':
      return { ...state, entry: withMilkType(state.entry, event.milkType) };
    case 'skip':
      return turnToNext(state, known);
    case 'submit':
      return submit(state, event.andNext, known);
    default:
      return state;
  }
}

/** While a purchase is on its way the form keeps what it is about, and the keys are for the next one. */
function meanwhile(state: State, event: BuyingEvent, known: Known): State {
  const { entry, sent, ahead = [''] } = state;
  const answered = { ...state, sent: undefined, ahead: undefined };
  switch (event.type) {
    case 'typed':
      return event.place === 'code' ? { ...state, ahead: [...ahead.slice(0, -1), event.text] } : state;
    case 'key':
      // Pressed in impatience, with nothing typed, it ends no word.
      return ahead.at(-1) ? { ...state, ahead: [...ahead, ''] } : state;
    case 'saved': {
      const saved = { ...answered, entry: afterSave(entry), code: noCode, checked: [] };
      const next = sent?.andNext ? turnToNext(saved, known) : saved;
      // After the last one in turn nobody follows: the milk typed for him is no code.
      return sent?.andNext && next === saved ? saved : typeIn(next, ahead, known);
    }
    case 'refused':
      return answered;
    default:
      return state;
  }
}

/** What was typed too early goes where it was meant to, up to the first thing that is missing. */
function typeIn(before: State, [word = '', ...rest]: readonly string[], known: Known): State {
  const { place } = before.cursor;
  const state = word === '' ? before : put(before, place, word);
  if (rest.length === 0) return { ...state, ahead: place === 'code' ? undefined : [word] };
  const next = goOn({ ...settle(state, known), ahead: [''] }, place, known);
  if (next.sent) return { ...next, ahead: rest };
  // After an unknown code, a missing price or a wrong figure, the rest would end in the wrong field.
  return next.ahead && next.cursor.place !== 'rate' ? typeIn(next, rest, known) : next;
}

const put = (state: State, place: Place | 'note', text: string): State =>
  place === 'code' ? { ...state, code: { text, isNew: true }, isInTurn: false } : { ...state, entry: { ...state.entry, [place]: text } };

/** Looks up whom a code names and what the milk costs: once the typing rests, or at once for whoever goes on before. */
function settle(before: State, { sellers, queue, isWaiting }: Known): State {
  const state = { ...before, entry: withRecords(before.entry, sellers) };
  const { code, entry } = state;
  const named = sellerByCode(queue, code.text);
  // Whom a code did not find may be there since, and to type the same code again is no change.
  const isDone = !code.isNew && (entry.seller !== undefined || !named);
  if (isDone || isEmpty(code.text) || isWaiting) return { ...state, entry: withPrice(entry) };
  return { ...withTurn(state, named), code: { ...code, isNew: false } };
}

/** Errors are gone with the seller whose can had them. */
const withTurn = (state: State, seller?: Seller): State => ({
  ...state,
  entry: withSeller(state.entry, seller),
  checked: seller === state.entry.seller ? state.checked : [],
});

/** By another way than the code, which would else name somebody else. */
const turnTo = (state: State, seller: Seller): State => ({
  ...withTurn(state, seller),
  code: noCode,
  isInTurn: false,
  cursor: { place: firstFigure(seller.products[0]) },
});

function turnToNext(state: State, { queue }: Known): State {
  const next = sellerAfter(queue, state.entry.seller);
  return next ? { ...turnTo(state, next), isInTurn: true, news: { message: 'Next Seller Selected' } } : state;
}

/** The keypad's own key leads from the code to the price. After the last figure it buys, and goes on as this seller came. */
function goOn(state: State, from: Place, known: Known): State {
  // Pressed once more in impatience, it must not lead back to the seller whose milk was just bought, nor past what is to be measured.
  if (from === 'code' && state.code.text === '') return state;
  if ((from === 'fat' || from === 'snf') && state.entry[from] === '') return state;
  const place = placeAfter(from, state.entry, known.rates);
  if (!place) return submit(state, state.isInTurn, known);
  return { ...state, cursor: { place }, ahead: state.ahead && place !== 'code' ? [''] : undefined };
}

function placeAfter(place: Place, entry: Entry, rates: Rates): Place | undefined {
  if (place === 'code') return entry.seller ? firstFigure(entry.product) : 'code';
  if (place === 'fat' && entry.product?.buy_type === BUY_TYPES.fatSnf) return 'snf';
  if (place === 'fat' || place === 'snf') return 'quantity';
  return place === 'quantity' && rateOf(entry, rates) === '' ? 'rate' : undefined;
}

function submit(before: State, andNext: boolean, { rates, date, shift }: Known): State {
  const state: State = { ...before, checked: ['seller', 'product', ...figures] };
  const { entry } = state;
  const { seller, product } = entry;
  const rate = rateOf(entry, rates);
  const wrong = errorsIn(entry, rate);
  if (!seller || !product || Object.keys(wrong).length > 0) {
    const place = (seller && figures.find((figure) => wrong[figure])) ?? 'code';
    return { ...state, cursor: { place }, ahead: undefined, news: { message: t('validation.fixError'), isError: true } };
  }
  const purchase = { ...toPurchase({ ...entry, product }, rate), sellerId: seller.id, purchase_date: date, day_shift: shift };
  return { ...state, sent: { purchase, andNext }, ahead: [''], cursor: { place: 'code' } };
}
