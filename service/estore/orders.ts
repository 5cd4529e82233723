/*
 * Serves one-time orders to the owner: the list, details, answers to the buyer, assignments and
 * the history. Each route with an id goes through `findOrder`, so an order the user may not see
 * ends there, before anything is changed. The route for details has no `ownerOnly` and relies on
 * that check alone, which lets delivery persons open the orders assigned to them.
 */
import type { Context as Call } from 'hono';
import type { PersonForOrder, StatusChange } from '../../src/estore/orders/order.ts';
import { type Context, type Env, routes } from '../context.ts';
import { type Body, idOf, oneOf, readBody } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { cannotChange, changeOrder, findOrder, listOrders, orderInList, readReason, wholeOrder } from './order.ts';

/** One-time orders of the online store, for the owner. */
export const estoreOrders = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/estore/estore_onetime_orders';

  /** Confirms or declines an order. A declined one can still be confirmed. */
  function answerBuyer(c: Call<Env>, body: Body) {
    const order = findOrder(db, c);
    const delivery_status = oneOf(body.delivery_status, ['confirmed', 'declined'], 'Status');
    // Read before the test for a retry, so repeating a decline needs a reason as well. A message
    // sent with a confirmation is dropped.
    const message = delivery_status === 'declined' ? readReason(body) : undefined;
    // A retry after a lost response.
    if (delivery_status === order.delivery_status) return order;
    // These are the statuses the owner can still answer. A delivered or cancelled order, or one
    // with a `pg_` status, stays as it is.
    if (!['pending', 'confirmed', 'declined'].includes(order.delivery_status)) throw cannotChange(order);
    return changeOrder(context, c, order.id, { delivery_status, message });
  }

  // Sets the person without a log entry, as the status stays the same. The person must be active
  // and belong to the user's dairy. A declined order has to be confirmed before it can be
  // assigned.
  function assign(c: Call<Env>, personId: unknown) {
    const order = findOrder(db, c);
    const person = db.get<{ id: number }>(
      'SELECT id FROM delivery_person WHERE id = ? AND dairy_id = ? AND active',
      idOf(personId),
      c.var.user.dairy_id,
    );
    if (!person) throw new Refusal('This delivery person is not active');
    if (!['pending', 'confirmed'].includes(order.delivery_status)) throw cannotChange(order);
    db.update('estore_order', order.id, { delivery_boy_id: person.id });
  }

  return routes()
    .get(path, ownerOnly, (c) => {
      const { sort_by, seq_by } = c.req.query();
      const column = oneOf(sort_by || 'created_at', ['delivery_date', 'created_at'], 'Sorting');
      const direction = oneOf(seq_by || 'desc', ['asc', 'desc'], 'Sequence');
      // Both parts have passed `oneOf`, as `listOrders` requires of its SQL. The id decides
      // between equal dates, so that orders do not move between pages.
      return c.json(listOrders(context, c, `${column} ${direction}, id ${direction}`));
    })
    .get(`${path}/:id`, (c) => c.json({ estore_onetime_order: wholeOrder(db, c, findOrder(db, c)) }))
    .put(`${path}/:id`, refusesWith('failedMessages'), ownerOnly, async (c) => {
      const body = await readBody(c.req, 'estore_onetime_order');
      // The presence of the key decides: a body with both `delivery_boy_id` and a status is
      // treated as an assignment, and the status is ignored.
      if ('delivery_boy_id' in body) {
        assign(c, body.delivery_boy_id);
        return c.json({ success: true });
      }
      const order = answerBuyer(c, body);
      return c.json({
        success: true,
        estore_onetime_order_index: orderInList(order),
        estore_onetime_order_show: wholeOrder(db, c, order),
      });
    })
    .get(`${path}/:id/delivery_boy_list`, ownerOnly, (c) => {
      const { area_id } = findOrder(db, c);
      // If the order has no area, the comparison with null matches nobody, and all persons end up
      // in the second list.
      const persons = db
        .all<{ id: number; name: string; belongs_to_location: 0 | 1 }>(
          `SELECT id, name, EXISTS (SELECT 1 FROM estore_area_person WHERE area_id = ? AND user_id = id) AS belongs_to_location
           FROM delivery_person WHERE dairy_id = ? AND active ORDER BY name`,
          area_id,
          c.var.user.dairy_id,
        )
        .map((person): PersonForOrder => ({ ...person, belongs_to_location: Boolean(person.belongs_to_location) }));
      return c.json({
        belongs_to_location_dbs: persons.filter((person) => person.belongs_to_location),
        not_belongs_to_location_dbs: persons.filter((person) => !person.belongs_to_location),
      });
    })
    .get(`${path}/:id/estore_onetime_order_statuses`, ownerOnly, (c) => {
      // The id orders changes logged at the same moment. `findOrder` runs first, as its result is
      // a parameter of the query.
      const changes = db.all<Omit<StatusChange, 'active'>>(
        'SELECT id, status, created_at, changed_by_user, message FROM estore_order_status WHERE order_id = ? ORDER BY created_at, id',
        findOrder(db, c).id,
      );
      return c.json({ order_statuses: changes.map((change): StatusChange => ({ ...change, active: true })) });
    });
};
