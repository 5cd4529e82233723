/** The last day of the bill that is paid, and the day on which the payment arrived. */
export type PaymentDates = { date?: Date; payReceiveDate?: Date };

/** The dates that the user last picked for a payment. The next payment starts with them; without them, it starts with today. */
export function bcPaymentDate(state: PaymentDates = {}, action: { type: 'SET_BC_PAYMENT_DATE' } & PaymentDates): PaymentDates {
  return action.type === 'SET_BC_PAYMENT_DATE' ? { date: action.date, payReceiveDate: action.payReceiveDate } : state;
}
