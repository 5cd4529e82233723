import type { Leave } from '../../src/schedules/customerHolidayActions.ts';
import { type Context, isOwner, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { type Body, day, daysOfRange, readBody, text } from '../input.ts';
import { pageInWorker } from '../paging.ts';
import { ownId, ownIds, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';
import { allDays, dayOf, dayText } from '../time.ts';
import { plan } from './plan.ts';

interface LeaveRow {
  id: number;
  date: string;
  remark: string;
  created_at: string;
  customer_id: number;
  name: string;
  address: string;
}

/**
 * SQL: the days of the subquery `days` on which customers got no delivery. Binds the past days as ?1, the dairy as ?2, the first
 * and last day as ?3 and ?4, and a customer and a delivery person as ?5 and ?6, which are empty for all.
 */
const undeliveredDays = (days: string) => `
  SELECT customer.id, position, name, address, date AS t_date
  FROM (${days}) AS missed JOIN customer ON customer.id = missed.customer_id AND dairy_id = ?2 AND deleted_at IS NULL
  WHERE (?5 = '' OR customer.id = ?5) AND (?6 = '' OR customer.id IN (SELECT customer_id FROM person_customer WHERE user_id = ?6))
    AND NOT EXISTS (SELECT 1 FROM delivery WHERE delivery.customer_id = missed.customer_id AND delivery.date = missed.date)
  ORDER BY date, position`;
const leaveDays = 'SELECT customer_id, date FROM customer_leave WHERE date BETWEEN ?3 AND ?4';
/** Planned days, starting with the customer's first delivery, since a schedule may start long before it was entered. */
const plannedDays = `SELECT DISTINCT customer_id, date FROM (${plan}) AS line
  WHERE NOT on_leave AND date >= (SELECT min(date) FROM delivery WHERE delivery.customer_id = line.customer_id)`;

/**
 * Returns the past days of a period on which a delivery could be missing. Today isn't over yet, and nothing is missing before the
 * very first delivery.
 */
function pastDays(db: Database, from: string, to: string, today: string) {
  const first = db.get<{ day: string | null }>('SELECT min(date) AS day FROM delivery')?.day ?? today;
  return allDays(from > first ? from : first, to < today ? to : today).filter((date) => date < today);
}

const MOST_DAYS = 1000;

/** Adds days of leave. Existing ones stay unchanged. */
function addLeaves(db: Database, customerIds: number[], body: Body, created_at: string) {
  const remark = text(body.remark ?? '', 'Remark', { max: 100 });
  const days = daysOfRange(body);
  if (days.length > MOST_DAYS) throw new Refusal(`A leave can have at most ${MOST_DAYS} days`);
  db.transaction(() => {
    for (const customerId of customerIds)
      db.run(
        `INSERT INTO customer_leave (customer_id, date, remark, created_at)
         SELECT ?, value, ?, ? FROM json_each(?) WHERE true ON CONFLICT DO NOTHING`,
        customerId,
        remark,
        created_at,
        JSON.stringify(days),
      );
  });
}

const MOST_CUSTOMERS = 20;
const mayAdd = needsPermission('can_add_leave');
const mayDelete = needsPermission('can_delete_leave');

/** Days on which customers want nothing. */
export const leaves = ({ db, now, pageSize }: Context) => {
  const path = '/api/v1/customers/:id/buyer_customer_holidays';
  const all = '/api/v1/customers/buyer_customer_holidays';
  return routes()
    .get(all, (c) => {
      const ofDairy = 'FROM customer_leave JOIN customer ON customer.id = customer_id WHERE dairy_id = ?1 AND deleted_at IS NULL';
      const rows = db.all<LeaveRow>(
        `SELECT customer_leave.id, date, remark, created_at, customer_id, name, address ${ofDairy} AND date = ?2 ORDER BY position`,
        c.var.user.dairy_id,
        day(c.req.query('date'), 'Date'),
      );
      const counts = db.all<{ date: string; count: number }>(
        `SELECT date, count(*) AS count ${ofDairy} GROUP BY date`,
        c.var.user.dairy_id,
      );
      return c.json({
        holidays: rows.map<Leave>(({ customer_id, name, address, created_at, ...leave }) => ({
          ...leave,
          created_at: dayText(dayOf(created_at)),
          customer: { id: customer_id, name, address },
        })),
        holiday_count: Object.fromEntries(counts.map(({ date, count }) => [date, count])),
      });
    })
    .get(`${all}/leave_report`, async (c) => {
      const { start_date, end_date, customer_id = '', delivery_id = '' } = c.req.query();
      const { user } = c.var;
      const person = isOwner(user) ? delivery_id : user.id;
      // Not `daysOfRange`: an end date before the start gives an empty report, not an error.
      const [from, to] = [day(start_date, 'Start date'), day(end_date, 'End date')];
      const about = [JSON.stringify(pastDays(db, from, to, dayOf(now()))), user.dairy_id, from, to, customer_id, person];
      const { rows, meta } = await pageInWorker({ db, pageSize }, c, undeliveredDays(`${leaveDays} UNION ALL ${plannedDays}`), ...about);
      // Marks for the whole period, since the marks of each page replace the previous ones.
      const leaves = await db.allInWorker<{ id: number; t_date: string }>(undeliveredDays(leaveDays), ...about);
      return c.json({ leave_reports: rows, marked_leaves: leaves.map(({ id, t_date }) => `${id}::${t_date}`), meta });
    })
    .post(`${all}/bulk_create_holidays`, refusesWith('failedMessages'), mayAdd, async (c) => {
      const body = await readBody(c.req, 'buyer_customer_holiday');
      const customerIds = ownIds(db, 'customer', c, body.customer_ids);
      if (customerIds.length < 1 || customerIds.length > MOST_CUSTOMERS) throw new Refusal(`Choose 1 to ${MOST_CUSTOMERS} customers`);
      addLeaves(db, customerIds, body, now().toISOString());
      return c.json({ success: true });
    })
    .post(path, refusesWith('failedMessages'), mayAdd, async (c) => {
      addLeaves(db, [pathId(db, 'customer', c)], await readBody(c.req, 'buyer_customer_holiday'), now().toISOString());
      return c.json({ success: true });
    })
    .delete(`${path}/destroy_leaves`, refusesWith('messageText'), mayDelete, (c) => {
      const cancelled = db.run(
        'DELETE FROM customer_leave WHERE customer_id = ? AND date IN (SELECT value FROM json_each(?))',
        pathId(db, 'customer', c),
        JSON.stringify(daysOfRange(c.req.query())),
      );
      return c.json({ error: false, message: cancelled ? `Days of leave cancelled: ${cancelled}` : 'There was no leave on these days' });
    })
    .delete(`${path}/cancelLeave`, mayDelete, (c) => {
      const date = day(c.req.query('date'), 'Date');
      db.run('DELETE FROM customer_leave WHERE customer_id = ? AND date = ?', pathId(db, 'customer', c), date);
      return c.json({});
    })
    .delete(`${path}/:leaveId`, mayDelete, (c) => {
      db.run('DELETE FROM customer_leave WHERE id = ?', ownId(db, 'customer_leave', c, c.req.param('leaveId')));
      return c.json({});
    });
};
