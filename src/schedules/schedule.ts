import { integerNumber, numberOnly, type Rule, required } from '../components/form/validators';
import type { TextKey } from '../core/i18n';
import { alternateDays, dateWithoutTime, everyTrdDays, getDiffOfDates, laterOf } from '../core/Lib/dates';
import { isEmpty } from '../core/Lib/values';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';

export type Shift = 'morning' | 'evening';
export type RecurringType = 'daily' | 'alternate_days' | 'every_trd_day' | 'week_days';

export const shifts: { value: Shift; title: TextKey }[] = [
  { value: 'morning', title: 'label.morning' },
  { value: 'evening', title: 'label.evening' },
];

/** How often something is delivered. "trd" is how the service spells "third". */
export const repeats: { value: RecurringType; title: TextKey }[] = [
  { value: 'daily', title: 'schedule.daily' },
  { value: 'alternate_days', title: 'schedule.alternate_days' },
  { value: 'every_trd_day', title: 'schedule.every_trd_day' },
  { value: 'week_days', title: 'schedule.week_days' },
];

/** Nothing is delivered from the start date until the resume date. Without one, the pause lasts until somebody resumes the schedule. */
export type Pause = { id: number; start_date: string; resume_date: string | null };

/** A product that a customer gets regularly. */
export type Schedule = {
  id: number;
  product_id: number;
  product_name: string;
  product_pic_url: string;
  unit: string;
  quantity: number | string;
  shift: Shift;
  start_date: string;
  end_date?: string | null;
  is_ended: boolean;
  /** One entry for each chosen weekday, otherwise a single one without a day. */
  recurring_types?: { id: number; recurring_type: RecurringType; day_of_week: number | null }[] | null;
  pause_product_subscription?: Pause | null;
};

export const repeatOf = ({ recurring_types }: Schedule): RecurringType => recurring_types?.[0]?.recurring_type || 'daily';
export const weekDaysOf = ({ recurring_types }: Schedule) =>
  (recurring_types || []).flatMap(({ day_of_week }) => (isEmpty(day_of_week) ? [] : Number(day_of_week)));

/** The values of the form, with the service's names. */
export type ScheduleDraft = {
  /** None until a product is picked. */
  product?: Pick<MilkmanProduct, 'id' | 'product_name' | 'unit'>;
  shift: Shift;
  /** As typed. */
  quantity: string;
  start_date: Date;
  /** Whether the box for an end date is ticked. The date itself may still be missing. */
  hasEnd: boolean;
  end_date?: Date;
  recurring_type: RecurringType;
  custom_days: number[];
};

/** Starts on the first day of last month, so that the user can also enter past deliveries. */
export const newDraft = (today: Date): ScheduleDraft => ({
  shift: 'morning',
  quantity: '',
  start_date: new Date(today.getFullYear(), today.getMonth() - 1, 1),
  hasEnd: false,
  recurring_type: 'daily',
  custom_days: [],
});

export const draftOf = (schedule: Schedule): ScheduleDraft => ({
  product: { id: schedule.product_id, product_name: schedule.product_name, unit: schedule.unit },
  shift: schedule.shift || 'morning',
  // The service may send "3.0", which is no whole number of bottles.
  quantity: isEmpty(schedule.quantity) ? '' : String(Number(schedule.quantity)),
  start_date: schedule.start_date ? dateWithoutTime(schedule.start_date) : newDraft(new Date()).start_date,
  hasEnd: Boolean(schedule.end_date),
  end_date: schedule.end_date ? dateWithoutTime(schedule.end_date) : undefined,
  recurring_type: repeatOf(schedule),
  custom_days: weekDaysOf(schedule),
});

/** Changes the start date. An end date before it moves along. */
export const withStart = (draft: ScheduleDraft, start_date: Date): ScheduleDraft => ({
  ...draft,
  start_date,
  end_date: draft.end_date && laterOf(draft.end_date, start_date),
});

/** Returns an unchanged date as the record has it, since a phone in another time zone would shift it. */
export const sentDay = (day: Date, held?: string | null) => (held && dateWithoutTime(held).getTime() === day.getTime() ? held : day);

/** Bottles need a whole number. */
export const quantityRules = (unit?: string): Rule[] => [required, unit === 'bottle' ? integerNumber : numberOnly];

const DAYS_WITHOUT_END = 365;

/** Returns the next delivery dates for every second or third day. Other repeats are clear without them. */
export function comingDays(recurringType: RecurringType, start: Date, end?: Date) {
  const count = (step: number) => (end ? Math.max(1, Math.ceil(getDiffOfDates(start, end) / step)) : DAYS_WITHOUT_END);
  if (recurringType === 'alternate_days') return alternateDays(start, count(2));
  if (recurringType === 'every_trd_day') return everyTrdDays(start, count(3));
  return [];
}
