import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, callFor, isList, isText } from '../../core/server/serverCalls';
import type { Named } from '../../core/slices/rows';

const ORDERS = '/api/v1/buyer_customer_orders';

export type NeededProduct = { product_name: string; quantity: number; unit: string };

/** The shift to load for. Null and undefined both mean all delivery persons or sales groups. */
export type ShiftCriteria = { date: Date; morning: boolean; deliveryBoyId?: number | null; salesGroupId?: number | null };

export const getSalesRequirementsFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/sales_requirement_filters'), { delivery_boys: isList<Named>, sales_groups: isList<Named> });

/** Loads the products that are needed for a shift, and the delivery persons to filter them by. */
export function getSalesRequirementProductList({ date, morning, deliveryBoyId, salesGroupId }: ShiftCriteria, isBGCall: boolean) {
  const query = { date, morning, delivery_boy_id: deliveryBoyId, sales_group_id: salesGroupId };
  const shape = { products: isList<NeededProduct>, delivery_boys: isList<Named> };
  return callFor(isBGCall)(apiGet(`${ORDERS}/sales_requirements`, query), shape, { typeOf: 'toast' });
}

/** Returns the URL of a file with the same products. */
export async function downloadPreDeliveryReport({
  date,
  morning,
  deliveryBoyId,
  salesGroupId,
  fileFormat = 'pdf',
}: ShiftCriteria & { fileFormat?: 'pdf' | 'excel' }): Promise<ActionResult<{ url: string }>> {
  const query = { order_date: date, delivery_boy_id: deliveryBoyId, morning, sales_group_id: salesGroupId, request_type: fileFormat };
  const result = await blockingCall(apiGet('/public/download_predelivery_report', query), { url: isText });
  return result.success ? { success: true, url: result.data.url } : result;
}

/** Returns the same products as text for the thermal printer. */
export async function preDeliveryReportThermalPrint({
  date,
  morning,
  deliveryBoyId,
  salesGroupId,
}: ShiftCriteria): Promise<ActionResult<{ printData: string }>> {
  const query = { date, is_morning: morning, delivery_boy_id: deliveryBoyId, sales_group_id: salesGroupId };
  const result = await blockingCall(apiGet(`${ORDERS}/sales_forecast_report_thermal_print`, query), { print_data: isText });
  return result.success ? { success: true, printData: result.data.print_data } : result;
}
