/*
 * Serves an owner's management of delivery persons: adding them, renaming or deactivating them,
 * changing their number, and setting their permissions and customers. Reads go through
 * delivery_person, while writes go to user under the same id. Routes with an id resolve it with
 * pathId before they touch any row. Adding a person and changing a number are two-step flows,
 * where sendCode and spendCode must get the same purpose, number and owner id. Unassigning
 * customers also changes group membership, through leaveGroups.
 */
import type { Context as Call } from 'hono';
import { checkPassword, freeMobileNo, newPassword, removeUser } from '../auth/users.ts';
import { sendCode, spendCode } from '../codes.ts';
import { type Context, type Env, isOwner, routes, type User } from '../context.ts';
import type { Database } from '../database.ts';
import { type Body, flag, readBody, text } from '../input.ts';
import { ownIds, pathId } from '../records.ts';
import { notAllowed, Refusal, refusesWith } from '../refusal.ts';
import { hashPassword } from '../secrets.ts';
import { endSessions, ownerOnly } from '../session.ts';
import { leaveGroups } from './groupMembers.ts';
import { defaultPermissions, permissionGroups, permissionKeys } from './permissions.ts';

interface PersonRow {
  id: number;
  name: string;
  mobile_no: string;
  active: 0 | 1;
}

/**
 * Shapes a row for the app, with active turned from 0 or 1 into a boolean. No column supplies
 * avatar_url, so it is filled in here.
 */
const toPerson = ({ active, ...row }: PersonRow) => ({ ...row, avatar_url: '', active: Boolean(active) });

/**
 * Passes a missing row on as it is, so callers have to allow for no person, as the retry check
 * does with ?. below.
 */
const findPerson = (db: Database, id: number) => {
  const row = db.get<PersonRow>('SELECT id, name, mobile_no, active FROM delivery_person WHERE id = ?', id);
  return row && toPerson(row);
};

/**
 * A missing user row counts as an empty list, so the caller then sees every permission as not
 * granted.
 */
const grantedTo = (db: Database, id: number) =>
  JSON.parse(db.get<{ permissions: string }>('SELECT permissions FROM user WHERE id = ?', id)?.permissions ?? '[]') as string[];

/** Adds a delivery person in two steps: it first sends a code to their phone, then checks the code and creates the account. */
export function addDeliveryPerson(context: Context, owner: User, body: Body) {
  const { db } = context;
  if (!isOwner(owner)) throw notAllowed();
  const name = text(body.name, 'Name', { min: 2 });
  const mobile_no = freeMobileNo(db, body.mobile_no);
  const password = newPassword(body.password);
  // The checks above run in both steps, and nothing about the new person is stored between them.
  // The second request must therefore send name, number and password again.
  if (!body.otpStep) return sendCode(context, 'delivery account', mobile_no, owner.id);
  // Must come before the insert, and a wrong code has to stop the flow by throwing, because the
  // result is not looked at.
  spendCode(context, 'delivery account', mobile_no, body.otp, owner.id);
  db.insert('user', {
    dairy_id: owner.dairy_id,
    role: 'delivery_boy',
    name,
    mobile_no,
    password: hashPassword(password),
    permissions: JSON.stringify(defaultPermissions),
  });
}

/**
 * Maps the filter of the request to fixed SQL. Only these values reach the query text; an unknown
 * or missing filter adds no condition, so all customers are listed.
 */
const limits = new Map([
  ['assigned_customers', 'WHERE is_assign_db'],
  ['unassign_customers', 'WHERE NOT is_assign_db'],
]);

/**
 * The columns that need converting after the query: SQLite gives EXISTS as 0 or 1 and the JSON
 * array as text.
 */
interface CustomerToAssign {
  is_assign_db: 0 | 1;
  assigned_db: string;
}

/**
 * The outer SELECT lets the filter use is_assign_db, which the inner one computes for this person.
 * The assigned_db list names everyone assigned to the customer, not just this person, and is an
 * empty array if there is nobody.
 */
const customersFor = (db: Database, c: Call<Env>, personId: number) =>
  db
    .all<CustomerToAssign>(
      `SELECT * FROM (
         SELECT id, name, address, EXISTS (SELECT 1 FROM customer_delivery_person WHERE customer_id = customer.id AND user_id = ?) AS is_assign_db,
           (SELECT json_group_array(json_object('name', person.name)) FROM customer_delivery_person JOIN delivery_person AS person ON person.id = user_id
            WHERE customer_id = customer.id) AS assigned_db
         FROM customer WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position
       ) ${limits.get(c.req.query('filter_status') ?? '') ?? ''}`,
      personId,
      c.var.user.dairy_id,
    )
    .map((row) => ({ ...row, is_assign_db: Boolean(row.is_assign_db), assigned_db: JSON.parse(row.assigned_db) }));

