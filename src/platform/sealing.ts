const ivLength = 12;

/** Encrypts a text with AES-GCM into a text that can be stored. */
export async function seal(text: string, key: CryptoKey) {
  const iv = crypto.getRandomValues(new Uint8Array(ivLength));
  const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text));
  return btoa(Array.from([...iv, ...new Uint8Array(sealed)], (byte) => String.fromCharCode(byte)).join(''));
}

/** Decrypts such a text. Throws if it was changed or encrypted with another key. */
export async function open(stored: string, key: CryptoKey) {
  const bytes = Uint8Array.from(atob(stored), (char) => char.charCodeAt(0));
  const iv = bytes.slice(0, ivLength);
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, bytes.slice(ivLength)));
}
