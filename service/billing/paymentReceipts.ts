/*
 * Lets the staff of a dairy list, view and reject the proofs of payment that customers upload, and
 * gives the payment route a way to approve them. A receipt starts as "under_review" and leaves
 * that status once, through decide, which both approval and rejection use. Approval has no route
 * here, since it has to happen together with recording the payment. Rows pass through forUser
 * before they are sent.
 */
import type { Context as Call } from 'hono';
import type { PaymentReceipt } from '../../src/billing/receipts/paymentReceiptActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import type { Database } from '../database.ts';
import { fileUrl } from '../files.ts';
import { day } from '../input.ts';
import { pageOf } from '../paging.ts';
import { pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';

/**
 * Shared by the list and the single receipt, so both return the same fields. The aliases are the
 * names in the response. The id needs its table name because customer has an id too.
 */
const select = `SELECT payment_receipt.id, status, created_at AS date, amount, note, known_as AS customer_name, mobile_no,
    customer_id AS milkman_buyer_customer_id, picture AS receipt_image_url
  FROM payment_receipt JOIN customer ON customer.id = customer_id`;

/**
 * Takes the request first and the row second, so the result can be passed straight to map. It
 * applies the user's rule for mobile numbers and turns the stored picture into a URL.
 */
const forUser =
  (c: Call<Env>) =>
  (row: PaymentReceipt): PaymentReceipt => ({
    ...hideNumber(c.var.user, row),
    receipt_image_url: fileUrl(c, row.receipt_image_url),
  });

/**
 * Looks only at the id, so the routes take it from pathId first. The result is undefined if there
 * is no such receipt.
 */
const readReceipt = (db: Database, c: Call<Env>, id: number) =>
  db.all<PaymentReceipt>(`${select} WHERE payment_receipt.id = ?`, id).map(forUser(c))[0];

/** Approves or rejects a receipt, which is possible only once. */
function decide(db: Database, id: number, status: 'approved' | 'rejected') {
  // The status is checked and changed in one statement. A second decision matches no row, so run
  // reports no change and the request is refused, whichever decision came first.
  if (!db.run("UPDATE payment_receipt SET status = ? WHERE id = ? AND status = 'under_review'", status, id))
    throw new Refusal('This receipt has already been approved or rejected');
}

/** Call this in the transaction that records the payment, or one receipt could lead to two payments. */
export function approveReceipt(db: Database, id: number, { customer_id, amount }: { customer_id: number; amount: number }) {
  // Runs before the status changes, so a mismatch leaves the receipt under review. For a receipt
  // of 100.3, a payment of 1003 or one for another customer is refused.
  if (!db.get('SELECT 1 FROM payment_receipt WHERE id = ? AND customer_id = ? AND amount = ?', id, customer_id, amount))
    throw new Refusal('The payment must match the customer and the amount of the receipt');
  decide(db, id, 'approved');
}

/** Proofs of payment that customers upload in the customer app. */
export const paymentReceipts = ({ db, pageSize }: Context) =>
  routes()
    .use('/api/v1/payment_receipts/*', needsPermission('can_see_payment_details'))
    .get('/api/v1/payment_receipts', (c) => {
      // An empty string stands for a filter that wasn't set. The start date needs no special case
      // in the SQL, since every day is greater than an empty string, but the end date, customer
      // and status do.
      const { start_date, end_date, customer_id = '', status = '' } = c.req.query();
      const filter = {
        dairy: c.var.user.dairy_id,
        from: start_date ? day(start_date, 'Start date') : '',
        to: end_date ? day(end_date, 'End date') : '',
        customer: customer_id,
        status,
      };
      const { rows, meta } = pageOf<PaymentReceipt>(
        { db, pageSize },
        c,
        `${select} WHERE dairy_id = :dairy AND day_of(created_at) >= :from AND (:to = '' OR day_of(created_at) <= :to)
           AND (:customer = '' OR customer_id = :customer) AND (:status = '' OR status = :status)
         ORDER BY created_at DESC`,
        filter,
      );
      return c.json({ payment_receipts: rows.map(forUser(c)), meta });
    })
    .get('/api/v1/payment_receipts/:id', (c) => c.json({ payment_receipt: readReceipt(db, c, pathId(db, 'payment_receipt', c)) }))
    .patch('/api/v1/payment_receipts/:id/rejected', refusesWith('messages'), (c) => {
      const id = pathId(db, 'payment_receipt', c);
      // Throws if the receipt was already decided, so the success message below is sent only after
      // a real change.
      decide(db, id, 'rejected');
      // The receipt is read again to return its new status.
      return c.json({ error: false, message: 'The receipt has been rejected', payment_receipt: readReceipt(db, c, id) });
    });
