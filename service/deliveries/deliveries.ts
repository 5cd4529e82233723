import type { Database } from '../database.ts';
import { Refusal } from '../refusal.ts';

/** What one customer gets on a day, in the morning or in the evening. */
export interface Delivery {
  customer_id: number;
  date: string;
  shift: 'morning' | 'evening';
}

/** In whose name a delivery is entered (null is the owner), and by whom. */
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
  /** Of a product that the dairy no longer has. */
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

/** Adds lines to whatever was delivered. A product that the delivery has already stays as it is. */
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
 * The same delivery may be sent again after its answer got lost: it counts once, and is answered like the first. A different one
 * for the same shift is refused. Tells whether it is a new one.
 */
export const recordDelivery = (db: Database, entry: Entry, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    if (delivered.length === 0) addLines(db, entry, lines);
    else if (!areSame(delivered, lines))
      throw new Refusal('Something else was delivered to this customer already. Please load the list again');
    return delivered.length === 0;
  });

/** Puts other lines in the place of those delivered. Charges and the name stay, and so do products that the dairy no longer has. */
export const correctDelivery = (db: Database, entry: Omit<Entry, 'delivered_by'>, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    const [first] = delivered;
    if (!first) throw new Refusal('This delivery was cancelled meanwhile');
    for (const { id, product_id } of delivered) {
      const line = lines.find((wanted) => wanted.product_id === product_id);
      if (line) db.update('delivery', id, { quantity: line.quantity, rate: line.rate });
    }
    // New lines come before old ones go, or the charge for the shift would go with the last of them.
    addLines(db, { ...entry, delivered_by: first.delivered_by }, lines);
    for (const { id, product_id, is_past } of delivered)
      if (!is_past && !lines.some((wanted) => wanted.product_id === product_id)) db.run('DELETE FROM delivery WHERE id = ?', id);
  });

export const undoDelivery = (db: Database, { customer_id, date, shift }: Delivery) =>
  db.run('DELETE FROM delivery WHERE customer_id = ? AND date = ? AND shift = ?', customer_id, date, shift);

const SHIFTS = ['morning', 'evening'] as const;
const DAY = 86_400_000;
/** Twice the days that an id can tell apart: until the year 2243. */
const PER_CUSTOMER = 200_000;

/**
 * The app knows a delivery by one number. It is made of customer, day and shift, so that it stays the same whichever lines a
 * correction adds or takes away: a correction that is sent again finds its delivery.
 */
export const orderId = ({ customer_id, date, shift }: Delivery) =>
  customer_id * PER_CUSTOMER + (Date.parse(date) / DAY) * 2 + SHIFTS.indexOf(shift);

export const ofOrder = (id: number): Delivery => ({
  customer_id: Math.floor(id / PER_CUSTOMER),
  date: new Date(Math.floor((id % PER_CUSTOMER) / 2) * DAY).toISOString().slice(0, 10),
  shift: id % 2 ? 'evening' : 'morning',
});
