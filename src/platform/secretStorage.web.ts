import { open, seal } from './sealing';
import type { secretStorage as android } from './secretStorage';

function done<T>(request: IDBRequest<T>) {
  return new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** The key lives in IndexedDB, the only place where scripts can keep a key that they can use but not read. */
async function loadKey(): Promise<CryptoKey> {
  const opening = indexedDB.open('keys', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
  const db = await done(opening);
  const stored = await done<CryptoKey | undefined>(db.transaction('keys').objectStore('keys').get('main'));
  if (stored) return stored;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await done(db.transaction('keys', 'readwrite').objectStore('keys').put(key, 'main'));
  return key;
}

let loaded: Promise<CryptoKey> | undefined;
function key() {
  loaded ??= loadKey();
  return loaded;
}

export const secretStorage: typeof android = {
  async get(name) {
    const sealed = localStorage.getItem(name);
    return sealed && open(sealed, await key()).catch(() => null);
  },
  async set(name, value) {
    // Browsers encrypt only on HTTPS and localhost. Elsewhere, nothing is stored, since it would be readable.
    if (crypto.subtle) localStorage.setItem(name, await seal(value, await key()));
  },
};
