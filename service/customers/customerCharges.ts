/*
 * Manages what customers pay for delivery. A recurring charge and a charge per delivery exclude
 * each other, so setting either first clears both, while charges per unit are stored apart from
 * them. The middleware turns recurring charges into ordinary delivery_charge rows before the
 * request goes on, with booked_until as the mark of how far that has been done.
 */
import dayjs from 'dayjs';
import { createMiddleware } from 'hono/factory';
import type { UnitCharge } from '../../src/customers/charges/deliveryChargeActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { amount, day, flag, readBody, records, requiredAmount } from '../input.ts';
import { ownId, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';
import { dayOf } from '../time.ts';

interface RecurringRow {
  amount: number;
  mid_of_month: 0 | 1;
  end_of_month: 0 | 1;
}

/**
 * Both callers run this in the transaction that stores the new charge, so a failure there does not
 * cost the customer the old one.
 */
function endScheme(db: Database, customerId: number) {
  db.run('UPDATE customer SET per_delivery_charge = NULL WHERE id = ?', customerId);
  db.run('DELETE FROM recurring_charge WHERE customer_id = ?', customerId);
}

/** The 15th and the last day of each month. */
function chargeDays(from: string, to: string) {
  const days: string[] = [];
  // Whole months are covered, so the result can hold days before the start or after the end, which
  // the query below filters out. The month of the end day is included even on its 1st.
  for (let month = dayjs(from).startOf('month'); !month.isAfter(to); month = month.add(1, 'month'))
    days.push(month.date(15).format('YYYY-MM-DD'), month.endOf('month').format('YYYY-MM-DD'));
  return days;
}

/** The service has no scheduled jobs, so each request first books the recurring charges that have fallen due. */
export const bookRecurringCharges = ({ db, now }: Context) =>
  createMiddleware<Env>(async (_, next) => {
    const today = dayOf(now());
    // The oldest mark decides how far back to look. Without recurring charges it is null and
    // nothing is booked.
    const since = db.get<{ day: string | null }>('SELECT min(booked_until) AS day FROM recurring_charge')?.day;
    // Days are compared as YYYY-MM-DD text, which sorts by date. Once the marks are at today,
    // further requests that day skip the work.
    if (since && since < today)
      db.transaction(() => {
        // A day is booked if it lies after the customer's own mark and not after today. With the
        // mark on the 20th and today the 16th of the next month, the earlier 15th is skipped, the
        // month end and the new 15th are booked if chosen, and the coming month end waits. No
        // month ends on the 15th, so the LIKE tells the two kinds apart.
        db.run(
          `INSERT INTO delivery_charge (customer_id, date, amount)
           SELECT customer_id, day.value, amount FROM json_each(?) AS day
           JOIN recurring_charge ON booked_until < day.value AND CASE WHEN day.value LIKE '%-15' THEN mid_of_month ELSE end_of_month END
           JOIN customer ON customer.id = customer_id AND deleted_at IS NULL
           WHERE day.value <= ?`,
          JSON.stringify(chargeDays(since, today)),
          today,
        );
        // Deleted customers get no charge, but their mark moves too. Otherwise it would remain the
        // oldest and the search would be repeated on each request. Sharing the transaction with
        // the insert keeps a day from being booked twice or lost.
        db.run('UPDATE recurring_charge SET booked_until = ?', today);
      });
    await next();
  });

const mayAdd = needsPermission('can_add_delivery_charge');

/** Delivery charges: once, per delivery, on fixed days, or per unit of a product. */
export const customerCharges = ({ db, now }: Context) =>
  routes()
    .get('/api/v1/customers/:id/recurring_charge_detail', (c) => {
      const id = pathId(db, 'customer', c);
      const scheme = db.get<RecurringRow>('SELECT amount, mid_of_month, end_of_month FROM recurring_charge WHERE customer_id = ?', id);
      return c.json({
        recurring: scheme
          ? { amount: scheme.amount, mid_of_month: Boolean(scheme.mid_of_month), end_of_month: Boolean(scheme.end_of_month) }
          : null,
        ...db.get<object>('SELECT per_delivery_charge FROM customer WHERE id = ?', id),
      });
    })
    .post('/api/v1/customers/:id/add_more_delivery_charge', refusesWith('message'), mayAdd, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const body = await readBody(c.req);
      db.insert('delivery_charge', { customer_id, date: day(body.order_date, 'Date'), amount: requiredAmount(body.amount, 'Amount') });
      return c.json({ error: false });
    })
    .patch('/api/v1/customers/:id/schedule_recurring_charge', refusesWith('message'), mayAdd, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const body = await readBody(c.req, 'delivery_charge_recurring');
      const scheme = {
        amount: requiredAmount(body.amount, 'Amount'),
        mid_of_month: flag(body.mid_of_month),
        end_of_month: flag(body.end_of_month),
      };
      if (!scheme.mid_of_month && !scheme.end_of_month) throw new Refusal('Please choose recurring period');
      db.transaction(() => {
        endScheme(db, customer_id);
        // The mark starts at today, so a scheme set up on the 15th is not charged for that day.
        db.insert('recurring_charge', { customer_id, ...scheme, booked_until: dayOf(now()) });
      });
      return c.json({ error: false });
    })
    .patch('/api/v1/customers/:id/schedule_per_delivery_charge', refusesWith('message'), mayAdd, async (c) => {
      const id = pathId(db, 'customer', c);
      const per_delivery_charge = amount((await readBody(c.req)).per_delivery_charge, 'Amount');
      db.transaction(() => {
        endScheme(db, id);
        db.update('customer', id, { per_delivery_charge });
      });
      return c.json({ error: false });
    })
    .delete('/api/v1/customers/delete_delivery_charge/:id', refusesWith('message'), needsPermission('can_delete_delivery_charge'), (c) => {
      db.run('DELETE FROM delivery_charge WHERE id = ?', pathId(db, 'delivery_charge', c));
      return c.json({ error: false });
    })
    .get('/api/v2/customers/:id/customer_product_delivery_charges/per_unit_delivery_charges', (c) =>
      c.json({
        per_unit_delivery_charges: db.all<UnitCharge>(
          `SELECT product.id AS product_id, product_name, unit, amount AS delivery_charge
           FROM product LEFT JOIN unit_charge ON product_id = product.id AND customer_id = ?
           WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position`,
          pathId(db, 'customer', c),
          c.var.user.dairy_id,
        ),
      }),
    )
    .post(
      '/api/v2/customers/:id/customer_product_delivery_charges/create_per_unit_delivery_charges',
      refusesWith('failedErrors'),
      mayAdd,
      async (c) => {
        const customer_id = pathId(db, 'customer', c);
        const charges = records((await readBody(c.req)).customer_product_delivery_charge).map((charge) => ({
          customer_id,
          product_id: ownId(db, 'product', c, charge.milkman_product_id),
          amount: amount(charge.delivery_charge, 'Delivery charge'),
        }));
        db.transaction(() => {
          // The request replaces the customer's whole list, so a product left out loses its
          // charge. An amount of 0 is not stored and shows up as null in the list.
          db.run('DELETE FROM unit_charge WHERE customer_id = ?', customer_id);
          for (const charge of charges) if (charge.amount) db.insert('unit_charge', charge);
        });
        return c.json({ success: true, message: 'Delivery charges saved' });
      },
    );
