/*
 * Records, lists and deletes payments between a dairy and its sellers. The list is a report that
 * merges them with milk purchases: readFilter checks the query once, and its result both shapes
 * the SQL and supplies the bound values, for the page of entries and for the totals. Entries come
 * page by page, while the totals also take in what was due before the period. A new payment is
 * stored before its receipt is written, because the receipt is read from the database.
 */
import type { Context as Call } from 'hono';
import type { PaymentMetaResponse, SellerPayment } from '../../src/core/slices/milkCollection/paymentReport.ts';
import type { PageResponse } from '../../src/core/slices/rows.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { day, flag, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { sendReceipt } from '../messaging/smsSending.ts';
import { pageOf } from '../paging.ts';
import { ownIdOrNull, pathId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { sellerPaymentMessage } from './receipts.ts';
import { listSellers } from './sellers.ts';

/**
 * SQLite has no booleans, so the query returns 0 or 1, which the route converts before it answers.
 */
type Entry = Omit<SellerPayment, 'credited' | 'buy_product'> & { credited: 0 | 1; buy_product: 0 | 1 };

/**
 * The keys are also the names of the SQL parameters, so renaming one means changing the queries
 * too. A kind of '' lists both payments and purchases, and a seller of null stands for the whole
 * dairy.
 */
function readFilter(db: Database, c: Call<Env>) {
  const { start_date, end_date, seller_id, filter } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    seller: ownIdOrNull(db, 'known_seller', c, seller_id),
    from: day(start_date, 'Start date'),
    to: day(end_date, 'End date'),
    kind: oneOf(filter ?? '', ['', 'credit', 'paid'], 'Filter'),
  };
}
type Filter = ReturnType<typeof readFilter>;

/**
 * With a seller, the dairy isn't tested again, so the id has to come through ownIdOrNull as in
 * readFilter.
 */
const isOwn = ({ seller }: Filter) => (seller === null ? 'dairy_id = :dairy' : 'seller.id = :seller');

/**
 * SQL for payments and purchases, newest first, with the payments of a day before its purchases. Both have ids of their own. This
 * order lets SQLite read both tables by date and stop after one page, since a large dairy has a million entries a year.
 */
const entries = (filter: Filter) => `
  SELECT payment.id AS id, name AS seller_customer, date AS payment_date, iif(pay_type = 'pay', 'Paid', 'Received') AS title,
    pay_type <> 'pay' AS credited, amount, bill_date AS pay_invoice_date, 0 AS buy_product, notes
  FROM seller_payment AS payment JOIN seller ON seller.id = seller_id
  WHERE ${isOwn(filter)} AND date BETWEEN :from AND :to AND (:kind = '' OR (pay_type = 'pay') = (:kind = 'paid'))
  UNION ALL
  SELECT purchase.id, name, date, (SELECT product_name FROM purchase_record WHERE id = purchase.id), 1, amount, NULL, 1, note
  FROM milk_purchase AS purchase JOIN seller ON seller.id = seller_id
  WHERE ${isOwn(filter)} AND date BETWEEN :from AND :to AND :kind <> 'paid'
  ORDER BY payment_date DESC, buy_product, id DESC`;

/** Totals of the whole period, whichever kind of entry is listed. */
async function totals(db: Database, filter: Filter) {
  // Entries before the period go into due, with payments to the seller subtracted, and later ones
  // into credited or debited. A purchase of 100.1 before :from makes due 100.1, and 250.5 paid
  // within the period makes debited 250.5. total() returns 0 where sum() would return null, so a
  // seller without entries gets zeros. isPaid becomes part of the SQL, so pass constant text.
  const sums = (table: string, isPaid: string) => `
    SELECT total(iif(date < :from, iif(${isPaid}, -amount, amount), 0)) AS due,
      total(iif(date >= :from AND NOT ${isPaid}, amount, 0)) AS credited, total(iif(date >= :from AND ${isPaid}, amount, 0)) AS debited
    FROM seller CROSS JOIN ${table} ON seller_id = seller.id WHERE ${isOwn(filter)} AND date <= :to`;
  // UNION ALL is needed because UNION would drop one of two equal rows: with purchases of 50 and
  // 50 received, credited would be 50 instead of 100. Rounding comes after the sums, to remove the
  // small remainders of floating-point addition.
  const [all] = await db.allInWorker<Omit<PaymentMetaResponse, keyof PageResponse>>(
    `SELECT round(sum(due), 2) AS due_amounts, round(sum(credited), 2) AS credited, round(sum(debited), 2) AS debited,
       round(sum(due + credited - debited), 2) AS grand_total_amount
     FROM (${sums('milk_purchase', 'false')} UNION ALL ${sums('seller_payment', "(pay_type = 'pay')")})`,
    filter,
  );
  return all;
}

/** Payments between the dairy and its sellers. */
export const sellerPayments = ({ db, now, pageSize }: Context) =>
  routes()
    .post('/api/v1/milk_collection/seller_customers/:id/seller_payments', refusesWith('message'), ownerOnly, async (c) => {
      const { dairy_id } = c.var.user;
      const seller_id = pathId(db, 'known_seller', c);
      const body = await readBody(c.req, 'mc_payment');
      // The fields are checked while this object is built, so a wrong one stops the request before
      // the insert. The amount may be negative, which reverses the direction given by pay_type.
      const id = db.insert('seller_payment', {
        seller_id,
        amount: requiredAmount(body.amount, 'Amount', { min: -1e9 }),
        date: day(body.payment_date, 'Payment date'),
        pay_type: oneOf(body.pay_type, ['pay', 'receive'], 'Type'),
        bill_date: body.pay_invoice_date ? day(body.pay_invoice_date, 'Bill date') : null,
        notes: text(body.notes ?? '', 'Remark'),
      });
      // Reads the stored payment by its id, so it must follow the insert. The balance in the text
      // already includes this payment.
      const receipt_message = sellerPaymentMessage(db, id);
      if (flag(body.send_sms)) sendReceipt({ db, now }, dairy_id, { seller_id, text: receipt_message });
      // Reads the seller after the insert, so that due_adv_amount is the new balance.
      return c.json({ error: false, seller_customer: listSellers(db, dairy_id, seller_id)[0], receipt_message });
    })
    .get('/api/v1/milk_collection/seller_payments', ownerOnly, async (c) => {
      const filter = readFilter(db, c);
      // The filter goes in twice: entries uses it to choose the condition, and the query takes its
      // values as parameters.
      const { rows, meta } = pageOf<Entry>({ db, pageSize }, c, entries(filter), filter);
      const payments = rows.map<SellerPayment>((row) => ({
        ...row,
        credited: Boolean(row.credited),
        buy_product: Boolean(row.buy_product),
      }));
      // The totals ignore the kind, so they stay the same whether the list shows payments, credits
      // or both.
      return c.json({ error: false, payments, meta: { ...meta, ...(await totals(db, filter)) } });
    })
    .delete('/api/v1/milk_collection/seller_payments/:id', refusesWith('message'), ownerOnly, (c) => {
      // The statement tests nothing but the id, so which payments a user can delete depends on
      // pathId, which gets the call. The row is really removed, unlike a seller, who is only
      // marked as deleted.
      db.run('DELETE FROM seller_payment WHERE id = ?', pathId(db, 'seller_payment', c));
      return c.json({ error: false });
    });
