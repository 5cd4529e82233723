import type { Database } from '../database.ts';

/**
 * SQL: the day from which a payment counts. One that was entered for an earlier month lowers what was owed then, or a
 * reload would take it back from the screen that it was entered on.
 */
export const paidOn = 'min(payment.date, coalesce(payment.upto_date, payment.date))';

/** SQL: what a row of `customer` owes at the end of a day, written so that thousands of customers take no time. */
export const dueOn = (lastDay: string) => `round(iif(created_on <= ${lastDay}, opening_balance, 0)
  + (SELECT total(amount + charge) FROM delivery WHERE customer_id = customer.id AND date <= ${lastDay})
  + (SELECT total(amount) FROM delivery_charge WHERE customer_id = customer.id AND date <= ${lastDay})
  - (SELECT total(amount) FROM payment WHERE customer_id = customer.id AND ${paidOn} <= ${lastDay}), 2)`;

export interface Due {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  due: number;
  last_order_date: string | null;
}

export interface DueFilter {
  dairy: number;
  lastDay: string;
  /** Only those to whom this person goes; null leaves nobody out. */
  person: number | null;
}

/** Whoever owes something at the end of that day. */
export const duesOn = (db: Database, filter: DueFilter) =>
  db.allApart<Due>(
    `SELECT * FROM (
       SELECT id, known_as AS name, mobile_no, address, ${dueOn(':lastDay')} AS due,
         (SELECT max(date) FROM delivery WHERE customer_id = customer.id AND date <= :lastDay) AS last_order_date
       FROM customer WHERE dairy_id = :dairy AND (:person IS NULL OR id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))
       ORDER BY position = 0, position)
     WHERE due > 0`,
    filter,
  );
