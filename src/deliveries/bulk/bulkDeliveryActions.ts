import { apiChange } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, isYes } from '../../core/server/serverCalls';
import type { BulkFilter, DayRow } from './bulkDelivery';

/** Saves the days that have a quantity. Days that were saved before are sent too, but don't change. The screen shows why this fails. */
export function createBulkDeliveries(
  { customer, product, shift, startDate, endDate }: BulkFilter,
  deliveryProducts: DayRow[],
): Promise<ActionResult> {
  const call = apiChange('/api/v1/buyer_customer_orders/create_bulk_deliveries', {
    customer_id: customer?.id,
    shift,
    start_date: startDate,
    end_date: endDate,
    product_id: product?.id,
    delivery_products: deliveryProducts,
  });
  return blockingCall(call, { success: isYes }, { screenTells: true });
}
