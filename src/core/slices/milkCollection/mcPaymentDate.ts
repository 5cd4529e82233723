/** The last day of the bill that is paid, and the day of the payment. */
export type SellerPaymentDates = { date?: Date; payDate?: Date };

/** The dates that the user last picked for a payment. The next payment starts with them; without them, it starts with today. */
export function mcPaymentDate(
  state: SellerPaymentDates = {},
  action: { type: 'SET_MC_PAYMENT_DATE' } & SellerPaymentDates,
): SellerPaymentDates {
  return action.type === 'SET_MC_PAYMENT_DATE' ? { date: action.date, payDate: action.payDate } : state;
}
