import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { t } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { DayShift } from '../../core/slices/milkCollection/buyTypes';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { afterSave, type EntryErrors, errorsIn, sellerAfter, toPurchase } from './purchase';
import { type Figure, figures, firstFigure, type Place, useCursor } from './useCursor';
import { useEntry } from './useEntry';
import { type MetaOptions, useSavePurchase } from './useSavePurchase';
import { useTypeAhead } from './useTypeAhead';

type Options = {
  queue: readonly Seller[];
  /** The sellers and rates are on their way: nobody is looked up, and nothing priced, by what was known before. */
  isWaiting: boolean;
  date: Date;
  shift: DayShift;
  options: MetaOptions;
  /** Whose turn it is at the beginning. */
  first?: Seller;
  onBought: (seller: Seller) => void;
};

export type Buying = ReturnType<typeof useBuying>;

const all: (keyof EntryErrors)[] = ['seller', 'product', ...figures];

/** One purchase after the other: the cursor is always where the next figure goes. */
export function useBuying({ queue, isWaiting, date, shift, options, first, onBought }: Options) {
  const { save, isSaving } = useSavePurchase(options);
  const form = useEntry({ queue, isWaiting, isLocked: isSaving, first });
  const cursor = useCursor(first ? firstFigure(first.products[0]) : 'code', !isWaiting);
  const ahead = useTypeAhead();
  /** Whose errors show: figures that were left, and from a try to submit on everything. The next seller begins without any. */
  const [checked, setChecked] = useState<{ of?: Seller; fields: typeof all }>({ fields: [] });
  const shown = checked.of === form.entry.seller ? checked.fields : [];
  const errors: EntryErrors = Object.fromEntries(shown.map((field) => [field, form.errors[field]]));
  /** Whether the seller came as the next in the queue, not by a code or a name. */
  const isInTurn = useRef(false);

  function choose(seller: Seller) {
    form.chooseSeller(seller);
    isInTurn.current = false;
    cursor.goTo(firstFigure(seller.products[0]));
  }

  function goToNext(current?: Seller) {
    const next = sellerAfter(queue, current);
    if (!next) return;
    choose(next);
    isInTurn.current = true;
    showSnackbarMessage({ message: 'Next Seller Selected', isAtTop: true, smallLength: true });
    return next;
  }

  function submit(andNext: boolean) {
    if (isSaving.current) return;
    const { entry, rate } = form.settle();
    const wrong = errorsIn(entry, rate);
    const { seller, product } = entry;
    setChecked({ of: seller, fields: all });
    if (!seller || !product || Object.keys(wrong).length > 0) {
      cursor.goTo(seller ? (figures.find((figure) => wrong[figure]) ?? 'code') : 'code');
      return showSnackbarMessage({ message: t('validation.fixError'), isError: true, smallLength: true, isAtTop: true });
    }

    ahead.begin();
    cursor.goTo('code');
    const purchase = { ...toPurchase({ ...entry, product }, rate), sellerId: seller.id, purchase_date: date, day_shift: shift };
    void save(purchase, {
      onSaved() {
        form.type(afterSave(entry));
        form.clearCode();
        setChecked({ fields: [] });
        const next = andNext && goToNext(seller);
        onBought(seller);
        typeIn(next ? firstFigure(next.products[0]) : 'code', ahead.end());
      },
      onRefused() {
        ahead.end();
        // What is still being typed was meant for the next one.
        Keyboard.dismiss();
      },
    });
  }

  function put(place: Place, text: string) {
    if (place !== 'code') return form.type({ [place]: text });
    form.typeCode(text);
    isInTurn.current = false;
  }

  function lead(place: Place, word = '') {
    if (place !== 'code') ahead.standFor(place, word);
    // Before the cursor is there, a figure may have begun.
    cursor.goTo(place, place !== 'code' || word !== '');
  }

  /** What was typed too early goes where it was meant to, up to the first thing that is missing. */
  function typeIn(place: Place, [word = '', ...rest]: string[]) {
    if (word !== '') put(place, word);
    if (rest.length === 0) return lead(place, word);
    const next = placeAfter(place);
    if (next === 'code' || next === 'rate') return lead(next);
    if (next) return typeIn(next, rest);
    submit(isInTurn.current);
    if (!isSaving.current) return;
    ahead.begin(rest);
    cursor.goTo('code', true);
  }

  /** Where the keypad's own key leads, from the code to the price. */
  function placeAfter(place: Place): Place | undefined {
    const { entry, rate } = form.settle();
    if (place === 'code') return entry.seller ? firstFigure(entry.product) : 'code';
    if (place === 'fat' && entry.product?.buy_type === 'fat_snf') return 'snf';
    if (place === 'fat' || place === 'snf') return 'quantity';
    return place === 'quantity' && rate === '' ? 'rate' : undefined;
  }

  return {
    form,
    cursor,
    errors,
    /** What is typed while a purchase is on its way stands in the field for the code, for the next one. */
    code: ahead.text ?? form.code,
    typeCode(text: string) {
      ahead.type(text);
      if (!isSaving.current) put(ahead.place(), text);
    },
    choose,
    skip: () => void goToNext(form.settle().entry.seller),
    submit,
    /** The cursor has come to a figure. */
    arrive: ahead.end,
    leave: (figure: Figure) => setChecked({ of: form.entry.seller, fields: [...shown, figure] }),
    /** The keypad's own key. After the last figure it buys, and goes on as this seller came: by code, or in turn. */
    goOn(from: Place = ahead.place()) {
      if (isSaving.current) return ahead.endWord();
      // Pressed once more in impatience, it must not lead back to the seller whose milk was just bought.
      if (from === 'code' && form.settle().code === '') return;
      const next = placeAfter(from);
      if (!next) return submit(isInTurn.current);
      if (ahead.place() === 'code') cursor.goTo(next);
      else lead(next);
    },
  };
}
