import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isList } from '../../core/server/serverCalls';
import type { ShiftCriteria } from '../reportActions';

type Named = { id: number; name: string };
export type NeededProduct = { product_name: string; quantity: number; unit: string };
type Requirement = { products: NeededProduct[]; delivery_boys: Named[] };

export const getSalesRequirementsFilter = () =>
  backgroundCall(apiGet('/api/v2/filters/sales_requirement_filters'), { delivery_boys: isList<Named>, sales_groups: isList<Named> });

/** Loads the products that are needed for a shift, and the delivery persons to filter them by. */
export async function getSalesRequirementProductList({
  date,
  morning,
  deliveryBoyId,
  salesGroupId,
}: ShiftCriteria): Promise<ActionResult<{ data: Requirement }>> {
  const query = { date, morning, delivery_boy_id: deliveryBoyId ?? undefined, sales_group_id: salesGroupId ?? undefined };
  const shape = { products: isList<NeededProduct>, delivery_boys: isList<Named> };
  const answer = await blockingCall(apiGet('/api/v1/buyer_customer_orders/sales_requirements', query), shape);
  return answer.success ? { success: true, data: answer.data } : answer;
}
