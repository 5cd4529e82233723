import { apiGet } from './apiClient';

type Named = { id: number; name: string };

export type InvoiceFilter = {
  customers: Named[];
  delivery_boys: Named[];
  sales_groups: Named[];
  /** The most that any customer owes. */
  max_unpaid: number;
};
export type SalesReportFilter = InvoiceFilter & { milkman_products: { id: number; product_name: string }[] };
export type ExpenseFilter = {
  users: (Named & { role: string })[];
  expense_categories: Named[];
  payment_modes: string[];
  statuses: string[];
};

/** What a report's filter sheet offers. The sheet shows a spinner of its own, so the rest of the app need not wait. */
async function options<Filter>(name: string) {
  const answer = await apiGet<Filter>(`/api/v2/filters/${name}`);
  return answer.ok ? ({ success: true, data: answer.data } as const) : ({ success: false } as const);
}

export const getInvoiceFilter = () => options<InvoiceFilter>('invoice_filters');
export const getExpenseFilter = () => options<ExpenseFilter>('expense_filters');
export const getSalesReportFilter = () => options<SalesReportFilter>('v2sales_report_filters');
