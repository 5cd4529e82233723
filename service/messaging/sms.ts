/*
 * Handles requests about a dairy's SMS: its settings and credit, the customers told about
 * deliveries, the log, repeats and bills. The handlers check the input and shape the answers,
 * while charging credit and writing log rows is left to `smsSending.ts`, which gets the database
 * and the clock. The dairy is taken from the signed-in user, and record ids in requests go through
 * the helpers of `records.ts` before they are used.
 */
import { setImmediate } from 'node:timers/promises';
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { day, flag, ifGiven, oneOf, readBody, text } from '../input.ts';
import { smsPlans } from '../onlineOrders.ts';
import { pageOf } from '../paging.ts';
import { ownId, ownIds, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission, ownerOnly } from '../session.ts';
import { dayText, startOf, timeText } from '../time.ts';
import { balanceText, resendSms, type Sms, sendSms, smsFrame, smsState } from './smsSending.ts';

interface LogRow {
  message: string;
  created_at: string;
  sent_time: string | null;
  /**
   * SQLite has no boolean type, so flags arrive as 0 or 1 until `toEntry` converts them.
   */
  is_web_sms_invoice: 0 | 1;
  read: 0 | 1;
  [field: string]: unknown;
}

/**
 * The message stays in the entry with its line breaks, next to a copy on one line. An SMS without
 * a sent time gets an empty text instead of null.
 */
const toEntry = ({ created_at, sent_time, is_web_sms_invoice, read, ...entry }: LogRow) => ({
  ...entry,
  formatted_message: entry.message.replaceAll('\n', ' '),
  created_at: timeText(created_at),
  sent_time: sent_time ? timeText(sent_time) : '',
  is_web_sms_invoice: Boolean(is_web_sms_invoice),
  read: Boolean(read),
});

const selectedCustomers = (db: Database, dairyId: number) => ({
  buyer_customer_ids: db
    .all<{ id: number }>('SELECT id FROM customer WHERE dairy_id = ? AND deleted_at IS NULL AND sms_on_delivery ORDER BY position', dairyId)
    .map(({ id }) => id),
});

/** The app sends "bc" for customers and "mc" for sellers. */
const receivers = { bc: 'customer', mc: 'seller' } as const;

/**
 * Returns the end of a statement with the values for its placeholders, so both must keep the same
 * order. The joined table's name comes from `receivers`, not from the request text, and the join
 * drops SMS to the other kind of receiver. The upper limit is exclusive and one day after the end
 * date, so 20 to 20 January covers that whole day.
 */
function readLogQuery(db: Database, c: Call<Env>) {
  const { type, receiver_id, start_date, end_date, status } = c.req.query();
  const receiver = receivers[oneOf(type || 'bc', ['bc', 'mc'], 'Type')];
  return {
    from: `FROM sms JOIN ${receiver} AS receiver ON receiver.id = ${receiver}_id
      WHERE sms.dairy_id = ? AND created_at >= ? AND created_at < ? AND ? IN ('', receiver.id) AND ? IN ('', status)`,
    values: [
      c.var.user.dairy_id,
      startOf(day(start_date, 'Start date')),
      startOf(day(end_date, 'End date'), 1),
      receiver_id ? ownId(db, receiver, c, receiver_id) : '',
      status ?? '',
    ],
  };
}

/**
 * `billed` covers only deliveries and charges within the period, while `due` is the balance
 * without regard to it. `total` gives 0 when there are no rows, so the text then says "Rs. 0".
 */
function invoiceText(db: Database, customerId: number, from: string, to: string) {
  const { billed = 0, due = 0 } =
    db.get<{ billed: number; due: number }>(
      `SELECT round(total(amount), 2) AS billed, (SELECT due FROM balance WHERE customer_id = ?1) AS due
       FROM account WHERE customer_id = ?1 AND kind IN ('delivery', 'charge') AND date BETWEEN ?2 AND ?3`,
      customerId,
      from,
      to,
    ) ?? {};
  return `Bill from ${dayText(from)} to ${dayText(to)}: Rs. ${billed}\n${balanceText(due)}`;
}

