/*
 * Answers a single request with the figures of the online store's start page. One query counts
 * orders and subscription requests together, two more fetch the newest five of each, and the rows
 * are converted by the same functions that the order and request modules provide.
 */
import type { DashboardResponse } from '../../src/core/slices/estore/estoreDashboard.ts';
import { type Context, routes } from '../context.ts';
import { ownerOnly } from '../session.ts';
import { dayOf, startOf } from '../time.ts';
import { orderInList } from './order.ts';
import { selectRequests, toRequest } from './requests.ts';

/**
 * The id decides between entries with the same time, so the five don't change from one call to the
 * next.
 */
const NEWEST = 'ORDER BY created_at DESC, id DESC LIMIT 5';

/** The dashboard of the online store: the number of pending and recent orders and requests, and the newest ones. */
export const estoreDashboard = ({ db, now }: Context) =>
  routes().get('/api/v2/estore/estore_dashboard', ownerOnly, (c) => {
    const { dairy_id } = c.var.user;
    // Cuts the day to its month: '2024-05-17' becomes '2024-05' and then '2024-05-01', of which
    // `startOf` gives the beginning to compare `created_at` with.
    const monthBegan = startOf(`${dayOf(now()).slice(0, 7)}-01`);
    // Orders and requests are merged under common column names, with `is_order` telling them
    // apart. The parameters are numbered because `?2` occurs twice and ahead of `?1` in the text.
    const counts = db.get<Omit<DashboardResponse, 'recent_orders' | 'recent_subscriptions'>>(
      `SELECT
         count(*) FILTER (WHERE is_order AND status = 'pending') AS total_pending_orders,
         count(*) FILTER (WHERE is_order AND created_at >= ?2) AS total_month_orders,
         count(*) FILTER (WHERE NOT is_order AND status = 'pending') AS total_pending_subscriptions,
         count(*) FILTER (WHERE NOT is_order AND created_at >= ?2) AS total_month_subscriptions
       FROM (
         SELECT 1 AS is_order, buyer_id, delivery_status AS status, created_at FROM estore_order
         UNION ALL SELECT 0, buyer_id, status, created_at FROM estore_request
       ) AS entry WHERE buyer_id IN (SELECT id FROM estore_buyer WHERE dairy_id = ?1)`,
      dairy_id,
      monthBegan,
    );
    const orders = db.all<Parameters<typeof orderInList>[0]>(`SELECT * FROM estore_placed_order WHERE dairy_id = ? ${NEWEST}`, dairy_id);
    // The wrapping SELECT lets `NEWEST` refer to `created_at` and `id` of the result, whatever
    // tables `selectRequests` joins.
    const requests = db.all<Parameters<typeof toRequest>[0]>(
      `SELECT * FROM (${selectRequests} WHERE buyer.dairy_id = ?) ${NEWEST}`,
      dairy_id,
    );
    return c.json({ ...counts, recent_orders: orders.map(orderInList), recent_subscriptions: requests.map(toRequest) });
  });
