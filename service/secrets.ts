import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

export const randomToken = () => randomBytes(18).toString('base64url');

/** A code that customers type into the customer app to join the dairy. It has no letters that look like digits. */
export const newJoinToken = () => Array.from(randomBytes(8), (byte) => 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'[byte % 32]).join('');

const hash = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 4096 });

export function hashPassword(password: string): string {
  const salt = randomBytes(12).toString('hex');
  return `${salt}:${hash(password, salt).toString('hex')}`;
}

export function isPassword(password: unknown, stored: string): boolean {
  const [salt = '', expected = ''] = stored.split(':');
  return timingSafeEqual(hash(String(password), salt), Buffer.from(expected, 'hex'));
}
