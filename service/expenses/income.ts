import type { Database } from '../database.ts';

/** Returns the sales of a period minus milk purchases and approved expenses. Both dates are included. */
export const incomeOf = (db: Database, dairy: number, from: string, to: string) =>
  db.get<{ income: number }>(
    `SELECT round(
       (SELECT total(amount) FROM delivery JOIN customer ON customer.id = customer_id WHERE dairy_id = :dairy AND date BETWEEN :from AND :to)
       - (SELECT total(amount) FROM milk_purchase JOIN seller ON seller.id = seller_id WHERE dairy_id = :dairy AND date BETWEEN :from AND :to)
       - (SELECT total(amount) FROM expense WHERE dairy_id = :dairy AND status = 'approved' AND date BETWEEN :from AND :to), 2) AS income`,
    { dairy, from, to },
  )?.income ?? 0;
