import english from '../i18n/en.json';
import { languages, type Table } from '../i18n/languages';
import { settings } from './settings';
import { createSignal } from './signal';

type Keys<Node, Path extends string = ''> = {
  [Name in keyof Node & string]: Node[Name] extends string ? `${Path}${Name}` : Keys<Node[Name], `${Path}${Name}.`>;
}[keyof Node & string];

/** The path of every text in the English table, so that a misspelt key does not compile. */
export type TextKey = Keys<typeof english>;
export type TextValues = Record<string, string | number | undefined>;

export const FALLBACK_LANGUAGE = 'en';

const current = createSignal<Table>(english);
let wanted = FALLBACK_LANGUAGE;

/** Switches the language of the app; an unknown one shows English. If its table can't be loaded, shows English and returns false. */
export async function showLanguage(code: string) {
  wanted = code;
  const language = languages[code as keyof typeof languages] ?? languages.en;
  const loaded = await language.load().catch(() => undefined);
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
  // One pass with a function, so that "$" and "{{" in a value have no special meaning.
  return text.replace(/\{\{(\w+)\}\}|%supportPhone%/g, (mark, name) => (name ? String(values[name] ?? mark) : settings.supportPhone));
}

/** The text of a key in the interface language, in English where that language has none. */
export const t = (key: TextKey, values?: TextValues) => lookUp(key, values);

/** The text of a key built from a value that the service sends, such as `unit` + `liter`. */
export const textOf = (prefix: string, value: string | number, missing?: string) => lookUp(`${prefix}.${value}`, undefined, missing);

/** `t` for components, which render again when the language changes. */
export function useText() {
  current.use();
  return t;
}
