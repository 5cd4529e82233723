/*
 * Manages a dairy's sellers and the products they bring. Sellers are read through listSellers,
 * which serves both the list and the answer to a change. POST and PUT check the seller's own
 * fields first and then write the seller and the products in one transaction, so that they are
 * kept together. Deleting sets deleted_at instead of removing the row, so queries for current
 * sellers or products have to test it.
 */
import type { Context as Call } from 'hono';
import type { Seller } from '../../src/core/slices/milkCollection/sellers.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { amount, type Body, flag, ifGiven, oneOf, readBody, records, text } from '../input.ts';
import { moveTo, nextPosition, ownId, pathId, readPosition } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

const SELLERS = '/api/v1/milk_collection/seller_customers';

/**
 * A seller as SQLite returns it, with active as a number and the products as one JSON text, both
 * of which listSellers converts.
 */
type SellerRow = Omit<Seller, 'active' | 'products'> & { active: 0 | 1; products: string };

/**
 * A seller without products gets the text [], so there is something to parse. The comparison with
 * 0 sorts products at position 0 last, since it gives 1 for them and 0 for the others. Only the
 * deletion of seller_product is tested, so a product that the dairy has deleted still appears with
 * sellers who bring it.
 */
const select = `
  SELECT id, code, name, mobile_no, address, active, position, due AS due_adv_amount,
    (SELECT json_group_array(json_object('id', seller_product.id, 'milkman_product_id', product_id, 'product_name', product_name,
       'buy_type', buy_type, 'fix_rate', fix_rate) ORDER BY product.position = 0, product.position)
     FROM seller_product JOIN product ON product.id = product_id
     WHERE seller_id = seller.id AND seller_product.deleted_at IS NULL) AS products
  FROM seller JOIN seller_balance ON seller_id = seller.id`;

/** Returns the sellers of a dairy in its order, or only the one with this id, which may be deleted. */
export const listSellers = (db: Database, dairyId: number, id?: number): Seller[] =>
  db
    .all<SellerRow>(`${select} WHERE dairy_id = ?1 AND iif(?2, id = ?2, deleted_at IS NULL) ORDER BY position`, dairyId, id ?? null)
    .map((row) => ({ ...row, active: Boolean(row.active), products: JSON.parse(row.products) }));

function readMobileNo(value: unknown) {
  // Ten digits and nothing else, so spaces or a leading + are refused. A JSON number with ten
  // digits passes too and is returned as text.
  if (!/^\d{10}$/.test(String(value))) throw new Refusal('Mobile number must have 10 digits');
  return String(value);
}

/** Every seller has a different code. An empty one becomes the next free code. */
function readCode(db: Database, dairyId: number, value: unknown, sellerId = 0) {
  // Looks for the smallest code whose successor isn't taken, with 0 added as a starting point.
  // Codes 1, 2 and 4 give 2 + 1 = 3, and a dairy without sellers gets 0 + 1 = 1.
  if (value === '')
    return db.get<{ free: number }>(
      `SELECT min(code) + 1 AS free FROM (SELECT 0 AS code UNION SELECT code FROM seller WHERE dairy_id = ?1 AND deleted_at IS NULL) AS taken
       WHERE NOT EXISTS (SELECT 1 FROM seller WHERE dairy_id = ?1 AND deleted_at IS NULL AND code = taken.code + 1)`,
      dairyId,
    )?.free;
  const code = Number(value);
  // The text is tested as well because Number would also accept 1.5 or 1e3. Leading zeros pass, so
  // 007 becomes 7, while 000 is caught by the comparison with 0.
  if (!/^\d{1,6}$/.test(String(value)) || code === 0) throw new Refusal('Code must be a number from 1 to 999999');
  // Leaves out the seller being changed, who may keep the present code. Codes of deleted sellers
  // can be used again.
  const taken = 'SELECT name FROM seller WHERE dairy_id = ? AND code = ? AND id <> ? AND deleted_at IS NULL';
  const other = db.get<{ name: string }>(taken, dairyId, code, sellerId);
  if (other) throw new Refusal(`Code ${code} belongs to ${other.name}`);
  return code;
}

/**
 * A field that wasn't sent isn't checked, and an update leaves it as it was. This lets the app
 * send a position or a code alone.
 */
const readSeller = (body: Body) => ({
  name: ifGiven(body.name, (value) => text(value, 'Name', { min: 2, max: 30 })),
  mobile_no: ifGiven(body.mobile_no, readMobileNo),
  address: ifGiven(body.address, (value) => text(value, 'Address', { max: 50 })),
  active: ifGiven(body.active, flag),
});

