import type { DateRange } from '../../components/form/quickDates';
import type { TextKey } from '../../core/i18n';
import { calenderDFormat, dateDFormat, dateHFormat, firstAndLastDateOfMonth } from '../../core/Lib/dates';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import { PAYMENT_MODE_CODES } from '../../core/slices/paymentHistory';

const modes = ['cash', 'online', 'cheque'] as const;

/** What the forms offer; they send a code. */
export const codedModes = (t: (key: TextKey) => string) =>
  modes.map((mode) => ({ id: PAYMENT_MODE_CODES[mode], name: t(`paymentMode.${mode}`) }));

/** A payment that came in by a gateway has a word that the forms don't know. */
export const codeOf = (word: string) => {
  const mode = modes.find((known) => known === word);
  return mode && PAYMENT_MODE_CODES[mode];
};

/** A picked day has no time; the payment keeps the one at which it was entered, which also tells two payments of a day apart. */
export function atTimeOf(day: Date, time: Date) {
  const moment = new Date(time);
  moment.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return moment;
}

type Opening = {
  now: Date;
  /** Picked in an earlier form. */
  remembered: PaymentDates;
  /** Whether the user may take a payment for another day than today. */
  mayChange: boolean;
  /** When the customer uploaded the receipt that is being approved. */
  receiptDate?: Date;
  invoiceMonthDate?: Date;
};

/** The dates with which a payment begins. */
export function openingDates({ now, remembered, mayChange, receiptDate, invoiceMonthDate }: Opening): Required<PaymentDates> {
  const picked = mayChange ? remembered.payReceiveDate : undefined;
  return {
    date: invoiceMonthDate ?? remembered.date ?? firstAndLastDateOfMonth(new Date(now.getFullYear(), now.getMonth() - 1)).lastDay,
    payReceiveDate: receiptDate ?? (picked ? atTimeOf(picked, now) : now),
  };
}

/** What the next form begins with. Who picks today wants the day on which the form stands, tomorrow too. */
export const rememberedAfter = (remembered: PaymentDates, name: keyof PaymentDates, day: Date, now: Date): PaymentDates => ({
  ...remembered,
  [name]: name === 'payReceiveDate' && calenderDFormat(day) === calenderDFormat(now) ? undefined : day,
});

/** "01 - 31 Dec, 2026" */
export const invoicePeriod = ({ start_date, end_date }: { start_date: string; end_date: string }) =>
  `${dateDFormat(start_date)} - ${dateHFormat(end_date)}`;

type PaymentMode = (typeof modes)[number] | 'payment_gateway';

/** What the newer list of payments is limited to: null stands for a choice of everybody, undefined for none yet. */
export type ReceivedPaymentsFilter = DateRange & { customerId?: number | null; deliveryBoyId?: number | null; payMode?: PaymentMode };

/** What a filter says in the bar over its list. */
export const filterSummary = ({ startDate, endDate }: DateRange, ...others: (string | undefined)[]) =>
  [`${dateHFormat(startDate)}-${dateHFormat(endDate)}`, ...others].filter(Boolean).join(', ');

export function withRemark<Row extends { remark: string }>(payments: Row[], remark: string) {
  const wanted = remark.toLowerCase();
  return wanted ? payments.filter((payment) => payment.remark?.toLowerCase().includes(wanted)) : payments;
}
