import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { day, flag, neededAmount, oneOf, readBody, text } from '../input.ts';
import { tellSeller } from '../messaging/smsSending.ts';
import { pageOf } from '../paging.ts';
import { ownId, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { sellerPaymentMessage } from './receipts.ts';
import { listSellers } from './sellers.ts';

interface Entry {
  credited: 0 | 1;
  buy_product: 0 | 1;
  [field: string]: unknown;
}

const entries = `SELECT account.id, seller.name AS seller_customer, account.date AS payment_date,
    CASE kind WHEN 'purchase' THEN product_name WHEN 'pay' THEN 'Paid' ELSE 'Received' END AS title,
    kind <> 'pay' AS credited, coalesce(payment.amount, account.amount) AS amount, bill_date AS pay_invoice_date,
    kind = 'purchase' AS buy_product, coalesce(payment.notes, record.note) AS notes
  FROM seller_account AS account JOIN seller ON seller.id = account.seller_id
    LEFT JOIN seller_payment AS payment ON payment.id = account.id
    LEFT JOIN purchase_record AS record ON record.id = -account.id`;

const isOwn = `seller.dairy_id = :dairy AND (:seller = '' OR seller.id = :seller)`;

function readFilter(db: Database, c: Call<Env>) {
  const { start_date, end_date, seller_id, filter } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    seller: seller_id ? ownId(db, 'known_seller', c, seller_id) : '',
    from: day(start_date, 'Start date'),
    to: day(end_date, 'End date'),
    kind: oneOf(filter ?? '', ['', 'credit', 'paid'], 'Filter'),
  };
}

/** Of the whole period, whichever kind of entry is listed. */
function totals(db: Database, filter: ReturnType<typeof readFilter>) {
  return db.get<object>(
    `SELECT round(due, 2) AS due_amounts, round(credited, 2) AS credited, round(debited, 2) AS debited,
       round(due + credited - debited, 2) AS grand_total_amount
     FROM (SELECT total(iif(date < :from, amount, 0)) AS due,
         total(iif(date >= :from AND kind <> 'pay', amount, 0)) AS credited,
         total(iif(date >= :from AND kind = 'pay', -amount, 0)) AS debited
       FROM seller_account JOIN seller ON seller.id = seller_id WHERE ${isOwn} AND date <= :to)`,
    filter,
  );
}

/** The money between the dairy and its sellers. */
export const sellerPayments = ({ db, now, pageSize }: Context) =>
  routes()
    .post('/api/v1/milk_collection/seller_customers/:id/seller_payments', refusesWith('message'), ownerOnly, async (c) => {
      const { dairy_id } = c.var.user;
      const seller_id = pathId(db, 'known_seller', c);
      const body = await readBody(c.req, 'mc_payment');
      const id = db.insert('seller_payment', {
        seller_id,
        amount: neededAmount(body.amount, 'Amount', { min: -1e9 }),
        date: day(body.payment_date, 'Payment date'),
        pay_type: oneOf(body.pay_type, ['pay', 'receive'], 'Type'),
        bill_date: body.pay_invoice_date ? day(body.pay_invoice_date, 'Bill date') : null,
        notes: text(body.notes ?? '', 'Remark'),
      });
      const receipt_message = sellerPaymentMessage(db, id);
      if (flag(body.send_sms)) tellSeller({ db, now }, dairy_id, seller_id, receipt_message);
      return c.json({ error: false, seller_customer: listSellers(db, dairy_id, seller_id)[0], receipt_message });
    })
    .get('/api/v1/milk_collection/seller_payments', ownerOnly, (c) => {
      const filter = readFilter(db, c);
      const { rows, meta } = pageOf<Entry>(
        { db, pageSize },
        c,
        `${entries} WHERE ${isOwn} AND account.date BETWEEN :from AND :to
           AND (:kind = '' OR (kind = 'pay') = (:kind = 'paid'))
         ORDER BY account.date DESC, buy_product, abs(account.id) DESC`,
        filter,
      );
      const payments = rows.map((row) => ({ ...row, credited: Boolean(row.credited), buy_product: Boolean(row.buy_product) }));
      return c.json({ error: false, payments, meta: { ...meta, ...totals(db, filter) } });
    })
    .delete('/api/v1/milk_collection/seller_payments/:id', refusesWith('message'), ownerOnly, (c) => {
      // Purchases stand in the list too, with ids below 0.
      if (Number(c.req.param('id')) < 0) throw new Refusal('This is a purchase: it can be deleted in the purchase details');
      db.run('DELETE FROM seller_payment WHERE id = ?', pathId(db, 'seller_payment', c));
      return c.json({ error: false });
    });
