/*
 * Loads the bookings of one day, in groups, below a calendar that marks the days with bookings.
 * Choosing a day, filtering by status and reloading after a change all go through `load`, which
 * writes `wanted` and refreshes the list. The loader reads `wanted` and, on success, moves `shown`
 * to that day and drops the status. Approving, rejecting and deleting go through `take`, which
 * reloads afterwards, and the header's menu sets the filter.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { MonthCalendar } from '../components/form/MonthCalendar';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { useList } from '../components/list/useList';
import { Shelf } from '../components/Shelf';
import { Menu } from '../components/window/Menu';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { calenderDFormat, dateDMFormat } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import type { ScreenProps } from '../core/routes';
import { color, space } from '../core/theme';
import { BookingCard, type BookingStep } from './BookingCard';
import { type Booking, type BookingStatus, groupBookings } from './booking';
import { FabBtn } from './FabBtn';
import { MoreDetailWindow } from './MoreDetailWindow';
import { delOrderBookingAction, getOrderBookingsAction, updateOrderBookingAction } from './orderBookingActions';

const DOT = [color.pending];

/** The advance bookings for a day, which the user can approve or reject. */
export default function OrderBookingScreen({ route }: ScreenProps<'orderBooking'>) {
  const t = useText();
  const navigation = useNavigation();
  // Kept in state so that both the ref and `shown` start with the same moment, and no later render
  // makes a new date.
  const [first] = useState(() => route.params?.date ?? new Date());
  /** The day and status to load next. The status applies until its bookings have loaded. */
  const wanted = useRef<{ date: Date | string; status?: BookingStatus }>({ date: first });
  const [shown, setShown] = useState<{ date: Date | string; count: Record<string, number> }>({ date: first, count: {} });
  const details = useOpening<Booking>();

  const list = useList<Booking[]>(
    async (_, isBGCall) => {
      // Read from the ref at the time of the call, so the refresh in `load` sees what was written
      // just before it, without waiting for a render.
      const { date, status } = wanted.current;
      const result = await getOrderBookingsAction(date, status, isBGCall);
      // Leaves `wanted` and `shown` as they are: the calendar stays on the day that loaded last,
      // and the next call asks for the same day and status.
      if (!result.success) return result;
      // The status is used up here. After a filter by 'pending' on 10 May, this leaves only 10
      // May, so the next refresh in the background loads all bookings of that day.
      wanted.current = { date };
      setShown({ date, count: result.bookingCount });
      // Each row is a group of bookings, not a single one. The list takes the id of a group's
      // first booking as the key.
      return { success: true, rows: groupBookings(result.bookings) };
    },
    { staleAfter: 'changesByOthers' },
  );
  // Without a date it loads the day that is shown, not one that failed to load. Without a status
  // it loads all bookings, which is how a filter is cleared.
  function load(date = shown.date, status?: BookingStatus) {
    wanted.current = { date, status };
    list.refresh();
  }

  // If the bookings of a status have failed to load, a retry asks for them again. After a return, all bookings show, as one may be new.
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        // Keeps the day that was asked for and drops only the status.
        wanted.current = { date: wanted.current.date };
      }),
    [navigation],
  );

  // An effect event sees the `load` of the latest render, and so the day that is shown now. A
  // plain function in the effect below would keep the day from when the header was set. Passing
  // undefined picks the default date.
  const filter = useEffectEvent((status: BookingStatus) => load(undefined, status));
  // Puts the filter menu into the header. It runs again when `t` changes, so that the titles
  // follow the language, but not for each chosen day.
  useEffect(() => {
    const item = (status: BookingStatus) => ({ title: t(`btn.${status}`), onPress: () => filter(status) });
    navigation.setOptions({
      headerRight: () => (
        <Menu
          family="Ionicons"
          name="filter-outline"
          color={color.white}
          label={t('v2.filters.label.filters')}
          heading={t('v2.filters.label.filters')}
          items={[item('approved'), item('pending'), item('rejected')]}
        />
      ),
    });
  }, [navigation, t]);

  async function take(step: BookingStep, { id, milkman_buyer_customer_id }: Booking) {
    const ids = { customerId: milkman_buyer_customer_id, orderId: id };
    // Any step other than 'delete' is itself the new status and is sent as it is.
    const isDeletion = step === 'delete';
    const { success } = isDeletion ? await delOrderBookingAction(ids) : await updateOrderBookingAction({ ...ids, status: step });
    // After a failure nothing is reloaded and no success is reported.
    if (!success) return;
    showSnackbarMessage({ message: t(isDeletion ? 'message.deleted' : 'message.recordUpdated'), delay: 100 });
    // Loads the shown day again without a status, which also brings the calendar's counts up to
    // date.
    load();
  }

  // The list's own `refresh` is replaced by `load()`, so a refresh from the list also drops a
  // filter and asks for the shown day. It is wrapped so that no argument of the caller ends up as
  // a date.
  return (
    <View style={styles.fill}>
      <List
        list={{ ...list, refresh: () => load() }}
        data={list.rows}
        keyExtractor={([booking]) => String(booking?.id)}
        renderItem={(group) => <BookingCard bookings={group} onStep={take} onMore={details.open} />}
        empty={<NoData image="ProductBookingImg" text={t('message.noAdvanceOrderFound', { date: dateDMFormat(shown.date) })} />}
        end={<EndOfList />}
        hasFab
        isPanelFixed
        panel={
          <>
            <Shelf behind={60} />
            <CardLayout cardStyle={styles.calendar} cardItemStyle={styles.calendarContent}>
              <MonthCalendar
                foldable
                hasToday
                selected={[calenderDFormat(shown.date)]}
                marks={{ title: t('label.orderBooking'), count: shown.count, colors: DOT }}
                onDay={load}
              />
            </CardLayout>
          </>
        }
      />
      <FabBtn onCancelled={load} />
      {details.render((window, booking) => (
        <MoreDetailWindow {...window} booking={booking} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  calendar: { marginTop: 0 },
  calendarContent: { paddingVertical: 0, paddingHorizontal: space.xs },
});
