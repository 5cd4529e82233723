/*
 * Sells advertising banners to a dairy: it prices them by the day after a free allowance, stores
 * them and keeps their payments in step. A new banner is priced from its dates and inserted as
 * free or pending. A pending or failed one is priced again by bannerPrice before payment and then
 * marked by settleBanner. The allowance is stored nowhere as a balance; it is summed from the free
 * and paid rows each time. So whenever a banner becomes free or paid, open payments that counted
 * on the same free days must be ended afterwards.
 */
import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime.js';
import type { Context as Call } from 'hono';
import type { Banner, BannerTerms } from '../../src/account/banners/banner.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl, savePicture } from '../files.ts';
import { type Body, day, readBody, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

// Needed once before toBanner runs, since from() exists on dayjs objects only with this plugin.
dayjs.extend(relativeTime);

/**
 * An allowance per dairy for all its banners together, not per banner or per month.
 */
const FREE_DAYS = 12;
/**
 * The gst is a percentage added on top of the price for the days, not included in per_day_price.
 */
const plan: BannerTerms['banner_plan'] = { per_day_price: 10, gst: 18 };

type BannerRow = Omit<Banner, 'banner_image_url' | 'created_ago'> & { picture: string; created_at: string };

const findBanner = (db: Database, id: number) => db.get<BannerRow>('SELECT * FROM cust_app_banner WHERE id = ?', id) as BannerRow;

/**
 * An SQL condition that is pasted into several queries. It holds fixed text only; values go
 * through placeholders. It selects the banners that really take up free days, so pending and
 * failed ones reserve nothing.
 */
const isScheduled = "status IN ('free', 'paid')";

/**
 * Deleted banners count too, because there is no filter on deleted_at. The SQL function total()
 * gives 0 without rows, where sum() would give null. The lower limit of 0 keeps priceOf from
 * charging for more days than the banner has.
 */
const freeDaysLeft = (db: Database, dairyId: number) =>
  Math.max(
    0,
    FREE_DAYS -
      Number(
        db.get<{ used: number }>(`SELECT total(free_days) AS used FROM cust_app_banner WHERE dairy_id = ? AND ${isScheduled}`, dairyId)
          ?.used,
      ),
  );

/** Returns the price of a banner, including the first and the last day. */
function priceOf(db: Database, dairyId: number, { start_date, end_date }: Pick<BannerRow, 'start_date' | 'end_date'>) {
  // The difference alone leaves out one of the two end days: a banner that starts and ends on the
  // same day has a difference of 0 but runs for 1 day.
  const days = dayjs(end_date).diff(start_date, 'day') + 1;
  const free_days = Math.min(days, freeDaysLeft(db, dairyId));
  const price = (days - free_days) * plan.per_day_price;
  // With 15 days and 12 of them free, 3 days cost 30, and 18 percent on top makes 35.4. If the
  // free days cover everything, payable is 0, which the post route takes as free.
  return { free_days, payable: Number((price + (price / 100) * plan.gst).toFixed(2)) };
}

function readDays(body: Body) {
  const dates = { start_date: day(body.start_date, 'Start date'), end_date: day(body.end_date, 'End date') };
  // Equal dates pass and mean a single day. This check keeps the number of days in priceOf at 1 or
  // more, so that no price or number of free days gets negative.
  if (dates.end_date < dates.start_date) throw new Refusal('End date must not be before the start date');
  return dates;
}

/** Customers tap on this link, so it must be a web address. */
function readVideoUrl(value: unknown) {
  const address = text(value, 'Video link', { max: 100 });
  // The scheme may be missing, but if there is one, it must be http or https. An empty link is
  // accepted, as the video is optional.
  if (address && !/^(https?:\/\/)?[\w.-]+\.[a-z]{2,}(\/\S*)?$/i.test(address)) throw new Refusal('The video link must be a web address');
  return address;
}

/**
 * The picture comes last on purpose of order: properties are evaluated from top to bottom, so a
 * refused description or link stops the call before a picture is stored.
 */
const readContent = (db: Database, body: Body) => ({
  description: text(body.description, 'Description', { max: 2000 }),
  video_url: readVideoUrl(body.video_url),
  picture: savePicture(db, body.banner_image),
});

/** Returns what is still to be paid for a banner. The price is calculated again, since other banners may have used up the free days. */
export function bannerPrice(db: Database, dairyId: number, id: number): number | undefined {
  // A free or paid banner has nothing left to pay and gives undefined, like a deleted one or one
  // of another dairy. A failed banner is found, so its payment can be tried again.
  const banner = db.get<BannerRow>(
    `SELECT * FROM cust_app_banner WHERE id = ? AND dairy_id = ? AND deleted_at IS NULL AND NOT ${isScheduled}`,
    id,
    dairyId,
  );
  if (!banner) return undefined;
  const price = priceOf(db, dairyId, banner);
  // Stores free_days along with payable, because endOpenPayments compares the stored number with
  // what is left of the allowance.
  db.update('cust_app_banner', id, price);
  return price.payable;
}

/** Cancels pending payments for a banner that is already paid, or whose price includes free days that another one has used up. */
const endOpenPayments = (db: Database, dairyId: number) =>
  db.run(
    `UPDATE online_order SET status = 'failed' WHERE dairy_id = ? AND type = 'cust_app_banner' AND status = 'pending'
       AND item_id IN (SELECT id FROM cust_app_banner WHERE ${isScheduled} OR free_days > ?)`,
    dairyId,
    freeDaysLeft(db, dairyId),
  );

export function settleBanner(db: Database, dairyId: number, id: number, isPaid: boolean) {
  // The condition on the status makes a repeated or late result harmless: a banner that is already
  // paid cannot turn into a failed one.
  db.run(`UPDATE cust_app_banner SET status = ? WHERE id = ? AND NOT ${isScheduled}`, isPaid ? 'paid' : 'failed', id);
  // Must follow the update, so that this banner's days are already taken off. If two pending
  // banners count on 8 free days each and one is paid, 4 are left, and the pending orders of the
  // other fail because 8 is more than 4.
  if (isPaid) endOpenPayments(db, dairyId);
}

/** The dairy's advertisements in the customer app. Some days are free, the others are paid for online. */
export const banners = ({ db, now, pageSize }: Context) => {
  const path = '/api/v2/cust_app_banners';
  // Turns a row into what the app gets: the stored picture becomes an address and the creation
  // time a relative text. The amount and the free days are not part of it.
  const toBanner = (
    c: Call<Env>,
    { id, start_date, end_date, picture, description, video_url, status, created_at }: BannerRow,
  ): Banner => ({
    id,
    start_date,
    end_date,
    banner_image_url: fileUrl(c, picture),
    description,
    video_url,
    status,
    created_ago: dayjs(created_at).from(now()),
  });
  return routes()
    .get(path, ownerOnly, (c) => {
      const { dairy_id } = c.var.user;
      const { rows, meta } = pageOf<BannerRow>(
        { db, pageSize },
        c,
        'SELECT * FROM cust_app_banner WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY id DESC',
        dairy_id,
      );
      const banner_days: BannerTerms['banner_days'] = {
        total_free_days: FREE_DAYS,
        remaining_free_banner_days: freeDaysLeft(db, dairy_id),
      };
      return c.json({ banners: rows.map((row) => toBanner(c, row)), banner_days, banner_plan: plan, meta });
    })
    .post(path, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const { dairy_id } = c.var.user;
      const body = await readBody(c.req, 'cust_app_banner');
      const dates = readDays(body);
      // From here to the insert nothing is awaited, so no other request in this process can use up
      // the free days in between.
      const price = priceOf(db, dairy_id, dates);
      const banner = { ...dates, ...price, ...readContent(db, body), status: price.payable ? 'pending' : 'free' };
      const id = db.insert('cust_app_banner', { ...banner, dairy_id, created_at: now().toISOString() });
      // A free banner takes its days at once, whereas a pending one takes them only when it is
      // paid.
      if (!price.payable) endOpenPayments(db, dairy_id);
      return c.json({ success: true, cust_app_banner: toBanner(c, findBanner(db, id)), payable: price.payable });
    })
    .patch(`${path}/:id`, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const id = pathId(db, 'cust_app_banner', c);
      // Only the content can change. Dates, price and status stay, so an edit never needs a new
      // payment.
      db.update('cust_app_banner', id, readContent(db, await readBody(c.req, 'cust_app_banner')));
      return c.json({ success: true, cust_app_banner: toBanner(c, findBanner(db, id)) });
    })
    .delete(`${path}/:id`, refusesWith('failedErrors'), ownerOnly, (c) => {
      // The row stays, as its free days must remain counted. Otherwise a dairy could get them back
      // by deleting the banner.
      db.update('cust_app_banner', pathId(db, 'cust_app_banner', c), { deleted_at: now().toISOString() });
      return c.json({ success: true });
    });
};
