import type { Contact } from '../../platform/contacts';

/** In plain order of characters, so capitals come first; who has no name stands last. */
export function byName(a: Contact, b: Contact) {
  if (a.name === b.name) return 0;
  if (!a.name || !b.name) return a.name ? -1 : 1;
  return a.name < b.name ? -1 : 1;
}
