import { addAmount, subtractAmount, sumOf } from '../Lib/numbers';
import { addPage, changeById, noPage, type PageResponse, pageOf, removeById } from './rows';

/** The codes for sending a payment. The service returns payments with the words instead. */
export const PAYMENT_MODE_CODES = { cash: 'ca', online: 'onl', cheque: 'chq' } as const;
export type PaymentModeCode = (typeof PAYMENT_MODE_CODES)[keyof typeof PAYMENT_MODE_CODES];

/** A received payment. */
export type Payment = {
  id: number;
  customer_name: string;
  received_by: string;
  amount: number;
  date: string;
  /** A day in the month whose invoice the payment is for. */
  invoice_date?: string | null;
  remark: string;
  /** The word for a code above, or "payment_gateway" if the service recorded the payment by itself. */
  mode: string;
  can_edit: boolean;
  can_delete: boolean;
};

/** Without payments, the total may be null. */
type PaymentPage = { payment_histories: Payment[]; total_paid: number | null; meta: PageResponse };
type PaymentUpdate = {
  id: number;
  amount: number | string;
  paymentDate: string;
  invoiceDate?: string | null;
  remark: string;
  mode?: PaymentModeCode;
};
type PaymentHistoryAction =
  | { type: 'GET_PAYMENT_HISTORY' | 'GET_PAYMENT_HISTORY_ADD_MORE'; paymentHistory: PaymentPage; customerId?: number }
  | { type: 'UPDATE_PAYMENT_HISTORY'; update: PaymentUpdate }
  | { type: 'DELETE_PAYMENT_HISTORY'; id: number };

const initial = {
  paymentHistory: [] as Payment[],
  /** The customer, if only their payments were requested. The payments themselves have no customer id. */
  customerId: undefined as number | undefined,
  /** Total of the whole filtered list, including pages that are not loaded yet. */
  totalPaid: 0,
  meta: noPage,
};

const totalOf = (payments: Payment[]) => sumOf(payments, ({ amount }) => amount);
/** Replaces the rows and adjusts the total. */
const withRows = (state: typeof initial, paymentHistory: Payment[]): typeof initial => ({
  ...state,
  paymentHistory,
  totalPaid: addAmount(state.totalPaid, subtractAmount(totalOf(paymentHistory), totalOf(state.paymentHistory))),
});

const wordOf = (code?: PaymentModeCode) => Object.entries(PAYMENT_MODE_CODES).find(([, known]) => known === code)?.[0] ?? '';

export function paymentHistory(state = initial, action: PaymentHistoryAction): typeof initial {
  switch (action.type) {
    case 'GET_PAYMENT_HISTORY': {
      const { payment_histories, total_paid, meta } = action.paymentHistory;
      return { paymentHistory: payment_histories, customerId: action.customerId, totalPaid: total_paid || 0, meta: pageOf(meta) };
    }
    case 'GET_PAYMENT_HISTORY_ADD_MORE': {
      const { payment_histories, meta } = action.paymentHistory;
      return { ...state, paymentHistory: addPage(state.paymentHistory, payment_histories), meta: pageOf(meta) };
    }
    case 'UPDATE_PAYMENT_HISTORY': {
      const { id, amount, paymentDate, invoiceDate, remark, mode } = action.update;
      const change = (row: Payment) => ({
        ...row,
        amount: Number(amount),
        date: paymentDate,
        invoice_date: invoiceDate,
        remark,
        mode: wordOf(mode),
      });
      return withRows(state, changeById(state.paymentHistory, id, change));
    }
    case 'DELETE_PAYMENT_HISTORY':
      return withRows(state, removeById(state.paymentHistory, action.id));
    default:
      return state;
  }
}
