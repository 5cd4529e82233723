import { apiGet } from './server/apiClient';
import { backgroundCall, isAny, isList } from './server/serverCalls';
import type { Named } from './slices/rows';

const people = {
  customers: isList<Named>,
  delivery_boys: isList<Named>,
  sales_groups: isList<Named>,
  /** The highest due of any customer. */
  max_unpaid: isAny<number>,
};

/** Loads the choices of a report's filter sheet. The sheet has its own spinner, so there is no wait dialog. */
export const getInvoiceFilter = () => backgroundCall(apiGet('/api/v2/filters/invoice_filters'), people);

export const getSalesReportFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/v2sales_report_filters'), {
    ...people,
    milkman_products: isList<{ id: number; product_name: string }>,
  });

export const getExpenseFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/expense_filters'), {
    users: isList<Named & { role: string }>,
    expense_categories: isList<Named>,
    payment_modes: isList<string>,
    statuses: isList<string>,
  });
