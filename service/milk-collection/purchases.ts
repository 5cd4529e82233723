/*
 * Records, corrects and deletes milk purchases and sends their receipts. Request bodies pass
 * through `readPurchase`, which checks them and turns the app's field names into column names;
 * `purchaseFields` does the reverse for answers. The routes first establish that the seller,
 * product or purchase named belongs to the caller, and only then write. A new purchase is also
 * compared with earlier ones, and its receipt is built from the stored row, so it must be inserted
 * first.
 */
import type { Context as Call } from 'hono';
import type { MilkPurchase } from '../../src/core/slices/milkCollection/buyMilkDetailReport.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { amount, type Body, day, flag, ifGiven, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { sendReceipt, sendSms } from '../messaging/smsSending.ts';
import { ownId, pathId } from '../records.ts';
import { notFound, Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { purchaseMessage, purchasePrint } from './receipts.ts';

/** The columns of `purchase_record` under the names that the app reads. */
export const purchaseFields = `id, seller_id AS seller_customer_id, code, name, seller_product_id AS seller_customer_product_id,
  product_name, unit, quantity, fat, snf, rate, amount AS total_amount, milk_type, date AS purchase_date, shift AS day_shift, buy_type, note`;

/** Missing fields are undefined, so that a correction leaves them unchanged. */
const readPurchase = (body: Body) => ({
  date: ifGiven(body.purchase_date, (value) => day(value, 'Purchase date')),
  shift: ifGiven(body.day_shift, (value) => oneOf(value, ['morning', 'evening'], 'Shift')),
  buy_type: ifGiven(body.buy_type, (value) => oneOf(value, ['fix_rate', 'fat_only', 'fat_snf'], 'Buy type')),
  milk_type: ifGiven(body.milk_type, (value) => (value ? oneOf(value, ['cow', 'buffalo'], 'Chart') : null)),
  // A missing value must not become 0, since the app uses it to tell how the price was calculated.
  fat: amount(body.fat, 'FAT'),
  snf: amount(body.snf, 'SNF'),
  quantity: ifGiven(body.quantity, (value) => requiredAmount(value, 'Quantity', { decimals: 3 })),
  rate: ifGiven(body.rate, (value) => requiredAmount(value, 'Rate', { decimals: 4 })),
  amount: ifGiven(body.total_amount, (value) => requiredAmount(value, 'Total')),
  note: ifGiven(body.note, (value) => text(value ?? '', 'Note')),
});

/** The fields that a new purchase must have. If one is missing, the empty value is refused. */
const requiredFields = { purchase_date: '', day_shift: '', buy_type: '', quantity: '', rate: '', total_amount: '' };

/** Returns the last purchase of the same product in the same shift, if there is one. */
const findDuplicate = (db: Database, product: number, { date, shift }: ReturnType<typeof readPurchase>) =>
  db.get<{ id: number }>(
    'SELECT max(id) AS id FROM milk_purchase WHERE seller_product_id = ? AND date = ? AND shift = ? HAVING max(id)',
    product,
    date,
    shift,
  )?.id;

/**
 * Returns the id of the product after two checks: that the caller may use it, and that it belongs
 * to this seller. Without the second, a purchase could be stored under one seller with the product
 * of another.
 */
function readSellerProduct(db: Database, c: Call<Env>, sellerId: number, named: unknown) {
  const id = ownId(db, 'seller_product', c, named);
  if (!db.get('SELECT 1 FROM seller_product WHERE id = ? AND seller_id = ?', id, sellerId)) throw notFound('seller product');
  return id;
}

/** Recording, correcting and deleting purchases of milk. */
export const purchases = ({ db, now }: Context) => {
  const ofSeller = '/api/v1/milk_collection/seller_customers/:id/milk_collections';
  const all = '/api/v1/milk_collection/milk_collections';
  return routes()
    .post(ofSeller, refusesWith('message'), ownerOnly, async (c) => {
      const seller_id = pathId(db, 'seller', c);
      const body = await readBody(c.req, 'mc');
      const seller_product_id = readSellerProduct(db, c, seller_id, body.seller_customer_product_id);
      // The body is spread last, so values that were sent win. A field left out stays an empty
      // text and is refused, where undefined would have passed as "unchanged".
      const purchase = readPurchase({ ...requiredFields, ...body });
      const earlier = findDuplicate(db, seller_product_id, purchase);
      // The app confirms a repeat by sending the id of the latest matching purchase. After
      // purchases 5 and 8 of the same product and shift, only 8 is accepted for a third. An empty
      // `dup_id` counts as 0 and confirms nothing.
      if (earlier && Number(body.dup_id) !== earlier)
        throw new Refusal('This product has already been entered', undefined, { is_dup_record: true, dup_id: earlier });

      const id = db.insert('milk_purchase', { ...purchase, seller_id, seller_product_id });
      const receipt_message = purchaseMessage(db, id);
      // This comes after the insert, and a lack of SMS credit does not undo the purchase.
      if (flag(body.send_sms)) sendReceipt({ db, now }, c.var.user.dairy_id, { seller_id, text: receipt_message });
      // The number of empty lines is a whole number from 0 to 10: 3.7 gives 3, 25 gives 10, and -2
      // or a word gives 0.
      const space = Math.min(10, Math.max(0, Math.trunc(Number(body.space)) || 0));
      return c.json({ error: false, receipt_message, print_msg: flag(body.take_print) ? purchasePrint(db, id, space) : '' });
    })
    .put(`${ofSeller}/:purchase`, refusesWith('message'), ownerOnly, async (c) => {
      const id = ownId(db, 'milk_purchase', c, c.req.param('purchase'));
      // Here `:id` is the seller and `:purchase` the purchase, and the two must belong together. A
      // seller id that is not a number matches no row and is answered as not found.
      if (!db.get('SELECT 1 FROM milk_purchase WHERE id = ? AND seller_id = ?', id, Number(c.req.param('id')))) throw notFound('purchase');
      // No required fields are filled in here, so a body with just a note changes just the note.
      // Seller and product are not among the fields read, so a correction cannot move a purchase
      // to another seller.
      db.update('milk_purchase', id, readPurchase(await readBody(c.req, 'mc')));
      // Read again after the update, so that the app gets the stored values along with the
      // seller's name and code.
      const milk_collection = db.get<MilkPurchase>(`SELECT ${purchaseFields} FROM purchase_record WHERE id = ?`, id);
      return c.json({ error: false, milk_collection });
    })
    .delete(`${all}/:id`, refusesWith('message'), ownerOnly, (c) => {
      db.run('DELETE FROM milk_purchase WHERE id = ?', pathId(db, 'milk_purchase', c));
      return c.json({ error: false });
    })
    .get(`${all}/:id/send_receipt`, ownerOnly, (c) => {
      const id = pathId(db, 'milk_purchase', c);
      const receipt_message = purchaseMessage(db, id);
      const { seller_id, mobile_no } = db.get<{ seller_id: number; mobile_no: string }>(
        'SELECT seller_id, mobile_no FROM purchase_record WHERE id = ?',
        id,
      ) ?? { seller_id: 0, mobile_no: '' };
      // Without `web_sms` nothing is sent; the caller gets the number and the text to use itself.
      if (!flag(c.req.query('web_sms'))) return c.json({ error: false, mobile: mobile_no, receipt_message });
      // When sending is impossible, as without a mobile number or credit, the request itself is
      // refused, unlike when a purchase is recorded.
      sendSms({ db, now }, c.var.user.dairy_id, [{ seller_id, text: receipt_message }]);
      return c.json({ error: false, message: 'The receipt has been sent' });
    });
};
