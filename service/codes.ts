import { randomInt } from 'node:crypto';
import type { Context } from './context.ts';
import { Refusal } from './refusal.ts';

type Purpose = 'registration' | 'password' | 'mobile number';

/** Texts a new five-digit code to the number; any older one for the same purpose dies. */
export function sendCode({ db, now, sendSms }: Context, purpose: Purpose, mobileNo: string) {
  const code = String(randomInt(10_000, 100_000));
  db.run('DELETE FROM one_time_code WHERE purpose = ? AND mobile_no = ?', purpose, mobileNo);
  db.insert('one_time_code', { purpose, mobile_no: mobileNo, code, expires_at: new Date(now().getTime() + 10 * 60_000).toISOString() });
  sendSms(mobileNo, `${code} is your code for the ${purpose}. It holds for 10 minutes.`);
}

/** A code counts once, for its own number and purpose, and dies after five wrong guesses. */
export function useCode({ db, now }: Context, purpose: Purpose, mobileNo: string, code: unknown) {
  const key = [purpose, mobileNo];
  db.run('DELETE FROM one_time_code WHERE expires_at <= ? OR tries_left = 0', now().toISOString());
  if (db.run('DELETE FROM one_time_code WHERE purpose = ? AND mobile_no = ? AND code = ?', ...key, String(code))) return;
  db.run('UPDATE one_time_code SET tries_left = tries_left - 1 WHERE purpose = ? AND mobile_no = ?', ...key);
  throw new Refusal('The code is wrong or too old');
}
