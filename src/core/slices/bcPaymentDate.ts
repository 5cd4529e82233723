/** The last day of the bill that is paid, and the day on which the payment arrived. */
export type PaymentDates = { date?: Date; payReceiveDate?: Date };

type PaymentDatesAction = ({ type: 'SET_BC_PAYMENT_DATE' } & PaymentDates) | { type: 'RESET_STORE' };

/** The dates that the user last picked for a payment. The next payment starts with them; without them, it starts with today. */
export function bcPaymentDate(state: PaymentDates = {}, action: PaymentDatesAction): PaymentDates {
  switch (action.type) {
    case 'SET_BC_PAYMENT_DATE':
      return { date: action.date, payReceiveDate: action.payReceiveDate };
    case 'RESET_STORE':
      // The next user may not be allowed to change the day of the payment.
      return { date: state.date };
    default:
      return state;
  }
}
