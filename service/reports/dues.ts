/*
 * Provides the customers who owe something at the end of a day, as a stored list, as a report file
 * and as a message to one customer. The stored list covers the whole dairy, and `listFor` narrows
 * it to the user on each reading. The report file does not use it, but queries the dues again with
 * the user's own filter.
 */
import type { Due, DueList } from '../../src/reports/dues/dueActions.ts';
import { type Context, isOwner, routes, type User } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import type { Database } from '../database.ts';
import { day, readBody, requiredAmount } from '../input.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { ownId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { needsPermission, seesNumbers } from '../session.ts';
import { dayText } from '../time.ts';
import { duesOn } from './dueRecords.ts';
import type * as papers from './papers.ts';
import { checkRight, type ReportFiles } from './reportFile.ts';
import { filterNames } from './reports.ts';

const draw = drawInWorker<typeof papers>('reports');

/** Delivery persons see only their own customers. */
function ownDues(db: Database, user: User, dues: Due[]): Due[] {
  if (isOwner(user)) return dues;
  // Looked up at each reading, so a stored list follows later changes in who serves whom.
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
    // A file is made for one user, so the query itself can be limited to their customers.
    const filter = { dairy: user.dairy_id, lastDay, person: isOwner(user) ? null : user.id };
    return {
      filter: { from: lastDay, to: lastDay, customer: null },
      about: filterNames(db, filter).join(', '),
      write: () => draw(db, 'dueList', filter, seesNumbers(user)),
    };
  },
};

/**
 * The report file calls `checkRight` instead, because one route serves all kinds of files.
 */
const maySee = needsPermission('can_see_payment_details');

/** The due list at the end of a day. It is created when somebody requests it, and then stored. */
export const dues = ({ db, now, preparation }: Context) => {
  // The status is empty if nobody has requested a list for that day. While it is pending, `data`
  // stays empty although the dues are already stored.
  function listFor(user: User, lastDay: string): DueList {
    const list = db.get<{ created_at: string; data: string }>(
      'SELECT created_at, data FROM due_list WHERE dairy_id = ? AND till_date = ?',
      user.dairy_id,
      lastDay,
    );
    if (!list) return { status: '', created_at: null, data: [] };
    // With a `preparation` of 30000 ms, a list created at 10:00:00 is completed from 10:00:30 on.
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
      // Taken before the query, so the time that the query needs counts towards the preparation.
      const created_at = now().toISOString();
      // `person` is null even if a delivery person asks, since everybody in the dairy reads the
      // same row. A narrower list would hide customers from the owner.
      const data = JSON.stringify(await duesOn(db, { dairy: user.dairy_id, lastDay, person: null }));
      db.run(
        'INSERT OR REPLACE INTO due_list (dairy_id, till_date, created_at, data) VALUES (?, ?, ?, ?)',
        user.dairy_id,
        lastDay,
        created_at,
        data,
      );
      // Read back through `listFor`, so the answer follows the same waiting time and the same
      // limits as the GET route.
      return c.json({ success: true, due_list: listFor(user, lastDay) });
    })
    .get('/api/v1/buyer_customer_orders/customer_due_msg', maySee, (c) => {
      const { customer_id, till_date, due } = c.req.query();
      // The query has no condition for the dairy. `ownId` runs before it and refuses customers who
      // are deleted or belong to another dairy.
      const customer = db.get<{ name: string; mobile_no: string; dairy: string }>(
        'SELECT customer.name, mobile_no, dairy.name AS dairy FROM customer JOIN dairy ON dairy.id = dairy_id WHERE customer.id = ?',
        ownId(db, 'customer', c, customer_id),
      );
      // The ₹ sign would turn the text into two SMS.
      const amount = `Rs. ${requiredAmount(due, 'Due')}`;
      const lastDay = dayText(day(till_date, 'Till date'));
      return c.json({
        message: `Dear ${customer?.name}, ${amount} is due for what we brought you until ${lastDay}. Please pay it soon. ${customer?.dairy}`,
        ...hideNumber(c.var.user, { mobile_no: customer?.mobile_no }),
      });
    });
};
