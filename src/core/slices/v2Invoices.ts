import { noPage, type PageAnswer, pageOf } from './rows';

export type Invoice = { invoice_id: number; invoice_number: string; start_date: string; end_date: string; amount_to_pay: number };

type InvoicesAction =
  | { type: 'GET_INVOICES' | 'GET_INVOICES_ADD_MORE'; data: { invoices: Invoice[]; meta: PageAnswer } }
  | { type: 'REFRESH_INVOICES'; data: { invoices: Invoice[] } };

const initial = { invoices: [] as Invoice[], meta: noPage };

export function v2Invoices(state = initial, action: InvoicesAction): typeof initial {
  switch (action.type) {
    case 'GET_INVOICES':
      return { invoices: action.data.invoices, meta: pageOf(action.data.meta) };
    case 'GET_INVOICES_ADD_MORE':
      return { invoices: [...state.invoices, ...action.data.invoices], meta: pageOf(action.data.meta) };
    case 'REFRESH_INVOICES': {
      const fresh = new Map(action.data.invoices.map((invoice) => [invoice.invoice_id, invoice]));
      return { ...state, invoices: state.invoices.map((invoice) => fresh.get(invoice.invoice_id) ?? invoice) };
    }
    default:
      return state;
  }
}
