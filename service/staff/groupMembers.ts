/*
 * Keeps the members of sales groups: delivery persons in sales_group_person, and customers in
 * sales_group_customer with a position that gives the order of the round. The routes resolve the
 * group and the sent ids against the caller's dairy first, then change membership through the
 * helpers. Other staff modules use these helpers too, so a change to the order or to leaving a
 * group shows there as well. Positions only have to sort correctly: leaving makes gaps, and a move
 * numbers the listed members again from 1.
 */
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl } from '../files.ts';
import { readBody } from '../input.ts';
import { pageOf } from '../paging.ts';
import { ownId, ownIds, pathId, readPosition } from '../records.ts';
import { notFound, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/** Adds customers at the end of each group. Existing members keep their place. */
export const joinGroups = (db: Database, groupIds: number[], customerIds: number[]) =>
  db.run(
    `INSERT INTO sales_group_customer (sales_group_id, customer_id, position)
     SELECT wanted.value, customer.value, customer.key + 1 +
       (SELECT coalesce(max(position), 0) FROM sales_group_customer WHERE sales_group_id = wanted.value)
     FROM json_each(?) AS wanted, json_each(?) AS customer WHERE true ON CONFLICT DO NOTHING`,
    JSON.stringify(groupIds),
    JSON.stringify(customerIds),
  );

/**
 * Removes every pairing of the given groups and customers. Pairs that do not exist are ignored,
 * and an empty list on either side deletes nothing. The others keep their positions, so gaps
 * remain.
 */
export const leaveGroups = (db: Database, groupIds: number[], customerIds: number[]) =>
  db.run(
    `DELETE FROM sales_group_customer
     WHERE sales_group_id IN (SELECT value FROM json_each(?)) AND customer_id IN (SELECT value FROM json_each(?))`,
    JSON.stringify(groupIds),
    JSON.stringify(customerIds),
  );

/** The customers of a group in the order of its round. */
export const members = (db: Database, groupId: number) =>
  db.all<{ id: number; name: string; address: string }>(
    `SELECT id, name, address FROM customer JOIN sales_group_customer AS member ON customer_id = id
     WHERE sales_group_id = ? AND deleted_at IS NULL ORDER BY member.position, id`,
    groupId,
  );

/**
 * Sorted by name, because persons have no position in a group, unlike customers.
 */
export const persons = (db: Database, groupId: number) =>
  db.all<{ id: number; name: string }>(
    'SELECT id, name FROM delivery_person JOIN sales_group_person ON user_id = id WHERE sales_group_id = ? ORDER BY name',
    groupId,
  );

/**
 * Moves a customer to a place counted from 1. In the order 1, 2, 3, 4, moving 1 to place 3 first
 * takes it out, leaving 2, 3, 4, and then inserts it at index 2, giving 2, 3, 1, 4.
 */
function moveMember(db: Database, groupId: number, customerId: number, place: number) {
  // Deleted customers are not in this list, so the place counts only the customers that the app
  // shows.
  const order = members(db, groupId).map(({ id }) => id);
  const from = order.indexOf(customerId);
  if (from < 0) throw notFound('customer of the group');
  // The inner splice runs first, so the place refers to the list without the customer. A place
  // past the end, such as 9 among four, puts the customer last.
  order.splice(place - 1, 0, ...order.splice(from, 1));
  // Writes the positions of all listed members, not just the moved one, which also closes gaps and
  // resolves ties.
  db.run(
    `UPDATE sales_group_customer SET position = place.key + 1 FROM json_each(?) AS place
     WHERE sales_group_id = ? AND customer_id = place.value`,
    JSON.stringify(order),
    groupId,
  );
}

/** SQL conditions for the filter of the customer list. The last name is misspelled in the app too. */
const limits = new Map([
  ['assigned_customers', 'is_assign_sales_group'],
  ['unassigned_customers', 'NOT is_assign_sales_group'],
  ['unassign_custmers_in_any_sales_groups', 'id NOT IN (SELECT customer_id FROM sales_group_customer)'],
]);

/**
 * Only the columns that the route handles by itself; name and address are selected too and pass
 * through the rest of the row.
 */
interface CustomerToAssign {
  id: number;
  avatar: string;
  is_assign_sales_group: 0 | 1;
}

/** The members of a group. The owner chooses them; delivery persons can see them and change the order of the round. */
export const groupMembers = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/mm_sales_groups/:id';
  return routes()
    .use(`${path}/*`, refusesWith('failedMessages'))
    .get(`${path}/sales_group_delivery_boys`, ownerOnly, (c) => {
      const assigned = new Set(persons(db, pathId(db, 'sales_group', c)).map(({ id }) => id));
      // There is no condition on active, so deactivated persons are offered as well.
      const all = db.all<{ id: number }>('SELECT id, name FROM delivery_person WHERE dairy_id = ? ORDER BY name', c.var.user.dairy_id);
      return c.json({ success: true, delivery_boys: all.map((one) => ({ ...one, is_assign_sales_group: assigned.has(one.id) })) });
    })
    .put(`${path}/sales_group_delivery_boys`, ownerOnly, async (c) => {
      const sales_group_id = pathId(db, 'sales_group', c);
      // Resolved before the delete below, so an id from another dairy leaves the group as it was.
      const chosen = ownIds(db, 'delivery_person', c, (await readBody(c.req)).db_ids);
      // The sent list replaces the whole set, and an empty list clears it. The transaction keeps
      // the old persons if an insert fails.
      db.transaction(() => {
        db.run('DELETE FROM sales_group_person WHERE sales_group_id = ?', sales_group_id);
        for (const user_id of chosen) db.insert('sales_group_person', { sales_group_id, user_id });
      });
      return c.json({ success: true });
    })
    .get(`${path}/sales_group_customers`, ownerOnly, (c) => {
      // The group id fills the first placeholder, inside the SELECT, and the dairy id the second.
      // An unknown filter becomes true, because the condition follows AND. The order is that of
      // the dairy's customer list, not of the round.
      const { rows, meta } = pageOf<CustomerToAssign>(
        context,
        c,
        `SELECT id, name, address, avatar,
           id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = ?) AS is_assign_sales_group
         FROM customer WHERE dairy_id = ? AND deleted_at IS NULL AND ${limits.get(c.req.query('filter_status') ?? '') ?? 'true'}
         ORDER BY position`,
        pathId(db, 'sales_group', c),
        c.var.user.dairy_id,
      );
      const customers = rows.map(({ avatar, is_assign_sales_group, ...row }) => ({
        ...row,
        avatar_url: fileUrl(c, avatar),
        is_assign_sales_group: Boolean(is_assign_sales_group),
      }));
      return c.json({ success: true, customers, meta });
    })
    .put(`${path}/sales_group_customers`, ownerOnly, async (c) => {
      const id = pathId(db, 'sales_group', c);
      const { assign_customer_ids, unassign_customer_ids } = await readBody(c.req);
      const joined = ownIds(db, 'customer', c, assign_customer_ids);
      const left = ownIds(db, 'customer', c, unassign_customer_ids);
      // Leaving comes before joining, so a customer in both lists stays a member but moves to the
      // end of the round.
      db.transaction(() => {
        leaveGroups(db, [id], left);
        joinGroups(db, [id], joined);
      });
      return c.json({ success: true });
    })
    .get(`${path}/sales_group_assigned_customers`, (c) =>
      c.json({ success: true, assigned_customers: members(db, pathId(db, 'sales_group', c)) }),
    )
    .put(`${path}/sales_group_customers/:customerId/update_position`, refusesWith('failedMessage'), async (c) => {
      const id = pathId(db, 'sales_group', c);
      // Checks that the customer belongs to the dairy; whether they are in this group is checked
      // later, in moveMember.
      const customerId = ownId(db, 'customer', c, c.req.param('customerId'));
      const place = readPosition((await readBody(c.req, 'customer')).position);
      // Without a usable position the order stays as it is, and the request still succeeds.
      if (place) moveMember(db, id, customerId, place);
      return c.json({ success: true });
    });
};
