import type { Due } from '../../src/reports/dues/dueActions.ts';
import type { Database } from '../database.ts';

/**
 * SQL: the day from which a payment counts. One for an earlier month already counts there, or a reload would remove it from the
 * screen where it was entered.
 */
export const paidOn = 'min(payment.date, coalesce(payment.upto_date, payment.date))';

/** SQL: the due of a `customer` row at the end of a day, written to be fast for thousands of customers. */
export const dueOn = (lastDay: string) => `round(iif(created_on <= ${lastDay}, opening_balance, 0)
  + (SELECT total(amount + charge) FROM delivery WHERE customer_id = customer.id AND date <= ${lastDay})
  + (SELECT total(amount) FROM delivery_charge WHERE customer_id = customer.id AND date <= ${lastDay})
  - (SELECT total(amount) FROM payment WHERE customer_id = customer.id AND ${paidOn} <= ${lastDay}), 2)`;

export interface DueFilter {
  dairy: number;
  lastDay: string;
  /** Only the customers of this delivery person; null for all. */
  person: number | null;
}

/** Returns the customers who owe something at the end of a day. */
export const duesOn = (db: Database, filter: DueFilter) =>
  db.allInWorker<Due>(
    `SELECT * FROM (
       SELECT id, known_as AS name, mobile_no, address, ${dueOn(':lastDay')} AS due,
         (SELECT max(date) FROM delivery WHERE customer_id = customer.id AND date <= :lastDay) AS last_order_date
       FROM customer WHERE dairy_id = :dairy AND (:person IS NULL OR id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))
       ORDER BY position = 0, position)
     WHERE due > 0`,
    filter,
  );
