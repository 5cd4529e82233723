import { apiChange, apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isList } from '../../core/server/serverCalls';

/** `can_edit`: the number has not been set yet. To save, the service expects the whole record back, with the new `opening_qty`. */
export type OpeningBottles = { milkman_product_id: number; product_name: string; opening_qty: number | string; can_edit: boolean };

const path = (customerId: number) => `/api/v2/customers/${customerId}/opening_balance_bottles`;

export async function assignedEmptyBottlesAction({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ rows: OpeningBottles[] }>> {
  const answer = await backgroundCall(apiGet(path(customerId)), { opening_balance_bottles: isList<OpeningBottles> });
  return answer.success ? { success: true, rows: answer.data.opening_balance_bottles } : answer;
}

type Bottles = { customerId: number; openingBalanceBottles: OpeningBottles[] };

export const createOpeningBalanceBottles = ({ customerId, openingBalanceBottles }: Bottles): Promise<ActionResult> =>
  backgroundCall(apiChange(path(customerId), { opening_balance_bottles: openingBalanceBottles }));
