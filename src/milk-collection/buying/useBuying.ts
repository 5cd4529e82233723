import { type ComponentRef, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { showSnackbarMessage } from '../../core/messages';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import { type BuyingEvent, begin, type Known, type Place, step } from './buying';
import { type EntryErrors, errorsIn, rateOf } from './purchase';
import { type MetaOptions, savePurchase } from './savePurchase';

const CODE_RESTS = 500;
const MILK_RESTS = 300;
/** The keypad's own key, pressed again so soon, was pressed once: it must not lead past an SNF that stands there from the last can. */
const IMPATIENCE = 300;

type Options = Omit<Known, 'rates'> & {
  options: MetaOptions;
  /** Whose turn it is at the beginning. */
  first?: Seller;
  onBought: (sellerId: number) => void;
};

export type Buying = ReturnType<typeof useBuying>;

/** `step` decides; here the cursor is moved, the clock watched and the service called. */
export function useBuying({ options, first, onBought, ...screen }: Options) {
  const { sellers, queue, isWaiting } = screen;
  const rates = useAppSelector((state) => state.milkCollection.mcRates);
  const [state, setState] = useState(() => begin(first));
  const act = (event: BuyingEvent) => setState((held) => step(held, event, { ...screen, rates }));
  const { entry, code, cursor, checked, sent, ahead, news } = state;

  const keyAt = useRef(Number.NEGATIVE_INFINITY);
  function goOn(place: Place) {
    const isMeant = performance.now() > keyAt.current + IMPATIENCE;
    keyAt.current = performance.now();
    if (isMeant) act({ type: 'key', place });
  }
  /** Another one as soon as something is weighed anew: each has its quantity typed. */
  const can = useRef({});
  function type(place: Place, text: string) {
    keyAt.current = Number.NEGATIVE_INFINITY;
    if (place === 'quantity' && !sent) can.current = {};
    act({ type: 'typed', place, text });
  }

  const fields = useRef<{ [Name in Place]?: ComponentRef<typeof TextInput> | null }>({});
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new `cursor` moves it
  useEffect(() => {
    // What is typed before the form is ready would end in the wrong field.
    if (isWaiting) return;
    const field = fields.current[cursor.place];
    // Where it stands already, such as after an unknown code, the next key has to take the place of what is there.
    if (field?.isFocused() && !ahead) field.blur();
    field?.focus();
  }, [cursor, isWaiting]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each key begins the wait anew
  useEffect(() => {
    const timer = setTimeout(() => act({ type: 'rested' }), code.isNew ? CODE_RESTS : MILK_RESTS);
    return () => clearTimeout(timer);
  }, [code, entry.fat, entry.snf, sellers, queue, isWaiting]);

  const save = useEffectEvent(async ({ purchase, andNext }: NonNullable<typeof sent>) => {
    const isSaved = await savePurchase(purchase, { options, can: can.current, again: () => act({ type: 'submit', andNext }) });
    act({ type: isSaved ? 'saved' : 'refused' });
    if (isSaved) onBought(purchase.sellerId);
  });
  useEffect(() => {
    if (sent) void save(sent);
  }, [sent]);

  useEffect(() => {
    if (news) showSnackbarMessage({ ...news, isAtTop: true, smallLength: true });
  }, [news]);

  const { rate: typedRate, product, milkType, priced } = entry;
  const rate = useMemo(() => rateOf({ rate: typedRate, product, milkType, priced }, rates), [typedRate, product, milkType, priced, rates]);
  const wrong = errorsIn(entry, rate);
  return {
    entry,
    rate,
    errors: Object.fromEntries(checked.map((field) => [field, wrong[field]])) as EntryErrors,
    act,
    /** For the field of the code and of each figure. */
    field: (place: Place) => ({
      ref: (field: ComponentRef<typeof TextInput> | null) => {
        fields.current[place] = field;
      },
      value: place === 'code' ? (ahead?.at(-1) ?? code.text) : place === 'rate' ? rate : entry[place],
      onChangeText: (text: string) => type(place, text),
      onSubmitEditing: () => goOn(place),
      submitBehavior: 'submit' as const,
      inputMode: 'decimal' as const,
      // What was begun before the cursor came is gone on with.
      selectTextOnFocus: !ahead,
    }),
  };
}
