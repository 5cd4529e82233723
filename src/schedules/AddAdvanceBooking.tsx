/*
 * Turns a repeat pattern with its days, a shift, a customer and typed quantities into one booking
 * request. Days, prices and entries are derived on each render, and the state holds only what the
 * user chose or typed. A new customer or range discards the typed entries, while a new shift or
 * pattern keeps them. Saving checks the customer and the entries first, then that there is a
 * product, then that there is a day. The hook at the end separately loads what is already
 * scheduled, which is shown for information and does not enter the request.
 */
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { DateField } from '../components/form/DateField';
import { FormPage } from '../components/form/FormPage';
import { MonthCalendar } from '../components/form/MonthCalendar';
import { Select } from '../components/form/Select';
import { NoData } from '../components/list/NoData';
import { NotLoaded } from '../components/list/NotLoaded';
import { useLoadedData } from '../components/list/useLoad';
import { useLeave } from '../components/useLeave';
import { useText } from '../core/i18n';
import { dateDMFormat, getFutureDateFromDate, laterOf } from '../core/Lib/dates';
import { toggled } from '../core/Lib/values';
import { showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import { color, radius, space } from '../core/theme';
import { CustomerSelect } from '../customers/CustomerSelect';
import { buyerCustomersProductsAction } from '../customers/customerActions';
import { type PricedProduct, pricedFor } from '../customers/rates/rate';
import { useActiveCustomers } from '../customers/useActiveCustomers';
import { AdvanceProduct, entryErrors } from './AdvanceProduct';
import { bookedProducts, bookingDays, type DatePattern, datePatterns, type Entry } from './booking';
import { DayBadges } from './DateRangeBadge';
import { addOrderBookingAction } from './orderBookingActions';
import { type Shift, shifts } from './schedule';
import { getCustomerScheduledProductsForDateShiftAction, type ScheduledProduct } from './scheduleActions';

/** Books products in advance for a customer, for one shift on one or more days. */
export default function AddAdvanceBooking() {
  const t = useText();
  const { goBack } = useLeave();
  // Set once, so that the limits of the date fields stay the same between renders, even past
  // midnight.
  const [today] = useState(() => new Date());
  const lastDay = getFutureDateFromDate(today, 180);
  // `picked` is edited only in the calendar of the `custom` pattern, and the range only in the
  // date fields of the other patterns. A change of pattern empties `picked` but keeps the range.
  const [plan, setPlan] = useState({ pattern: 'daily' as DatePattern, startDate: today, endDate: today, picked: [] as string[] });
  const [shift, setShift] = useState<Shift>('morning');
  const [customerId, setCustomerId] = useState<number>();
  const customers = useActiveCustomers();
  const { data, load } = useLoadedData((isBGCall) => buyerCustomersProductsAction({ isBGCall }));
  // This is empty during loading as well as without products. The page therefore also looks at
  // `data` before it says that there are none.
  const products = data ? pricedFor(data, customerId) : [];
  const scheduled = useScheduledProducts(customerId, shift, plan.startDate);
  /** The quantity and rate that were typed, by product id. Otherwise, the quantity is empty and the rate is the customer's price. */
  const [typed, setTyped] = useState<Record<number, Entry>>({});
  // Turned on by a save with a missing customer or a wrong entry, and never off again. From then
  // on, the errors follow the typing.
  const [isTried, setTried] = useState(false);
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  /** The y position of each product, to scroll to errors. */
  const yPositions = useRef<Record<number, number>>({});

  const { pattern, startDate, endDate, picked } = plan;
  // The badges and the request use this same list, so the user sees exactly the days that are
  // sent.
  const dates = bookingDays(plan);
  // An untouched product with a price of 52 gives an empty quantity and the rate "52". Once either
  // field is edited, the stored entry replaces both values.
  const entryOf = ({ id, price }: PricedProduct) => typed[id] ?? { quantity: '', rate: String(price) };

  // Times are compared because two `Date` objects are never equal by `===`, even for the same
  // moment. Choosing the same range again thus keeps the typed entries.
  function setRange(range: { startDate: Date; endDate: Date }) {
    setPlan({ ...plan, ...range });
    if (range.startDate.getTime() !== startDate.getTime() || range.endDate.getTime() !== endDate.getTime()) setTyped({});
  }
  // Unlike a change of the range, this keeps the typed entries.
  const pick = (day: string) => setPlan({ ...plan, picked: toggled(picked, day) });

  async function save() {
    // Untouched products are included with their default entry. The order is that of the page, so
    // the first wrong entry found is also the topmost one.
    const entries = products.map((product) => [product.id, entryOf(product)] as const);
    const wrong = entries.find(([, entry]) => Object.values(entryErrors(entry)).some(Boolean));
    // If both the customer and an entry are wrong, the page scrolls to the top, for the customer.
    if (customerId === undefined || wrong) {
      // `isTried` keeps its old value until the next render. The check for the toast below thus
      // still sees `false` at the first press and `true` at the second.
      setTried(true);
      // The error may be out of sight.
      page.current?.scrollTo({ y: customerId !== undefined && wrong ? yPositions.current[wrong[0]] : 0 });
      // In an untouched form, the mark on the field says enough at the first press.
      if (isTried || Object.keys(typed).length > 0) showToast(t('validation.fixError'));
      return;
    }
    // This can be empty although no entry is wrong, because empty fields pass the check above.
    const customerItems = bookedProducts(Object.fromEntries(entries));
    if (customerItems.length === 0) return showToast(t('message.validationSelectAProduct'));
    if (dates.length === 0) return showToast(t('message.validationSelectADate'));
    const { success } = await addOrderBookingAction({ customerId, dates, shift, customerItems });
    // The form stays open with everything that was typed, so the user can press the button again.
    if (!success) return;
    showToast(t('message.added'));
    goBack();
  }

  return (
    <FormPage scroller={page} footer={<Button title={t('btn.save').toUpperCase()} onPress={save} />}>
      {pattern !== 'custom' && (
        <View style={styles.pair}>
          <DateField
            label={t('label.startDate')}
            value={startDate}
            min={today}
            max={lastDay}
            onChange={(date) => setRange({ startDate: date, endDate: laterOf(endDate, date) })}
            boxStyle={styles.half}
          />
          <DateField
            label={t('label.endDate')}
            value={endDate}
            min={today}
            max={lastDay}
            onChange={(date) => setRange({ startDate, endDate: date })}
            boxStyle={styles.half}
          />
        </View>
      )}
      <View style={[styles.pair, styles.wrap]}>
        <CustomerSelect
          required
          data={customers}
          value={customerId}
          error={isTried && customerId === undefined ? t('validation.required') : undefined}
          onChange={(id) => {
            setCustomerId(id);
            // An edit stores the quantity and the rate together. With a price of 50, typing the
            // quantity 2 stores the rate "50" too, and without this line the next customer, whose
            // price is 48, would still get 50.
            setTyped({});
          }}
          boxStyle={styles.wide}
        />
        <Select
          label={t('v2.scheduleDelivery.label.repeat')}
          data={datePatterns.map(({ value, title }) => ({ id: value, name: t(title) }))}
          value={pattern}
          onChange={(next) => setPlan({ ...plan, pattern: next, picked: [] })}
          boxStyle={styles.wide}
        />
      </View>
      <DayBadges days={dates.map(dateDMFormat)} />
      <View style={styles.shifts}>
        {shifts.map(({ value, title }) => (
          <CheckBoxInput key={value} title={t(title)} checked={shift === value} onPress={() => setShift(value)} style={styles.half} />
        ))}
      </View>
      {pattern === 'custom' && <MonthCalendar selected={picked} opensOn={today} min={today} max={lastDay} onDay={pick} />}
      {load.status === 'failed' && <NotLoaded onRetry={load.retry} />}
      {data && products.length === 0 && (
        <NoData text={t('message.noProductAdded')}>
          <Button title={t('btn.addProduct')} onPress={() => navigate('productForm')} />
        </NoData>
      )}
      {products.length > 0 && (
        <AppText kind="note" tone="inkSoft" style={styles.note}>
          {t('message.noteForAdvBooking')}
        </AppText>
      )}
      {products.map((product) => (
        <AdvanceProduct
          key={product.id}
          product={product}
          scheduled={scheduled.find(({ milkman_product_id }) => milkman_product_id === product.id)?.quantity}
          entry={entryOf(product)}
          showsErrors={isTried}
          onChange={(entry) => setTyped({ ...typed, [product.id]: entry })}
          onLayout={({ nativeEvent }) => {
            // Kept in a ref, as a state would render the page again for each product that is laid
            // out. A product that moves reports its new position here.
            yPositions.current[product.id] = nativeEvent.layout.y;
          }}
        />
      ))}
    </FormPage>
  );
}

/**
 * Loads what the customer's schedules deliver on the first day. If that fails, the previous result is cleared, as it was for another
 * choice.
 */
function useScheduledProducts(customerId: number | undefined, shift: Shift, date: Date) {
  // While this is empty, no product shows a scheduled quantity.
  const [scheduled, setScheduled] = useState<ScheduledProduct[]>([]);
  // An effect event reads the current shift and day when it is called, without being a dependency
  // itself. That is why the effect below has to name them.
  const load = useEffectEvent(async (id: number) => {
    // A failure brings no products, so the default empty list is what clears the previous result.
    // A cancelled request must not do that, or it could wipe out the answer to a later one.
    const { scheduledProducts = [], isCancelReq } = await getCustomerScheduledProductsForDateShiftAction({ customerId: id, shift, date });
    if (!isCancelReq) setScheduled(scheduledProducts);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another shift or day needs a new request
  useEffect(() => {
    // Dependencies are compared by identity, so a new `Date` object sends a request even for the
    // same day. Changing only the end of the range passes on the same start object and sends none.
    if (customerId !== undefined) void load(customerId);
  }, [customerId, shift, date]);
  return scheduled;
}

/**
 * `wide` asks for 165 per field, so two fields share a line only if it has 330 and the gap.
 * Otherwise they wrap, and growing makes each fill its line. `rowGap: 0` then overrides the gap of
 * `pair` between the lines.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
  // On a narrow phone, the customer has a line of their own.
  wrap: { flexWrap: 'wrap', rowGap: 0 },
  wide: { flexGrow: 1, flexBasis: 165 },
  shifts: {
    marginTop: space.m,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: color.brandDark,
    borderRadius: radius.field,
  },
  note: { marginTop: space.m },
});
