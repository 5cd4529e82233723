import { apiGet } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, callFor, isAny, isList } from '../core/server/serverCalls';
import type { PageResponse } from '../core/slices/rows';
import { type IdOrAll, type ReportCriteria, reportQuery } from './reportActions';

const ORDERS = '/api/v2/buyer_customer_orders';

/** The products that a customer got, with an entry for each price. */
export type SalesSummary = {
  /** The customer's id. */
  id: number;
  name: string;
  products: { product_name: string; price: number; total_quantity: number; total_product_price: number }[];
};

/** `forInvoicePage` includes the deliveries of all delivery persons. The dates can be strings, as invoices have them. */
export async function getSummarySalesReportService({
  page,
  forInvoicePage,
  startDate,
  endDate,
  ...criteria
}: Omit<ReportCriteria, 'startDate' | 'endDate'> & {
  startDate?: Date | string;
  endDate?: Date | string;
  page: number;
  forInvoicePage?: boolean;
}): Promise<ActionResult<{ rows: SalesSummary[]; nextPage?: number | null }>> {
  const query = { ...reportQuery(criteria), start_date: startDate, end_date: endDate, page, for_invoice_page: forInvoicePage };
  const shape = { summaries: isList<Omit<SalesSummary, 'id'> & { customer_id: number }>, meta: isAny<PageResponse | undefined> };
  const result = await backgroundCall(apiGet(`${ORDERS}/summary_sales_report`, query), shape);
  if (!result.success) return result;
  const rows = result.data.summaries.map(({ customer_id: id, name, products }) => ({ id, name, products: products || [] }));
  return { success: true, rows, nextPage: result.data.meta?.next_page };
}

/** `order_date` is a string like "2027-01-31". */
export type DeliveredQuantity = { order_date: string; quantity: number | string | null };

/** Loads the quantity of a product that a customer got on each day. */
export async function specificProductDeliveredQuantities({
  customerId,
  productId,
  startDate,
  endDate,
  shift,
  isBGCall,
}: {
  customerId: IdOrAll;
  productId: IdOrAll;
  startDate: Date;
  endDate: Date;
  shift: 'm' | 'e';
  isBGCall?: boolean;
}): Promise<ActionResult<{ productDeliveredQuantities: DeliveredQuantity[] }>> {
  const query = { customer_id: customerId, product_id: productId, start_date: startDate, end_date: endDate, shift };
  const shape = { product_delivered_quantities: isList<DeliveredQuantity> };
  const result = await callFor(isBGCall)(apiGet(`${ORDERS}/product_delivered_quantities`, query), shape);
  return result.success ? { success: true, productDeliveredQuantities: result.data.product_delivered_quantities } : result;
}

export type SoldProductTotal = { id: number; product_name: string; total_quantity: number; unit: string; total_price: number };

/** Loads the sales of each product and their total. This ignores the filter by product. */
export const orderDetailTotalAndSummarizeProduct = ({ productId: _, ...criteria }: ReportCriteria) =>
  backgroundCall(apiGet(`${ORDERS}/order_detail_total_and_summarize_product`, reportQuery(criteria)), {
    sum_products: isList<SoldProductTotal>,
    total_price: isAny<number>,
  });
