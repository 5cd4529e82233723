import type { Context as Call } from 'hono';
import type { MilkPurchase } from '../../src/core/slices/milkCollection/buyMilkDetailReport.ts';
import type { SellerPurchaseSummary } from '../../src/core/slices/milkCollection/buyMilkReport.ts';
import type { ProductQuantity, Summary } from '../../src/milk-collection/reports/mcReportActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { day } from '../input.ts';
import { pageInWorker, pageOf } from '../paging.ts';
import { ownIdOrNull } from '../records.ts';
import { Refusal } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { purchaseFields } from './purchases.ts';

/** A filter for purchases. Null means "all". */
export interface PurchaseFilter {
  dairy: number;
  from: string;
  to: string;
  seller: number | null;
  shift: string | null;
  chart: string | null;
  product: number | null;
}

const kinds = /^(?:shift|(cow|buffalo)-chart)-(morning|evening)$|^product-(\d+)$/;

/** `filter` is one of the app's choices, such as "shift-morning", "cow-chart-evening" or "product-7". */
export function readPurchaseFilter(db: Database, c: Call<Env>, sent: Record<string, unknown>): PurchaseFilter {
  const kind = String(sent.filter ?? '');
  const [found, chart = null, shift = null, product] = kinds.exec(kind) ?? [];
  if (kind && !found) throw new Refusal('Filter is not valid');
  return {
    dairy: c.var.user.dairy_id,
    from: day(sent.start_date, 'Start date'),
    to: day(sent.end_date, 'End date'),
    seller: ownIdOrNull(db, 'known_seller', c, sent.seller_id),
    shift,
    chart,
    product: ownIdOrNull(db, 'product', c, product),
  };
}

const conditions = {
  seller: 'seller_id = :seller',
  shift: 'shift = :shift',
  chart: 'milk_type = :chart',
  product: 'seller_product_id IN (SELECT id FROM seller_product WHERE product_id = :product)',
};

/** SQL for the filtered purchases, used by every report, total and file. Use `purchase_record` only where names are needed. */
function bought(filter: PurchaseFilter, table: 'purchase_record' | 'milk_purchase' = 'purchase_record') {
  const set = Object.entries(conditions).filter(([name]) => filter[name as keyof typeof conditions] !== null);
  // The plus makes SQLite search by date, the order in which purchases are stored, rather than by seller.
  const own = '+seller_id IN (SELECT id FROM seller WHERE dairy_id = :dairy)';
  return `FROM ${table} WHERE ${[own, 'date BETWEEN :from AND :to', ...set.map(([, condition]) => condition)].join(' AND ')}`;
}

/** The average weighted by quantity, without purchases that were not measured. Null if none was. */
const average = (what: 'fat' | 'snf') => `round(sum(quantity * ${what}) / sum(iif(${what} IS NULL, 0, quantity)), 2)`;

export interface Sums {
  fat_avg: number | null;
  snf_avg: number | null;
  total_quantity: number;
  total_amount: number;
}
const sums = `${average('fat')} AS fat_avg, ${average('snf')} AS snf_avg,
  round(total(quantity), 3) AS total_quantity, round(total(amount), 2) AS total_amount`;

const sumsOf = (filter: PurchaseFilter) => `SELECT ${sums} ${bought(filter, 'milk_purchase')}`;
export const allSums = (db: Database, filter: PurchaseFilter) => db.get<Sums>(sumsOf(filter), filter) as Sums;

async function totals(db: Database, filter: PurchaseFilter) {
  const [all] = await db.allInWorker<Sums>(sumsOf(filter), filter);
  return {
    overall_avg_fat: all?.fat_avg ?? 0,
    overall_avg_snf: all?.snf_avg ?? 0,
    overall_total_quantity: all?.total_quantity ?? 0,
    overall_total_amount: all?.total_amount ?? 0,
  };
}

type SellerAccount = Omit<SellerPurchaseSummary, 'products'>;

const milk = (when: string) => `(SELECT total(amount) FROM milk_purchase WHERE seller_id = seller.id AND date ${when})`;
const paid = (when: string) =>
  `(SELECT total(iif(pay_type = 'pay', amount, -amount)) FROM seller_payment WHERE seller_id = seller.id AND billed_on ${when})`;

/**
 * The accounts of sellers: the due before the period, the payments in it, and the due at its end. They include all purchases,
 * whatever the filter. Adding 0 turns a "-0" from rounding into 0.
 */
