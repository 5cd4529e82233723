/*
 * Creates a batch of customers with their schedules, all or none. The whole request is checked
 * first, so one bad entry refuses the batch before any customer is written. Then a single
 * transaction inserts each customer, followed by the schedule, which needs the new id.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { type Body, readBody, records, text } from '../input.ts';
import { nextPosition } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { readSchedule } from '../schedules/schedules.ts';
import { newJoinToken } from '../secrets.ts';
import { ownerOnly } from '../session.ts';
import { dayOf } from '../time.ts';
import { customerMobileNo } from './customerProfile.ts';
import { customerRows, NO_NUMBER } from './customers.ts';

/** Error messages begin with the customer's name, since up to a hundred customers are sent at once. */
function readContact(db: Database, c: Call<Env>, contact: Body) {
  const name = text(contact.name, 'Name', { min: 1, max: 100 });
  // Only the text '0' is turned into NO_NUMBER. Anything else, even the number 0, needs ten
  // digits.
  return {
    customer: { name, mobile_no: contact.mobile_no === '0' ? NO_NUMBER : customerMobileNo(contact.mobile_no, `${name}: mobile number`) },
    schedule: readSchedule(db, c, contact, `${name}: `),
  };
}

/** Adds many customers at once, each with a schedule. */
export const customerBulk = ({ db, now }: Context) =>
  routes().post('/api/v2/customers/bulk_create_customers', refusesWith('failedMessages'), ownerOnly, async (c) => {
    const { dairy_id } = c.var.user;
    const contacts = records((await readBody(c.req)).customers).map((contact) => readContact(db, c, contact));
    const created = db.transaction(() =>
      contacts.map(({ customer, schedule }) => {
        // This must stay inside the loop, after the insert of the customer before, since the next
        // position depends on the rows already there.
        const position = nextPosition(db, 'customer', dairy_id);
        const customer_id = db.insert('customer', { ...customer, dairy_id, position, created_on: dayOf(now()), token: newJoinToken() });
        db.insert('schedule', { ...schedule, customer_id });
        return customer_id;
      }),
    );
    return c.json({ success: true, customers: customerRows(db, c, created), message: `Customers added: ${created.length}` });
  });
