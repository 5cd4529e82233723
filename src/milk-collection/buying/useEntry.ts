import { type RefObject, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { isEmpty } from '../../core/Lib/values';
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import { type Entry, emptyEntry, errorsIn, rateOf, sellerByCode, withPrice, withProduct, withSeller } from './purchase';

const CODE_RESTS = 500;
const MILK_RESTS = 300;

type Options = {
  queue: readonly Seller[];
  /** The sellers are still on their way. */
  isWaiting: boolean;
  /** While a purchase is on its way, the form keeps what it is about. */
  isLocked: RefObject<boolean>;
  /** Whose turn it is at the beginning. */
  first?: Seller;
};

/** `isNew`: nobody has been looked up for this code yet. */
type Code = { text: string; isNew: boolean };

/**
 * What is being entered. The seller of a typed code and the price of the measured milk are looked up once the typing rests;
 * `settle` does so at once, for whoever goes on before.
 */
export function useEntry({ queue, isWaiting, isLocked, first }: Options) {
  const rates = useAppSelector((state) => state.milkCollection.mcRates);
  const [state, setState] = useState(() => ({
    entry: first ? withSeller(emptyEntry, first) : emptyEntry,
    code: { text: '', isNew: false } as Code,
  }));
  // A key and the press after it may come before the next drawing.
  const latest = useRef(state);
  function change(part: Partial<typeof state>) {
    if (isLocked.current) return latest.current.entry;
    latest.current = { ...latest.current, ...part };
    setState(latest.current);
    return latest.current.entry;
  }

  function findSeller() {
    const { code, entry } = latest.current;
    if (!code.isNew || isEmpty(code.text) || isWaiting) return entry;
    return change({ code: { ...code, isNew: false }, entry: withSeller(entry, sellerByCode(queue, code.text)) });
  }
  function findPrice() {
    const { entry } = latest.current;
    const priced = withPrice(entry);
    return priced === entry ? entry : change({ entry: priced });
  }

  const { entry, code } = state;
  const onCodeRest = useEffectEvent(findSeller);
  const onMilkRest = useEffectEvent(findPrice);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each key begins the wait anew
  useEffect(() => {
    const timer = setTimeout(onCodeRest, CODE_RESTS);
    return () => clearTimeout(timer);
  }, [code, queue, isWaiting]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each key begins the wait anew
  useEffect(() => {
    const timer = setTimeout(onMilkRest, MILK_RESTS);
    return () => clearTimeout(timer);
  }, [entry.fat, entry.snf]);

  const { rate: typedRate, product, milkType, priced } = entry;
  const rate = useMemo(() => rateOf({ rate: typedRate, product, milkType, priced }, rates), [typedRate, product, milkType, priced, rates]);

  return {
    entry,
    rate,
    errors: errorsIn(entry, rate),
    code: code.text,
    typeCode: (text: string) => change({ code: { text, isNew: true } }),
    type: (typed: Partial<Entry>) => change({ entry: { ...latest.current.entry, ...typed } }),
    chooseMilk(milkType: Entry['milkType']) {
      const { fat, snf } = latest.current.entry;
      change({ entry: { ...latest.current.entry, milkType, priced: { fat, snf }, rate: undefined } });
    },
    chooseProduct: (chosen: SellerProduct) => change({ entry: withProduct(latest.current.entry, chosen) }),
    /** By another way than the code, which would else name somebody else. */
    chooseSeller: (seller: Seller) => change({ code: { text: '', isNew: false }, entry: withSeller(latest.current.entry, seller) }),
    clearCode: () => change({ code: { text: '', isNew: false } }),
    findSeller,
    /** As it stands in the fields now, with the price that goes with it. */
    settle() {
      findSeller();
      const settled = findPrice();
      return { entry: settled, rate: rateOf(settled, rates), code: latest.current.code.text };
    },
  };
}
