/*
 * Reads and saves the opening numbers of a customer's bottles, at a single address that both calls
 * build with `path`. The loaded records arrive in `rows`; to save, a caller passes such records
 * back with the new quantities.
 */
import { apiChange, apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isList, isYes } from '../../core/server/serverCalls';

/** `can_edit`: the number has not been set yet. To save, the service expects the whole record back, with the new `opening_qty`. */
export type OpeningBottles = { milkman_product_id: number; product_name: string; opening_qty: number | string | null; can_edit: boolean };

const path = (customerId: number) => `/api/v2/customers/${customerId}/opening_balance_bottles`;

export async function assignedEmptyBottlesAction({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ rows: OpeningBottles[] }>> {
  const result = await backgroundCall(apiGet(path(customerId)), { opening_balance_bottles: isList<OpeningBottles> });
  // A failure passes through unchanged, so `rows` exists only after a success.
  return result.success ? { success: true, rows: result.data.opening_balance_bottles } : result;
}

type Bottles = { customerId: number; openingBalanceBottles: OpeningBottles[] };

/**
 * The records are passed on as they are, so a quantity held as text is not converted here.
 */
export const createOpeningBalanceBottles = ({ customerId, openingBalanceBottles }: Bottles): Promise<ActionResult> =>
  backgroundCall(apiChange(path(customerId), { opening_balance_bottles: openingBalanceBottles }), { success: isYes });
