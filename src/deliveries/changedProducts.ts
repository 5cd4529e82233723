import type { ScheduledLine } from '../core/slices/customersAndOrder';

type Line = Pick<ScheduledLine, 'milkman_product_id' | 'product_name'> & { quantity?: number | null };

/** `planned` is missing if the product was not planned, and `delivered` if it was not delivered. */
export type ChangedProduct = { id: number; name: string; planned?: number | null; delivered?: number | null };

/** Returns planned products that were not delivered, then unplanned ones, then those with another quantity. */
export function changedProducts(planned: readonly Line[], delivered: readonly Line[]): ChangedProduct[] {
  const lineOf = (lines: readonly Line[], { milkman_product_id: id }: Line) => lines.find((line) => line.milkman_product_id === id);
  const listed = [
    ...planned.filter((line) => !lineOf(delivered, line)),
    ...delivered.filter((line) => !lineOf(planned, line)),
    ...delivered.filter((line) => lineOf(planned, line)),
  ];
  const products = new Map<number, ChangedProduct>();
  for (const line of listed) {
    const [wanted, got] = [lineOf(planned, line)?.quantity, lineOf(delivered, line)?.quantity];
    const { milkman_product_id: id, product_name: name } = line;
    if (!products.has(id) && wanted !== got) products.set(id, { id, name, planned: wanted, delivered: got });
  }
  return [...products.values()];
}
