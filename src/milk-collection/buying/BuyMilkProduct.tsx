/*
 * Puts the purchase screen together and holds the state that its parts share. The date and shift
 * go to the attendance, which gives the sellers and the absent ones; the options pick one of these
 * lists as the queue, and `useBuying` works on that queue. The buttons, the attendance bar and the
 * fields then change the purchase through the same `act`. The hooks build on each other's results,
 * so their order matters.
 */
import { CommonActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NotLoaded } from '../../components/list/NotLoaded';
import { useLoad } from '../../components/list/useLoad';
import { Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { getMcRates } from '../mcRateActions';
import { getSellersAction } from '../mcSellerActions';
import { AttendanceBar } from './AttendanceBar';
import { BuyMilkForm } from './BuyMilkForm';
import { ChooseOptions } from './ChooseOptions';
import { SellerFields } from './SellerFields';
import { SubmitBtns } from './SubmitBtns';
import type { QueueOptions } from './savePurchase';
import { useAttendance } from './useAttendance';
import { useBuying } from './useBuying';
import { useFiguresInView } from './useFiguresInView';
import { useShift } from './useShift';

/** The screen to buy milk from a queue of sellers. It has to be quick: there may be a hundred purchases in an hour. */
export default function BuyMilkProduct({ route }: ScreenProps<'mcBuyMilkProduct'>) {
  const navigation = useNavigation();
  // State keeps the value from the first render. The effect below clears the parameter, so reading
  // `route.params` again later would lose the seller.
  const [first] = useState(route.params?.sellerObj);
  // Clear the parameter after the first use. The menu then returns to this screen with its input, instead of opening a new one.
  useEffect(() => navigation.dispatch(CommonActions.setParams({ sellerObj: undefined })), [navigation]);
  const when = useShift();
  const { sellers, absent, present, noteVisit } = useAttendance(when.date, when.shift);
  // These options live as long as the screen is mounted, across many purchases. They start without
  // a receipt, without a printer and with all sellers in the queue.
  const [options, setOptions] = useState<QueueOptions>({ sendReceiptBy: null, absentSellersOnly: false });
  // The queue limits who can be searched for. The products further down are looked up in `sellers`
  // instead, so a seller who is no longer in `absent` still has products in the form.
  const queue = options.absentSellersOnly ? absent : sellers;
  const load = useLoad(async (isBGCall) => {
    // Both requests run at the same time, so the wait is as long as the slower one and not the sum
    // of the two.
    const [people, rates] = await Promise.all([getSellersAction(isBGCall), getMcRates(isBGCall)]);
    // One result has to stand for both. If the sellers failed, theirs is returned; otherwise the
    // result of the rates decides. Success therefore means that both have loaded.
    return people.success ? rates : people;
  });
  const { date, shift } = when;
  const buying = useBuying({ sellers, queue, isLoading: load.status === 'loading', date, shift, options, first, onBought: noteVisit });
  const { act } = buying;
  // One instance serves the whole page: 'page' and 'seller' are measured here, the other parts in
  // the form. The seller sticks to the top as the child with index 1. The shelf and the failure
  // notice share the first view, because a notice that came and went as a child of its own would
  // shift that index.
  const view = useFiguresInView();
  // An empty list also occurs while loading or after a failure. Without the check for 'ready', the
  // search would offer to add a first seller to a dairy that may have many.
  const isFirst = load.status === 'ready' && sellers.length === 0;
  return (
    <Page foot={<SubmitBtns onSkip={() => act({ type: 'skip' })} onSubmit={(andNext) => act({ type: 'submit', andNext })} />}>
      <ScrollView
        ref={view.page}
        {...view.measure('page')}
        keyboardShouldPersistTaps="handled"
        stickyHeaderIndices={[1]}
        contentContainerStyle={styles.page}
      >
        <View>
          <Shelf>
            <AttendanceBar present={isFirst ? 0 : present} absent={absent} onSelect={(seller) => act({ type: 'seller', seller })} />
            <ChooseOptions options={options} onChange={setOptions} />
          </Shelf>
          {load.status === 'failed' && <NotLoaded onRetry={load.retry} />}
        </View>
        <View {...view.measure('seller')}>
          <SellerFields buying={buying} queue={queue} isFirst={isFirst} onFocus={() => view.onFieldFocus()} />
        </View>
        <BuyMilkForm
          buying={buying}
          when={when}
          view={view}
          products={sellers.find(({ id }) => id === buying.entry.seller?.id)?.products ?? []}
        />
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: space.s },
});
