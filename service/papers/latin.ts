import anyAscii from 'any-ascii';

/** The Unicode blocks of the Indian scripts. They are 0x80 apart, and each has the same letter at the same place. */
const scripts = [0x900, 0x980, 0xa00, 0xa80, 0xb00, 0xb80, 0xc00, 0xc80, 0xd00];
const northern = scripts.slice(0, 4);

const letters = (from: number, to = from, among = scripts) =>
  among.map((first) => `${String.fromCodePoint(first + from)}-${String.fromCodePoint(first + to)}`).join('');
const consonant = (among = scripts) => `[${letters(0x15, 0x39, among)}${letters(0x58, 0x5f, among)}]`;
const [nasal, dot, joiner] = [letters(0x02), letters(0x3c), letters(0x4d)];

/** Corrections for letters that `anyAscii` leaves out or spells differently than people do. Their order matters. */
const spellings: [letter: string, latin: string][] = [
  // Punjabi has a second sign for "n".
  ['\u0a70', '\u0a02'],
  // A consonant without a vowel sign is spoken with "a". At the end of a word this is true only in the south and in Odia.
  [`${consonant()}[${dot}]?(?![${dot}${letters(0x3e, 0x4c)}${joiner}])`, '$&a'],
  [`(?<=[^${joiner}]${consonant(northern)}[${dot}]?)a(?![\\p{L}\\p{M}])`, ''],
  // Tamil has one letter for "s" and "ch".
  ['(?<!\u0bcd)\u0b9a(?!\u0bcd)', 's'],
  [`[${nasal}](?=[${letters(0x2a, 0x2e)}])`, 'm'],
  [`[${nasal}]`, 'n'],
  [`[${letters(0x0b)}${letters(0x43)}]`, 'ri'],
  [`[${letters(0x1a)}]`, 'ch'],
  [`[${letters(0x1b)}]`, 'chh'],
  [`[${letters(0x36, 0x37)}]`, 'sh'],
];
const rules = spellings.map(([letter, spelling]) => [new RegExp(letter, 'gu'), spelling] as const);

function spell(word: string) {
  const spoken = anyAscii(rules.reduce((text, [letter, spelling]) => text.replace(letter, spelling), word)).replaceAll("'", '');
  return spoken.charAt(0).toUpperCase() + spoken.slice(1);
}

/** Spells Indian names in Latin letters, as people would write them on a form. Latin words stay unchanged. */
export const latin = (words: string) => anyAscii(words.normalize('NFC').replace(/[\u0900-\u0d7f\u200c\u200d]+/gu, spell));
