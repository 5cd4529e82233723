import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../components/Foot';
import { Shelf } from '../../components/Shelf';
import { t } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { space } from '../../core/theme';
import { getMcRates } from '../mcRateActions';
import { getSellersAction } from '../mcSellerActions';
import { AttendanceBar } from './AttendanceBar';
import { BuyMilkForm } from './BuyMilkForm';
import { ChooseOptions } from './ChooseOptions';
import { afterSave, errorsIn, sellerAfter, toPurchase } from './purchase';
import { SellerFields } from './SellerFields';
import { SubmitBtns } from './SubmitBtns';
import { useAttendance } from './useAttendance';
import { type Figure, figures, firstFigure, useCursor } from './useCursor';
import { useEntry } from './useEntry';
import { useFiguresInView } from './useFiguresInView';
import { type MetaOptions, useSavePurchase } from './useSavePurchase';
import { useShift } from './useShift';

/** Buying from one seller after the other, a hundred times in an hour: the cursor is always where the next figure goes. */
export default function BuyMilkProduct({ route }: ScreenProps<'mcBuyMilkProduct'>) {
  const first = route.params?.sellerObj;
  const when = useShift();
  const { sellers, absent, present, noteVisit } = useAttendance(when.date, when.shift);
  const [options, setOptions] = useState<MetaOptions>({ sendReceiptBy: null, absentSellersOnly: false });
  const queue = options.absentSellersOnly ? absent : sellers;
  const { save, isSaving } = useSavePurchase(options);
  const isWaiting = sellers.length === 0;
  const form = useEntry({ queue, isWaiting, isLocked: isSaving, first });
  const cursor = useCursor(first ? firstFigure(first.products[0]) : 'code', !isWaiting);
  const view = useFiguresInView();
  /** Errors show from a try to submit on, until something was saved. */
  const [hasTried, setTried] = useState(false);
  /** Whether the seller came as the next in the queue, not by a code or a name. */
  const [isInTurn, setInTurn] = useState(false);

  useEffect(() => {
    void getSellersAction();
    void getMcRates();
  }, []);

  function choose(seller: Seller) {
    form.chooseSeller(seller);
    setInTurn(false);
    cursor.goTo(firstFigure(seller.products[0]));
  }

  function goToNext(current?: Seller) {
    const next = sellerAfter(queue, current);
    if (!next) return;
    choose(next);
    setInTurn(true);
    showSnackbarMessage({ message: 'Next Seller Selected', isAtTop: true, smallLength: true });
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
    void save(purchase, () => {
      form.type(afterSave(entry));
      form.clearCode();
      setTried(false);
      cursor.goTo('code');
      if (andNext) goToNext(seller);
      noteVisit(seller.id);
    });
  }

  /** The keypad's own key leads from the code to the price. Then it buys, and goes on as this seller came: by code, or in turn. */
  function goOn(from: 'code' | Figure) {
    const { entry, rate } = form.settle();
    if (from === 'code') return cursor.goTo(entry.seller ? firstFigure(entry.product) : 'code');
    if (from === 'fat') return cursor.goTo(entry.product?.buy_type === 'fat_snf' ? 'snf' : 'quantity');
    if (from === 'snf') return cursor.goTo('quantity');
    if (from === 'quantity' && rate === '') return cursor.goTo('rate');
    submit(isInTurn);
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
          <Shelf>
            <AttendanceBar present={present} absent={absent} onSelect={choose} />
            <ChooseOptions options={options} onChange={setOptions} />
          </Shelf>
          <View {...view.measure('seller')}>
            <SellerFields
              code={form.code}
              onTypeCode={(code) => {
                form.typeCode(code);
                setInTurn(false);
              }}
              onLeaveCode={form.findSeller}
              onDone={() => goOn('code')}
              onFocus={view.onType()}
              cursor={cursor}
              seller={form.entry.seller}
              error={errors.seller}
              queue={queue}
              onSelect={choose}
            />
          </View>
          <BuyMilkForm
            {...{ form, when, errors, cursor, view }}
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
