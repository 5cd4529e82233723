/*
 * Lists a customer's schedules and lets the user add, edit, pause, resume and delete them. The
 * rows belong to `useList`: a saved or deleted schedule is patched into them locally, whereas a
 * change to a pause loads the list again. The form and the pause window each have an opening that
 * carries the schedule they were opened for. `forNewCust` decides where going back and finishing
 * lead, and whether the step can be skipped.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout } from '../components/CardLayout';
import { NotLoaded } from '../components/list/NotLoaded';
import { UserListLoader } from '../components/list/Placeholders';
import { PullToRefresh } from '../components/list/PullToRefresh';
import { useList } from '../components/list/useList';
import { Foot, Page } from '../components/Page';
import { Picture } from '../components/Picture';
import { Shelf } from '../components/Shelf';
import { useLeave } from '../components/useLeave';
import { CancelButton } from '../components/window/CancelButton';
import { useBackPress } from '../components/window/useBackPress';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { Permission } from '../core/Permission';
import type { ScreenProps } from '../core/routes';
import { removeById, replaceById } from '../core/slices/rows';
import { space } from '../core/theme';
import { FormSteps } from '../customers/profile/FormSteps';
import { PauseWindow } from './PauseWindow';
import { ScheduleDeliveryCard } from './ScheduleDeliveryCard';
import { ScheduleDeliveryWindow } from './ScheduleDeliveryWindow';
import type { Schedule } from './schedule';
import { cancelPauseProductSubscriptionAction, deleteScheduledProductAction, getScheduledProductsAction } from './scheduleActions';

/** A customer's schedules. This is the last step for a new customer, and also a screen of its own. */
export default function V2ScheduleDelivery({ route }: ScreenProps<'v2ScheduleDelivery'>) {
  const t = useText();
  const { id, forNewCust = false, isNewCusVisitFirstTime = false } = route.params;
  const { goBack, replace } = useLeave();
  // A customer who was just created has no schedules yet, so the first load needs no request.
  const isNew = useRef(isNewCusVisitFirstTime);
  // The subject is the schedule to edit; undefined opens the form for a new one.
  const form = useOpening<Schedule | undefined>();
  const pause = useOpening<Schedule>();

  // Replaces this screen with the billing step, for the back press as well as for the `goesBack`
  // option of the list.
  const stepBack = () => replace('v2CustomerBillingDetail', { id, forNewCust });
  // For an existing customer no handler is passed, so this screen adds no back behaviour of its
  // own.
  useBackPress(forNewCust ? stepBack : undefined);

  const { status, rows, changeRows, refresh } = useList<Schedule>(
    async () => {
      // The flag is cleared on first use, so each later load, such as a pull to refresh, does send
      // the request.
      if (isNew.current) {
        isNew.current = false;
        return { success: true };
      }
      const result = await getScheduledProductsAction({ id, forNewCust });
      if (!result.success) return result;
      const schedules = result.deliveryPreferences;
      // A request without a response may have ended the pause anyway. Then there is nothing left to resume.
      const isPaused = schedules.some((one) => one.id === pause.subject?.id && one.pause_product_subscription);
      // Closes the window only if the schedule had a pause when it was opened and the new rows
      // show none. If schedule 7 was opened with a pause and comes back without one, the window
      // closes; if it was opened to add a pause, it stays open.
      if (pause.subject?.pause_product_subscription && !isPaused) pause.close();
      return { success: true, rows: schedules };
    },
    { goesBack: forNewCust ? stepBack : true, isLoaded: isNewCusVisitFirstTime },
  );
  // Covers the first load and later reloads alike; the buttons in the foot are disabled during
  // both.
  const isLoading = status === 'loading' || status === 'refreshing';
  // Also true before the first rows arrive and after a failed first load. The "nothing scheduled"
  // card therefore also requires the status `ready`, and `NotLoaded` covers the case where loading
  // has ended in another status.
  const isEmpty = rows.length === 0;

  // Serves both creating and editing: a schedule with a known id replaces its row in place, and
  // one with a new id is appended. With rows 4 and 9, saving 9 swaps that row, while saving 12
  // gives 4, 9, 12.
  const keep = (saved: Schedule) =>
    changeRows((held) => (held.some((one) => one.id === saved.id) ? replaceById(held, saved) : [...held, saved]));

  // The row goes only after the service has confirmed the deletion, and no reload follows.
  // Removing the last row brings back the foot of the empty list.
  async function remove(scheduleId: number) {
    const { success, message } = await deleteScheduledProductAction({ id: scheduleId, customerId: id });
    if (!success) return;
    showSnackbarMessage({ message: message || t('message.deleted') });
    changeRows((held) => removeById(held, scheduleId));
  }

  // Needs two ids: that of the pause and that of the schedule it belongs to. A schedule without a
  // pause is ignored.
  async function cancelPause({ id: scheduleId, pause_product_subscription }: Schedule) {
    if (!pause_product_subscription) return;
    const ids = { id: pause_product_subscription.id, customerDeliveryPreferenceId: scheduleId };
    const { success, message } = await cancelPauseProductSubscriptionAction(ids);
    // The rows still contain the old pause at this point, so they are loaded again instead of
    // being patched.
    if (success) refresh();
    showSnackbarMessage({ message, isError: !success, isInfinite: true, delay: success ? 500 : 100 });
  }

  // An existing customer's screen simply goes back. For a new customer the screen is replaced: a
  // milkman gets the customer's profile, anyone else the customer list.
  function finish() {
    if (!forNewCust) goBack();
    else if (Permission.isMilkman()) replace('v2ShowCustomerProfile', { id, forNewCust, moveToCustomers: true });
    else replace('customers');
  }
  // Reached through the skip button, which exists only for a new customer without schedules.
  // "Continue" in the alert then leaves in the same way as `finish`.
  const confirmBeforeLeave = () =>
    showAlert({
      title: t('message.productNotAssigned'),
      message: t('message.productNotAssignedMsg'),
      buttons: [
        { text: t('btn.close'), cancel: true },
        { text: t('btn.continue'), onPress: finish },
      ],
    });

  const add = () => form.open(undefined);
  return (
    <Page
      foot={
        <Foot>
          {forNewCust && isEmpty && (
            <CancelButton title={t('btn.skip').toUpperCase()} disabled={isLoading} onPress={confirmBeforeLeave} style={styles.one} />
          )}
          {isEmpty ? (
            <Button title={t('btn.schedulProduct')} disabled={isLoading} onPress={add} style={forNewCust && styles.two} />
          ) : (
            <Button title={t('btn.continue').toUpperCase()} disabled={isLoading} onPress={finish} />
          )}
        </Foot>
      }
    >
      <ScrollView
        contentContainerStyle={styles.page}
        refreshControl={<PullToRefresh refreshing={isLoading && !isEmpty} onRefresh={refresh} />}
      >
        <Shelf behind={70} />
        <View style={styles.top}>
          <Picture name="ProductBookingImg" size={62} disc={100} />
          {forNewCust && <FormSteps steps={3} />}
        </View>
        {isEmpty && !isLoading && status !== 'ready' && <NotLoaded onRetry={refresh} />}
        {isEmpty && status === 'ready' && (
          <CardLayout cardItemStyle={styles.empty}>
            <AppText align="center">{t('message.productNotScheduledForDelivery')}</AppText>
            <Button small look="outline" title={t('btn.schedulProduct')} onPress={add} />
          </CardLayout>
        )}
        {isLoading && <UserListLoader iRow={4} />}
        {rows.map((schedule) => (
          <ScheduleDeliveryCard
            key={schedule.id}
            schedule={schedule}
            onEdit={() => form.open(schedule)}
            onPause={() => pause.open(schedule)}
            onCancelPause={() => cancelPause(schedule)}
            onDelete={() => remove(schedule.id)}
          />
        ))}
        {!isEmpty && (
          <Button
            small
            look="outline"
            title={`+ ${t('btn.addMoreDeliveryProduct')}`}
            disabled={isLoading}
            onPress={add}
            style={styles.addMore}
          />
        )}
      </ScrollView>
      {form.render((window, schedule) => (
        <ScheduleDeliveryWindow {...window} customerId={id} forNewCust={forNewCust} selected={schedule} onSaved={keep} />
      ))}
      {pause.render((window, schedule) => (
        <PauseWindow {...window} schedule={schedule} onSaved={refresh} />
      ))}
    </Page>
  );
}

/**
 * `one` and `two` share the foot's row 1:2, so the schedule button gets the larger part beside the
 * skip button.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: space.l },
  top: { alignItems: 'center', paddingVertical: space.s },
  empty: { gap: space.m, alignItems: 'center' },
  addMore: { alignSelf: 'flex-end', margin: space.s },
  one: { flex: 1, paddingHorizontal: space.s },
  two: { flex: 2 },
});
