/*
 * Lists a dairy's customers by position, optionally only those of one delivery person or with a
 * balance due or in advance, by reading the rows with their balance and reshaping them for the
 * response.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from './context.ts';
import type { Database } from './database.ts';
import { fileAddress } from './files.ts';

interface CustomerRow {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  position: number;
  avatar: string;
  due: number;
  joined: 0 | 1;
  token: string;
}

/**
 * An empty filter lets everything through, which is why missing query parameters become ''. A
 * payment status other than 'due' or 'advance' does not filter either.
 */
const listCustomers = (db: Database, dairyId: number, deliveryPersonId = '', paymentStatus = '') =>
  db.all<CustomerRow>(
    `SELECT id, name, mobile_no, address, position, avatar, due, joined, token
     FROM customer JOIN balance ON customer_id = customer.id
     WHERE dairy_id = ?1 AND deleted_at IS NULL
       AND (?2 = '' OR id IN (SELECT customer_id FROM customer_delivery_person WHERE user_id = ?2))
       AND CASE ?3 WHEN 'due' THEN due > 0 WHEN 'advance' THEN due < 0 ELSE true END
     ORDER BY position`,
    dairyId,
    deliveryPersonId,
    paymentStatus,
  );

const countCustomers = (db: Database, dairyId: number) =>
  db.get<{ count: number }>('SELECT count(*) AS count FROM customer WHERE dairy_id = ? AND deleted_at IS NULL', dairyId)?.count ?? 0;

const toCustomer = (c: Call<Env>, { avatar, joined, ...row }: CustomerRow) => ({
  ...row,
  joined: Boolean(joined),
  avatar_url: fileAddress(c, avatar),
});

export const customers = ({ db }: Context) =>
  routes().get('/api/v1/customers/active_customers', (c) => {
    const { dairy_id } = c.var.user;
    const { db_id, payment_status } = c.req.query();
    // The positions count the dairy's customers without the filters: with 40 customers of whom 3
    // owe money, 'due' gives 3 rows but still positions 1 to 40.
    return c.json({
      customers: listCustomers(db, dairy_id, db_id, payment_status).map((row) => toCustomer(c, row)),
      positions: Array.from({ length: countCustomers(db, dairy_id) }, (_, i) => i + 1),
    });
  });