/** Unassigned customers also leave the groups of this person, or they would still be on the round. */
function assignCustomers(db: Database, personId: number, assigned: number[], unassigned: number[]) {
  // The assignments and the group places change together, so a failure halfway cannot leave a
  // customer unassigned but still on the round.
  db.transaction(() => {
    // RETURNING gives only the customers who really were assigned to this person. If 1 and 2 are
    // sent but only 1 was assigned, only 1 goes on to leaveGroups and 2 keeps its groups.
    const left = db.all<{ customer_id: number }>(
      'DELETE FROM customer_delivery_person WHERE user_id = ? AND customer_id IN (SELECT value FROM json_each(?)) RETURNING customer_id',
      personId,
      JSON.stringify(unassigned),
    );
    // Only the groups of this person count; the customer stays in groups that other persons serve.
    const groups = db.all<{ id: number }>('SELECT sales_group_id AS id FROM sales_group_person WHERE user_id = ?', personId);
    leaveGroups(
      db,
      groups.map(({ id }) => id),
      left.map(({ customer_id }) => customer_id),
    );
    // Runs after the delete, so an id in both lists ends up assigned. Pairs that already exist are
    // skipped. SQLite needs WHERE true here, or it would read ON as the start of a join condition.
    db.run(
      'INSERT INTO customer_delivery_person (customer_id, user_id) SELECT value, ? FROM json_each(?) WHERE true ON CONFLICT DO NOTHING',
      personId,
      JSON.stringify(assigned),
    );
  });
}

/** Delivery persons, with their permissions and customers. */
export const deliveryPersons = (context: Context) => {
  const { db, now } = context;
  const path = '/api/v1/delivery_boys';
  return routes()
    .get(`${path}/list`, (c) => {
      // With a flag of 0, active >= 0 lets everyone through; with 1, only active persons remain.
      const persons = db.all<PersonRow>(
        'SELECT id, name, mobile_no, active FROM delivery_person WHERE dairy_id = ? AND active >= ? ORDER BY name',
        c.var.user.dairy_id,
        flag(c.req.query('active_db')),
      );
      return c.json({ success: true, delivery_boys: persons.map(toPerson) });
    })
    .patch(`${path}/:id`, refusesWith('message'), ownerOnly, async (c) => {
      const id = pathId(db, 'delivery_person', c);
      const { name, delivery_boy_attributes } = await readBody(c.req, 'user');
      // The attributes may be missing from the body, and ?. keeps that from failing with a
      // TypeError.
      const active = flag((delivery_boy_attributes as Body | undefined)?.active);
      db.update('user', id, { name: text(name, 'Name', { min: 2 }), active });
      // Ends the sessions already open on the person's phones. Activating the person again does
      // not bring them back; a new sign-in is needed.
      if (!active) endSessions(db, id);
      return c.json({ error: false, delivery_boy: findPerson(db, id) });
    })
    .delete(`${path}/:id`, refusesWith('message'), ownerOnly, (c) => {
      removeUser(db, pathId(db, 'delivery_person', c), now().toISOString());
      return c.json({ error: false });
    })
    .patch(`${path}/:id/update_mobile_no`, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const id = pathId(db, 'delivery_person', c);
      const { new_mobile_no, is_otp_step, otp, password } = await readBody(c.req);
      // A retry after a lost response: the number has already changed.
      if (is_otp_step && new_mobile_no === findPerson(db, id)?.mobile_no) return c.json({ success: true });
      // Checked in both steps, since someone else may take the number between the sending of the
      // code and its use. The retry check has to come first, because by then the number is in use
      // by this very person.
      const mobile_no = freeMobileNo(db, new_mobile_no);
      if (is_otp_step) {
        // The password is checked before the code is spent, so a mistyped password does not use up
        // the code.
        checkPassword(db, c.var.user, password);
        spendCode(context, 'mobile number', mobile_no, otp, c.var.user.id);
        db.update('user', id, { mobile_no });
      } else sendCode(context, 'mobile number', mobile_no, c.var.user.id);
      return c.json({ success: true });
    })
    .get(`${path}/:id/db_permissions`, refusesWith('message'), ownerOnly, (c) => {
      const granted = grantedTo(db, pathId(db, 'delivery_person', c));
      // Turns the granted list into a flag for each known key. With only can_add_leave granted,
      // vacation becomes can_add_leave true and can_delete_leave false.
      const flagsOf = (keys: string[]) => Object.fromEntries(keys.map((key) => [key, granted.includes(key)]));
      const group_permissions = Object.fromEntries(Object.entries(permissionGroups).map(([name, keys]) => [name, flagsOf(keys)]));
      return c.json({ error: false, group_permissions });
    })
    .patch(`${path}/:id/update_permissions`, refusesWith('message'), ownerOnly, async (c) => {
      const id = pathId(db, 'delivery_person', c);
      const { permissions } = await readBody(c.req);
      // One unknown key refuses the whole list. An empty list passes and takes away all
      // permissions.
      if (!Array.isArray(permissions) || !permissions.every((key) => permissionKeys.includes(key)))
        throw new Refusal('The permissions are not valid');
      db.update('user', id, { permissions: JSON.stringify(permissions) });
      return c.json({ error: false, delivery_boy: findPerson(db, id) });
    })
    .get(`${path}/:id/db_customers`, refusesWith('failedMessages'), ownerOnly, (c) =>
      c.json({ success: true, customers: customersFor(db, c, pathId(db, 'delivery_person', c)) }),
    )
    .put(`${path}/:id/assign_customers`, refusesWith('failedMessages'), ownerOnly, async (c) => {
      const id = pathId(db, 'delivery_person', c);
      const { assign_customer_ids, unassign_customer_ids } = await readBody(c.req);
      // Both lists are resolved before the transaction starts, so a customer of another dairy is
      // refused before anything changes.
      assignCustomers(db, id, ownIds(db, 'customer', c, assign_customer_ids), ownIds(db, 'customer', c, unassign_customer_ids));
      return c.json({ success: true, message: 'Assigned customers updated' });
    });
};
