import { appStartedAt } from '../../Lib/dates';

/** The day up to which the bill runs, and the one of the payment. */
type PaymentDates = { date: Date; payDate: Date };

const initial: PaymentDates = { date: appStartedAt, payDate: appStartedAt };

/** The dates picked last for a seller's payment; the next one starts from them. */
export function mcPaymentDate(state = initial, action: { type: 'SET_MC_PAYMENT_DATE' } & PaymentDates): PaymentDates {
  return action.type === 'SET_MC_PAYMENT_DATE' ? { date: action.date, payDate: action.payDate } : state;
}
