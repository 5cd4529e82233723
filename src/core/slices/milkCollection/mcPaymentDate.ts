/** The day up to which the bill runs, and the one of the payment. */
export type SellerPaymentDates = { date?: Date; payDate?: Date };

/** Each date is here once somebody has picked it; the next seller's payment starts from it. Else a payment has the day it is made on. */
export function mcPaymentDate(
  state: SellerPaymentDates = {},
  action: { type: 'SET_MC_PAYMENT_DATE' } & SellerPaymentDates,
): SellerPaymentDates {
  return action.type === 'SET_MC_PAYMENT_DATE' ? { date: action.date, payDate: action.payDate } : state;
}
