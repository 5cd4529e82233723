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

/** How often something is delivered; "trd" is the service's spelling of third. */
export const repeats: { value: RecurringType; title: TextKey }[] = [
  { value: 'daily', title: 'schedule.daily' },
  { value: 'alternate_days', title: 'schedule.alternate_days' },
  { value: 'every_trd_day', title: 'schedule.every_trd_day' },
  { value: 'week_days', title: 'schedule.week_days' },
];

/** From the start date on nothing is delivered, until the day of resuming; without one, until somebody resumes it. */
export type Pause = { id: number; start_date: string; resume_date: string | null };

/** What a customer gets of one product until told otherwise. */
export type Schedule = {
  id: number;
  product_id: number;
  product_name: string;
  product_pic_url: string;
  unit: string;
  quantity: number;
  shift: Shift;
  start_date: string;
  end_date?: string | null;
  is_ended: boolean;
  /** One for each chosen day of the week, else a single one without a day. */
  recurring_types?: { id: number; recurring_type: RecurringType; day_of_week: number | null }[] | null;
  pause_product_subscription?: Pause | null;
};

export const repeatOf = ({ recurring_types }: Schedule): RecurringType => recurring_types?.[0]?.recurring_type || 'daily';
export const weekDaysOf = ({ recurring_types }: Schedule) =>
  (recurring_types || []).flatMap(({ day_of_week }) => (isEmpty(day_of_week) ? [] : Number(day_of_week)));

/** What the form edits, under the service's names. */
export type ScheduleDraft = {
  /** None until a product is picked. */
  product?: Pick<MilkmanProduct, 'id' | 'product_name' | 'unit'>;
  shift: Shift;
  /** As typed. */
  quantity: string;
  start_date: Date;
  /** The box beside it is ticked before there is a date. */
  hasEnd: boolean;
  end_date?: Date;
  recurring_type: RecurringType;
  custom_days: number[];
};

/** Begins with the last month, so that what has been delivered since can be entered too. */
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
  quantity: String(schedule.quantity ?? ''),
  start_date: schedule.start_date ? dateWithoutTime(schedule.start_date) : newDraft(new Date()).start_date,
  hasEnd: Boolean(schedule.end_date),
  end_date: schedule.end_date ? dateWithoutTime(schedule.end_date) : undefined,
  recurring_type: repeatOf(schedule),
  custom_days: weekDaysOf(schedule),
});

/** The end never lies before the start: it moves along. */
export const withStart = (draft: ScheduleDraft, start_date: Date): ScheduleDraft => ({
  ...draft,
  start_date,
  end_date: draft.end_date && laterOf(draft.end_date, start_date),
});

/** A day that stays goes back as the record has it, or a phone in another time zone would move it. */
export const sentDay = (day: Date, held?: string | null) => (held && dateWithoutTime(held).getTime() === day.getTime() ? held : day);

/** Bottles are not cut in half. */
export const quantityRules = (unit?: string): Rule[] => [required, unit === 'bottle' ? integerNumber : numberOnly];

const ENDLESS = 365;

/** The days of delivery to come, where the repeat does not tell them by itself. */
export function comingDays(recurringType: RecurringType, start: Date, end?: Date) {
  const count = (step: number) => (end ? Math.max(1, Math.ceil(getDiffOfDates(start, end) / step)) : ENDLESS);
  if (recurringType === 'alternate_days') return alternateDays(start, count(2));
  if (recurringType === 'every_trd_day') return everyTrdDays(start, count(3));
  return [];
}
