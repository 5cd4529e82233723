/*
 * Asks for the date on which a paused schedule starts again and sends it with the ids of the pause
 * and the schedule. The date is required and lies between today and 365 days ahead. The service's
 * message is shown in either case, and after a success the window closes before `onSaved` runs.
 */
import { useForm } from 'react-hook-form';
import { FormSheet } from '../components/FormSheet';
import { FormDate } from '../components/RenderFormInputField';
import { required } from '../components/validators';
import { useText } from '../core/i18n';
import { getFutureDate } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import type { Schedule } from './schedule';
import { resumePauseProductSubscriptionAction } from './scheduleActions';

type Props = { visible: boolean; onClose: () => void; schedule: Schedule; onSaved: () => unknown };

/** From when on a paused schedule delivers again. */
export function ResumeProductSubscriptionWindow({ visible, onClose, schedule, onSaved }: Props) {
  const t = useText();
  const { control, handleSubmit } = useForm<{ resumeDate?: Date }>();
  // Can be absent, as a schedule need not be paused. The form still renders then, but `save` does
  // nothing.
  const pause = schedule.pause_product_subscription;

  const save = handleSubmit(async ({ resumeDate }) => {
    // Narrows both types for the call below: the field's rule covers an empty date, but nothing in
    // the form covers a schedule without a pause.
    if (!resumeDate || !pause) return;
    const ids = { id: pause.id, customerDeliveryPreferenceId: schedule.id };
    const { success, message } = await resumePauseProductSubscriptionAction(ids, resumeDate);
    showSnackbarMessage({ message, isError: !success, isInfinite: true });
    // Keeps the window and the picked date after a failure.
    if (!success) return;
    onClose();
    onSaved();
  });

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
      <FormDate
        control={control}
        name="resumeDate"
        label="Resume Date"
        placeholder="Resume Date"
        required
        min={new Date()}
        max={getFutureDate(365)}
        rules={[required]}
      />
    </FormSheet>
  );
}
