/*
 * Serves two cases with one form, and `pause` on the schedule decides between them. Without a
 * pause, it asks for a start and an optional resume date and creates a pause. With one, it hides
 * the start, demands a resume date and sends it for the existing pause. Both cases share the
 * message at the end, and both close the window and call `onSaved` only after a success.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { AppText } from '../components/AppText';
import { FormSheet } from '../components/form/FormSheet';
import { FormDate } from '../components/form/RenderFormInputField';
import { required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { dateWithoutTime, getFutureDate, getFutureDateFromDate } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import { space } from '../core/theme';
import type { Schedule } from './schedule';
import { createPauseProductSubscriptionAction, type PauseDates, resumePauseProductSubscriptionAction } from './scheduleActions';

type Props = { visible: boolean; onClose: () => void; schedule: Schedule; onSaved: () => unknown };

/** Pauses a schedule, with an optional date to resume it. For a paused schedule, it only sets that date. */
export function PauseWindow({ visible, onClose, schedule, onSaved }: Props) {
  const t = useText();
  // Truthy if the schedule already has a pause. It switches the title, the fields, their rules and
  // the action.
  const pause = schedule.pause_product_subscription;
  const [today] = useState(() => dateWithoutTime(new Date()));
  const { control, handleSubmit, setValue } = useForm<PauseDates>();
  // For a paused schedule the start field isn't rendered, so `startDate` here stays `today`. For a
  // new pause it is `today` only until one is picked, and just for the limit of the resume date.
  const { startDate = today, resumeDate } = useWatch({ control });
  const nextDay = (date: Date) => getFutureDateFromDate(date, 1);

  // A start on or after the chosen resume date moves that date to the day after the start: with a
  // resume date of 5 June, a start on 8 June gives 9 June. An earlier start or an empty resume
  // date changes nothing.
  const startOn = (date: Date) => resumeDate && resumeDate <= date && setValue('resumeDate', nextDay(date));

  const save = handleSubmit(async (dates) => {
    // Resuming needs two ids, that of the pause and that of the schedule it belongs to. A new
    // pause has no id yet, so the schedule's is enough.
    const { success, message } = pause
      ? await resumePauseProductSubscriptionAction({ id: pause.id, customerDeliveryPreferenceId: schedule.id }, dates)
      : await createPauseProductSubscriptionAction(schedule.id, dates);
    showSnackbarMessage({ message, isError: !success, isInfinite: true });
    // The message appears either way, but after a failure the window stays open with the dates,
    // ready for another try.
    if (!success) return;
    onClose();
    onSaved();
  });

  // A new pause can end on the day after its start at the earliest, while an existing one can end
  // today. The resume date has a `required` rule only in the second case.
  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      closeOnPull
      title={pause ? 'Resume Subscription!' : t('btn.PauseSubscription')}
      submitTitle={t('btn.save')}
      onSubmit={save}
      closeTitle={t('btn.close')}
      busyTitle={t('btn.submitting')}
    >
      {!pause && (
        <FormDate
          control={control}
          name="startDate"
          label={t('label.startDate')}
          required
          min={today}
          max={getFutureDate(60)}
          rules={[required]}
          onPick={startOn}
        />
      )}
      <FormDate
        control={control}
        name="resumeDate"
        label={t('label.resumeDate')}
        required={Boolean(pause)}
        optional={!pause}
        min={pause ? today : nextDay(startDate)}
        max={getFutureDate(365)}
        rules={pause ? [required] : []}
      />
      {!pause && (
        <AppText tone="inkSoft" style={{ marginTop: space.m }}>
          Note: If you don't choose resume date then you have to resume this subscription manually.
        </AppText>
      )}
    </FormSheet>
  );
}
