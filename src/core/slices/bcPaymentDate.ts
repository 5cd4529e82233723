/** The day up to which the bill runs, and the one on which the payment came in. */
export type PaymentDates = { date?: Date; payReceiveDate?: Date };

type PaymentDatesAction = ({ type: 'SET_BC_PAYMENT_DATE' } & PaymentDates) | { type: 'RESET_STORE' };

/** Each date is here once somebody has picked it; the next payment starts from it. Else a payment has the dates of its own day. */
export function bcPaymentDate(state: PaymentDates = {}, action: PaymentDatesAction): PaymentDates {
  switch (action.type) {
    case 'SET_BC_PAYMENT_DATE':
      return { date: action.date, payReceiveDate: action.payReceiveDate };
    case 'RESET_STORE':
      // Whoever signs in next has not picked it, and may not be allowed to change it.
      return { date: state.date };
    default:
      return state;
  }
}
