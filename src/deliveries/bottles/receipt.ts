import type { BottleBalance, BottleReceipt, HeldBottles } from './bottleActions';

export const keyOf = ({ milkman_buyer_customer_id, milkman_product_id }: HeldBottles) =>
  `${milkman_buyer_customer_id}-${milkman_product_id}`;

/** Rows of one place on the round stand together, in the order of the round. */
export const byCustomer = (rows: readonly HeldBottles[]): HeldBottles[][] => {
  const groups = new Map<number, HeldBottles[]>();
  for (const row of rows) groups.set(row.position, [...(groups.get(row.position) ?? []), row]);
  return [...groups].sort(([a], [b]) => a - b).map(([, group]) => group);
};

/** Every row goes, also those that nobody touched or that a search hides. */
export const toReceipts = (rows: readonly HeldBottles[], counts: Record<string, string>): BottleReceipt[] =>
  rows.map((row) => ({
    customer_id: row.milkman_buyer_customer_id,
    qty: Number(counts[keyOf(row)] ?? row.balance_qty),
    mm_product_id: row.milkman_product_id,
  }));

/** The bottles of customers for whom no number was changed: perhaps nobody has looked at them. */
export function untouchedBottles(rows: readonly HeldBottles[], counts: Record<string, string>) {
  const touched = new Set(rows.flatMap((row) => (keyOf(row) in counts ? row.milkman_buyer_customer_id : [])));
  return rows.reduce((sum, row) => (touched.has(row.milkman_buyer_customer_id) ? sum : sum + row.balance_qty), 0);
}

/**
 * The first product of which the customer holds bottles; else the first on the card, or any whose bottles come back. None is null:
 * where a value is `undefined`, a form puts the field's first one back.
 */
export function proposedProduct(
  held: readonly Pick<BottleBalance, 'product_id' | 'balance_qty'>[],
  returnable: readonly { id: number }[],
): number | null {
  const due = held.filter(({ balance_qty }) => balance_qty > 0);
  const wanted = due.length > 0 ? due : held.slice(0, 1);
  return wanted.find(({ product_id }) => returnable.some(({ id }) => id === product_id))?.product_id ?? returnable[0]?.id ?? null;
}
