/*
 * Creates, shows and changes a single customer. A new customer is stored with the profile fields
 * only. Billing terms and limits are accepted by the PATCH route, which therefore has its own rule
 * for customers added today. Input is checked before the transaction starts, and the write routes
 * answer with the record as read back from the database. The opening balance takes a path of its
 * own, since it can become final.
 */
import type { Context as Call } from 'hono';
import type { Customer } from '../../src/core/slices/customers.ts';
import type { CustomerProfile } from '../../src/customers/customer.ts';
import { type Context, type Env, isOwner, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { savePicture } from '../files.ts';
import { amount, type Body, flag, ifGiven, oneOf, readBody, text } from '../input.ts';
import { moveTo, nextPosition, pathId, readPosition } from '../records.ts';
import { notAllowed, Refusal, refusesWith } from '../refusal.ts';
import { newJoinToken } from '../secrets.ts';
import { may, needsPermission, seesNumbers } from '../session.ts';
import { dayOf } from '../time.ts';
import { customerRows, NO_NUMBER } from './customers.ts';

/**
 * The number may arrive as text or as a JSON number and is returned as text. A missing value
 * becomes 'undefined' and is refused. The name only fills the message, where the bulk route puts
 * the customer's name in front.
 */
export function customerMobileNo(value: unknown, name: string): string {
  if (!/^\d{10}$/.test(String(value))) throw new Refusal(`${name} must have 10 digits`);
  return String(value);
}

const readProfile = (db: Database, body: Body) => ({
  name: ifGiven(body.name, (value) => text(value, 'Name', { min: 2, max: 100 })),
  mobile_no: ifGiven(body.mobile_no, (value) => customerMobileNo(value, 'Mobile number')),
  address: ifGiven(body.address, (value) => text(value, 'Address')),
  description: ifGiven(body.description, (value) => text(value, 'Description')),
  latitude: amount(body.latitude, 'Latitude', { min: -90, decimals: 7 }),
  longitude: amount(body.longitude, 'Longitude', { min: -180, decimals: 7 }),
  avatar: savePicture(db, body.avatar),
});

/** A limit is a balance: -500 allows a customer to owe 500. */
const limit = (value: unknown, name: string) => amount(value, name, { min: -1e9 });

/**
 * A field that was not sent stays undefined, but an opening balance that was sent empty counts as
 * 0. changeOpeningBalance relies on the difference.
 */
const readTerms = (body: Body) => ({
  billing_period: ifGiven(body.billing_period, (value) => oneOf(value, ['monthly', 'halfmonthly'], 'Billing period')),
  account_type: ifGiven(body.account_type, (value) => oneOf(value, ['prepaid', 'postpaid'], 'Account type')),
  opening_balance: ifGiven(body.opening_balance, (value) => amount(value, 'Past due balance') ?? 0),
  min_balance: limit(body.min_balance, 'Pause limit'),
  warning_min_balance: limit(body.warning_min_balance, 'Warning limit'),
});

/** Whether the period of the invoice with the opening balance is over. */
const hasInvoice = (db: Database, id: number, today: string) =>
  Boolean(
    db.get(
      `SELECT 1 FROM invoice JOIN customer ON customer.id = customer_id JOIN dairy ON dairy.id = customer.dairy_id
       WHERE customer_id = ? AND invoice_feature AND end_date BETWEEN created_on AND date(?, '-1 day')`,
      id,
      today,
    ),
  );

function changeOpeningBalance(db: Database, id: number, wanted: number | undefined, today: string) {
  const stored = db.get<{ opening_balance: number }>('SELECT opening_balance FROM customer WHERE id = ?', id)?.opening_balance;
  // An unchanged balance must pass before the invoice check, or saving other fields together with
  // it would fail after the first invoice. With 200 stored, sending 200 is fine, while 250 is
  // refused once an invoice period has ended.
  if (wanted === undefined || wanted === stored) return;
  if (hasInvoice(db, id, today)) throw new Refusal('The past due balance can not be changed after the first invoice');
  db.update('customer', id, { opening_balance: wanted });
}

/** Whether the customer was added today. Then the permission to add customers also covers the last steps of the form for new ones. */
const isNew = (db: Database, id: number, today: string) =>
  db.get('SELECT 1 FROM customer WHERE id = ? AND created_on = ?', id, today) !== undefined;

function findProfile(db: Database, c: Call<Env>, id: number) {
  const terms = db.get<Omit<CustomerProfile, keyof Customer>>(
    `SELECT latitude, longitude, description, billing_period, account_type, opening_balance, min_balance, warning_min_balance
     FROM customer WHERE id = ?`,
    id,
  );
  return { ...customerRows(db, c, [id])[0], ...terms };
}

export const customerProfile = ({ db, now }: Context) =>
  routes()
    .get('/api/v2/customers/:id', (c) => c.json({ customer: findProfile(db, c, pathId(db, 'customer', c)) }))
    .post('/api/v2/customers', refusesWith('errors'), needsPermission('can_add_buyer_customer'), async (c) => {
      const { user } = c.var;
      const { dairy_id } = user;
      const body = await readBody(c.req, 'customer');
      // The empty defaults make both fields count as sent, so a missing mobile number fails the
      // ten-digit check instead of being skipped. Values in the body override them.
      const profile = readProfile(db, { name: '', mobile_no: '', ...body });
      const id = db.transaction(() => {
        const position = nextPosition(db, 'customer', dairy_id);
        const customer_id = db.insert('customer', { ...profile, dairy_id, position, created_on: dayOf(now()), token: newJoinToken() });
        if (flag(body.assign_me) && !isOwner(user)) db.insert('customer_delivery_person', { customer_id, user_id: user.id });
        return customer_id;
      });
      return c.json({ error: false, customer: findProfile(db, c, id), message: 'Customer added' });
    })
    .patch('/api/v2/customers/:id', refusesWith('errors'), async (c) => {
      const body = await readBody(c.req, 'customer');
      const id = pathId(db, 'customer', c);
      // Someone who may add but not edit customers can finish one created today if the form sends
      // the flag. Tomorrow the same request is refused by the next line.
      const isAdding = isNew(db, id, dayOf(now())) && flag(body.for_new_cust) && may(c.var.user, 'can_add_buyer_customer');
      if (!isAdding && !may(c.var.user, 'can_edit_buyer_customer')) throw notAllowed();
      // For existing customers only the owner may change the limits. The form sends them anyway.
      if (!isAdding && !isOwner(c.var.user)) for (const limit of ['min_balance', 'warning_min_balance']) delete body[limit];
      // A user who may not see the mobile number sends back the placeholder.
      if (body.mobile_no === NO_NUMBER && !seesNumbers(c.var.user)) delete body.mobile_no;
      // opening_balance is split off so that the plain update below can not write it past the
      // invoice check. readTerms has to run after the deletions above, or the removed limits would
      // still be saved.
      const { opening_balance, ...terms } = readTerms(body);
      const changes = { ...readProfile(db, body), ...terms };
      const position = readPosition(body.position);
      db.transaction(() => {
        // This comes first because it can refuse, and then none of the other changes are made.
        changeOpeningBalance(db, id, opening_balance, dayOf(now()));
        db.update('customer', id, changes);
        if (position) moveTo(db, 'customer', id, position);
      });
      return c.json({ error: false, customer: findProfile(db, c, id), message: 'Customer updated' });
    });
