import { addPage, noPage, type PageResponse, pageOf } from './rows';

/** The dates look like "2027-01-31". */
type Period = { invoice_number: string; start_date: string; end_date: string };

/** A customer's invoice for a period. The service calculates every amount. */
export type Invoice = Period & {
  invoice_id: number;
  customer_id: number;
  customer_name: string;
  /** Ten digits. */
  mobile_no: string;
  address: string;
  /** The price of the products before GST. */
  sub_total_without_gst: number;
  total_gst_amount?: number;
  delivery_charges: number;
  is_it_opening_balance: boolean;
  opening_balance: number;
  paid_amount: number;
  /** Earlier invoices that are not fully paid. */
  past_due_invoices?: (Period & { due_amount: number })[] | null;
  /** The unpaid amount of this invoice and the earlier ones. */
  amount_to_pay: number;
  /** Everything that the customer owes now; below 0, it is an advance. */
  customer_total_due: number;
};

type InvoicesAction =
  | { type: 'GET_INVOICES' | 'GET_INVOICES_ADD_MORE'; data: { invoices: Invoice[]; meta: PageResponse }; filter?: object }
  | { type: 'REFRESH_INVOICES'; data: { invoices: Invoice[] } };

const initial = {
  invoices: [] as Invoice[],
  meta: noPage,
  /** The filter of the list that has loaded these invoices. */
  filter: undefined as object | undefined,
};

export function v2Invoices(state = initial, action: InvoicesAction): typeof initial {
  switch (action.type) {
    case 'GET_INVOICES':
      return { invoices: action.data.invoices, meta: pageOf(action.data.meta), filter: action.filter };
    case 'GET_INVOICES_ADD_MORE': {
      const invoices = addPage(state.invoices, action.data.invoices, ({ invoice_id }) => invoice_id);
      return { ...state, invoices, meta: pageOf(action.data.meta) };
    }
    case 'REFRESH_INVOICES': {
      const fresh = new Map(action.data.invoices.map((invoice) => [invoice.invoice_id, invoice]));
      return { ...state, invoices: state.invoices.map((invoice) => fresh.get(invoice.invoice_id) ?? invoice) };
    }
    default:
      return state;
  }
}
