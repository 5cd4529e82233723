import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import type { Database } from '../database.ts';
import { fileAddress, saveFile } from '../files.ts';
import { flag } from '../input.ts';
import { draw } from '../papers/drawing.ts';
import { notAllowed, refusesWith } from '../refusal.ts';
import { may } from '../session.ts';
import type { CustomerAccount } from './customerAccount.ts';
import { dueOn, paidOn } from './dues.ts';
import { dairyName, modeOnPaper } from './reports.ts';
import { filterOfQuery, type SalesFilter, seesReports, soldLines } from './sales.ts';

/** A delivery person, chosen or signed in, stands for the customers to whom he goes: all that they got counts. */
const chosenCustomers = `customer.dairy_id = :dairy AND (:customer IS NULL OR customer.id = :customer)
  AND (:person IS NULL OR customer.id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))`;

const inRange = 'customer_id = customer.id AND date BETWEEN :from AND :to';

/** Whoever has something to pay for from these days. */
export function customerAccounts(db: Database, filter: SalesFilter): CustomerAccount[] {
  const lines = db.all<CustomerAccount['products'][number] & { customer_id: number }>(
    `SELECT customer_id, product_name, rate AS price, round(sum(quantity), 3) AS total_quantity, unit,
       round(sum(delivery.amount), 2) AS total_product_price
     FROM customer JOIN delivery ON ${inRange} JOIN product ON product.id = product_id
     WHERE ${chosenCustomers} GROUP BY customer_id, product_id, rate ORDER BY product.position, product_id, rate`,
    filter,
  );
  const products = Map.groupBy(lines, ({ customer_id }) => customer_id);
  return db
    .all<Omit<CustomerAccount, 'products'>>(
      `SELECT id AS customer_id, known_as AS name, mobile_no, ${dueOn(':to')} AS due,
         round((SELECT total(charge) FROM delivery WHERE ${inRange}) + (SELECT total(amount) FROM delivery_charge WHERE ${inRange}), 2)
           AS delivery_charge,
         (SELECT round(total(amount), 2) FROM payment WHERE customer_id = customer.id AND ${paidOn} BETWEEN :from AND :to) AS paid_bw_dates
       FROM customer WHERE ${chosenCustomers}
         AND (EXISTS (SELECT 1 FROM delivery WHERE ${inRange}) OR EXISTS (SELECT 1 FROM delivery_charge WHERE ${inRange}))
       ORDER BY position, id`,
      filter,
    )
    .map((customer) => ({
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

export interface ShiftSales {
  product_name: string;
  m_quantity: number;
  m_price: number;
  e_quantity: number;
  e_price: number;
}

const ofShift = (shift: string) =>
  ['quantity', 'amount'].map((column) => `total(CASE shift WHEN '${shift}' THEN ${column} END)`) as [string, string];
const [mornings, morningPrice] = ofShift('morning');
const [evenings, eveningPrice] = ofShift('evening');

/** What was sold of each product, by the days on which it was or altogether. */
const soldProducts = <Row extends ShiftSales>(db: Database, filter: SalesFilter, columns: string, order: string) =>
  db.all<Row>(
    `SELECT ${columns}, product_name, round(${mornings}, 3) AS m_quantity, round(${morningPrice}, 2) AS m_price,
       round(${evenings}, 3) AS e_quantity, round(${eveningPrice}, 2) AS e_price
     ${soldLines(filter)} GROUP BY ${order}, product.id ORDER BY ${order}, product.position, product.id`,
    filter,
  );
const soldInAll = (db: Database, filter: SalesFilter) =>
  soldProducts<ShiftSales & { id: number; unit: string }>(db, filter, 'product.id, unit', 'customer.dairy_id');
const soldByDay = (db: Database, filter: SalesFilter) =>
  soldProducts<ShiftSales & { order_date: string }>(db, filter, 'date AS order_date', 'date');

const orders = '/api/v1/buyer_customer_orders';

/** What the older screens tell of a span of days: each customer's account, what was sold of each product, and what was charged for bringing it. */
export const historyReports = ({ db }: Context) => {
  const pdfAddress = (c: Call<Env>, content: Uint8Array) => fileAddress(c, saveFile(db, content, 'application/pdf', 'pdf'));
  return routes()
    .get(`${orders}/monthly_order_history`, seesReports, (c) =>
      c.json(customerAccounts(db, filterOfQuery(db, c)).map((account) => hideNumber(c.var.user, account))),
    )
    .get(`${orders}/monthly_product_history`, seesReports, (c) => {
      const filter = filterOfQuery(db, c);
      return c.json({ summary: soldInAll(db, filter), details: flag(c.req.query('detail')) ? soldByDay(db, filter) : [] });
    })
    .get(`${orders}/delivery_charge_history`, seesReports, (c) =>
      c.json(
        db.all(
          `SELECT delivery_charge.id, date AS order_date, known_as AS customer_name, amount
           FROM delivery_charge JOIN customer ON customer.id = customer_id
           WHERE ${chosenCustomers} AND date BETWEEN :from AND :to ORDER BY date DESC, position, delivery_charge.id`,
          filterOfQuery(db, c),
        ),
      ),
    )
    .get('/public/download_monthly_order_report', refusesWith('message'), seesReports, async (c) => {
      const withPayments = flag(c.req.query('with_pay_details'));
      if (withPayments && !may(c.var.user, 'can_see_payment_details')) throw notAllowed();
      const filter = filterOfQuery(db, c);
      const accounts = customerAccounts(db, filter).map((account) => hideNumber(c.var.user, account));
      const payments = withPayments ? customerPayments(db, filter) : undefined;
      const content = await draw('customerAccountsPdf', dairyName(db, filter.dairy), filter, accounts, payments);
      return c.json({ error: false, file_url: pdfAddress(c, content) });
    })
    .get('/public/download_monthly_product_report', seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const rows = flag(c.req.query('detail')) ? soldByDay(db, filter) : soldInAll(db, filter);
      return c.json({ error: false, file_url: pdfAddress(c, await draw('soldProductsPdf', dairyName(db, filter.dairy), filter, rows)) });
    });
};
