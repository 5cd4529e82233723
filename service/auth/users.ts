import { readdirSync } from 'node:fs';
import type { User } from '../context.ts';
import type { Database } from '../database.ts';
import { mobileNo, text } from '../input.ts';
import { Refusal } from '../refusal.ts';
import { isPassword } from '../secrets.ts';
import { endSessions } from '../session.ts';

/** Whether the app is translated into this language. */
export const isLocale = (locale: unknown): locale is string => readdirSync('src/i18n').includes(`${locale}.json`);

export function newPassword(value: unknown) {
  text(value, 'Password', { min: 6 });
  return String(value); // with blanks at its ends, since the sign-in compares them too
}

/** Checks the password again before the sign-in data changes, since somebody else may be using the phone. */
export function checkPassword(db: Database, user: User, given: unknown) {
  const stored = db.get<{ password: string }>('SELECT password FROM user WHERE id = ?', user.id)?.password ?? '';
  if (!isPassword(given, stored)) throw new Refusal('Wrong password');
}

/** Returns the mobile number, if nobody has registered with it yet. */
export function freeMobileNo(db: Database, value: unknown): string {
  const number = mobileNo(value);
  if (db.get('SELECT 1 FROM user WHERE mobile_no = ?', number)) throw new Refusal('This mobile number is already registered');
  return number;
}

/** Marks a user as deleted. The record stays, so that past deliveries and payments keep the name. */
export function removeUser(db: Database, id: number, deleted_at: string) {
  db.transaction(() => {
    db.update('user', id, { deleted_at, active: false, mobile_no: null });
    endSessions(db, id);
    db.run('DELETE FROM customer_delivery_person WHERE user_id = ?', id);
    db.run('DELETE FROM sales_group_person WHERE user_id = ?', id);
  });
}
