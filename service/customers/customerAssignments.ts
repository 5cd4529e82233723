/*
 * Shows and changes which delivery persons and sales groups belong to a customer. The read routes
 * return the dairy's choices together with what the customer has now. The write routes differ:
 * delivery persons are replaced as a whole, whereas groups are changed by one list to join and one
 * to leave. Both writes resolve the customer and the chosen ids first and then change the tables
 * in one transaction.
 */
import { type Context, routes } from '../context.ts';
import { readBody } from '../input.ts';
import { ownIds, pathId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { joinGroups, leaveGroups } from '../staff/groupMembers.ts';

/** The delivery persons and groups of a customer. */
export const customerAssignments = ({ db }: Context) =>
  routes()
    .get('/api/v2/customers/:id/delivery_boys', (c) =>
      c.json({
        delivery_boys: db.all('SELECT id, name FROM delivery_person WHERE dairy_id = ? ORDER BY name', c.var.user.dairy_id),
        assigned_delivery_boys: db.all(
          'SELECT user_id AS delivery_boy_id FROM customer_delivery_person WHERE customer_id = ?',
          pathId(db, 'customer', c),
        ),
      }),
    )
    .post('/api/v2/customers/:id/assign_delivery_boys', refusesWith('failedErrors'), ownerOnly, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const chosen = ownIds(db, 'delivery_person', c, (await readBody(c.req)).delivery_boy_ids);
      // The request holds the complete new set: with persons 1 and 2 assigned, sending 2 and 3
      // leaves 2 and 3. The transaction keeps a failed insert from leaving the customer without
      // the old ones.
      db.transaction(() => {
        db.run('DELETE FROM customer_delivery_person WHERE customer_id = ?', customer_id);
        for (const user_id of chosen) db.insert('customer_delivery_person', { customer_id, user_id });
      });
      return c.json({ success: true, message: 'Delivery person assigned' });
    })
    .get('/api/v2/customers/:id/customer_sales_groups_with_assign_status', refusesWith('failedMessages'), (c) => {
      const groups = db.all<{ is_cust_assigned: 0 | 1 }>(
        `SELECT id, group_name, id IN (SELECT sales_group_id FROM sales_group_customer WHERE customer_id = ?) AS is_cust_assigned
         FROM sales_group WHERE dairy_id = ? ORDER BY group_name`,
        pathId(db, 'customer', c),
        c.var.user.dairy_id,
      );
      return c.json({
        success: true,
        sales_groups: groups.map((group) => ({ ...group, is_cust_assigned: Boolean(group.is_cust_assigned) })),
      });
    })
    .put(
      '/api/v2/mm_sales_groups/sales_group_customers/:id/assign_sales_groups_to_customer',
      refusesWith('failedMessages'),
      ownerOnly,
      async (c) => {
        const id = pathId(db, 'customer', c);
        const { assign_group_ids, unassign_group_ids } = await readBody(c.req);
        const joined = ownIds(db, 'sales_group', c, assign_group_ids);
        const left = ownIds(db, 'sales_group', c, unassign_group_ids);
        // Leaving comes first, so a group named in both lists is joined in the end.
        db.transaction(() => {
          leaveGroups(db, left, [id]);
          joinGroups(db, joined, [id]);
        });
        return c.json({ success: true });
      },
    );
