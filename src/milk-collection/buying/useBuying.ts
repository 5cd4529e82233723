import { type ComponentRef, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { showSnackbarMessage } from '../../core/messages';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import type { BuyingEvent, Context, NumberField } from './buying';
import { type EntryErrors, errorsIn, rateOf } from './purchase';
import { type QueueOptions, savePurchase } from './savePurchase';
import { initialState, typingAheadReducer } from './typingAhead';

const CODE_PAUSE = 500;
const MILK_PAUSE = 300;
/** A second press of the Enter key within this time is ignored. It could skip the SNF, which is still filled in from the last purchase. */
const DOUBLE_PRESS = 300;

type Options = Omit<Context, 'rates'> & {
  options: QueueOptions;
  /** The seller to start with. */
  first?: Seller;
  onBought: (sellerId: number) => void;
};

export type Buying = ReturnType<typeof useBuying>;

/** Connects the form to the screen: moves the focus, runs the timers and calls the service. */
export function useBuying({ options, first, onBought, ...screen }: Options) {
  const { sellers, queue, isLoading } = screen;
  const rates = useAppSelector((state) => state.milkCollection.mcRates);
  const [{ form, typedAhead }, setState] = useState(() => initialState(first));
  const act = (event: BuyingEvent) => setState((held) => typingAheadReducer(held, event, { ...screen, rates }));
  const { entry, code, focus, checked, sent, notice } = form;

  const keyAt = useRef(Number.NEGATIVE_INFINITY);
  function handleEnter(field: NumberField) {
    const isNewPress = performance.now() > keyAt.current + DOUBLE_PRESS;
    keyAt.current = performance.now();
    if (isNewPress) act({ type: 'enter', field });
  }
  /** Identifies the purchase for retries. Typing a new quantity starts another purchase. */
  const weighing = useRef({});
  function type(field: NumberField, text: string) {
    keyAt.current = Number.NEGATIVE_INFINITY;
    if (field === 'quantity' && !sent) weighing.current = {};
    act({ type: 'typed', field, text });
  }

  const inputs = useRef<{ [Name in NumberField]?: ComponentRef<typeof TextInput> | null }>({});
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new `focus` moves it
  useEffect(() => {
    // Until the sellers have loaded, input could end up in the wrong field.
    if (isLoading) return;
    const input = inputs.current[focus.field];
    // If the field has the focus already, such as after an unknown code, focus it again to select its text. The next key then replaces it.
    if (input?.isFocused() && !typedAhead) input.blur();
    input?.focus();
  }, [focus, isLoading]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each key restarts the delay
  useEffect(() => {
    const timer = setTimeout(() => act({ type: 'paused' }), code.isNew ? CODE_PAUSE : MILK_PAUSE);
    return () => clearTimeout(timer);
  }, [code, entry.fat, entry.snf, sellers, queue, isLoading]);

  const save = useEffectEvent(async ({ purchase, andNext }: NonNullable<typeof sent>) => {
    const isSaved = await savePurchase(purchase, options, { weighing: weighing.current, resubmit: () => act({ type: 'submit', andNext }) });
    act({ type: isSaved ? 'saved' : 'refused' });
    if (isSaved) onBought(purchase.sellerId);
  });
  useEffect(() => {
    if (sent) void save(sent);
  }, [sent]);

  useEffect(() => {
    if (notice) showSnackbarMessage({ ...notice, isAtTop: true, smallLength: notice.isError });
  }, [notice]);

  const { rate: typedRate, product, milkType, priced } = entry;
  const rate = useMemo(() => rateOf({ rate: typedRate, product, milkType, priced }, rates), [typedRate, product, milkType, priced, rates]);
  const wrong = errorsIn(entry, rate);
  return {
    entry,
    rate,
    errors: Object.fromEntries(checked.map((field) => [field, wrong[field]])) as EntryErrors,
    act,
    /** Returns the props of a field. */
    propsOf: (field: NumberField) => ({
      ref: (input: ComponentRef<typeof TextInput> | null) => {
        inputs.current[field] = input;
      },
      value: field === 'code' ? (typedAhead?.at(-1) ?? code.text) : field === 'rate' ? rate : entry[field],
      onChangeText: (text: string) => type(field, text),
      onSubmitEditing: () => handleEnter(field),
      submitBehavior: 'submit' as const,
      inputMode: 'decimal' as const,
      // Input that was typed ahead is continued, not replaced.
      selectTextOnFocus: !typedAhead,
    }),
  };
}
