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

/** What a customer owes, as a column of a query on `customer`: worked out from the account each time. */
export const dueColumn = '(SELECT round(total(amount), 2) FROM account WHERE customer_id = customer.id) AS due';

const balances = new Map([
  ['due', 'due > 0'],
  ['advance', 'due < 0'],
]);

const listCustomers = (db: Database, dairyId: number, paymentStatus = '', deliveryPersonId = '') =>
  db.all<CustomerRow>(
    `SELECT * FROM (SELECT id, name, mobile_no, address, position, avatar, ${dueColumn}, joined, token FROM customer
       WHERE dairy_id = ? AND deleted_at IS NULL
         AND (? = '' OR id IN (SELECT customer_id FROM customer_delivery_person WHERE user_id = ?)))
     WHERE ${balances.get(paymentStatus) ?? 'true'} ORDER BY position`,
    dairyId,
    deliveryPersonId,
    deliveryPersonId,
  );

const toCustomer = (c: Call<Env>, { avatar, joined, ...row }: CustomerRow) => ({
  ...row,
  joined: Boolean(joined),
  avatar_url: fileAddress(c, avatar),
});

export const customers = ({ db }: Context) =>
  routes().get('/api/v1/customers/active_customers', (c) => {
    const { payment_status, db_id } = c.req.query();
    const rows = listCustomers(db, c.var.user.dairy_id, payment_status, db_id);
    const { count = 0 } =
      db.get<{ count: number }>('SELECT count(*) AS count FROM customer WHERE dairy_id = ? AND deleted_at IS NULL', c.var.user.dairy_id) ??
      {};
    return c.json({ customers: rows.map((row) => toCustomer(c, row)), positions: Array.from({ length: count }, (_, i) => i + 1) });
  });
