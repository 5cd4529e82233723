/*
 * Serves the bottle accounts of a dairy: balances, suggested returns, history, and the entry and
 * deletion of returned bottles. No balance is stored. Each request adds up opening, given and
 * taken bottles again, through SQL fragments that share the joins and the filter by dairy,
 * customer and product. The filter objects are bound by name, so their keys must match the
 * parameters in the SQL. Balances and everything inside a transaction are read on the service's
 * own connection, while the lists of held and moved bottles go through worker threads.
 */
import type { Context as Call } from 'hono';
import type { BottleBalance, BottleMovement, BottleSum, BottleTotal, HeldBottles } from '../../src/deliveries/bottles/bottleActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { sum } from '../figures.ts';
import { day, readBody, records, requiredAmount } from '../input.ts';
import { pageInWorker } from '../paging.ts';
import { ownId, ownIdOrNull } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { dayOf } from '../time.ts';

/**
 * The bottle accounts of a dairy, for products with returnable bottles. Even a single customer is selected with BETWEEN: SQLite
 * then reads only that customer's records, which matters when hundreds of customers return bottles at once.
 */
const accountsOf = (entries: string) => `FROM ${entries} AS account
  JOIN customer ON customer.id = account.customer_id AND customer.deleted_at IS NULL
  JOIN product ON product.id = account.product_id AND product.deleted_at IS NULL AND product.empty_returnable
  WHERE customer.dairy_id = :dairy AND account.customer_id BETWEEN ifnull(:customer, 0) AND ifnull(:customer, 1e15)
    AND (:product IS NULL OR product.id = :product)`;
/**
 * The queries below expect the columns customer_id, product_id, date, opening, given, taken and
 * user_id from it.
 */
const accounts = accountsOf('bottle_account');
/** Without deliveries that were entered in advance. */
const untilToday = `${accounts} AND date <= :today`;
/** Like `untilToday`, for all customers at once. Adding up before joining customers and products takes a tenth of the time. */
const sums = accountsOf(`(
  SELECT customer_id, product_id, 0 AS opening, sum(quantity) AS given, 0 AS taken FROM delivery
  WHERE empty_returnable AND date <= :today GROUP BY customer_id, product_id
  UNION ALL SELECT customer_id, product_id, sum(opening), 0, sum(taken) FROM bottle WHERE date <= :today GROUP BY customer_id, product_id)`);

/**
 * The keys are the names of the SQL parameters. A customer or product that is null or left out
 * means all of them.
 */
interface BottleFilter {
  dairy: number;
  today: string;
  customer?: number | null;
  product?: number | null;
}

/**
 * For all customers it reads `sums`, which has no date column any more and so applies the limit of
 * today inside. For a single customer, `untilToday` reads just that customer's records. Rows come
 * out by customer first, then by product.
 */
const listBalances = (db: Database, { customer = null, product = null, ...filter }: BottleFilter) =>
  db.all<BottleBalance>(
    `SELECT customer.name, customer.id AS buyer_customer_id, product.id AS product_id, product_name,
       sum(opening) AS opening_qty, sum(given) AS out_qty, sum(taken) AS in_qty, sum(opening + given - taken) AS balance_qty
     ${customer === null ? sums : untilToday} GROUP BY customer.id, product.id ORDER BY customer.position, product.position`,
    { ...filter, customer, product },
  );

/** The totals of all customers for each product, in the dairy's order. */
function totalsOf(db: Database, dairy: number, balances: BottleBalance[]): BottleTotal[] {
  // Reuses the rows that were already read, so the totals match the balances in the same response.
  const byProduct = Map.groupBy(balances, ({ product_id }) => product_id);
  // The balances are sorted by customer first, so the order in which products turn up there
  // depends on who has which. The dairy's own order has to be read separately.
  const products = db.all<{ id: number }>('SELECT id FROM product WHERE dairy_id = ? ORDER BY position', dairy);
  // One row for each product is enough to get its name. Products without any balance drop out
  // here.
  return products
    .flatMap(({ id }) => byProduct.get(id)?.slice(0, 1) ?? [])
    .map(({ product_id, product_name }) => {
      const rows = byProduct.get(product_id) ?? [];
      return {
        product_name,
        total_out: sum(rows, ({ out_qty }) => out_qty),
        total_in: sum(rows, ({ in_qty }) => in_qty),
        total_opening: sum(rows, ({ opening_qty }) => opening_qty),
        total_balance: sum(rows, ({ balance_qty }) => balance_qty),
      };
    });
}

