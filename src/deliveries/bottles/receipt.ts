import type { BottleBalance, BottleReceipt, HeldBottles } from './bottleActions';

export const keyOf = ({ milkman_buyer_customer_id, milkman_product_id }: HeldBottles) =>
  `${milkman_buyer_customer_id}-${milkman_product_id}`;

/** Groups the rows by customer, in the order of the round. */
export const byCustomer = (rows: readonly HeldBottles[]): HeldBottles[][] => {
  const groups = new Map<number, HeldBottles[]>();
  for (const row of rows) groups.set(row.position, [...(groups.get(row.position) ?? []), row]);
  return [...groups].sort(([a], [b]) => a - b).map(([, group]) => group);
};

/** Includes every row, even if the user has not changed it or a search hides it. */
export const toReceipts = (rows: readonly HeldBottles[], counts: Record<string, string>): BottleReceipt[] =>
  rows.map((row) => ({
    customer_id: row.milkman_buyer_customer_id,
    qty: Number(counts[keyOf(row)] ?? row.balance_qty),
    mm_product_id: row.milkman_product_id,
  }));

/** Counts the bottles of customers whose numbers the user has not changed. */
export function untouchedBottles(rows: readonly HeldBottles[], counts: Record<string, string>) {
  const touched = new Set(rows.flatMap((row) => (keyOf(row) in counts ? row.milkman_buyer_customer_id : [])));
  return rows.reduce((sum, row) => (touched.has(row.milkman_buyer_customer_id) ? sum : sum + row.balance_qty), 0);
}

/**
 * Returns the first returnable product of which the customer has bottles, or the first one on the card if they have none. Otherwise,
 * returns any returnable product. Null means that there is none, since a form replaces `undefined` by its initial value.
 */
export function proposedProduct(
  held: readonly Pick<BottleBalance, 'product_id' | 'balance_qty'>[],
  returnable: readonly { id: number }[],
): number | null {
  const due = held.filter(({ balance_qty }) => balance_qty > 0);
  const wanted = due.length > 0 ? due : held.slice(0, 1);
  return wanted.find(({ product_id }) => returnable.some(({ id }) => id === product_id))?.product_id ?? returnable[0]?.id ?? null;
}