/** Adds, changes or removes a product that the seller brings. A retry changes nothing more. */
function saveProduct(db: Database, c: Call<Env>, seller_id: number, entry: Body, now: string) {
  if (entry._destroy) {
    const id = ownId(db, 'seller_product', c, entry.id);
    // Testing seller_id keeps the id of another seller's product from having an effect. Testing
    // deleted_at makes a retry keep the time of the first deletion.
    db.run('UPDATE seller_product SET deleted_at = ? WHERE id = ? AND seller_id = ? AND deleted_at IS NULL', now, id, seller_id);
    return;
  }
  const terms = {
    buy_type: oneOf(entry.buy_type, ['fix_rate', 'fat_only', 'fat_snf'], 'Buy type'),
    fix_rate: amount(entry.fix_rate, 'Rate'),
  };
  // Searches by product and not by entry.id, so a repeated request finds the row added by the
  // first one and updates it instead of adding the product twice.
  const held = db.get<{ id: number }>(
    'SELECT id FROM seller_product WHERE seller_id = ? AND product_id = ? AND deleted_at IS NULL',
    seller_id,
    Number(entry.milkman_product_id),
  );
  // A deleted product stays with sellers who already bring it.
  if (held) db.update('seller_product', held.id, terms);
  else db.insert('seller_product', { ...terms, seller_id, product_id: ownId(db, 'product', c, entry.milkman_product_id) });
}

export const sellers = ({ db, now }: Context) =>
  routes()
    .get(SELLERS, ownerOnly, (c) => {
      const rows = listSellers(db, c.var.user.dairy_id);
      return c.json({ sellers: rows, positions: rows.map((_, i) => i + 1) });
    })
    .post(SELLERS, refusesWith('message'), ownerOnly, async (c) => {
      const { dairy_id } = c.var.user;
      // The defaults come first, so that sent values replace them. A missing name or mobile number
      // becomes an empty text and is refused instead of being skipped by ifGiven, and a missing
      // code becomes the next free one.
      const body = { name: '', mobile_no: '', code: '', ...(await readBody(c.req, 'seller_customer')) } as Body;
      const seller = {
        ...readSeller(body),
        dairy_id,
        code: readCode(db, dairy_id, body.code),
        position: nextPosition(db, 'seller', dairy_id),
      };
      const entries = records(body.seller_customer_products_attributes ?? []);
      // The products need the id of the new seller, so the seller is inserted first. The
      // transaction prevents a seller with only some of the products if one of them is refused.
      db.transaction(() => {
        const id = db.insert('seller', seller);
        for (const entry of entries) saveProduct(db, c, id, entry, now().toISOString());
      });
      return c.json({ error: false });
    })
    .put(`${SELLERS}/:id`, refusesWith('message'), ownerOnly, async (c) => {
      const id = pathId(db, 'seller', c);
      const body = await readBody(c.req, 'seller_customer');
      // Passes the seller's own id, so that sending the present code again isn't refused as taken.
      const seller = { ...readSeller(body), code: ifGiven(body.code, (value) => readCode(db, c.var.user.dairy_id, value, id)) };
      const position = readPosition(body.position);
      // Here the products come as an object such as { 1: ..., 2: ... }, whose keys are dropped.
      // Number keys are read in ascending order, whatever their order in the request.
      const entries = records(Object.values(body.seller_customer_products_attributes ?? {}));
      db.transaction(() => {
        db.update('seller', id, seller);
        // Does nothing for a position that is missing or 0. Position 0 takes a seller out of the
        // order and is used by the deletion below.
        if (position) moveTo(db, 'seller', id, position);
        for (const entry of entries) saveProduct(db, c, id, entry, now().toISOString());
      });
      return c.json({ error: false, seller_customer: listSellers(db, c.var.user.dairy_id, id)[0] });
    })
    .delete(`${SELLERS}/:id`, refusesWith('message'), ownerOnly, (c) => {
      const id = pathId(db, 'seller', c);
      db.transaction(() => {
        // Takes the seller out of the order and lets the others close up, so that the list still
        // counts 1, 2, 3. It shares a transaction with the deletion mark, as one without the other
        // would leave a gap or a listed seller without a place.
        moveTo(db, 'seller', id, 0);
        db.update('seller', id, { deleted_at: now().toISOString() });
      });
      return c.json({ error: false });
    });
