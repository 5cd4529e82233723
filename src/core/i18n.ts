import english from '../i18n/en.json';
import { settings } from './settings';
import { createSignal } from './signal';

type Table = { [name: string]: string | Table };
type Keys<Node, Path extends string = ''> = {
  [Name in keyof Node & string]: Node[Name] extends string ? `${Path}${Name}` : Keys<Node[Name], `${Path}${Name}.`>;
}[keyof Node & string];

/** Every text of the English table, by its path: a misspelt key does not compile. */
export type TextKey = Keys<typeof english>;
export type TextValues = Record<string, string | number | undefined>;

export const FALLBACK_LANGUAGE = 'en';

/** The chosen language's table is loaded when it is first needed; English is always there. */
const tables = {
  en: async () => ({ default: english as Table }),
  hi: () => import('../i18n/hi.json'),
  tamil: () => import('../i18n/tamil.json'),
  gujarati: () => import('../i18n/gujarati.json'),
  marathi: () => import('../i18n/marathi.json'),
  hinglish: () => import('../i18n/hinglish.json'),
  punjabi: () => import('../i18n/punjabi.json'),
  telugu: () => import('../i18n/telugu.json'),
  odia: () => import('../i18n/odia.json'),
} satisfies Record<string, () => Promise<{ default: Table }>>;
export type LanguageCode = keyof typeof tables;

const current = createSignal<Table>(english);
let wanted = FALLBACK_LANGUAGE;

/** Switches the interface at once; a code without a table, or with one that cannot be loaded, shows English. Tells whether it could. */
export async function showLanguage(code: string) {
  wanted = code;
  const load = tables[code as LanguageCode] ?? tables.en;
  const loaded = await load().catch(() => undefined);
  if (wanted === code) current.set(loaded?.default ?? english);
  return loaded !== undefined;
}

function find(table: Table, key: string) {
  let node: string | Table | undefined = table;
  for (const name of key.split('.')) node = typeof node === 'object' ? node[name] : undefined;
  return typeof node === 'string' ? node : undefined;
}

function lookUp(key: string, values: TextValues = {}, missing = key) {
  const text = find(current.get(), key) ?? find(english, key) ?? missing;
  // One pass with a function: a value goes in untouched, whatever characters it holds.
  return text.replace(/\{\{(\w+)\}\}|%supportPhone%/g, (mark, name) => (name ? String(values[name] ?? mark) : settings.supportPhone));
}

/** The text of a key in the interface language, in English where that language has none. */
export const t = (key: TextKey, values?: TextValues) => lookUp(key, values);

/** The text of a key built from a value that the service sends, such as `unit` + `liter`. */
export const textOf = (prefix: string, value: string | number, missing?: string) => lookUp(`${prefix}.${value}`, undefined, missing);

/** `t` for components: they draw again when the language changes. */
export function useText() {
  current.use();
  return t;
}
