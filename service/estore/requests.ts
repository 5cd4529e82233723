/*
 * Lists the subscription requests of buyers and lets the owner approve or decline them. For an
 * approval, control passes from `answerBuyer` to `approve` and `customerOf`: the buyer's customer
 * is found or created, gets a schedule, and the request becomes active. An active request is
 * final, whereas a declined one can still be approved. The route checks the id with `pathId`
 * first, because the functions behind it look requests up by id alone.
 */
import type { Context as Call } from 'hono';
import type { DeliveryAddress } from '../../src/core/slices/estore/estoreOneTimeOrder.ts';
import type { SubscriptionRequest } from '../../src/core/slices/estore/estoreRecentSubscription.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { day, oneOf, readBody } from '../input.ts';
import { pageOf } from '../paging.ts';
import { nextPosition, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { newJoinToken } from '../secrets.ts';
import { ownerOnly } from '../session.ts';
import { dayOf } from '../time.ts';

/**
 * A joined row as it comes from `selectRequests`: the address lies flat beside the other columns,
 * and the repetition is still in its stored form. `toRequest` converts both.
 */
type RequestRow = Omit<SubscriptionRequest, 'repeat' | 'delivery_address'> &
  DeliveryAddress & { recurring_type: keyof typeof repeats; week_days: string };

/**
 * `week_days` has no phrase of its own, since `toRequest` spells out the days instead.
 */
const repeats = { daily: 'daily', alternate_days: 'alternate days', every_trd_day: 'every 3rd day', week_days: '' };
/**
 * The position of a day is its digit in the `week_days` column, starting with 0 for sunday, so the
 * order must not change.
 */
const weekDays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** SQL for subscription requests. A condition can follow. */
export const selectRequests = `
  SELECT request.id, buyer.name AS customer_name, product_name, status, start_date, end_date, request.created_at, shift, quantity, unit,
    recurring_type, week_days, full_address, latitude, longitude, customer_id AS mm_bc_id
  FROM estore_request AS request JOIN estore_buyer AS buyer ON buyer.id = request.buyer_id
  JOIN estore_address AS address ON address.id = address_id JOIN product ON product.id = product_id`;

/**
 * Turns a row into the form of the response. With `alternate_days`, `repeat` is 'alternate days'.
 * With `week_days` and the digits '135', each digit is looked up in `weekDays`, which gives
 * 'monday, wednesday, friday'.
 */
export const toRequest = ({ recurring_type, week_days, full_address, latitude, longitude, ...row }: RequestRow): SubscriptionRequest => ({
  ...row,
  repeat: repeats[recurring_type] || [...week_days].map((one) => weekDays[Number(one)]).join(', '),
  delivery_address: { full_address, latitude, longitude },
});

/**
 * Does not check the dairy, so the caller must have done that.
 */
const findRequest = (db: Database, id: number) => {
  const row = db.get<RequestRow>(`${selectRequests} WHERE request.id = ?`, id);
  return row && toRequest(row);
};

interface StoreRequest {
  status: string;
  buyer_id: number;
  address_id: number;
  product_id: number;
  [column: string]: unknown;
}

/** Returns the customer with the buyer's mobile number. If there is none, the buyer becomes a customer. */
function customerOf(db: Database, { buyer_id, address_id }: StoreRequest, dairy_id: number, today: string): number {
  // Customers are matched by dairy and mobile number. A deleted one does not count, so that buyer
  // becomes a new customer. If several share the number, the first by position is taken.
  const known = db.get<{ id: number }>(
    `SELECT customer.id FROM customer JOIN estore_buyer AS buyer USING (dairy_id, mobile_no)
     WHERE buyer.id = ? AND deleted_at IS NULL ORDER BY position`,
    buyer_id,
  );
  if (known) return known.id;
  // The address is that of the request being approved. Later requests find this customer above and
  // leave the stored address alone.
  return db.insert('customer', {
    ...db.get<object>('SELECT name, mobile_no FROM estore_buyer WHERE id = ?', buyer_id),
    ...db.get<object>('SELECT full_address AS address, latitude, longitude FROM estore_address WHERE id = ?', address_id),
    dairy_id,
    position: nextPosition(db, 'customer', dairy_id),
    created_on: today,
    token: newJoinToken(),
    joined: true,
  });
}

/** Approves a request: the customer gets a schedule for it. */
function approve(db: Database, id: number, dairyId: number, today: string) {
  const request = db.get<StoreRequest>('SELECT * FROM estore_request WHERE id = ?', id);
  if (!request) return;
  // The product may have been deleted while the request was waiting. This is checked before
  // anything is written.
  if (!db.get('SELECT 1 FROM product WHERE id = ? AND deleted_at IS NULL', request.product_id))
    throw new Refusal('This product is no longer sold');
  // Customer, schedule and status belong together. If the status failed to change after the
  // schedule was written, approving again would add a second schedule.
  db.transaction(() => {
    const customer_id = customerOf(db, request, dairyId, today);
    db.run(
      `INSERT INTO schedule (customer_id, product_id, shift, quantity, start_date, end_date, recurring_type, week_days)
       SELECT ?, product_id, shift, quantity, start_date, end_date, recurring_type, week_days FROM estore_request WHERE id = ?`,
      customer_id,
      id,
    );
    // The customer's id is kept with the request and appears in responses as `mm_bc_id`.
    db.update('estore_request', id, { status: 'active', customer_id });
  });
}

/** Subscription requests from the online store. */
export const estoreRequests = (context: Context) => {
  const { db, now } = context;
  const path = '/api/v2/estore/estore_subscription_requests';

  function answerBuyer(c: Call<Env>, id: number, status: 'active' | 'declined') {
    const present = db.get<StoreRequest>('SELECT * FROM estore_request WHERE id = ?', id)?.status;
    // A retry after a lost response.
    if (status === present) return;
    // The wanted status can only be `declined` here, as a repeated `active` has returned above.
    if (present === 'active') throw new Refusal('An active subscription cannot be declined');
    if (status === 'active') approve(db, id, c.var.user.dairy_id, dayOf(now()));
    else db.update('estore_request', id, { status });
  }

  return routes()
    .get(path, ownerOnly, (c) => {
      const { sort_by, seq_by, start_date, end_date, status = '' } = c.req.query();
      const column = oneOf(sort_by || 'created_at', ['start_date', 'created_at'], 'Sorting');
      const direction = oneOf(seq_by || 'desc', ['asc', 'desc'], 'Sequence');
      // The period applies to the column used for sorting: `start_date=2027-03-12` filters by the
      // day of the request, but together with `sort_by=start_date` by the start of the
      // subscription. `column` and `direction` become part of the SQL, which is why both go
      // through `oneOf` first.
      const { rows, meta } = pageOf<RequestRow>(
        context,
        c,
        `${selectRequests} WHERE buyer.dairy_id = ? AND day_of(request.${column}) BETWEEN ? AND ? AND ? IN ('', status)
         ORDER BY request.${column} ${direction}, request.id ${direction}`,
        c.var.user.dairy_id,
        start_date ? day(start_date, 'Start date') : '',
        end_date ? day(end_date, 'End date') : '9999',
        status,
      );
      return c.json({ estore_subscriptions: rows.map(toRequest), meta });
    })
    .put(`${path}/:id`, refusesWith('failedMessages'), ownerOnly, async (c) => {
      const id = pathId(db, 'estore_request', c);
      const { status } = await readBody(c.req, 'estore_subscription');
      answerBuyer(c, id, oneOf(status, ['active', 'declined'], 'Status'));
      // Read again, so that the response has the new status and, after an approval, the customer's
      // id.
      return c.json({ success: true, estore_subscription_req: findRequest(db, id) });
    });
};
