/** How a receipt reaches the customer. */
export type SendMedium = 'sms' | 'smsWeb' | 'whatsapp' | 'whatsAppBusiness' | 'other';

type PaymentReceiptType = { sendMedium: SendMedium | null };

const initial: PaymentReceiptType = { sendMedium: null };

/** The last choice of the user, with which the next payment starts. */
export function paymentReceiptType(state = initial, action: { type: 'SET_PAYMENT_RECEIPT_TYPE' } & PaymentReceiptType): PaymentReceiptType {
  return action.type === 'SET_PAYMENT_RECEIPT_TYPE' ? { sendMedium: action.sendMedium } : state;
}
