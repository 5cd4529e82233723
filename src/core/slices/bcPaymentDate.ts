import { appStartedAt, dateWithoutTime, getPastDate } from '../Lib/dates';

/** The day up to which the bill runs, and the one on which the payment came in. */
type PaymentDates = { date: Date; payReceiveDate: Date };

const lastDayOfPastMonth = dateWithoutTime(getPastDate(appStartedAt.getDate()));
const initial: PaymentDates = { date: lastDayOfPastMonth, payReceiveDate: appStartedAt };

/** The dates picked last for a customer's payment; the next one starts from them. */
export function bcPaymentDate(state = initial, action: { type: 'SET_BC_PAYMENT_DATE' } & PaymentDates): PaymentDates {
  return action.type === 'SET_BC_PAYMENT_DATE' ? { date: action.date, payReceiveDate: action.payReceiveDate } : state;
}
