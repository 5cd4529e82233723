import { addPage, noPage, type PageResponse, pageOf } from '../rows';

/** An entry in a seller's account: a payment in either direction, or a purchase of milk. */
export type SellerPayment = {
  id: number;
  /** The seller's name. */
  seller_customer: string;
  payment_date: string;
  title: string;
  /** True if the amount is credited to the seller, false if it was paid to them. */
  credited: boolean;
  amount: number;
  pay_invoice_date: string | null;
  buy_product: boolean;
  notes: string | null;
};

export type PaymentMetaResponse = PageResponse & {
  credited: number;
  debited: number;
  grand_total_amount: number;
  /** The past due. The real service may use the second name from page 2 on. */
  due_amounts?: number;
  due_amount?: number;
};
type PaymentReportAction =
  | { type: 'GET_MC_PAYMENT_REPORT' | 'GET_MC_ADD_MORE_PAYMENT_REPORT'; payments: SellerPayment[]; meta: PaymentMetaResponse }
  | { type: 'GET_MC_DELETE_PAYMENT_REPORT'; id: number };

/** A purchase may have the same id as a payment. */
export const keyOfEntry = ({ id, buy_product }: SellerPayment) => `${buy_product ? 'purchase' : 'payment'} ${id}`;

const initial = { payments: [] as SellerPayment[], meta: { ...noPage, credited: 0, debited: 0, dueAmount: 0, grandTotal: 0 } };

const metaOf = (meta: PaymentMetaResponse) => ({
  ...pageOf(meta),
  credited: meta.credited,
  debited: meta.debited,
  dueAmount: meta.due_amounts ?? meta.due_amount ?? 0,
  grandTotal: meta.grand_total_amount,
});

export function paymentReport(state = initial, action: PaymentReportAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_PAYMENT_REPORT':
      return { payments: action.payments, meta: metaOf(action.meta) };
    case 'GET_MC_ADD_MORE_PAYMENT_REPORT':
      return { payments: addPage(state.payments, action.payments, keyOfEntry), meta: metaOf(action.meta) };
    case 'GET_MC_DELETE_PAYMENT_REPORT':
      return { ...state, payments: state.payments.filter(({ id, buy_product }) => buy_product || id !== action.id) };
    default:
      return state;
  }
}
