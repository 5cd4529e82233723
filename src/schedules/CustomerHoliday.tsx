/*
 * Loads the leaves of one day into a list below a month calendar, whose dots come from the same
 * answer. A chosen day goes into the `chosen` ref first, then the list refreshes, and its loader
 * reads the ref and copies the day to `shown` once the answer is good. The three forms for adding,
 * bulk adding and cancelling share one opening, start at the chosen day and refresh the list when
 * they are done. Deleting a leave takes its row out of the list without loading again.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { MonthCalendar } from '../components/form/MonthCalendar';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { useList } from '../components/list/useList';
import { Shelf } from '../components/Shelf';
import { useToday } from '../components/useToday';
import { SpeedDial } from '../components/window/SpeedDial';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { calenderDFormat, dateDMFormat, dateWithoutTime, laterOf } from '../core/Lib/dates';
import { askToDelete, showToast } from '../core/messages';
import type { ScreenProps } from '../core/routes';
import { removeById } from '../core/slices/rows';
import { color, space } from '../core/theme';
import { AddBulkCustomerHolidayLeaveModal } from './AddBulkCustomerHolidayLeaveModal';
import { AddLeaveModal } from './AddLeaveModal';
import { CancelRangeModal } from './CancelRangeModal';
import { cancelMultipleLeaves, delCustomerHolidays, getCustomerHolidays, type Leave } from './customerHolidayActions';
import { LeaveCard } from './LeaveCard';

/** The colours of the dots under a day: one dot for each leave, but not more than three. */
const DOTS = ['mediumvioletred', 'lightskyblue', 'indigo'];

/**
 * Which of the three forms is open, and the day it starts with. The day is fixed at opening, so a
 * later choice in the calendar doesn't change an open form.
 */
type Form = { kind: 'add' | 'bulk' | 'cancel'; date: Date };

/** A calendar of all customers' leaves. If it was opened for one customer, choosing a day also opens the form for their leave. */
export default function CustomerHoliday({ route }: ScreenProps<'customerHoliday'>) {
  const t = useText();
  // Undefined if the screen was opened for all customers. With an id, the form to add a leave
  // opens at once and after each choice of a day, with that customer passed to it.
  const customerId = route.params?.id;
  const today = useToday();
  /** The day that was chosen last, or undefined for today. */
  const chosen = useRef(route.params?.date);
  // Only the first render's value counts for `shown`, as useState ignores it later. From then on,
  // the loader moves `shown`.
  const first = chosen.current ?? today;
  /** The day that loaded last, which stays if another one fails to load, and the number of leaves on each day. */
  const [shown, setShown] = useState<{ date: Date; count: Record<string, number> }>({ date: first, count: {} });
  // Without a customer, nothing is open at the start. With one, the form opens on the day from the
  // route, or on today if the route has none.
  const form = useOpening<Form>(customerId === undefined ? undefined : { kind: 'add', date: first });

  const list = useList<Leave>(
    async (_, isBGCall) => {
      // Read at the time of the call and not at render, so a refresh right after a choice already
      // asks for the new day. As long as no day was chosen, this follows `today`.
      const date = chosen.current ?? today;
      const result = await getCustomerHolidays(date, isBGCall);
      // Returning before `setShown` keeps the calendar's mark, the dots and the text for an empty
      // list on the day that loaded last.
      if (!result.success) return result;
      // Day and counts are set together, so the marked day and the dots always come from the same
      // answer.
      setShown({ date, count: result.holidayCount });
      return { success: true, rows: result.holidays };
    },
    { wanted: today },
  );
  // Takes the day from the ref and not from `shown`, which still holds the previous day while a
  // new one loads.
  const open = (kind: Form['kind']) => form.open({ kind, date: chosen.current ?? today });
  function choose(day: Date) {
    // Must come before `open` and `refresh`, as both read the ref. If it came later, the form and
    // the list would get the previous day.
    chosen.current = day;
    if (customerId !== undefined) open('add');
    list.refresh();
  }

  async function remove({ id, customer }: Leave) {
    const { success } = await delCustomerHolidays({ customerId: customer.id, holidayId: id });
    // After a failed deletion the row stays, and no toast says that it was deleted.
    if (!success) return;
    showToast(t('message.deleted'));
    // Works on the rows held at that moment, so a list that changed while the service was
    // answering isn't overwritten with an older one.
    list.changeRows((held) => removeById(held, id));
  }
  // Asks first, naming the customer and the date, as one customer can have several leaves in the
  // data. `remove` runs only after a yes.
  const askToRemove = (leave: Leave) =>
    askToDelete({ whom: `${leave.customer.name}, ${dateDMFormat(leave.date)}`, onYes: () => remove(leave) });

  return (
    <View style={styles.fill}>
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(leave) => <LeaveCard leave={leave} onDelete={() => askToRemove(leave)} />}
        empty={<NoData image="LeaveMangImg" text={t('message.noCustomerOnLeave', { date: dateDMFormat(shown.date) })} />}
        hasFab
        panel={
          <>
            <Shelf behind={60} />
            <CardLayout cardStyle={styles.month} cardItemStyle={styles.monthContent}>
              <MonthCalendar
                opensOn={new Date()}
                selected={[calenderDFormat(shown.date)]}
                marks={{ title: t('tabs.leave'), count: shown.count, colors: DOTS }}
                // The service gets a chosen day as midnight UTC. In America, that would still be the day before.
                onDay={(day) => choose(laterOf(new Date(day), dateWithoutTime(day)))}
                onMove={(day) => choose(dateWithoutTime(day))}
              />
            </CardLayout>
          </>
        }
      />
      <SpeedDial
        label={t('label.addLeaves')}
        name="add"
        actions={[
          { title: t('label.cancelLeaves'), icon: { name: 'delete' }, tint: color.danger, onPress: () => open('cancel') },
          { title: t('label.addLeaves'), icon: { name: 'add' }, onPress: () => open('add') },
          { title: t('label.addBulkCustomersLeave'), icon: { name: 'add' }, onPress: () => open('bulk') },
        ]}
      />
      {form.render((window, { kind, date }) => {
        // Only this form gets the customer. The bulk form chooses its own, and anything that is
        // neither 'add' nor 'bulk' ends at the cancel form below.
        if (kind === 'add') return <AddLeaveModal {...window} date={date} customerId={customerId} onSaved={list.refresh} />;
        if (kind === 'bulk') return <AddBulkCustomerHolidayLeaveModal {...window} date={date} onSaved={list.refresh} />;
        return (
          <CancelRangeModal
            {...window}
            title={t('label.cancelCustomerHoliday')}
            submitTitle={t('btn.cancelLeaves')}
            date={date}
            cancel={cancelMultipleLeaves}
            onCancelled={list.refresh}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  month: { marginTop: 0 },
  monthContent: { paddingVertical: space.xs, paddingHorizontal: space.xs },
});
