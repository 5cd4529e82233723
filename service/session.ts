import { createMiddleware } from 'hono/factory';
import { type Context, type Env, isOwner, type User } from './context.ts';
import type { Database } from './database.ts';
import { notAllowed } from './refusal.ts';
import { randomToken } from './secrets.ts';

/** The only requests that are allowed without a session. */
const publicRequests = [
  /^POST \/api\/v1\/auth$/,
  /^POST \/api\/v1\/auth\/sign_in$/,
  /^POST \/api\/v1\/users\/resend_registration_otp$/,
  /^GET \/api\/v1\/forgot_passwords\/new$/,
  /^POST \/api\/v1\/forgot_passwords$/,
  /^POST \/api\/v1\/push_notifications\/save_token$/,
  /^GET \/public\/policy\//,
  /^POST \/public\/payment_result$/,
];

/** Creates a session for one device. Its tokens never change, since the app sends requests in parallel. */
export function startSession(db: Database, userId: number) {
  const session = { client: randomToken(), token: randomToken(), user_id: userId };
  db.insert('session', session);
  return { 'access-token': session.token, client: session.client, uid: String(userId) };
}

/** Signs the user out everywhere, or only on one device. */
export const endSessions = (db: Database, userId: number, client?: string) =>
  db.run('DELETE FROM session WHERE user_id = ?1 AND (?2 IS NULL OR client = ?2)', userId, client ?? null);

/** Returns the user that the token headers belong to. */
export function sessionUser(db: Database, headers: Headers): User | undefined {
  const row = db.get<Omit<User, 'permissions'> & { permissions: string }>(
    `SELECT user.id, dairy_id, role, name, mobile_no, permissions FROM session JOIN user ON user.id = user_id
     WHERE client = ? AND token = ? AND user.id = ? AND active`,
    headers.get('client') ?? '',
    headers.get('access-token') ?? '',
    headers.get('uid') ?? '',
  );
  return row && { ...row, permissions: JSON.parse(row.permissions) };
}

export const needsSession = ({ db }: Context) =>
  createMiddleware<Env>(async (c, next) => {
    const user = sessionUser(db, c.req.raw.headers);
    const call = `${c.req.method} ${c.req.path}`;
    if (user) c.set('user', user);
    else if (!publicRequests.some((path) => path.test(call))) return c.json({ errors: ['Please sign in again'] }, 401);
    await next();
  });

export const ownerOnly = createMiddleware<Env>(async (c, next) => {
  if (!isOwner(c.var.user)) throw notAllowed();
  await next();
});

/** Allows owners, and delivery persons with at least one of these permissions. */
export const needsPermission = (...keys: string[]) =>
  createMiddleware<Env>(async (c, next) => {
    if (!keys.some((key) => may(c.var.user, key))) throw notAllowed();
    await next();
  });

export const may = (user: User, key: string) => isOwner(user) || user.permissions.includes(key);

/** Whether the user may see the customers' mobile numbers. */
export const seesNumbers = (user: User) => may(user, 'show_cust_mob_no');
