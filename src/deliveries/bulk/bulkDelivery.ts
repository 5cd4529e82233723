import { integerNumber, minValue, numberOnly } from '../../components/form/validators';
import type { Choice } from '../../components/window/PickerDialog';
import { calenderDFormat, dateHFormat, dateRanges, firstAndLastDateOfMonth, getPastMonth } from '../../core/Lib/dates';
import { customFieldLevelValidation, isEmpty } from '../../core/Lib/values';
import type { DeliveredQuantity } from '../../reports/salesReportActions';
import { MORNING, type ShiftCode } from '../shifts';

/** The customer, product, shift and dates of the table. Both dates are in the same month. */
export type BulkFilter = {
  startDate: Date;
  endDate: Date;
  shift: ShiftCode;
  customer?: Choice<number>;
  product?: Choice<number> & { unit: string };
};

/** A day of the table, with the names that the service expects. The quantity stays as typed. */
export type DayRow = { date: Date; displayDate: string; quantity?: string; canEdit: boolean };

export function thisMonth(): BulkFilter {
  const { firstDay, lastDay } = firstAndLastDateOfMonth(new Date());
  return { startDate: firstDay, endDate: lastDay, shift: MORNING };
}

/** Returns a row for each day. Days that have a delivery can't be changed here. */
export function daysOf({ startDate, endDate }: Pick<BulkFilter, 'startDate' | 'endDate'>, delivered: DeliveredQuantity[] = []): DayRow[] {
  return dateRanges(startDate, endDate, 1).map((date) => {
    const displayDate = calenderDFormat(date);
    const held = delivered.find(({ order_date }) => order_date === displayDate)?.quantity;
    // The service may send 3 bottles as "3.0".
    const quantity = isEmpty(held) ? undefined : String(Number(held));
    return { date, displayDate, quantity, canEdit: isEmpty(quantity) };
  });
}

/** Enters a quantity for one day, or with `fillsAll` for every day that can be changed. */
export const typeInto = (rows: DayRow[], index: number, quantity: string, fillsAll: boolean) =>
  rows.map((row, i) => (i === index || (fillsAll && row.canEdit && row.quantity !== quantity) ? { ...row, quantity } : row));

/** Locks the days that have been saved. */
export const lockFilled = (rows: DayRow[]) => rows.map((row) => ({ ...row, canEdit: isEmpty(row.quantity) }));

/** Bottles need a whole number. */
export const dayError = (quantity: string | undefined, unit?: string) =>
  customFieldLevelValidation<unknown>(quantity, [minValue(0), unit === 'bottle' ? integerNumber : numberOnly]);

export function describeBulk({ startDate, endDate, shift, customer, product }: BulkFilter) {
  if (!customer) return 'Select customer, product and dates';
  const dates = `${dateHFormat(startDate)} - ${dateHFormat(endDate)}`;
  return [dates, shift.toUpperCase(), customer.name, product?.name].filter(Boolean).join(', ');
}

/** The first day of the month six months ago. */
export const earliestStart = (today = new Date()) => firstAndLastDateOfMonth(getPastMonth(6, today)).firstDay;

/** Changes the start date. If the end date is before it or in another month, it moves to the end of the start's month. */
export function startOn<Dates extends Pick<BulkFilter, 'endDate'>>(dates: Dates, startDate: Date): Dates & { startDate: Date } {
  const { lastDay } = firstAndLastDateOfMonth(startDate);
  const fits = startDate <= dates.endDate && dates.endDate <= lastDay;
  return { ...dates, startDate, endDate: fits ? dates.endDate : lastDay };
}