/**
 * Bottles that customers can return. Those delivered today are still full: they count towards the maximum, but not towards the
 * suggested number. Corrections and bookings can deliver half a bottle, but nobody can return one.
 */
const held = `SELECT customer.id AS milkman_buyer_customer_id, product.id AS milkman_product_id, customer.name AS customer_name, product_name,
       customer.position, CAST(max(0, sum(opening + CASE WHEN date = :today THEN 0 ELSE given END - taken)) AS INTEGER) AS balance_qty,
       CAST(max(0, sum(opening + given - taken)) AS INTEGER) AS max_qty
     ${untilToday} GROUP BY customer.id, product.id ORDER BY customer.position, product.position`;
/**
 * Runs in a worker thread, since it may cover all customers. It doesn't see uncommitted changes,
 * so code inside a transaction has to use `listHeld`.
 */
const allHeld = (db: Database, filter: BottleFilter) => db.allInWorker<HeldBottles>(held, { customer: null, product: null, ...filter });
/**
 * Reads on the service's own connection, so it sees returns that were inserted earlier in the same
 * transaction.
 */
export const listHeld = (db: Database, filter: BottleFilter & { customer: number }) =>
  db.all<HeldBottles>(held, { product: null, ...filter });

/**
 * Reads the query parameters for `moved`. Its SQL has a product parameter too, which these routes
 * leave null to include all products.
 */
function readFilter(db: Database, c: Call<Env>) {
  const { start_date, end_date, customer_id, delivery_boy_id } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    customer: ownIdOrNull(db, 'customer', c, customer_id),
    product: null,
    person: ownIdOrNull(db, 'user', c, delivery_boy_id),
    from: day(start_date, 'Start date'),
    to: day(end_date, 'End date'),
  };
}
/**
 * Both ends of the period are included, and today is no limit here: a period that reaches into the
 * future shows deliveries entered in advance. The last condition leaves out records that only hold
 * an opening number.
 */
const moved = `${accounts} AND date BETWEEN :from AND :to AND (:person IS NULL OR user_id = :person) AND given + taken > 0`;

/**
 * Accepts 0, which the callers then leave out instead of storing it. A number such as 1.5 is
 * refused here.
 */
const wholeNumber = (value: unknown) => {
  const number = requiredAmount(value, 'Number of bottles');
  if (!Number.isInteger(number)) throw new Refusal('Number of bottles must be a whole number');
  return number;
};

