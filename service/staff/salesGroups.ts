/*
 * Serves the sales groups themselves: a paged and filtered list, a short list, the limits for the
 * filter screen, and creating, reading, changing and deleting a group. Any signed-in user of the
 * dairy can read, but writing needs the owner. The members come from the helpers in
 * groupMembers.ts, so one group is shown with the same customers and order as its round.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import { readBody, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { pathId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { members, persons } from './groupMembers.ts';

interface Group {
  id: number;
  group_name: string;
  group_description: string;
}

/**
 * Shared by create and update, so an update has to send both fields again. It returns just these
 * two fields, so nothing else from the body reaches the table.
 */
const readGroup = async (c: Call<Env>) => {
  const body = await readBody(c.req);
  return {
    group_name: text(body.group_name, 'Group name', { min: 2, max: 50 }),
    group_description: text(body.group_description, 'Description', { max: 200 }),
  };
};

/**
 * Refers to sales_group.id of the surrounding query, so it only works inside a SELECT from
 * sales_group. Deleted customers are not counted, which matches the list that members gives.
 */
const countCustomers = `(SELECT count(*) FROM sales_group_customer JOIN customer ON customer.id = customer_id
  WHERE sales_group_id = sales_group.id AND deleted_at IS NULL)`;
const countPersons = '(SELECT count(*) FROM sales_group_person WHERE sales_group_id = sales_group.id)';

/** Groups of customers and delivery persons. */
export const salesGroups = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/mm_sales_groups';
  // The fixed path sales_groups_without_pagination must be registered before the one with :id,
  // which would otherwise take it as an id. The delete route sets its own refusal format, with a
  // single message instead of a list.
  return routes()
    .use(`${path}/*`, refusesWith('failedMessages'))
    .get(path, (c) => {
      // A filter that is not sent turns its condition off, and the remaining ones are combined
      // with AND. The sizes are upper limits: 1 finds groups with at most one member. A size of 0
      // or one that is not a number also means no limit, so empty groups cannot be asked for with
      // 0.
      const { customer_id = '', db_id = '', num_of_cust = '', num_of_db = '' } = c.req.query();
      // The numbered placeholders let one value be used twice, in the test for no filter and in
      // the filter itself. Sorting by id after the name keeps the pages stable when groups share a
      // name.
      const { rows, meta } = pageOf<Group>(
        context,
        c,
        `SELECT id, group_name, group_description FROM sales_group
         WHERE dairy_id = ?1
           AND (?2 = '' OR id IN (SELECT sales_group_id FROM sales_group_customer WHERE customer_id = ?2))
           AND (?3 = '' OR id IN (SELECT sales_group_id FROM sales_group_person WHERE user_id = ?3))
           AND (?4 = 0 OR ${countCustomers} <= ?4)
           AND (?5 = 0 OR ${countPersons} <= ?5)
         ORDER BY group_name, id`,
        c.var.user.dairy_id,
        customer_id,
        db_id,
        Number(num_of_cust) || 0,
        Number(num_of_db) || 0,
      );
      return c.json({ success: true, sales_groups: rows, meta });
    })
    .get(`${path}/sales_groups_without_pagination`, (c) =>
      c.json({
        success: true,
        sales_groups: db.all('SELECT id, group_name AS name FROM sales_group WHERE dairy_id = ? ORDER BY group_name', c.var.user.dairy_id),
      }),
    )
    .get('/api/v2/filters/sales_group_filters', (c) => {
      const { dairy_id } = c.var.user;
      // The sizes of the largest groups, as the upper ends for the size filters. Without groups
      // max gives NULL, which coalesce turns into 0, so both fields are present.
      const largest = db.get<object>(
        `SELECT coalesce(max(${countCustomers}), 0) AS num_of_customers, coalesce(max(${countPersons}), 0) AS num_of_delivery_boys
         FROM sales_group WHERE dairy_id = ?`,
        dairy_id,
      );
      return c.json({
        success: true,
        customers: db.all('SELECT id, name FROM customer WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position', dairy_id),
        delivery_boys: db.all('SELECT id, name FROM delivery_person WHERE dairy_id = ? ORDER BY name', dairy_id),
        ...largest,
      });
    })
    .post(path, ownerOnly, async (c) => {
      // The dairy comes from the signed-in user, not from the body.
      db.insert('sales_group', { dairy_id: c.var.user.dairy_id, ...(await readGroup(c)) });
      return c.json({ success: true });
    })
    .get(`${path}/:id`, (c) => {
      const id = pathId(db, 'sales_group', c);
      // The address is dropped here; the route for the round's customers returns it.
      const assigned_customers = members(db, id).map(({ id, name }) => ({ id, name }));
      const assigned_delivery_boys = persons(db, id);
      // Both counts are taken from the lists in the same answer, so they agree with them.
      return c.json({
        success: true,
        group: db.get<Group>('SELECT id, group_name, group_description FROM sales_group WHERE id = ?', id),
        num_of_assigned_customers: assigned_customers.length,
        num_of_assigned_delivery_boys: assigned_delivery_boys.length,
        assigned_customers,
        assigned_delivery_boys,
      });
    })
    .put(`${path}/:id`, ownerOnly, async (c) => {
      const id = pathId(db, 'sales_group', c);
      const group = await readGroup(c);
      db.update('sales_group', id, group);
      // Answers with the validated input rather than reading the row again.
      return c.json({ success: true, sales_group: { id, ...group } });
    })
    .delete(`${path}/:id`, refusesWith('failedMessage'), ownerOnly, (c) => {
      // pathId runs before the DELETE, so a group of another dairy gives a 404 and stays.
      db.run('DELETE FROM sales_group WHERE id = ?', pathId(db, 'sales_group', c));
      return c.json({ success: true });
    });
};
