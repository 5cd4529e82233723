import { CommonActions, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../components/Foot';
import { NotLoaded } from '../../components/NotLoaded';
import { Shelf } from '../../components/Shelf';
import { useLoad } from '../../components/useLoad';
import { t } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { space } from '../../core/theme';
import { getMcRates } from '../mcRateActions';
import { getSellersAction } from '../mcSellerActions';
import { usePurchaseChanges } from '../usePurchaseChanges';
import { AttendanceBar } from './AttendanceBar';
import { BuyMilkForm } from './BuyMilkForm';
import { ChooseOptions } from './ChooseOptions';
import { afterSave, errorsIn, sellerAfter, toPurchase } from './purchase';
import { SellerFields } from './SellerFields';
import { SubmitBtns } from './SubmitBtns';
import { useAttendance } from './useAttendance';
import { figures, firstFigure, type Place, useCursor } from './useCursor';
import { useEntry } from './useEntry';
import { useFiguresInView } from './useFiguresInView';
import { type MetaOptions, useSavePurchase } from './useSavePurchase';
import { useShift } from './useShift';
import { useTypeAhead } from './useTypeAhead';

/** Buying from one seller after the other, a hundred times in an hour: the cursor is always where the next figure goes. */
export default function BuyMilkProduct({ route }: ScreenProps<'mcBuyMilkProduct'>) {
  const navigation = useNavigation();
  const [first] = useState(route.params?.sellerObj);
  // That was for the opening alone: the menu leads back to what has been typed since, not to a screen begun anew.
  useEffect(() => navigation.dispatch(CommonActions.setParams({ sellerObj: undefined })), [navigation]);
  const when = useShift();
  const { sellers, absent, present, noteVisit } = useAttendance(when.date, when.shift);
  const [options, setOptions] = useState<MetaOptions>({ sendReceiptBy: null, absentSellersOnly: false });
  const queue = options.absentSellersOnly ? absent : sellers;
  const { save, isSaving } = useSavePurchase(options);
  const load = useLoad(async () => {
    const [people, rates] = await Promise.all([getSellersAction(), getMcRates()]);
    return people.success ? rates : people;
  });
  // The first seller was added on the way.
  usePurchaseChanges(() => sellers.length === 0 && load.retry());
  /** Nobody is looked up, and nothing priced, by what was known before; only if no more comes. */
  const isWaiting = load.status === 'loading';
  const form = useEntry({ queue, isWaiting, isLocked: isSaving, first });
  const cursor = useCursor(first ? firstFigure(first.products[0]) : 'code', !isWaiting);
  const ahead = useTypeAhead();
  const view = useFiguresInView();
  /** Errors show from a try to submit on, until something was saved. */
  const [hasTried, setTried] = useState(false);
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
    const errors = errorsIn(entry, rate);
    const { seller, product } = entry;
    setTried(true);
    if (!seller || !product || Object.keys(errors).length > 0) {
      cursor.goTo(seller ? (figures.find((figure) => errors[figure]) ?? 'code') : 'code');
      return showSnackbarMessage({ message: t('validation.fixError'), isError: true, smallLength: true, isAtTop: true });
    }

    const purchase = { ...toPurchase({ ...entry, product }, rate), sellerId: seller.id, purchase_date: when.date, day_shift: when.shift };
    ahead.begin();
    cursor.goTo('code');
    void save(purchase, {
      onSaved() {
        form.type(afterSave(entry));
        form.clearCode();
        setTried(false);
        const next = andNext && goToNext(seller);
        noteVisit(seller.id);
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

  /** After the last figure the key buys, and goes on as this seller came: by code, or in turn. */
  function goOn(from: Place) {
    if (isSaving.current) return ahead.endWord();
    // Pressed once more in impatience, it must not lead back to the seller whose milk was just bought.
    if (from === 'code' && form.settle().code === '') return;
    const next = placeAfter(from);
    if (next) ahead.place() === 'code' ? cursor.goTo(next) : lead(next);
    else submit(isInTurn.current);
  }

  const errors = hasTried ? form.errors : {};
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <Page
        foot={
          <SubmitBtns
            onSkip={() => goToNext(form.settle().entry.seller)}
            onSubmit={() => submit(false)}
            onSubmitAndNext={() => submit(true)}
          />
        }
      >
        <ScrollView
          ref={view.page}
          {...view.measure('page')}
          keyboardShouldPersistTaps="handled"
          stickyHeaderIndices={[1]}
          contentContainerStyle={styles.page}
        >
          <View>
            <Shelf>
              <AttendanceBar present={present} absent={absent} onSelect={choose} />
              <ChooseOptions options={options} onChange={setOptions} />
            </Shelf>
            {load.status === 'failed' && <NotLoaded onRetry={load.retry} />}
          </View>
          <View {...view.measure('seller')}>
            <SellerFields
              code={ahead.text ?? form.code}
              onTypeCode={(text) => {
                ahead.type(text);
                if (!isSaving.current) put(ahead.place(), text);
              }}
              onLeaveCode={form.findSeller}
              onDone={() => goOn(ahead.place())}
              onFocus={view.onType()}
              cursor={cursor}
              seller={form.entry.seller}
              error={errors.seller}
              queue={queue}
              isFirst={load.status === 'ready' && sellers.length === 0}
              onSelect={choose}
            />
          </View>
          <BuyMilkForm
            {...{ form, when, errors, cursor, view }}
            onArrive={ahead.end}
            products={sellers.find(({ id }) => id === form.entry.seller?.id)?.products ?? []}
            onDone={goOn}
          />
        </ScrollView>
      </Page>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingBottom: space.s },
});
