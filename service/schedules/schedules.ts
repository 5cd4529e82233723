/*
 * Serves the routes for a customer's regular products and their pauses. Writes need a permission,
 * and their input is validated before the database changes. Saving a schedule answers with the row
 * read back through `findSchedules`, which also builds the list. Pauses have their own routes,
 * keyed by schedule, and both changing the resume date and cancelling go through `resume`. What is
 * due on a day is left to `plan`. Today's date is taken anew for each request and decides which
 * pauses can still be seen or changed.
 */
import type { Context as Call } from 'hono';
import type { RecurringType, Schedule } from '../../src/schedules/schedule.ts';
import type { ScheduledProduct } from '../../src/schedules/scheduleActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { readShift } from '../deliveries/deliveryList.ts';
import { fileUrl } from '../files.ts';
import { type Body, day, ids, oneOf, readBody, requiredAmount } from '../input.ts';
import { ownId, pathId } from '../records.ts';
import { notFound, Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';
import { dayOf } from '../time.ts';
import { plan } from './plan.ts';

/**
 * One schedule joined with its pause. Without a pause, all three pause fields are null; with one,
 * a null `resume_date` means that it has no end yet.
 */
type ScheduleRow = Pick<Schedule, 'id' | 'product_id' | 'product_name' | 'unit' | 'quantity' | 'shift' | 'start_date'> & {
  end_date: string | null;
  recurring_type: RecurringType;
  week_days: string;
  pic: string;
  pause_id: number | null;
  pause_start: string | null;
  resume_date: string | null;
};

/** Reads a schedule from a request. `errorPrefix` comes first in error messages, for requests with many schedules. */
export function readSchedule(db: Database, c: Call<Env>, body: Body, errorPrefix = '') {
  // Read first, because it decides whether `custom_days` matters. For `week_days`, [0, 6] is
  // stored as '06', in which the plan looks for a day's digit; for other repeats the days are
  // dropped.
  const recurring_type = oneOf(body.recurring_type, ['daily', 'alternate_days', 'every_trd_day', 'week_days'], `${errorPrefix}Repeat`);
  const schedule = {
    product_id: ownId(db, 'product', c, body.product_id),
    shift: oneOf(body.shift, ['morning', 'evening'], `${errorPrefix}Shift`),
    quantity: requiredAmount(body.quantity, `${errorPrefix}Quantity`, { decimals: 3 }),
    start_date: day(body.start_date, `${errorPrefix}Start date`),
    end_date: body.end_date ? day(body.end_date, `${errorPrefix}End date`) : null,
    recurring_type,
    week_days: recurring_type === 'week_days' ? ids(body.custom_days).join('') : '',
  };
  if (!schedule.quantity) throw new Refusal(`${errorPrefix}Quantity must be more than 0`);
  // Days are YYYY-MM-DD text, so comparing the text compares the dates. Equal dates pass and give
  // a schedule for a single day.
  if (schedule.end_date && schedule.end_date < schedule.start_date)
    throw new Refusal(`${errorPrefix}End date must not be before the start date`);
  if (recurring_type === 'week_days' && !schedule.week_days) throw new Refusal(`${errorPrefix}Choose a day of the week`);
  return schedule;
}

/** SQL condition for pauses that aren't over yet. Binds today. */
const notOver = '(resume_date IS NULL OR resume_date > ?)';

/** Returns one schedule, or all of a customer, in the app's format, without pauses that are over. */
function findSchedules(db: Database, c: Call<Env>, today: string, where: 'schedule.id' | 'customer_id', id: number): Schedule[] {
  // `today` is bound first because its placeholder comes first in the text. The pause condition
  // belongs in the join: in WHERE it would drop schedules whose pauses are all over. Getting one
  // row per schedule relies on the pause route, which refuses a second pause while one isn't over.
  const rows = db.all<ScheduleRow>(
    `SELECT schedule.id, product_id, product_name, pic, unit, quantity, shift, schedule.start_date, end_date, recurring_type, week_days,
       pause.id AS pause_id, pause.start_date AS pause_start, resume_date
     FROM schedule JOIN product ON product.id = product_id
     LEFT JOIN schedule_pause AS pause ON schedule_id = schedule.id AND ${notOver}
     WHERE ${where} = ? ORDER BY schedule.id`,
    today,
    id,
  );
  return rows.map(({ pic, recurring_type, week_days, pause_id, pause_start, resume_date, ...row }) => {
    // '135' becomes [1, 3, 5]. Other repeats get a single null, so that they too have one entry in
    // `recurring_types`.
    const days = week_days ? [...week_days].map(Number) : [null];
    // The factor 7 leaves room for a week of entries with distinct ids: schedule 4 can use 28 to
    // 34, and schedule 5 starts at 35.
    return {
      ...row,
      product_pic_url: fileUrl(c, pic),
      is_ended: row.end_date !== null && row.end_date < today,
      recurring_types: days.map((day_of_week, i) => ({ id: row.id * 7 + i, recurring_type, day_of_week })),
      pause_product_subscription: pause_id && pause_start ? { id: pause_id, start_date: pause_start, resume_date } : null,
    };
  });
}

const BODY = 'customer_delivery_preference';
/** Either permission is enough, since adding a customer includes adding schedules. */
const mayChange = needsPermission('can_edit_buyer_customer', 'can_add_buyer_customer');

/** Schedules: the products that customers get regularly. */
export const schedules = ({ db, now }: Context) => {
  const path = '/api/v2/customers/:id/customer_delivery_preferences';
  // Here `:id` is the schedule, whereas in `path` it is the customer.
  const pausePath = '/api/v2/customers/customer_delivery_preferences/:id/pause_product_subscriptions';
  // A function rather than a value, since the service may run past midnight.
  const today = () => dayOf(now());
  const respond = (c: Call<Env>, id: number, message: string) =>
    c.json({ success: true, message, [BODY]: findSchedules(db, c, today(), 'schedule.id', id)[0] });

  /** Returns the pause in the path. It must belong to the schedule in the path, and must not be over, since the past can't change. */
  function pathPause(c: Call<Env>) {
    const pause = db.get<{ id: number; start_date: string }>(
      `SELECT id, start_date FROM schedule_pause WHERE id = ? AND schedule_id = ? AND ${notOver}`,
      c.req.param('pauseId'),
      pathId(db, 'schedule', c),
      today(),
    );
    if (!pause) throw notFound('pause');
    return pause;
  }
  /** Resumes deliveries on a day. A pause that would begin on that day or later is deleted. */
  function resume(c: Call<Env>, date: string) {
    const { id, start_date } = pathPause(c);
    // Resuming on or before the start would leave a pause that stops nothing. Otherwise the row
    // stays as a record of the days it stopped: a pause from the 21st, resumed on the 25th, covers
    // the 21st to the 24th.
    if (date <= start_date) db.run('DELETE FROM schedule_pause WHERE id = ?', id);
    else db.update('schedule_pause', id, { resume_date: date });
  }

  return routes()
    .get(path, (c) => c.json({ delivery_preferences: findSchedules(db, c, today(), 'customer_id', pathId(db, 'customer', c)) }))
    .get(`${path}/customer_scheduled_products_for_date_shift`, (c) =>
      c.json({
        scheduled_products: db.all<ScheduledProduct>(
          `SELECT product_id AS milkman_product_id, scheduled AS quantity FROM (${plan}) AS line
           WHERE customer_id = ?3 AND shift = ?4 AND scheduled > 0 AND NOT on_leave`,
          JSON.stringify([day(c.req.query('date'), 'Date')]),
          c.var.user.dairy_id,
          pathId(db, 'customer', c),
          readShift(c.req.query('shift')),
        ),
      }),
    )
    .post(path, refusesWith('failedErrors'), mayChange, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const id = db.insert('schedule', { customer_id, ...readSchedule(db, c, await readBody(c.req, BODY)) });
      return respond(c, id, 'Product scheduled for delivery');
    })
    .patch(`${path}/:scheduleId`, refusesWith('failedErrors'), mayChange, async (c) => {
      const id = ownId(db, 'schedule', c, c.req.param('scheduleId'));
      // Overwrites every field that `readSchedule` returns, so the request must hold the whole
      // schedule: a missing end date, for example, becomes null. The customer stays the same.
      db.update('schedule', id, readSchedule(db, c, await readBody(c.req, BODY)));
      return respond(c, id, 'Schedule updated');
    })
    .delete(`${path}/:scheduleId`, refusesWith('errors'), mayChange, (c) => {
      db.run('DELETE FROM schedule WHERE id = ?', ownId(db, 'schedule', c, c.req.param('scheduleId')));
      return c.json({ error: false, message: 'Schedule deleted' });
    })
    .post(pausePath, refusesWith('failedMessages'), mayChange, async (c) => {
      const schedule_id = pathId(db, 'schedule', c);
      const body = await readBody(c.req, 'pause_product_subscription');
      const start_date = day(body.start_date, 'Start date');
      const resume_date = body.resume_date ? day(body.resume_date, 'Resume date') : null;
      if (resume_date && resume_date <= start_date) throw new Refusal('Resume date must be after the start date');
      // Also finds a pause that is still to begin, so these routes leave a schedule with at most
      // one that isn't over.
      if (db.get(`SELECT 1 FROM schedule_pause WHERE schedule_id = ? AND ${notOver}`, schedule_id, today()))
        throw new Refusal('This subscription is already paused');
      db.insert('schedule_pause', { schedule_id, start_date, resume_date });
      return c.json({ success: true, message: 'Subscription paused' });
    })
    .put(`${pausePath}/:pauseId/resume`, refusesWith('failedMessages'), mayChange, async (c) => {
      resume(c, day((await readBody(c.req)).resume_date, 'Resume date'));
      return c.json({ success: true, message: 'Resume date saved' });
    })
    .delete(`${pausePath}/:pauseId`, refusesWith('failedMessages'), mayChange, (c) => {
      // Cancelling is resuming today, so deliveries that a running pause has already stopped stay
      // stopped.
      resume(c, today());
      return c.json({ success: true, message: 'Pause cancelled' });
    });
};
