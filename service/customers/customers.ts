/*
 * Lists the customers of a dairy, active or deleted, and lets users with the right permission
 * delete and restore them or renew their join token. Rows come from the customer table joined with
 * balance, which supplies the due, and are then converted for the reply: the avatar becomes a URL
 * and the mobile number is hidden from users who may not see it. Deleting only sets deleted_at, so
 * the row stays and can be restored. The row helpers are exported for other routes that return
 * customers.
 */
import type { Context as Call } from 'hono';
import type { Customer, DeletedCustomer } from '../../src/core/slices/customers.ts';
import type { PriceList } from '../../src/customers/rates/rate.ts';
import { type Context, type Env, routes, type User } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl } from '../files.ts';
import { listProducts } from '../products/products.ts';
import { moveTo, nextPosition, pathId } from '../records.ts';
import { notFound, refusesWith } from '../refusal.ts';
import { newJoinToken } from '../secrets.ts';
import { needsPermission, seesNumbers } from '../session.ts';
import { timeText } from '../time.ts';

/**
 * A row as the database returns it, with the stored avatar and with joined as 0 or 1. toCustomer
 * turns it into what the app receives.
 */
type CustomerRow = Omit<Customer, 'avatar_url' | 'joined'> & { avatar: string; joined: 0 | 1 };
type DeletedRow = Omit<DeletedCustomer, 'avatar_url' | 'deleted_at_with_time'> & { avatar: string; deleted_at: string };

const selectCustomers =
  'SELECT id, name, mobile_no, address, position, avatar, due, joined, token FROM customer JOIN balance ON customer_id = id';

/**
 * A positive due is owed by the customer, a negative one is paid in advance. A customer with a due
 * of exactly 0 matches neither status; other values of the status keep everyone.
 */
const isWanted = (paymentStatus: string) => (customer: CustomerRow) =>
  paymentStatus === 'due' ? customer.due > 0 : paymentStatus === 'advance' ? customer.due < 0 : true;

/**
 * A parameter missing from the request arrives as undefined and takes the default, which turns
 * that filter off.
 */
const listCustomers = (db: Database, dairyId: number, deliveryPersonId = '', paymentStatus = '') =>
  db
    .all<CustomerRow>(
      `${selectCustomers}
       WHERE dairy_id = ?1 AND deleted_at IS NULL
         AND (?2 = '' OR id IN (SELECT customer_id FROM customer_delivery_person WHERE user_id = ?2))
       ORDER BY position`,
      dairyId,
      deliveryPersonId,
    )
    // Filter here, since using `due` a second time in the query would calculate it twice.
    .filter(isWanted(paymentStatus));

/** Placeholder for a missing or hidden mobile number. */
export const NO_NUMBER = '0000000000';

/** Replaces the mobile number with the placeholder if the user may not see it. */
export const hideNumber = <Row extends object>(user: User, row: Row) => (seesNumbers(user) ? row : { ...row, mobile_no: NO_NUMBER });

/**
 * Takes avatar and joined out of the row first, so that their stored forms do not end up in the
 * reply.
 */
const toCustomer = (c: Call<Env>, { avatar, joined, ...row }: CustomerRow): Customer => ({
  ...hideNumber(c.var.user, row),
  joined: Boolean(joined),
  avatar_url: fileUrl(c, avatar),
});

/** Returns the customers with these ids, in the format of the customer list. */
export const customerRows = (db: Database, c: Call<Env>, ids: number[]) =>
  db
    .all<CustomerRow>(`${selectCustomers} WHERE id IN (SELECT value FROM json_each(?)) ORDER BY position`, JSON.stringify(ids))
    .map((row) => toCustomer(c, row));

/**
 * deleted_at is always stored as ISO text in UTC, so sorting it as text puts the latest deletion
 * first.
 */
const listDeleted = (db: Database, dairyId: number) =>
  db.all<DeletedRow>(
    `SELECT id, name, mobile_no, address, avatar, due, deleted_at FROM customer JOIN balance ON customer_id = id
     WHERE dairy_id = ? AND deleted_at IS NOT NULL ORDER BY deleted_at DESC`,
    dairyId,
  );

