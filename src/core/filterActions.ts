import { apiGet } from './apiClient';
import { backgroundCall, list, plain } from './serverCalls';

type Named = { id: number; name: string };

const people = {
  customers: list<Named>,
  delivery_boys: list<Named>,
  sales_groups: list<Named>,
  /** The most that any customer owes. */
  max_unpaid: plain<number>,
};

/** What a report's filter sheet offers. The sheet shows a spinner of its own, so the rest of the app need not wait. */
export const getInvoiceFilter = () => backgroundCall(apiGet('/api/v2/filters/invoice_filters'), people);

export const getSalesReportFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/v2sales_report_filters'), {
    ...people,
    milkman_products: list<{ id: number; product_name: string }>,
  });

export const getExpenseFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/expense_filters'), {
    users: list<Named & { role: string }>,
    expense_categories: list<Named>,
    payment_modes: list<string>,
    statuses: list<string>,
  });
