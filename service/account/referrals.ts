/*
 * Handles the referral code of a dairy: it finds the dairy behind a code, credits it with points
 * and shows what it has earned. Registration calls referredBy while it checks the form and
 * rewardReferral once the new dairy is created. The balance is not stored but summed from the
 * referral rows, so one inserted row is all a reward needs.
 */
import type { Reward } from '../../src/account/referral/referralActions.ts';
import type { ReferEarnRecord } from '../../src/core/routes.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { pageOf } from '../paging.ts';
import { Refusal } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { dayOf, dayText } from '../time.ts';

/** The points for one referral. */
const POINTS = 500;

/** Returns the dairy that a referral code belongs to, or undefined without a code. */
export function referredBy(db: Database, code: string): number | undefined {
  // No code is fine, as it is optional, but a wrong one is refused below. So a typing error stops
  // the registration instead of silently losing the reward.
  if (!code) return undefined;
  // Codes are stored in capital letters, so small letters must be converted to match.
  const dairy = db.get<{ id: number }>('SELECT id FROM dairy WHERE referral_code = ?', code.toUpperCase());
  if (!dairy) throw new Refusal('This referral code is not valid');
  return dairy.id;
}

/**
 * dairy_id is the dairy that earns the points, and referral_name the person who registered. It
 * opens no transaction, so the caller decides what is saved along with it.
 */
export const rewardReferral = (db: Database, dairy_id: number, referral_name: string, created_at: string) =>
  db.insert('referral', { dairy_id, referral_name, earn_point: POINTS, created_at });

/** Referrals of other dairies, and the points earned with them. */
export const referrals = ({ db, pageSize }: Context) => {
  const path = '/api/v2/refer_and_earns';
  return routes()
    .get(path, ownerOnly, (c) => {
      // The defaults apply only if there is no row for the dairy. Without referrals, total()
      // already gives 0.
      const { referral_code = '', available_redeem_points = 0 } =
        db.get<Omit<ReferEarnRecord, 'invitation_message'>>(
          `SELECT referral_code, (SELECT total(earn_point) FROM referral WHERE dairy_id = dairy.id) AS available_redeem_points
           FROM dairy WHERE id = ?`,
          c.var.user.dairy_id,
        ) ?? {};
      // Resolving "/" against the address of the request drops its path and query, so the
      // invitation names the host that the app itself has called.
      const invitation_message = `I run my dairy with this app: deliveries, bills and payments in one place.\n${new URL('/', c.req.url).href}\nRegister with my referral code ${referral_code}.`;
      return c.json({ referral_code, invitation_message, available_redeem_points } satisfies ReferEarnRecord);
    })
    .get(`${path}/rewards_redeem_history`, ownerOnly, (c) => {
      const { rows, meta } = pageOf<Reward>(
        { db, pageSize },
        c,
        'SELECT earn_point, referral_name, created_at FROM referral WHERE dairy_id = ? ORDER BY created_at DESC, id DESC',
        c.var.user.dairy_id,
      );
      // The new created_at must come after the copied row to replace the stored time with a
      // readable day.
      return c.json({ refer_and_earns: rows.map((row) => ({ ...row, created_at: dayText(dayOf(row.created_at)) })), meta });
    });
};
