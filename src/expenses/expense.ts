/*
 * Holds the rules about expenses that the screens share: looks and texts of a status, the
 * reporting periods, the filter and the values of the form. Weeks, months and years all come from
 * periodsBack, which differs only in the function that finds the period around a given moment. The
 * filter is a period with optional choices, which is described and counted here and turned into a
 * query elsewhere. Records from the service may have gaps, which expenseValues fills before a form
 * uses them.
 */
import dayjs from 'dayjs';
import { textOf } from '../core/i18n';
import { dateHFormat, dateMYFormat, dateYFormat, readDate } from '../core/Lib/dates';
import type { Expense, ExpenseStatus } from '../core/slices/expensesReducer';
import { color } from '../core/theme';

/**
 * The check against Record demands a color for every status, so a new status without one fails to
 * compile. The icons below follow the same rule.
 */
export const statusColors = { pending: '#F1B63E', approved: color.brandDark, rejected: color.danger } satisfies Record<
  ExpenseStatus,
  string
>;
export const statusIcons = { pending: 'pending-actions', approved: 'done-all', rejected: 'close' } satisfies Record<ExpenseStatus, string>;

type Word = string | null;
/** The service may leave a word out, or send one for which the app has no text. */
const keyOf = (word?: Word) => word?.toLowerCase() ?? '';
export const statusText = (word?: Word) => textOf('v2.expenseManager.label', keyOf(word), word ?? '');
export const paymentModeText = (word?: Word) => textOf('v2.expenseManager.paymantMode', keyOf(word), word ?? '');
export const roleText = (word?: Word) => textOf('v2.filters.label', keyOf(word), word ?? '');

/** The owner or a delivery person. The id is unique only together with the role. */
export type Spender = { id: number; name: string; role: string };

/**
 * As built below, both ends belong to the period: the first moment of its first day and the last
 * millisecond of its last.
 */
export type Period = { startDate: Date; endDate: Date };
type NamedPeriod = Period & { label: string };

/** Returns the current period and those before it, without gaps. */
function periodsBack(count: number, periodAt: (moment: dayjs.Dayjs) => NamedPeriod): [NamedPeriod, ...NamedPeriod[]] {
  const present = periodAt(dayjs());
  const earlier: NamedPeriod[] = [];
  // The day before a period's start always lies in the preceding period, whatever their lengths,
  // and periodAt widens it to the whole. From January 2027 the step goes to 31 December 2026 and
  // so to December 2026. The present period counts too, so a count of 12 adds 11 earlier ones.
  for (let last = present; earlier.length < count - 1; earlier.push(last)) last = periodAt(dayjs(last.startDate).subtract(1, 'day'));
  return [present, ...earlier];
}

/** From Monday to Sunday. */
export const getWeeks = () =>
  periodsBack(20, (moment) => {
    // day() is 0 on Sunday, so Sunday goes back (0 + 6) % 7 = 6 days, Monday 0 and Wednesday 2.
    // Without the shift, a Sunday would open a new week.
    const monday = moment.subtract((moment.day() + 6) % 7, 'day').startOf('day');
    const [startDate, endDate] = [monday.toDate(), monday.add(6, 'day').endOf('day').toDate()];
    return { startDate, endDate, label: `${dateHFormat(startDate)} - ${dateHFormat(endDate)}` };
  });
/**
 * Returns a function, so the clock is read at each call and not once when the module loads.
 */
const calendarPeriods = (unit: 'month' | 'year', format: (date: Date) => string) => () =>
  periodsBack(12, (moment) => {
    const startDate = moment.startOf(unit).toDate();
    return { startDate, endDate: moment.endOf(unit).toDate(), label: format(startDate) };
  });
export const getMonths = calendarPeriods('month', dateMYFormat);
export const getYears = calendarPeriods('year', dateYFormat);

/** The periods for the dashboard, the current one first. */
export const REPORT_TYPES = { weekly: getWeeks, monthly: getMonths, yearly: getYears };
export type ReportType = keyof typeof REPORT_TYPES;

/**
 * A choice left undefined doesn't restrict the list. The ids and the type go to the service, while
 * the two names only serve the description. The type accompanies the id of the spender, which is
 * not unique without it.
 */
export type ExpenseFilter = Period & {
  expenseById?: number;
  expenseByName?: string;
  expenseByType?: string;
  expenseCategoryId?: number;
  expenseCategoryName?: string;
  paymentMode?: string;
  status?: string;
};

/**
 * A function, so that each call gives fresh dates of the present moment.
 */
export const todaysExpenses = (): ExpenseFilter => ({ startDate: new Date(), endDate: new Date() });

/**
 * Choices that are not set drop out, and the range always remains. With the payment mode 'cash'
 * and the status 'pending' the text is the range followed by ', cash, pending'.
 */
export const describeFilter = ({ startDate, endDate, expenseByName, expenseCategoryName, paymentMode, status }: ExpenseFilter) =>
  [
    `${dateHFormat(startDate)}-${dateHFormat(endDate)}`,
    expenseByName && `Spent By: ${expenseByName}`,
    expenseCategoryName,
    paymentMode,
    status,
  ]
    .filter(Boolean)
    .join(', ');

/** The date range counts as one, since it is always set. */
export const countFilters = ({ expenseById, expenseCategoryId, paymentMode, status }: ExpenseFilter) =>
  1 + [expenseById, expenseCategoryId, paymentMode, status].filter(Boolean).length;

/** Fields without a value are missing or null. */
export type ExpenseDraft = { [Field in keyof Expense]?: Expense[Field] | null };

/** The record with which the form starts, and the options of its fields. */
export type FormDetail = {
  expense: ExpenseDraft;
  users: Spender[];
  statuses: string[];
  payment_modes: string[];
};
/**
 * One shared object, so its users must not change its arrays or its expense in place.
 */
export const noDetail: FormDetail = { expense: {}, users: [], statuses: [], payment_modes: [] };

/**
 * The amount stays text, as typed, and is sent that way. Ids that are not chosen are null, whereas
 * texts are empty.
 */
export type ExpenseValues = {
  date: Date;
  amount: string;
  expenseById: number | null;
  expenseByName: string;
  expenseByType: string | null;
  expenseCategoryId: number | null;
  expenseCategoryName: string;
  paymentMode: string;
  remark: string;
  status: string;
};

/**
 * Missing and null fields are treated alike, and a missing date becomes the present. The ??
 * operator matters for the amount: 0 becomes '0', where || would empty the field.
 */
export const expenseValues = (expense: ExpenseDraft = {}): ExpenseValues => ({
  date: readDate(expense.date ?? new Date()),
  amount: String(expense.amount ?? ''),
  expenseById: expense.expense_by_id ?? null,
  expenseByName: expense.expense_by_name ?? '',
  expenseByType: expense.expense_by_type ?? null,
  expenseCategoryId: expense.expense_category_id ?? null,
  expenseCategoryName: expense.expense_category_name ?? '',
  paymentMode: expense.pay_mode ?? '',
  remark: expense.remark ?? '',
  status: expense.status ?? '',
});
