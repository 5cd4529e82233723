import { apiChange, apiGet } from '../../core/apiClient';
import { type ActionResult, backgroundCall, isList } from '../../core/serverCalls';

/** The service decides which numbers are still open, and gets each entry back as it sent it, but for the number. */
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