function specialPrices(db: Database, dairyId: number) {
  const rows = db.all<{ customer_id: number; milkman_product_id: number; price: number }>(
    `SELECT customer_id, product_id AS milkman_product_id, price FROM special_price JOIN customer ON customer.id = customer_id
     WHERE dairy_id = ? AND deleted_at IS NULL`,
    dairyId,
  );
  const byCustomer: PriceList['products'] = {};
  // Groups the rows by customer and drops customer_id from each entry. Prices of 77.5 and 70 for
  // customer 7 become one key, 7, with two entries; a customer without special prices gets no key.
  for (const { customer_id, ...price } of rows) byCustomer[customer_id] = [...(byCustomer[customer_id] ?? []), price];
  return byCustomer;
}

export const customers = ({ db, now }: Context) =>
  routes()
    .get('/api/v1/customers/active_customers', (c) => {
      const { dairy_id } = c.var.user;
      // db_id is the id of a delivery person and limits the list to the customers assigned to
      // them.
      const { db_id, payment_status } = c.req.query();
      // The positions cover the whole dairy even when the list is filtered: with nine active
      // customers the next position is 10, which gives 1 to 9.
      return c.json({
        customers: listCustomers(db, dairy_id, db_id, payment_status).map((row) => toCustomer(c, row)),
        positions: Array.from({ length: nextPosition(db, 'customer', dairy_id) - 1 }, (_, i) => i + 1),
      });
    })
    .get('/api/v1/customers/del_customers', (c) =>
      c.json(
        listDeleted(db, c.var.user.dairy_id).map<DeletedCustomer>(({ avatar, deleted_at, ...row }) => ({
          ...hideNumber(c.var.user, row),
          avatar_url: fileUrl(c, avatar),
          deleted_at_with_time: timeText(deleted_at),
        })),
      ),
    )
    .get('/api/v1/customers/list', (c) =>
      c.json({
        customers: db
          .all<Pick<Customer, 'id' | 'name' | 'mobile_no'>>(
            'SELECT id, name, mobile_no FROM customer WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position',
            c.var.user.dairy_id,
          )
          .map((row) => hideNumber(c.var.user, row)),
      }),
    )
    .get('/api/v1/customers/buyer_customers_products', (c) =>
      c.json({ products: specialPrices(db, c.var.user.dairy_id), milkman_products: listProducts(db, c) }),
    )
    .delete('/api/v1/milkman/customers/:id/delete', refusesWith('message'), needsPermission('can_delete_buyer_customer'), (c) => {
      const id = pathId(db, 'customer', c);
      // Position 0 takes the customer out of the order, so that the others close the gap. Both
      // steps belong in one transaction: a customer without a place must also be marked as
      // deleted.
      db.transaction(() => {
        moveTo(db, 'customer', id, 0);
        db.update('customer', id, { deleted_at: now().toISOString() });
      });
      return c.json({ error: false });
    })
    .patch('/api/v1/customers/:id/restore', refusesWith('message'), needsPermission('can_delete_buyer_customer'), (c) => {
      const { dairy_id } = c.var.user;
      // The conditions are part of the update itself, so an unknown id, a customer of another
      // dairy and one that is not deleted all change no row and end as not found. The restored
      // customer goes to the end, as the old position may be taken.
      const restored = db.run(
        'UPDATE customer SET deleted_at = NULL, position = ? WHERE id = ? AND dairy_id = ? AND deleted_at IS NOT NULL',
        nextPosition(db, 'customer', dairy_id),
        c.req.param('id'),
        dairy_id,
      );
      if (!restored) throw notFound('customer');
      return c.json({ error: false });
    })
    .patch('/api/v1/customers/:id/regenerate_token', refusesWith('message'), needsPermission('can_edit_buyer_customer'), (c) => {
      const token = newJoinToken();
      // joined is reset together with the token, so the customer counts as not joined until the
      // new token is used.
      db.update('customer', pathId(db, 'customer', c), { token, joined: false });
      return c.json({ error: false, token });
    });
