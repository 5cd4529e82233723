/*
 * Provides the figures for the owner's start page, along with a banner and its picture. The
 * figures are today's sales and purchases per shift and the earnings of this month and the last,
 * all for the dairy of the signed-in user.
 */
import dayjs from 'dayjs';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { readDemoPicture } from '../demoPictures.ts';
import { incomeOf } from '../expenses/income.ts';
import { ownerOnly } from '../session.ts';
import { dayOf } from '../time.ts';

/**
 * Both fragments end in a WHERE clause with the dairy as ?1, because shiftTotals appends its own
 * condition for the day. Sales of deleted customers still count.
 */
const sales = 'FROM delivery JOIN customer ON customer.id = customer_id WHERE dairy_id = ?1';
const purchases = 'FROM milk_purchase JOIN seller ON seller.id = seller_id WHERE dairy_id = ?1';

function shiftTotals(db: Database, source: string, dairyId: number, day: string) {
  const rows = db.all<{ shift: string; total: number }>(
    `SELECT shift, round(total(amount), 2) AS total ${source} AND date = ?2 GROUP BY shift`,
    dairyId,
    day,
  );
  // A shift without entries has no row in the result, so the zeros make sure that both shifts are
  // present.
  return { morning: 0, evening: 0, ...Object.fromEntries(rows.map(({ shift, total }) => [shift, total])) };
}

export const dashboard = ({ db, now }: Context) => {
  const earningsOf = (dairyId: number, month: dayjs.Dayjs) =>
    incomeOf(db, dairyId, month.startOf('month').format('YYYY-MM-DD'), month.endOf('month').format('YYYY-MM-DD'));

  return routes()
    .get('/api/v2/analysis/mob_app_dashboard_data', ownerOnly, (c) => {
      const { dairy_id } = c.var.user;
      const today = dayOf(now());
      // From the 31st, dayjs goes back to the last day of a shorter month, so 31 March leads to
      // February and no month is skipped.
      const months = [dayjs(today), dayjs(today).subtract(1, 'month')];
      return c.json({
        sells: shiftTotals(db, sales, dairy_id, today),
        purchases: shiftTotals(db, purchases, dairy_id, today),
        earnings: Object.fromEntries(months.map((month) => [month.format('MMM YYYY'), earningsOf(dairy_id, month)])),
      });
    })
    .get('/api/v2/business_app_banners', (c) => {
      // Only one banner, since today's figures come after the banners in the carousel.
      const banner_url = new URL('/banners/demo.png', c.req.url).href;
      return c.json({ banners: [{ type: 'banner', banner_url, external_url: '', navigate_to: 'showImage' }] });
    })
    .get('/banners/demo.png', (c) => c.body(readDemoPicture('banner'), 200, { 'Content-Type': 'image/png' }));
};