const accounts = `SELECT id AS seller_customer_id, name, mobile_no,
    round(${milk('< :from')} - ${paid('< :from')}, 2) + 0.0 AS past_due_amount,
    round(${paid('BETWEEN :from AND :to')}, 2) + 0.0 AS month_paid,
    round(${milk('<= :to')} - ${paid('<= :to')}, 2) + 0.0 AS grand_total_amount
  FROM seller`;
const byPosition = 'ORDER BY deleted_at IS NOT NULL, position, id';

/** SQL for the sellers with purchases in the filter. */
const sellersOf = (filter: PurchaseFilter) =>
  `SELECT id FROM seller WHERE dairy_id = :dairy AND id IN (SELECT seller_id ${bought(filter, 'milk_purchase')}) ${byPosition}`;

function summariesOf(db: Database, filter: PurchaseFilter, sellers: { id: number }[]): SellerPurchaseSummary[] {
  const shown = { ...filter, shown: JSON.stringify(sellers.map(({ id }) => id)) };
  const isShown = 'IN (SELECT value FROM json_each(:shown))';
  const lines = db.all<SellerPurchaseSummary['products'][number] & { seller_id: number }>(
    `SELECT seller_id, product_name, unit, ${sums} ${bought(filter)} AND seller_id ${isShown}
     GROUP BY seller_id, product_id ORDER BY product_id`,
    shown,
  );
  const bySeller = Map.groupBy(lines, ({ seller_id }) => seller_id);
  return db.all<SellerAccount>(`${accounts} WHERE id ${isShown} ${byPosition}`, shown).map((seller) => ({
    ...seller,
    products: (bySeller.get(seller.seller_customer_id) ?? []).map(({ seller_id, ...line }) => line),
  }));
}

export const sellerSummaries = (db: Database, filter: PurchaseFilter) =>
  summariesOf(db, filter, db.all<{ id: number }>(sellersOf(filter), filter));

/**
 * All sellers with purchases, payments or a past due, since even a seller without purchases may still be owed money. Empty if the
 * last day is before the first.
 */
export function allAccounts(db: Database, filter: PurchaseFilter) {
  const sellers = db.all<SellerAccount>(`${accounts} WHERE dairy_id = :dairy AND :from <= :to ${byPosition}`, filter);
  const brought = db.all<Sums & { seller_id: number }>(
    `SELECT seller_id, ${sums} ${bought(filter, 'milk_purchase')} GROUP BY seller_id`,
    filter,
  );
  const bySeller = new Map(brought.map((row) => [row.seller_id, row]));
  return sellers
    .map((seller) => ({ ...seller, brought: bySeller.get(seller.seller_customer_id) }))
    .filter(({ brought, past_due_amount, month_paid }) => brought || past_due_amount || month_paid);
}

/** Sorted by day, for files and prints. */
export const purchaseRows = (db: Database, filter: PurchaseFilter) =>
  db.all<MilkPurchase>(`SELECT ${purchaseFields} ${bought(filter)} ORDER BY date, shift DESC, id`, filter);

/** Purchases by seller, one by one, and by product. */
export const purchaseReports = ({ db, pageSize }: Context) => {
  const path = '/api/v1/milk_collection/milk_collections';
  return routes()
    .get(`${path}/milk_collection_summary_with_pagination`, ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, c.req.query());
      const { rows, meta } = await pageInWorker<{ id: number }>({ db, pageSize }, c, sellersOf(filter), filter);
      const records: Summary = { milk_collections: summariesOf(db, filter, rows), meta: { ...meta, ...(await totals(db, filter)) } };
      return c.json({ error: false, records });
    })
    .get(`${path}/detail_report`, ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, c.req.query());
      const newestFirst = `SELECT ${purchaseFields} ${bought(filter)} ORDER BY date DESC, shift, id DESC`;
      const { rows, meta } = pageOf<MilkPurchase>({ db, pageSize }, c, newestFirst, filter);
      return c.json({ error: false, milk_collections: rows, meta: { ...meta, ...(await totals(db, filter)) } });
    })
    .get(`${path}/milk_collection_quantity_details`, ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, c.req.query());
      const quantity_details = await db.allInWorker<ProductQuantity>(
        `SELECT product_id AS id, product_name, round(sum(quantity), 3) AS product_quantity, unit ${bought(filter)}
         GROUP BY product_id ORDER BY product_id`,
        filter,
      );
      return c.json({ error: false, quantity_details });
    });
};
