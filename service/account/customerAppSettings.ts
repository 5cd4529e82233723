/*
 * Reads and replaces a dairy's settings for the customer app, one row per dairy with the dairy's
 * id as its key. Reading falls back to the defaults as long as nothing was saved. Saving checks
 * every field first and then swaps the whole row, so a refused value leaves the old settings as
 * they were.
 */
import type { CustomerAppSetting } from '../../src/account/customerAppSettingActions.ts';
import { type Context, routes } from '../context.ts';
import { amount, flag, oneOf, readBody } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/**
 * The database keeps the switch as a number, while the app gets a boolean; the get route converts
 * it.
 */
type SettingRow = Omit<CustomerAppSetting, 'auto_approve_order_booking'> & { auto_approve_order_booking: 0 | 1 };

/**
 * Used only for reading. They are not written to the table, so a change here reaches all dairies
 * that never saved their settings.
 */
const defaults: SettingRow = {
  auto_approve_order_booking: 0,
  accept_order_in_shift: 'both',
  support_number: 'prim',
  vacation_for_day: 1,
  vacation_for_time: '',
};

function readTime(value: unknown): string {
  const time = value ?? '';
  // Takes a twelve-hour time with two digits for the hour: "07:30 PM" passes, "7:30 PM" and "13:00
  // PM" do not. A missing time becomes an empty text, because the column does not take null.
  if (time !== '' && !/^(0[1-9]|1[0-2]):[0-5]\d [AP]M$/.test(String(time))) throw new Refusal('The time is not valid');
  return String(time);
}

/** The dairy's settings for the customer app. */
export const customerAppSettings = ({ db }: Context) => {
  const path = '/api/v1/customer_app_settings';
  return routes()
    .get(path, ownerOnly, (c) => {
      const row =
        db.get<SettingRow>(
          `SELECT auto_approve_order_booking, accept_order_in_shift, support_number, vacation_for_day, vacation_for_time
           FROM customer_app_setting WHERE id = ?`,
          c.var.user.dairy_id,
        ) ?? defaults;
      const setting: CustomerAppSetting = { ...row, auto_approve_order_booking: Boolean(row.auto_approve_order_booking) };
      return c.json({ setting });
    })
    .put(path, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const body = await readBody(c.req, 'customer_app_settings');
      const vacation_for_time = readTime(body.vacation_for_time);
      const days = amount(body.vacation_for_day, 'Days before a vacation', { decimals: 0 });
      // A missing support number is read as an empty text, which is one of the allowed choices and
      // differs from the default.
      const setting = {
        auto_approve_order_booking: flag(body.auto_approve_order_booking),
        accept_order_in_shift: oneOf(body.accept_order_in_shift, ['both', 'morning', 'evening'], 'Shift'),
        support_number: oneOf(body.support_number ?? '', ['prim', 'sec', ''], 'Support number'),
        // A time without a number of days means the day before.
        vacation_for_day: days ?? (vacation_for_time ? 1 : null),
        vacation_for_time,
      };
      // Delete and insert work as a replacement, also when there was no row yet. Without the
      // transaction, a failing insert would lose the old settings.
      db.transaction(() => {
        db.run('DELETE FROM customer_app_setting WHERE id = ?', c.var.user.dairy_id);
        db.insert('customer_app_setting', { ...setting, id: c.var.user.dairy_id });
      });
      return c.json({ success: true });
    });
};
