import type { ScheduledLine } from '../../core/slices/customersAndOrder';

type Line = Pick<ScheduledLine, 'milkman_product_id' | 'product_name'> & { quantity?: number | null };

/** A quantity is missing where the product was not planned, or not brought. */
export type ChangedProduct = { id: number; name: string; planned?: number | null; delivered?: number | null };

/** What was left out comes first, then what came unplanned, then what came in another quantity. */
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
