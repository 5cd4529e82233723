/*
 * Combines the choice of a repeat with a preview of the coming dates and, for 'week_days' only,
 * the buttons for the days. The draft stays with the parent: each change goes up as a partial
 * object, and the new values come back as props.
 */
import { Select } from '../components/form/Select';
import { useText } from '../core/i18n';
import { CustomDaySelection } from './CustomDaySelection';
import { DateRangeBadge } from './DateRangeBadge';
import { repeats, type ScheduleDraft } from './schedule';

type Repeat = Pick<ScheduleDraft, 'recurring_type' | 'custom_days'>;
type Props = {
  schedule: Repeat & Pick<ScheduleDraft, 'start_date' | 'end_date'>;
  /**
   * Gets only the fields that change, so the parent has to merge them into its draft and not
   * replace it.
   */
  onChange: (changes: Partial<Repeat>) => void;
};

/** Chooses how often something is delivered, and on which weekdays. */
export function RepeatFields({ schedule: { recurring_type, custom_days, start_date, end_date }, onChange }: Props) {
  const t = useText();
  // A new repeat also empties `custom_days`, so days chosen for 'week_days' don't stay in the
  // draft of another repeat.
  return (
    <>
      <Select
        label={t('v2.scheduleDelivery.label.repeat')}
        required
        sheet
        data={repeats.map(({ value, title }) => ({ id: value, name: t(title) }))}
        value={recurring_type}
        onChange={(picked) => onChange({ recurring_type: picked, custom_days: [] })}
      />
      <DateRangeBadge recurringType={recurring_type} startDate={start_date} endDate={end_date} />
      {recurring_type === 'week_days' && (
        <CustomDaySelection customDays={custom_days} onChange={(days) => onChange({ custom_days: days })} />
      )}
    </>
  );
}
