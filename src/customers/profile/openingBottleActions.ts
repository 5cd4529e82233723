import { apiGet, apiPost } from '../../core/apiClient';
import { quietCall } from '../../core/serverCalls';

/** The service decides which numbers are still open, and gets each entry back as it sent it, but for the number. */
export type OpeningBottles = { milkman_product_id: number; product_name: string; opening_qty: number | string; can_edit: boolean };

const path = (customerId: number) => `/api/v2/customers/${customerId}/opening_balance_bottles`;

export async function assignedEmptyBottlesAction({ customerId }: { customerId: number }) {
  const answer = await apiGet<{ opening_balance_bottles: OpeningBottles[] }>(path(customerId));
  return answer.ok ? { success: true, openingBalanceBottles: answer.data.opening_balance_bottles } : { success: false };
}

type Bottles = { customerId: number; openingBalanceBottles: OpeningBottles[] };

export async function createOpeningBalanceBottles({ customerId, openingBalanceBottles }: Bottles) {
  const saved = await quietCall(apiPost(path(customerId), { opening_balance_bottles: openingBalanceBottles }));
  return { success: saved !== undefined };
}
