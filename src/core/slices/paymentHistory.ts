import { changeById, noPage, type PageAnswer, pageOf, removeById } from './rows';

/** A received payment. */
export type Payment = { id: number; amount: number; date: string; invoice_date: string; remark: string; mode: string };

type PaymentPage = { payment_histories: Payment[]; total_paid: number; meta: PageAnswer };
type PaymentUpdate = { id: number; amount: number | string; paymentDate: string; invoiceDate: string; remark: string; mode: string };
type PaymentHistoryAction =
  | { type: 'GET_PAYMENT_HISTORY' | 'GET_PAYMENT_HISTORY_ADD_MORE'; paymentHistory: PaymentPage }
  | { type: 'UPDATE_PAYMENT_HISTORY'; update: PaymentUpdate }
  | { type: 'DELETE_PAYMENT_HISTORY'; id: number };

const initial = {
  paymentHistory: [] as Payment[],
  /** As the first page told it; an edit or a deletion does not move it. */
  totalPaid: 0,
  meta: noPage,
};

/** The form sends a code, the rows hold the word. */
const modes = new Map([
  ['ca', 'cash'],
  ['onl', 'online'],
  ['chq', 'cheque'],
]);

export function paymentHistory(state = initial, action: PaymentHistoryAction): typeof initial {
  switch (action.type) {
    case 'GET_PAYMENT_HISTORY': {
      const { payment_histories, total_paid, meta } = action.paymentHistory;
      return { paymentHistory: payment_histories, totalPaid: total_paid, meta: pageOf(meta) };
    }
    case 'GET_PAYMENT_HISTORY_ADD_MORE': {
      const { payment_histories, meta } = action.paymentHistory;
      return { ...state, paymentHistory: [...state.paymentHistory, ...payment_histories], meta: pageOf(meta) };
    }
    case 'UPDATE_PAYMENT_HISTORY': {
      const { id, amount, paymentDate, invoiceDate, remark, mode } = action.update;
      const change = (row: Payment) => ({
        ...row,
        amount: Number(amount),
        date: paymentDate,
        invoice_date: invoiceDate,
        remark,
        mode: modes.get(mode) ?? '',
      });
      return { ...state, paymentHistory: changeById(state.paymentHistory, id, change) };
    }
    case 'DELETE_PAYMENT_HISTORY':
      return { ...state, paymentHistory: removeById(state.paymentHistory, action.id) };
    default:
      return state;
  }
}
