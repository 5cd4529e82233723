import type { DateRange } from '../../components/form/quickDates';
import { t } from '../../core/i18n';
import { atTimeOf, calenderDFormat, dateDFormat, dateHFormat, firstAndLastDateOfMonth } from '../../core/Lib/dates';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import { PAYMENT_MODE_CODES } from '../../core/slices/paymentHistory';

const modes = ['cash', 'online', 'cheque'] as const;

/** The payment modes to choose from. Forms send the code, which is the id. */
export const codedModes = () => modes.map((mode) => ({ id: PAYMENT_MODE_CODES[mode], name: t(`paymentMode.${mode}`) }));

/** Returns undefined for payments by a gateway, since the forms don't offer that mode. */
export const codeOf = (word: string) => {
  const mode = modes.find((known) => known === word);
  return mode && PAYMENT_MODE_CODES[mode];
};

type Opening = {
  now: Date;
  /** The dates that the user has picked in an earlier form. */
  remembered: PaymentDates;
  /** Whether the user may choose a payment date other than today. */
  mayChange: boolean;
  /** When the customer uploaded the receipt that is being approved. */
  receiptDate?: Date;
  invoiceMonthDate?: Date;
};

/** Returns the initial dates of the payment form. */
export function openingDates({ now, remembered, mayChange, receiptDate, invoiceMonthDate }: Opening): Required<PaymentDates> {
  const picked = mayChange ? remembered.payReceiveDate : undefined;
  return {
    date: invoiceMonthDate ?? remembered.date ?? firstAndLastDateOfMonth(new Date(now.getFullYear(), now.getMonth() - 1)).lastDay,
    // A payment needs the time of its entry, which also tells two payments of a day apart.
    payReceiveDate: receiptDate ?? (picked ? atTimeOf(picked, now) : now),
  };
}

/** Returns the dates to remember for the next form. Today is not remembered as the payment date, since tomorrow it would be wrong. */
export const datesToRemember = (remembered: PaymentDates, name: keyof PaymentDates, day: Date, now: Date): PaymentDates => ({
  ...remembered,
  [name]: name === 'payReceiveDate' && calenderDFormat(day) === calenderDFormat(now) ? undefined : day,
});

/** "01 - 31 Dec, 2026" */
export const invoicePeriod = ({ start_date, end_date }: { start_date: string; end_date: string }) =>
  `${dateDFormat(start_date)} - ${dateHFormat(end_date)}`;

type PaymentMode = (typeof modes)[number] | 'payment_gateway';

/** The filter of the newer payment list. An id of null means that the user has chosen "all", and undefined that nothing is chosen yet. */
export type ReceivedPaymentsFilter = DateRange & { customerId?: number | null; deliveryBoyId?: number | null; payMode?: PaymentMode };

/** The text for a filter in the search bar. */
export const describeFilter = ({ startDate, endDate }: DateRange, ...others: (string | undefined)[]) =>
  [`${dateHFormat(startDate)}-${dateHFormat(endDate)}`, ...others].filter(Boolean).join(', ');

export function withRemark<Row extends { remark: string }>(payments: Row[], remark: string) {
  const wanted = remark.toLowerCase();
  return wanted ? payments.filter((payment) => payment.remark?.toLowerCase().includes(wanted)) : payments;
}
