import type { Database } from '../database.ts';
import { Refusal } from '../refusal.ts';

/** A delivery is identified by its customer, day and shift. */
export interface Delivery {
  customer_id: number;
  date: string;
  shift: 'morning' | 'evening';
}

/** A delivery with its delivery person (null for the owner) and the user who entered it. */
export interface Entry extends Delivery {
  delivered_by: number | null;
  recorded_by: number;
}

export interface Line {
  product_id: number;
  quantity: number;
  rate: number;
}

export interface DeliveredLine extends Line {
  id: number;
  product_name: string;
  unit: string;
  amount: number;
  delivered_by: number | null;
  /** Whether the product has been deleted since. */
  is_past: 0 | 1;
}

export const deliveredLines = (db: Database, { customer_id, date, shift }: Delivery) =>
  db.all<DeliveredLine>(
    `SELECT delivery.id, product_id, product_name, unit, quantity, rate, amount, delivered_by, deleted_at IS NOT NULL AS is_past
     FROM delivery JOIN product ON product.id = product_id
     WHERE customer_id = ? AND date = ? AND shift = ? ORDER BY +delivery.id`,
    customer_id,
    date,
    shift,
  );

/** Adds products to a delivery. Products that it already has stay unchanged. */
export function addLines(db: Database, { customer_id, date, shift, delivered_by, recorded_by }: Entry, lines: Line[]) {
  for (const { product_id, quantity, rate } of lines)
    db.run(
      `INSERT INTO delivery (customer_id, date, shift, delivered_by, recorded_by, product_id, quantity, rate)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?) ON CONFLICT DO NOTHING`,
      ...[customer_id, date, shift, delivered_by, recorded_by, product_id, quantity, rate],
    );
}

const areSame = (delivered: Line[], wanted: Line[]) =>
  delivered.length === wanted.length &&
  wanted.every((line) =>
    delivered.some(({ product_id, quantity, rate }) => product_id === line.product_id && quantity === line.quantity && rate === line.rate),
  );

/**
 * Records a delivery and returns whether it is new. A retry with the same products changes nothing; different products for the
 * same shift are refused.
 */
export const recordDelivery = (db: Database, entry: Entry, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    if (delivered.length === 0) addLines(db, entry, lines);
    else if (!areSame(delivered, lines)) throw new Refusal('This customer has already received other products. Please reload the list');
    return delivered.length === 0;
  });

/** Replaces the products of a delivery. The charge, the delivery person and deleted products stay. */
export const correctDelivery = (db: Database, entry: Omit<Entry, 'delivered_by'>, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    const [first] = delivered;
    if (!first) throw new Refusal('This delivery has been cancelled');
    for (const { id, product_id } of delivered) {
      const line = lines.find((wanted) => wanted.product_id === product_id);
      if (line) db.update('delivery', id, { quantity: line.quantity, rate: line.rate });
    }
    // Add the new lines first: deleting the last line of a shift also deletes the charge for the shift.
    addLines(db, { ...entry, delivered_by: first.delivered_by }, lines);
    for (const { id, product_id, is_past } of delivered)
      if (!is_past && !lines.some((wanted) => wanted.product_id === product_id)) db.run('DELETE FROM delivery WHERE id = ?', id);
  });

export const undoDelivery = (db: Database, { customer_id, date, shift }: Delivery) =>
  db.run('DELETE FROM delivery WHERE customer_id = ? AND date = ? AND shift = ?', customer_id, date, shift);

const SHIFTS = ['morning', 'evening'] as const;
const DAY = 86_400_000;
/** The number of ids for each customer: two shifts a day until the year 2243. */
const PER_CUSTOMER = 200_000;

/**
 * The app identifies a delivery by a single number. It is calculated from the customer, day and shift, so it stays the same when
 * a correction replaces the products, and a retried correction still finds its delivery.
 */
export const orderId = ({ customer_id, date, shift }: Delivery) =>
  customer_id * PER_CUSTOMER + (Date.parse(date) / DAY) * 2 + SHIFTS.indexOf(shift);

export const parseOrderId = (id: number): Delivery => ({
  customer_id: Math.floor(id / PER_CUSTOMER),
  date: new Date(Math.floor((id % PER_CUSTOMER) / 2) * DAY).toISOString().slice(0, 10),
  shift: id % 2 ? 'evening' : 'morning',
});
