import { globSync, readFileSync } from 'node:fs';
import english from './en.json';
import { languages, type Table } from './languages';

const textsOf = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([name, node]) => (typeof node === 'string' ? [[path + name, node]] : textsOf(node, `${path}${name}.`)));

const marksOf = (text = '') => (text.match(/\{\{\w+\}\}|%supportPhone%/g) ?? []).sort();

/** An invoice grows line by line: each of its texts gets what stands before as `message`, and ends with its own line breaks. */
const placeInInvoice = (text = '') => /^(\{\{message\}\})[\s\S]*?(\n+)$/.exec(text)?.slice(1).join();

const source = new Map(textsOf(english));

/** Texts that a language leaves to English on purpose. */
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
  const otherMarks = [...texts].filter(([key, text]) => String(marksOf(text)) !== String(marksOf(source.get(key)))).map(([key]) => key);
  const offPlace = [...texts].filter(([key, text]) => placeInInvoice(text) !== placeInInvoice(source.get(key))).map(([key]) => key);
  expect({ missing: missing.sort(), unknown, empty, otherMarks, offPlace }).toEqual({
    missing: (leftOut[name] ?? []).sort(),
    unknown: [],
    empty: [],
    otherMarks: [],
    offPlace: [],
  });
});

test('every text is read by a screen', () => {
  // The tables have captions for the milk-collection drawer, which shows none.
  const spare = /^collection\.drawerMenu\.view\w+CaptionText$/;
  const code = globSync('src/**/*.{ts,tsx}')
    .filter((file) => !file.includes('.test.'))
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n');
  // `textOf('unit', …)` and `t(`unit.${…}`)` read a whole group.
  const groups = [...code.matchAll(/textOf\('([\w.]+)'|`([\w.]+)\.\$\{/g)].map(([, called, built]) => `${called ?? built}.`);
  const unread = [...source.keys()].filter((key) => !code.includes(`'${key}'`) && !groups.some((group) => key.startsWith(group)));
  expect(unread.filter((key) => !spare.test(key))).toEqual([]);
});

test('what a text leaves open is filled in: nobody reads %count%', () => {
  expect([...source].filter(([, text]) => /%(?!supportPhone%)\w+%/.test(text))).toEqual([]);
});
