/*
 * Records, lists, corrects and deletes the payments of customers, and shows which invoices a
 * payment settled. A new payment passes through the readers for amount, mode and date, then
 * through the permission checks, and is stored in one transaction that also approves an uploaded
 * receipt or detects a retry. The receipt text is made afterwards, when the balance view already
 * includes the payment. Dues and settlements come from views, so the routes that change a payment
 * don't have to update any totals.
 */
import type { Context as Call } from 'hono';
import type { Settlement } from '../../src/billing/payments/paymentActions.ts';
import type { Payment } from '../../src/core/slices/paymentHistory.ts';
import { type Context, type Env, isOwner, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { paperUrl } from '../files.ts';
import { type Body, day, flag, ifGiven, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { balanceText, sendReceipt } from '../messaging/smsSending.ts';
import { pageOf } from '../paging.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { ownId, pathId } from '../records.ts';
import { notAllowed, Refusal, refusesWith } from '../refusal.ts';
import { paymentMode } from '../reports/reports.ts';
import { may, needsPermission, ownerOnly } from '../session.ts';
import { dayOf, dayText, isDateOnly } from '../time.ts';
import type * as papers from './papers.ts';
import { approveReceipt } from './paymentReceipts.ts';
import { readPaymentFilter } from './paymentRecords.ts';

/**
 * Calls functions of papers.ts by name in a worker. The import is for types only, so it loads none
 * of the drawing code here.
 */
const draw = drawInWorker<typeof papers>('billing');

/**
 * A payment as the SQL returns it. The two flags depend on the signed-in user and are added by
 * forUser.
 */
type PaymentRow = Omit<Payment, 'can_edit' | 'can_delete'>;

/** The payment modes that a form can send. "pg" is only for payments by a payment gateway. */
const codes = ['ca', 'onl', 'chq'] as const;

/**
 * Shared by the list and its total, so both cover the same payments. An empty parameter switches
 * its condition off; the mode does this by accepting either an empty string or the mode of the
 * payment.
 */
const isWanted = `customer.dairy_id = :dairy AND (:customer = '' OR customer.id = :customer) AND (:person = '' OR received_by = :person)
  AND (:from = '' OR payment.date >= :from) AND (:to = '' OR payment.date <= :to) AND :mode IN ('', ${paymentMode})`;
/**
 * The date is the exact moment if one was stored, and otherwise the day. The LEFT JOIN keeps
 * payments whose receiver has been deleted, with an empty name.
 */
const select = `SELECT payment.id, known_as AS customer_name, coalesce(user.name, '') AS received_by,
    coalesce(received_at, date) AS date, upto_date AS invoice_date, amount, detail AS remark,
    ${paymentMode} AS mode
  FROM payment JOIN customer ON customer.id = customer_id LEFT JOIN user ON user.id = received_by`;

/**
 * Takes the request first, so the result can be passed to map. The flags tell the app what to
 * offer; the routes check the rights themselves.
 */
const forUser =
  (c: Call<Env>) =>
  (row: PaymentRow): Payment => ({
    ...row,
    can_edit: isOwner(c.var.user),
    can_delete: may(c.var.user, 'can_delete_payment_detail'),
  });

/** The older screens send "all" instead of no mode. */
const oneMode = (mode = '') => (mode === 'all' ? '' : mode);

/**
 * Leaves missing dates empty for the SQL above, unlike readPaymentFilter, which fills them in for
 * a paper with a period.
 */
function readFilter(c: Call<Env>) {
  const { start_date, end_date, customer_id = '', delivery_boy_id = '', pay_mode } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    from: start_date ? day(start_date, 'Start date') : '',
    to: end_date ? day(end_date, 'End date') : '',
    customer: customer_id,
    person: delivery_boy_id,
    mode: oneMode(pay_mode),
  };
}

/** The time is null if only a day was sent. */
const readMoment = (value: unknown) => {
  // Reading the day first refuses a value such as "soon" before toISOString could throw a
  // RangeError. That call also gives equal moments the same UTC text, which the search for a retry
  // compares.
  const date = day(value, 'Receive date');
  return { date, received_at: isDateOnly(String(value)) ? null : new Date(String(value)).toISOString() };
};

/** A negative amount was paid back to the customer. */
function readAmount(value: unknown) {
  // The negative minimum admits money paid back. An amount such as "0.00" is refused separately
  // because it lies within the range.
  const amount = requiredAmount(value, 'Amount', { min: -1e9 });
  if (!amount) throw new Refusal('Amount must not be 0');
  return amount;
}

/**
 * Used for new payments and for corrections. A field that wasn't sent stays undefined, and without
 * a paid_date nothing is spread, so a correction leaves the date and time alone.
 */
const readPayment = (body: Body) => ({
  amount: ifGiven(body.paid, readAmount),
  mode: ifGiven(body.payment_mode, (value) => oneOf(value, codes, 'Payment mode')),
  detail: ifGiven(body.remark, (value) => text(value, 'Remark')),
  upto_date: ifGiven(body.upto_date, (value) => day(value, 'Invoice date')),
  ...ifGiven(body.paid_date, readMoment),
});

/**
 * A checked payment, ready to be stored. A negative amount means money paid back, and received_at
 * is null if only a day was sent.
 */
interface Received {
  customer_id: number;
  amount: number;
  date: string;
  received_at: string | null;
  received_by: number;
}

/** Whether a payment has already been recorded: a retry has the same customer, receiver and moment. */
function isRecorded(db: Database, { customer_id, amount, received_at, received_by }: Received) {
  // In SQL, a comparison with null is not true, so payments without a time are not treated as
  // retries and two equal ones on a day can both be recorded.
  const known = db.get<{ amount: number }>(
    'SELECT amount FROM payment WHERE customer_id = ? AND received_by = ? AND received_at = ?',
    customer_id,
    received_by,
    received_at,
  );
  // If 100.3 is recorded and the same moment arrives with 200, silently accepting it would lose
  // the difference, so the user has to correct the first payment.
  if (known && known.amount !== amount) throw new Refusal(`Rs. ${known.amount} has already been received. Please correct that payment.`);
  return known !== undefined;
}

function receiptText(db: Database, { customer_id, amount, date }: Received) {
  // Call this after the payment is stored, since the due is read from the balance view. With an
  // advance of 80.5, paying back 100 gives a due of 19.5.
  const { customer, dairy, due } = db.get<{ customer: string; dairy: string; due: number }>(
    `SELECT customer.name AS customer, dairy.name AS dairy, due
     FROM customer JOIN dairy ON dairy.id = dairy_id JOIN balance ON customer_id = customer.id WHERE customer.id = ?`,
    customer_id,
  ) ?? { customer: '', dairy: '', due: 0 };
  // The sign is expressed in words, so the amount itself is printed without it.
  const what = amount < 0 ? 'paid you back' : 'received';
  return `Dear ${customer}, we have ${what} Rs. ${Math.abs(amount)} on ${dayText(date)}. ${balanceText(due)}. ${dairy}`;
}

/** Payments of customers. */
export const payments = ({ db, now, pageSize }: Context) =>
  routes()
    .post('/api/v1/customers/:id/payments', refusesWith('message'), needsPermission('can_receive_cash'), async (c) => {
      const { user } = c.var;
      const customer_id = pathId(db, 'account_holder', c);
      const { send_sms, payment_receipt_id, ...body } = await readBody(c.req);
      // A missing amount becomes an empty string so that it is refused and not skipped, and a
      // missing mode becomes "ca". The moment is spread last and falls back to the current time,
      // so a new payment gets a date in any case.
      const payment = {
        ...readPayment({ ...body, paid: body.paid ?? '', payment_mode: body.payment_mode ?? 'ca' }),
        ...readMoment(body.paid_date || now().toISOString()),
      };
      // The receiver is the signed-in user and the customer comes from the path, whatever the body
      // says.
      const received = { ...payment, customer_id, amount: payment.amount ?? 0, received_by: user.id };
      const receiptId = payment_receipt_id ? ownId(db, 'payment_receipt', c, payment_receipt_id) : undefined;
      // Users who may not see the uploaded receipts can't approve them.
      if (receiptId && !may(user, 'can_see_payment_details')) throw notAllowed();
      // The rule about today doesn't apply to a payment that approves a receipt.
      if (!receiptId && payment.date !== dayOf(now()) && !may(user, 'can_receive_payment_other_than_today'))
        throw new Refusal('You can only record payments for today');

      // The approval and the payment succeed or fail together. If approveReceipt refuses, nothing
      // is inserted, and if the insert fails, the receipt stays under review. The result is false
      // for a retry, which stores nothing.
      const isNew = db.transaction(() => {
        if (receiptId) approveReceipt(db, receiptId, received);
        // With an idempotency key, a retry never gets here, so the user wants a second payment.
        else if (isRecorded(db, received) && !c.req.header('Idempotency-Key')) return false;
        db.insert('payment', received);
        return true;
      });
      // A retry gets a receipt as well, since the response to the first request may have been
      // lost.
      const receipt = receiptText(db, received);
      // The SMS is sent after the transaction and only for a new payment, so a retry doesn't send
      // it twice.
      if (isNew && flag(send_sms)) sendReceipt({ db, now }, user.dairy_id, { customer_id, text: receipt });
      return c.json({ error: false, payment_receipt: receipt });
    })
    .get('/api/v1/payments/payment_histories', needsPermission('can_see_payment_details'), (c) => {
      const filter = readFilter(c);
      const { rows, meta } = pageOf<PaymentRow>(
        { db, pageSize },
        c,
        `${select} WHERE ${isWanted} ORDER BY payment.date DESC, received_at DESC, payment.id DESC`,
        filter,
      );
      // Adds up all matching payments and not just those on the current page. SQLite's total gives
      // 0 if there are none, and rounding removes floating-point noise.
      const { total_paid = 0 } =
        db.get<{ total_paid: number }>(
          `SELECT round(total(amount), 2) AS total_paid FROM payment JOIN customer ON customer.id = customer_id WHERE ${isWanted}`,
          filter,
        ) ?? {};
      return c.json({ payment_histories: rows.map(forUser(c)), total_paid, meta });
    })
    .get('/api/v2/payments/:id', needsPermission('can_see_payment_details'), (c) => {
      const id = pathId(db, 'payment', c);
      const { customer_id, amount } = db.get<{ customer_id: number; amount: number }>(
        'SELECT customer_id, amount FROM payment WHERE id = ?',
        id,
      ) ?? { customer_id: 0, amount: 0 };
      // Filter by customer too, or the view calculates the accounts of all customers.
      const payment_details = db.all<Settlement>(
        `SELECT CAST(number AS TEXT) AS invoice_number, start_date, end_date, settlement.amount
         FROM settlement JOIN invoice ON invoice.id = invoice_id
         WHERE settlement.customer_id = ? AND payment_id = ? ORDER BY start_date`,
        customer_id,
        id,
      );
      // Starts with the payment and takes off each settled part: 100 with 50.2 settled leaves
      // 49.8. The result is rounded because such subtractions are inexact.
      const rest = payment_details.reduce((left, settled) => left - settled.amount, amount);
      // Money paid back to the customer settles nothing.
      return c.json({ payment_details, remaining_unsettled_amount: Math.max(0, Number(rest.toFixed(2))) });
    })
    .get('/public/download_payment_history', needsPermission('can_see_payment_details'), async (c) => {
      // Renames the query parameters to the names that readPaymentFilter reads. The dates pass
      // through in the rest.
      const { customer_id: c_id, delivery_boy_id: db_id, pay_mode, ...rest } = c.req.query();
      const filter = readPaymentFilter(db, c, { ...rest, c_id, db_id, pay_mode: oneMode(pay_mode) }, dayOf(now()));
      const file = await draw(db, 'payments', filter, 'pdf');
      return c.json({ file_url: paperUrl({ db, now }, c, file) });
    })
    .put('/api/v1/payments/:id', refusesWith('message'), ownerOnly, async (c) => {
      // Changes only the fields that were sent, then reads the payment again so that the response
      // shows what is stored.
      const id = pathId(db, 'payment', c);
      db.update('payment', id, readPayment(await readBody(c.req)));
      return c.json({ error: false, payment: db.all<PaymentRow>(`${select} WHERE payment.id = ?`, id).map(forUser(c))[0] });
    })
    .delete('/api/v1/payments/:id/destroy', refusesWith('message'), needsPermission('can_delete_payment_detail'), (c) => {
      // The due follows by itself, because the balance view sums the payments that are left.
      db.run('DELETE FROM payment WHERE id = ?', pathId(db, 'payment', c));
      return c.json({ error: false });
    });
