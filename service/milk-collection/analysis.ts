/*
 * Adds up how much of one product was bought in each shift, day or month of a period that ends
 * today. The points are built first and the sums then matched to them by id, so a point without
 * purchases shows 0 instead of being missing.
 */
import dayjs from 'dayjs';
import { type Context, routes } from '../context.ts';
import { ownId } from '../records.ts';
import { Refusal } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { dayOf } from '../time.ts';

/** "1-day" is divided by shift, longer periods by day, and "6-month" by month. All of them end today. */
const periods = {
  day: { unit: 'day', key: 'YYYY-MM-DD', label: 'D MMM' },
  month: { unit: 'month', key: 'YYYY-MM', label: 'MMM YYYY' },
} as const;

/** The purchased quantities of a product over time. */
export const analysis = ({ db, now }: Context) =>
  routes().get('/api/v1/milk_collection/milk_collections/analysis', ownerOnly, (c) => {
    // Accepts 1 to 99, so "0-day" and "100-day" are refused.
    const [, length, name] = /^([1-9]\d?)-(day|month)$/.exec(c.req.query('day') ?? '') ?? [];
    if (!length) throw new Refusal('The period is not valid');
    const product = ownId(db, 'product', c, c.req.query('product_id'));
    const today = dayjs(dayOf(now()));
    const { unit, key, label } = periods[name as keyof typeof periods];
    const byShift = name === 'day' && length === '1';
    // Oldest first: "3-day" on 20 January subtracts 2, 1 and 0 days, giving 18, 19 and 20.
    const points = byShift
      ? ['Morning', 'Evening'].map((shift) => ({ id: shift.toLowerCase(), x: shift }))
      : Array.from({ length: Number(length) }, (_, i) => today.subtract(Number(length) - 1 - i, unit)).map((from) => ({
          id: from.format(key),
          x: from.format(label),
        }));
    // Cutting the date to the key's length makes 2027-01-20 into 2027-01 for months, the same text
    // as the point's id.
    const bought = db.all<{ id: string; y: number }>(
      `SELECT ${byShift ? 'shift' : `substr(date, 1, ${key.length})`} AS id, round(total(quantity), 2) AS y
       FROM purchase_record WHERE product_id = ? AND date BETWEEN ? AND ? GROUP BY 1`,
      product,
      today
        .subtract(Number(length) - 1, unit)
        .startOf(unit)
        .format('YYYY-MM-DD'),
      today.format('YYYY-MM-DD'),
    );
    return c.json({ data: points.map(({ id, x }) => ({ x, y: bought.find((point) => point.id === id)?.y ?? 0 })) });
  });
