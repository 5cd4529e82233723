/*
 * Seals and opens a long, partly non-Latin text with real keys.
 */
import { open, seal } from './sealing';

const newKey = () => crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);

test('a sealed text of any size opens with its own key only', async () => {
  const key = await newKey();
  const text = JSON.stringify({ name: 'दूध ₹ 🥛', filler: 'x'.repeat(200_000) });
  const sealed = await seal(text, key);

  expect(atob(sealed)).not.toContain('x'.repeat(20));
  expect(await open(sealed, key)).toBe(text);
  await expect(open(sealed, await newKey())).rejects.toThrow();
  // Index 40 falls in byte 30, after the 12-byte IV, so this changes encrypted data, which AES-GCM
  // detects.
  await expect(open(`${sealed.slice(0, 40)}${sealed[40] === 'A' ? 'B' : 'A'}${sealed.slice(41)}`, key)).rejects.toThrow();
});
