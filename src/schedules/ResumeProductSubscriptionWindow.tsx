import { useState } from 'react';
import { DateField } from '../components/DateField';
import { FormSheet } from '../components/FormSheet';
import { useText } from '../core/i18n';
import { getFutureDate } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import type { Schedule } from './schedule';
import { resumePauseProductSubscriptionAction } from './scheduleActions';

type Props = { visible: boolean; onClose: () => void; schedule: Schedule; onSaved: () => unknown };

/** From when on a paused schedule delivers again. */
export function ResumeProductSubscriptionWindow({ visible, onClose, schedule, onSaved }: Props) {
  const t = useText();
  const [resumeDate, setResumeDate] = useState<Date>();
  const [isTried, setTried] = useState(false);
  const pause = schedule.pause_product_subscription;

  async function save() {
    setTried(true);
    if (!resumeDate || !pause) return;
    const ids = { id: pause.id, customerDeliveryPreferenceId: schedule.id };
    const { success, message } = await resumePauseProductSubscriptionAction(ids, resumeDate);
    showSnackbarMessage({ message, isError: !success, isInfinite: true });
    if (!success) return;
    onClose();
    onSaved();
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title="Resume Subscription!"
      height={0.4}
      submitTitle={t('btn.save')}
      onSubmit={save}
      closeTitle={t('btn.close')}
      busyTitle={t('btn.submitting')}
    >
      <DateField
        label="Resume Date"
        placeholder="Resume Date"
        required
        value={resumeDate}
        min={new Date()}
        max={getFutureDate(365)}
        error={isTried && !resumeDate ? t('validation.required') : undefined}
        onChange={setResumeDate}
      />
    </FormSheet>
  );
}