/** SMS that the service sends for a dairy: its credit and settings, the customers who get them, and the log. */
export const sms = ({ db, now, pageSize }: Context) => {
  const context = { db, now };
  const setting = '/api/v1/sms_settings';
  return routes()
    .get(setting, (c) => {
      const { dairy_id } = c.var.user;
      const state = smsState(context, dairy_id);
      // The stored balance is shown even after the plan has ended, but the credit is then 0: a
      // balance of 5 gives `remaining_sms` 5 and `has_sufficient_balance` false.
      return c.json({
        sms_setting: {
          active: Boolean(state.sms_active) && state.hasPlan,
          remaining_sms: state.sms_balance,
          expired_on: state.sms_expires_on,
          has_active_plan: state.hasPlan,
          has_sufficient_balance: state.credit > 0,
          header: state.sms_header,
          footer: state.sms_footer,
          show_customer_name: Boolean(state.sms_with_name),
          include_overall_sale_amount: Boolean(state.sms_with_due),
        },
        selected_customers: selectedCustomers(db, dairy_id),
      });
    })
    .patch(setting, refusesWith('errors'), ownerOnly, async (c) => {
      const body = await readBody(c.req, 'sms_setting');
      // Header and footer are part of the counted message, so long ones can raise the price of
      // every SMS to a customer.
      db.update('dairy', c.var.user.dairy_id, {
        sms_active: ifGiven(body.active, flag),
        sms_header: ifGiven(body.header, (value) => text(value, 'SMS header', { max: 160 })),
        sms_footer: ifGiven(body.footer, (value) => text(value, 'SMS footer', { max: 160 })),
        sms_with_name: ifGiven(body.show_customer_name, flag),
        sms_with_due: ifGiven(body.include_overall_sale_amount, flag),
      });
      return c.json({ error: false });
    })
    .get(`${setting}/sms_header_footer`, (c) => {
      const id = ownId(db, 'account_holder', c, c.req.query('customer_id'));
      const name = db.get<{ name: string }>('SELECT name FROM customer WHERE id = ?', id)?.name ?? '';
      // Sending uses the same function, so the app shows the lines that a customer would get.
      return c.json(smsFrame(db, c.var.user.dairy_id, name));
    })
    .get('/api/v1/sms_plans', (c) => c.json({ sms_plans: smsPlans }))
    .put('/api/v1/send_sms_to_buyer_customers', refusesWith('errors'), ownerOnly, async (c) => {
      const chosen = ownIds(db, 'customer', c, (await readBody(c.req, 'send_sms_to_buyer_customer')).buyer_customer_ids);
      const { dairy_id } = c.var.user;
      // One statement sets the flag for the chosen customers and clears it for the dairy's others,
      // so an empty list switches everyone off. As JSON, a list of any length fits one parameter.
      db.run(
        'UPDATE customer SET sms_on_delivery = id IN (SELECT value FROM json_each(?)) WHERE dairy_id = ?',
        JSON.stringify(chosen),
        dairy_id,
      );
      return c.json({ error: false, selected_customers: selectedCustomers(db, dairy_id) });
    })
    .get('/api/v1/sms_logs', async (c) => {
      const { from, values } = readLogQuery(db, c);
      // SMS sent together can have the same time, so the id settles their order and keeps pages
      // stable.
      const { rows, meta } = pageOf<LogRow>(
        { db, pageSize },
        c,
        `SELECT sms.id, receiver.name AS receiver_name, receiver.position AS receiver_position, message, status, status_remark, sms_count,
           created_at, sent_at AS sent_time, is_web_sms_invoice, read
         ${from} ORDER BY created_at DESC, sms.id DESC`,
        ...values,
      );
      // Adds up all matching SMS and not just this page. Failed ones are left out because they
      // cost nothing. `from` already contains a WHERE, so the condition can follow with AND.
      const [used] = await db.allInWorker<{ used: number }>(`SELECT total(sms_count) AS used ${from} AND status <> 'failed'`, ...values);
      return c.json({ sms_logs: rows.map(toEntry), total_used: used?.used ?? 0, meta });
    })
    .post('/api/v1/sms_logs/:id/resend_sms', refusesWith('errors'), (c) => {
      resendSms(context, pathId(db, 'sms', c));
      return c.json({ error: false });
    })
    .post('/api/v1/web_sms_invoices', refusesWith('errors'), needsPermission('can_see_delivery_report'), async (c) => {
      const body = await readBody(c.req, 'web_sms_invoice');
      const chosen = ownIds(db, 'customer', c, body.milkman_buyer_customer_ids);
      if (!chosen.length) throw new Refusal('Please choose from your customers');
      const [from, to] = [day(body.start_date, 'Start date'), day(body.end_date, 'End date')];
      // Bills are collected before any is sent, because `sendSms` compares the credit with their
      // sum. Sending inside the loop could stop halfway, with some customers billed.
      const invoices: Sms[] = [];
      for (const customer_id of chosen) {
        invoices.push({ customer_id, text: invoiceText(db, customer_id, from, to), isInvoice: true });
        // There may be thousands, so let other requests run in between.
        await setImmediate();
      }
      // Runs without awaiting, so no other request in this process can use the credit between the
      // check and the charge.
      sendSms(context, c.var.user.dairy_id, invoices);
      return c.json({ error: false });
    });
};
