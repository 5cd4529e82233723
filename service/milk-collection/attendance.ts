/*
 * Answers for one day at the owner's dairy: for each shift it gathers the distinct sellers on
 * record and takes them away from the active sellers, which leaves the absent ones.
 */
import { type Context, routes } from '../context.ts';
import { day } from '../input.ts';
import { ownerOnly } from '../session.ts';

/** For each shift of a day, the number of sellers who brought milk, and those who haven't come. */
export const attendance = ({ db }: Context) =>
  routes().get('/api/v1/milk_collection/milk_collections/attendance_list', ownerOnly, (c) => {
    const { dairy_id } = c.var.user;
    const date = day(c.req.query('date'), 'Date');
    const came = 'SELECT DISTINCT seller_id AS id FROM purchase_record WHERE dairy_id = ? AND date = ? AND shift = ?';
    const active = db.all<{ id: number }>(
      'SELECT id FROM seller WHERE dairy_id = ? AND active AND deleted_at IS NULL ORDER BY position',
      dairy_id,
    );
    const [morning, evening] = ['morning', 'evening'].map((shift) => {
      const present = new Set(db.all<{ id: number }>(came, dairy_id, date, shift).map(({ id }) => id));
      // Sellers who are no longer active still count as present, while absent ones come from the
      // active list, so the two needn't add up to its length. The absent keep the order by
      // position.
      return { count: present.size, absent: active.map(({ id }) => id).filter((id) => !present.has(id)) };
    });
    return c.json({
      morning_absent_sellers: morning?.absent,
      evening_absent_sellers: evening?.absent,
      morning_present_sellers_count: morning?.count,
      evening_present_sellers_count: evening?.count,
    });
  });
