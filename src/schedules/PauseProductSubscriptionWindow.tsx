/*
 * Asks for the start of a pause and an optional date to resume, and creates the pause for the
 * given schedule. The form library holds both dates, and watching them lets the earliest resume
 * date follow the chosen start. After a successful save the window closes first and then calls
 * `onSaved`; after a failure it stays open.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { AppText } from '../components/AppText';
import { FormSheet } from '../components/FormSheet';
import { FormDate } from '../components/RenderFormInputField';
import { required } from '../components/validators';
import { useText } from '../core/i18n';
import { dateWithoutTime, getFutureDate, getFutureDateFromDate } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import { space } from '../core/theme';
import type { Schedule } from './schedule';
import { createPauseProductSubscriptionAction } from './scheduleActions';

type Props = { visible: boolean; onClose: () => void; schedule: Schedule; onSaved: () => unknown };

/** From when on a schedule rests, and until when if that is known. */
export function PauseProductSubscriptionWindow({ visible, onClose, schedule, onSaved }: Props) {
  const t = useText();
  // Made once, so the earliest start stays the same while the window is mounted.
  const [today] = useState(() => dateWithoutTime(new Date()));
  const { control, handleSubmit, setValue } = useForm<{ startDate?: Date; resumeDate?: Date }>();
  // `today` only stands in for the limits below. The form itself has no start until one is picked,
  // and the `required` rule asks for it.
  const { startDate = today, resumeDate } = useWatch({ control });
  const nextDay = (date: Date) => getFutureDateFromDate(date, 1);

  // Keeps the resume date after the start. With a resume date of 12 May, a new start on 12 May
  // moves it to 13 May, while a start on 11 May leaves it. Without a resume date nothing happens.
  const startOn = (date: Date) => resumeDate && resumeDate <= date && setValue('resumeDate', nextDay(date));

  const save = handleSubmit(async (pause) => {
    // The field's rule already demands a start. This check also narrows the type, so the call
    // below can pass a `startDate` that isn't optional.
    if (!pause.startDate) return;
    const { success, message } = await createPauseProductSubscriptionAction(schedule.id, { ...pause, startDate: pause.startDate });
    showSnackbarMessage({ message, isError: !success, isInfinite: true });
    if (!success) return;
    onClose();
    onSaved();
  });

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('btn.PauseSubscription')}
      submitTitle={t('btn.save')}
      onSubmit={save}
      closeTitle={t('btn.close')}
      busyTitle={t('btn.submitting')}
    >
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
      <FormDate
        control={control}
        name="resumeDate"
        label={t('label.resumeDate')}
        optional
        min={nextDay(startDate)}
        max={getFutureDate(365)}
      />
      <AppText tone="inkSoft" style={{ marginTop: space.m }}>
        Note: If you don't choose resume date then you have to resume this subscription manually.
      </AppText>
    </FormSheet>
  );
}
