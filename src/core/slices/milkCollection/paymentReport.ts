import { noPage, type PageAnswer, pageOf, removeById } from '../rows';

/** A payment to or from a seller. */
export type SellerPayment = { id: number };

type PaymentMetaAnswer = PageAnswer & { credited: number; debited: number; due_amount: number; grand_total_amount: number };
type PaymentReportAction =
  | { type: 'GET_MC_PAYMENT_REPORT' | 'GET_MC_ADD_MORE_PAYMENT_REPORT'; payments: SellerPayment[]; meta: PaymentMetaAnswer }
  | { type: 'GET_MC_DELETE_PAYMENT_REPORT'; id: number };

const initial = { payments: [] as SellerPayment[], meta: { ...noPage, credited: 0, debited: 0, dueAmount: 0, grandTotal: 0 } };

const metaOf = (meta: PaymentMetaAnswer) => ({
  ...pageOf(meta),
  credited: meta.credited,
  debited: meta.debited,
  dueAmount: meta.due_amount,
  grandTotal: meta.grand_total_amount,
});

export function paymentReport(state = initial, action: PaymentReportAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_PAYMENT_REPORT':
      return { payments: action.payments, meta: metaOf(action.meta) };
    case 'GET_MC_ADD_MORE_PAYMENT_REPORT':
      return { payments: [...state.payments, ...action.payments], meta: metaOf(action.meta) };
    case 'GET_MC_DELETE_PAYMENT_REPORT':
      return { ...state, payments: removeById(state.payments, action.id) };
    default:
      return state;
  }
}
