import { globSync, readFileSync } from 'node:fs';
import english from './en.json';
import { languages, type Table } from './languages';

const textsOf = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([name, node]) => (typeof node === 'string' ? [[path + name, node]] : textsOf(node, `${path}${name}.`)));

const placeholdersOf = (text = '') => (text.match(/\{\{\w+\}\}|%supportPhone%/g) ?? []).sort().join();

/** The texts of an invoice are joined: each begins with the text so far, as `{{message}}`, and ends with its own line breaks. */
const joinsOf = (text = '') => /^(\{\{message\}\})[\s\S]*?(\n+)$/.exec(text)?.slice(1).join();

const source = new Map(textsOf(english));

/** Texts that a language leaves out on purpose, so that the English ones show. */
const leftOut: Record<string, string[]> = {
  hi: ['header.duesList', 'gps.notGranted', 'v2.filters.btn.crossedWarningLimit', 'v2.filters.message.showCrossedWarningLimit'],
  tamil: [
    'label.report',
    'label.verify',
    'label.remaining',
    'v2.filters.btn.crossedWarningLimit',
    'v2.filters.message.showCrossedWarningLimit',
  ],
  gujarati: ['header.duesList', 'v2.filters.btn.crossedWarningLimit', 'v2.filters.message.showCrossedWarningLimit'],
  marathi: [
    'header.duesList',
    'tabs.estore',
    'collection.label.absentSellersOnly',
    'v2.filters.btn.crossedWarningLimit',
    'v2.filters.message.showCrossedWarningLimit',
  ],
  hinglish: ['label.removeQRCode', 'label.shareReport', 'label.uploadQRCode'],
};

test.each(Object.keys(languages).filter((name) => name !== 'en'))('the %s table fits the English one', async (name) => {
  const { default: table } = await languages[name as keyof typeof languages].load();
  const texts = new Map(textsOf(table));
  const missing = [...source.keys()].filter((key) => !texts.has(key));
  const unknown = [...texts.keys()].filter((key) => !source.has(key));
  const empty = [...texts].filter(([, text]) => text.trim() === '').map(([key]) => key);
  /** Returns the keys of texts that differ from the English ones in these parts. */
  const differing = (partsOf: (text?: string) => string | undefined) =>
    [...texts].filter(([key, text]) => partsOf(text) !== partsOf(source.get(key))).map(([key]) => key);
  expect({ missing: missing.sort(), unknown, empty, placeholders: differing(placeholdersOf), joins: differing(joinsOf) }).toEqual({
    missing: (leftOut[name] ?? []).sort(),
    unknown: [],
    empty: [],
    placeholders: [],
    joins: [],
  });
});

test('every text is used', () => {
  // The drawer of the milk-collection side has captions in the tables, but doesn't show them.
  const unusedCaptions = /^collection\.drawerMenu\.view\w+CaptionText$/;
  const code = globSync('src/**/*.{ts,tsx}')
    .filter((file) => !file.includes('.test.'))
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n');
  // `textOf('unit', …)` and `t(`unit.${…}`)` may use each text of a group.
  const groups = [...code.matchAll(/textOf\('([\w.]+)'|`([\w.]+)\.\$\{/g)].map(([, called, built]) => `${called ?? built}.`);
  const unused = [...source.keys()].filter((key) => !code.includes(`'${key}'`) && !groups.some((group) => key.startsWith(group)));
  expect(unused.filter((key) => !unusedCaptions.test(key))).toEqual([]);
});

test('only the support number is written as %name%, since nothing else is replaced', () => {
  expect([...source].filter(([, text]) => /%(?!supportPhone%)\w+%/.test(text))).toEqual([]);
});
