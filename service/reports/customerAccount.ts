import type { MonthlyOrderRow } from '../../src/core/slices/orderMonthlyHistory.ts';
import type { Database } from '../database.ts';
import { dueOn, paidOn } from './dueRecords.ts';
import { modeOnPaper } from './reports.ts';
import type { SalesFilter } from './salesRecords.ts';

/** The deliveries and payments of a customer in a period, and the due at its end. */
export type CustomerAccount = MonthlyOrderRow;

/** Splits the due into its parts. Payments are negative, and so is an advance from before the period. */
export function partsOfDue({
  due,
  delivery_charge,
  paid_bw_dates,
  products,
}: CustomerAccount): [past: number, sales: number, charges: number, paid: number] {
  const sales = products.reduce((sum, { total_product_price }) => sum + total_product_price, 0);
  const parts = [due - sales - delivery_charge + paid_bw_dates, sales, delivery_charge, -paid_bw_dates];
  return parts.map((part) => Number(part.toFixed(2)) + 0) as [number, number, number, number];
}

/**
 * SQL condition for the filtered customers. For a delivery person these are their own customers, with all their deliveries,
 * whoever made them.
 */
export const chosenCustomers = `customer.dairy_id = :dairy AND (:customer IS NULL OR customer.id = :customer)
  AND (:person IS NULL OR customer.id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))`;

const inRange = 'customer_id = customer.id AND date BETWEEN :from AND :to';

/**
 * Returns the accounts of all customers with deliveries or charges in the period, or of everybody. Only the latter marks deleted customers,
 * since the others are sent to the customers as bills.
 */
export async function customerAccounts(db: Database, filter: SalesFilter, ofEverybody = false): Promise<CustomerAccount[]> {
  const lines = await db.allInWorker<CustomerAccount['products'][number] & { customer_id: number }>(
    `SELECT customer_id, product_name, rate AS price, round(sum(quantity), 3) AS total_quantity, unit,
       round(sum(delivery.amount), 2) AS total_product_price
     FROM customer JOIN delivery ON ${inRange} JOIN product ON product.id = product_id
     WHERE ${chosenCustomers} GROUP BY customer_id, product_id, rate ORDER BY product.position, product_id, rate`,
    filter,
  );
  const products = Map.groupBy(lines, ({ customer_id }) => customer_id);
  const customers = await db.allInWorker<Omit<CustomerAccount, 'products'>>(
    `SELECT id AS customer_id, ${ofEverybody ? 'known_as AS name' : 'name'}, mobile_no, ${dueOn(':to')} AS due,
         round((SELECT total(charge) FROM delivery WHERE ${inRange}) + (SELECT total(amount) FROM delivery_charge WHERE ${inRange}), 2)
           AS delivery_charge,
         (SELECT round(total(amount), 2) FROM payment WHERE customer_id = customer.id AND ${paidOn} BETWEEN :from AND :to) AS paid_bw_dates
       FROM customer WHERE ${chosenCustomers}
         AND (${ofEverybody} OR EXISTS (SELECT 1 FROM delivery WHERE ${inRange}) OR EXISTS (SELECT 1 FROM delivery_charge WHERE ${inRange}))
       ORDER BY position, id`,
    filter,
  );
  return customers.map((customer) => ({
    ...customer,
    products: (products.get(customer.customer_id) ?? []).map(({ customer_id, ...product }) => product),
  }));
}

export interface CustomerPayment {
  customer_id: number;
  customer: string;
  date: string;
  /** In words. */
  mode: string;
  amount: number;
}

export const customerPayments = (db: Database, filter: SalesFilter) =>
  db.all<CustomerPayment>(
    `SELECT customer_id, known_as AS customer, date, ${modeOnPaper} AS mode, amount FROM payment JOIN customer ON customer.id = customer_id
     WHERE ${chosenCustomers} AND ${paidOn} BETWEEN :from AND :to ORDER BY date, payment.id`,
    filter,
  );
