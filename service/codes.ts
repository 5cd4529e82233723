import { randomInt } from 'node:crypto';
import dayjs from 'dayjs';
import type { Context } from './context.ts';
import { Refusal } from './refusal.ts';

type Purpose = 'registration' | 'delivery account' | 'password' | 'mobile number' | 'account closure';

const TRIES = 5;
const MINUTES = 10;

/**
 * Sends a new five-digit code by SMS, which replaces the previous one. The new code has only as many tries left as the previous
 * one. Otherwise, a new code would be a way around the limit.
 */
export function sendCode({ db, now, send }: Context, purpose: Purpose, mobileNo: string, userId = 0) {
  const last = db.get<{ tries_left: number }>(
    'SELECT tries_left FROM one_time_code WHERE purpose = ? AND mobile_no = ? AND user_id = ? AND expires_at > ?',
    purpose,
    mobileNo,
    userId,
    now().toISOString(),
  );
  const tries_left = last?.tries_left ?? TRIES;
  if (tries_left < 1) throw new Refusal(`Too many wrong codes. Please try again in ${MINUTES} minutes`);
  const code = String(randomInt(10_000, 100_000));
  const expires_at = dayjs(now()).add(MINUTES, 'minute').toISOString();
  db.run('DELETE FROM one_time_code WHERE purpose = ? AND mobile_no = ? AND user_id = ?', purpose, mobileNo, userId);
  db.insert('one_time_code', { purpose, mobile_no: mobileNo, user_id: userId, code, expires_at, tries_left });
  send(mobileNo, `${code} is your code for the ${purpose}. It is valid for ${MINUTES} minutes.`);
}

export const hasCode = ({ db }: Context, purpose: Purpose, mobileNo: string) =>
  db.all('SELECT 1 FROM one_time_code WHERE purpose = ? AND mobile_no = ?', purpose, mobileNo).length > 0;

/** Uses up a code. It is valid only once, for the number, purpose and user it was requested for, and until five wrong guesses. */
export function spendCode({ db, now }: Context, purpose: Purpose, mobileNo: string, code: unknown, userId = 0) {
  const used = db.run(
    'DELETE FROM one_time_code WHERE purpose = ? AND mobile_no = ? AND user_id = ? AND code = ? AND expires_at > ? AND tries_left > 0',
    purpose,
    mobileNo,
    userId,
    String(code),
    now().toISOString(),
  );
  if (used) return;
  db.run(
    'UPDATE one_time_code SET tries_left = tries_left - 1 WHERE purpose = ? AND mobile_no = ? AND user_id = ?',
    purpose,
    mobileNo,
    userId,
  );
  throw new Refusal('The code is wrong or has expired');
}