/** Empty bottles: how many each customer has, and how many were returned. */
export const bottles = ({ db, now, pageSize }: Context) => {
  const path = '/api/v1/bottle_managements';
  // Works out the day for each request, since the service keeps running past midnight.
  const own = (c: Call<Env>) => ({ dairy: c.var.user.dairy_id, today: dayOf(now()) });
  return routes()
    .get(path, (c) => {
      const balances = listBalances(db, own(c));
      // Turns the flat list into one list of products for each customer. The groups keep the order
      // of the rows, and so the order of the customers.
      const groups = Map.groupBy(balances, ({ buyer_customer_id }) => buyer_customer_id);
      return c.json({ bottle_balances: [...groups.values()], total_in_out_qty: totalsOf(db, c.var.user.dairy_id, balances) });
    })
    .post(path, refusesWith('errors'), async (c) => {
      const body = await readBody(c.req);
      const customer = ownId(db, 'customer', c, body.customer_id);
      const receipt = { product_id: ownId(db, 'product', c, body.product_id), date: day(body.date, 'Date'), taken: wholeNumber(body.qty) };
      // Days are compared as text, which works because both have the form year-month-day. Today
      // itself is accepted.
      if (receipt.date > dayOf(now())) throw new Refusal('The date must not be in the future');
      // A number of 0 adds no record, but the request still succeeds and returns the current
      // balance.
      if (receipt.taken) db.insert('bottle', { ...receipt, customer_id: customer, taken_by: c.var.user.id });
      return c.json({ error: false, bottle_balance: listBalances(db, { ...own(c), customer }) });
    })
    .delete(path, refusesWith('errors'), (c) => {
      const { date, customer_id, product_id } = c.req.query();
      // Removes all returns of this customer and product on that day, even if they were entered
      // one by one. Deliveries are kept in another table and stay. If nothing matches, the answer
      // is the same.
      db.run(
        'DELETE FROM bottle WHERE customer_id = ? AND product_id = ? AND date = ?',
        ownId(db, 'customer', c, customer_id),
        ownId(db, 'product', c, product_id),
        day(date, 'Date'),
      );
      return c.json({ error: false });
    })
    .get(`${path}/balance_bottle`, (c) => {
      const filter = {
        customer: ownId(db, 'customer', c, c.req.query('customer_id')),
        product: ownId(db, 'product', c, c.req.query('product_id')),
      };
      // With both customer and product given, there is at most one row. There is none if the
      // customer never had such bottles, which counts as 0.
      const [row] = listBalances(db, { ...own(c), ...filter });
      return c.json({ balance: row?.balance_qty ?? 0 });
    })
    .get(`${path}/customers_return_bottles_list`, async (c) => {
      const { customer_id } = c.req.query();
      const customer = ownIdOrNull(db, 'customer', c, customer_id);
      return c.json({ customer_bottels: await allHeld(db, { ...own(c), customer }) });
    })
    .post(`${path}/bulk_create`, refusesWith('errors'), async (c) => {
      // Reads and checks the whole list before the transaction starts, so a malformed entry is
      // refused before anything is written.
      const receipts = records((await readBody(c.req)).receive_bottles)
        .map(({ customer_id, mm_product_id, qty }) => ({
          customer_id: ownId(db, 'customer', c, customer_id),
          product_id: ownId(db, 'product', c, mm_product_id),
          taken: wholeNumber(qty),
        }))
        .filter(({ taken }) => taken > 0);
      // A refusal thrown inside rolls back the entries before it, so the list is saved completely
      // or not at all.
      db.transaction(() => {
        for (const receipt of receipts) {
          // Read again for each entry, so that two entries for the same customer and product count
          // together: with 9 bottles, 5 and then 5 are refused, as the second finds only 4.
          const [held] = listHeld(db, { ...own(c), customer: receipt.customer_id, product: receipt.product_id });
          // This also refuses a retry of the same list after a lost response.
          if (receipt.taken > (held?.max_qty ?? 0))
            throw new Refusal(
              held ? `${held.customer_name} has only ${held.max_qty} of ${held.product_name}` : 'This customer has no bottles',
            );
          db.insert('bottle', { ...receipt, date: own(c).today, taken_by: c.var.user.id });
        }
      });
      return c.json({ error: false });
    })
    .get(`${path}/list`, async (c) => {
      // Adds up all movements of a day for each customer and product. A sum of 0 becomes null,
      // which tells a day without returns from one with some.
      const { rows, meta } = await pageInWorker<Omit<BottleMovement, 'id'>>(
        { db, pageSize },
        c,
        `SELECT date AS order_date, customer.id AS customer_id, customer.name AS customer_name, product.id AS product_id, product_name,
           nullif(sum(given), 0) AS out_qty, nullif(sum(taken), 0) AS in_qty
         ${moved} GROUP BY date, customer.id, product.id ORDER BY date DESC, customer.position, product.position`,
        readFilter(db, c),
      );
      return c.json({ bottle_details: rows, meta });
    })
    .get(`${path}/bottle_in_out_calc`, async (c) =>
      c.json({
        sum_in_out_bottles: await db.allInWorker<BottleSum>(
          `SELECT product_name, sum(given) AS out_qty, sum(taken) AS in_qty ${moved} GROUP BY product.id ORDER BY product.position`,
          readFilter(db, c),
        ),
      }),
    );
};
