import { useState } from 'react';
import { AppText } from '../components/AppText';
import { DateField } from '../components/DateField';
import { FormSheet } from '../components/FormSheet';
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
  const [today] = useState(() => dateWithoutTime(new Date()));
  const [startDate, setStartDate] = useState<Date>();
  const [resumeDate, setResumeDate] = useState<Date>();
  const [isTried, setTried] = useState(false);
  const nextDay = (date: Date) => getFutureDateFromDate(date, 1);

  function start(date: Date) {
    setStartDate(date);
    if (resumeDate && resumeDate <= date) setResumeDate(nextDay(date));
  }

  async function save() {
    setTried(true);
    if (!startDate) return;
    const { success, message } = await createPauseProductSubscriptionAction(schedule.id, { startDate, resumeDate });
    showSnackbarMessage({ message, isError: !success, isInfinite: true });
    if (!success) return;
    onClose();
    onSaved();
  }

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
      <DateField
        label={t('label.startDate')}
        required
        value={startDate}
        min={today}
        max={getFutureDate(60)}
        error={isTried && !startDate ? t('validation.required') : undefined}
        onChange={start}
      />
      <DateField
        label={t('label.resumeDate')}
        optional
        value={resumeDate}
        min={nextDay(startDate ?? today)}
        max={getFutureDate(365)}
        onChange={setResumeDate}
      />
      <AppText tone="inkSoft" style={{ marginTop: space.m }}>
        Note: If you don't choose resume date then you have to resume this subscription manually.
      </AppText>
    </FormSheet>
  );
}
