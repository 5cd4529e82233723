import { type Context, isOwner, routes, type User } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import type { Database } from '../database.ts';
import { day, neededAmount, readBody } from '../input.ts';
import { draw } from '../papers/drawing.ts';
import { ownId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';
import { dayText } from '../time.ts';
import { checkRight, type ReportFiles } from './reportFile.ts';
import { dairyName } from './reports.ts';

/**
 * SQL: the day from which a payment counts. One that was entered for an earlier month lowers what was owed then, or a
 * reload would take it back from the screen that it was entered on.
 */
export const paidOn = 'min(payment.date, coalesce(payment.upto_date, payment.date))';

/** SQL: what a row of `customer` owes at the end of a day, written so that thousands of customers take no time. */
export const dueOn = (lastDay: string) => `round(iif(created_on <= ${lastDay}, opening_balance, 0)
  + (SELECT total(amount + charge) FROM delivery WHERE customer_id = customer.id AND date <= ${lastDay})
  + (SELECT total(amount) FROM delivery_charge WHERE customer_id = customer.id AND date <= ${lastDay})
  - (SELECT total(amount) FROM payment WHERE customer_id = customer.id AND ${paidOn} <= ${lastDay}), 2)`;

export interface Due {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  due: number;
  last_order_date: string | null;
}

/** Whoever owes something at the end of that day. */
const duesOn = (db: Database, dairy: number, lastDay: string) =>
  db.all<Due>(
    `SELECT * FROM (
       SELECT id, known_as AS name, mobile_no, address, ${dueOn(':lastDay')} AS due,
         (SELECT max(date) FROM delivery WHERE customer_id = customer.id AND date <= :lastDay) AS last_order_date
       FROM customer WHERE dairy_id = :dairy ORDER BY position = 0, position)
     WHERE due > 0`,
    { dairy, lastDay },
  );

/** A delivery person is shown those to whom he goes. */
function ownDues(db: Database, user: User, dues: Due[]): Due[] {
  if (isOwner(user)) return dues;
  const rows = db.all<{ customer_id: number }>('SELECT customer_id FROM person_customer WHERE user_id = ?', user.id);
  const own = new Set(rows.map(({ customer_id }) => customer_id));
  return dues.filter(({ id }) => own.has(id)).map((due) => hideNumber(user, due));
}

export const dueFiles: ReportFiles = {
  due_list_report_file(request) {
    checkRight(request, 'can_see_payment_details');
    const { db, c, body } = request;
    const { user } = c.var;
    const lastDay = day(body.end_date, 'Till date');
    const dues = ownDues(db, user, duesOn(db, user.dairy_id, lastDay));
    return {
      filter: { from: lastDay, to: lastDay, customer: null },
      ending: 'pdf',
      write: () => draw('duesPdf', dairyName(db, user.dairy_id), lastDay, dues),
    };
  },
};

const maySee = needsPermission('can_see_payment_details');

/** The list of who owes what at the end of a day. It is drawn up when somebody asks for it, and kept. */
export const dues = ({ db, now, preparation }: Context) => {
  function listFor(user: User, lastDay: string) {
    const list = db.get<{ created_at: string; data: string }>(
      'SELECT created_at, data FROM due_list WHERE dairy_id = ? AND till_date = ?',
      user.dairy_id,
      lastDay,
    );
    if (!list) return { status: '', created_at: null, data: [] };
    const isReady = now().getTime() >= Date.parse(list.created_at) + preparation;
    return {
      status: isReady ? 'completed' : 'pending',
      created_at: list.created_at,
      data: isReady ? ownDues(db, user, JSON.parse(list.data)) : [],
    };
  }
  return routes()
    .get('/api/v1/due_list_reports', maySee, (c) =>
      c.json({ success: true, due_list: listFor(c.var.user, day(c.req.query('till_date'), 'Till date')) }),
    )
    .post('/api/v1/due_list_reports', refusesWith('failedErrors'), maySee, async (c) => {
      const { user } = c.var;
      const lastDay = day((await readBody(c.req)).till_date, 'Till date');
      db.run(
        'INSERT OR REPLACE INTO due_list (dairy_id, till_date, created_at, data) VALUES (?, ?, ?, ?)',
        user.dairy_id,
        lastDay,
        now().toISOString(),
        JSON.stringify(duesOn(db, user.dairy_id, lastDay)),
      );
      return c.json({ success: true, due_list: listFor(user, lastDay) });
    })
    .get('/api/v1/buyer_customer_orders/customer_due_msg', maySee, (c) => {
      const { customer_id, till_date, due } = c.req.query();
      const customer = db.get<{ name: string; mobile_no: string; dairy: string }>(
        'SELECT customer.name, mobile_no, dairy.name AS dairy FROM customer JOIN dairy ON dairy.id = dairy_id WHERE customer.id = ?',
        ownId(db, 'customer', c, customer_id),
      );
      const amount = `₹ ${neededAmount(due, 'Due')}`;
      const lastDay = dayText(day(till_date, 'Till date'));
      return c.json({
        message: `Dear ${customer?.name}, ${amount} is due for what we brought you until ${lastDay}. Please pay it soon. ${customer?.dairy}`,
        ...hideNumber(c.var.user, { mobile_no: customer?.mobile_no }),
      });
    });
};
