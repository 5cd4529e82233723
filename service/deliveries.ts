import type { Database } from './database.ts';
import { Refusal } from './refusal.ts';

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

interface DeliveredLine extends Line {
  id: number;
  delivered_by: number | null;
  /** A line of a product that the dairy no longer has. */
  is_past: 0 | 1;
}

export const deliveredLines = (db: Database, { customer_id, date, shift }: Delivery) =>
  db.all<DeliveredLine>(
    `SELECT delivery.id, product_id, quantity, rate, delivered_by, deleted_at IS NOT NULL AS is_past
     FROM delivery JOIN product ON product.id = product_id
     WHERE customer_id = ? AND date = ? AND shift = ? ORDER BY delivery.id`,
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

/** The same delivery may be sent again after its answer got lost: it counts once. A different one for the same shift is refused. */
export const recordDelivery = (db: Database, entry: Entry, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    if (delivered.length === 0) addLines(db, entry, lines);
    else if (!areSame(delivered, lines)) throw new Refusal('This customer already has another delivery for this shift');
  });

/** Puts other lines in the place of those delivered. Charges and the name stay, and so do products that the dairy no longer has. */
export const correctDelivery = (db: Database, entry: Entry, lines: Line[]) =>
  db.transaction(() => {
    const delivered = deliveredLines(db, entry);
    for (const { id, product_id } of delivered) {
      const line = lines.find((wanted) => wanted.product_id === product_id);
      if (line) db.update('delivery', id, { quantity: line.quantity, rate: line.rate });
    }
    // New lines come before old ones go, or the charge for the shift would go with the last of them.
    addLines(db, { ...entry, delivered_by: delivered[0]?.delivered_by ?? entry.delivered_by }, lines);
    for (const { id, product_id, is_past } of delivered)
      if (!is_past && !lines.some((wanted) => wanted.product_id === product_id)) db.run('DELETE FROM delivery WHERE id = ?', id);
  });

export const undoDelivery = (db: Database, { customer_id, date, shift }: Delivery) =>
  db.run('DELETE FROM delivery WHERE customer_id = ? AND date = ? AND shift = ?', customer_id, date, shift);
