/** What the older reports are limited to. Both days count; null stands for everybody, once that was chosen. */
export type HistoryFilter = {
  startDate: Date;
  endDate: Date;
  customerId?: number | null;
  deliveryBoyId?: number | null;
};

/** Whoever follows in the list; nobody after the last. Somebody who is not in it, such as a deleted customer, leads to the first. */
export function nextOf<Row extends { id: number }>(rows: readonly Row[], id: number): Row | undefined {
  return rows[rows.findIndex((row) => row.id === id) + 1];
}
