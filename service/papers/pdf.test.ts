/*
 * These tests check how text() and grid() prepare words before pdfmake lays them out. The first
 * two look only at what text() returns: the font it picks for a script and the zero-width marks it
 * puts where a line may break. The last one draws a whole file and then reads the column widths
 * back from the table it passed in.
 */
import { existsSync } from 'node:fs';
import { fontFile, grid, pageWidth, text, toPdf } from './pdf.ts';

test('there is a font for customer names in every language', () => {
  const names = ['लक्ष्मी', 'লক্ষ্মী', 'ਹਰਪ੍ਰੀਤ', 'લક્ષ્મી', 'ଲକ୍ଷ୍ମୀ', 'லட்சுமி', 'లక్ష్మి', 'ಲಕ್ಷ್ಮಿ', 'ലക്ഷ്മി'];
  const fonts = names.map((name) => (text(name).text as { text: string; font: string }[])[0]?.font ?? '');
  // Nine names must give nine different fonts, so two scripts that shared a font would make the
  // set smaller.
  expect(new Set(fonts)).toHaveProperty('size', names.length);
  // The paths start at node_modules, so the tests must run from the folder that holds it.
  expect(fonts.filter((font) => font === 'latin' || !existsSync(fontFile(font, 700)))).toEqual([]);
});

/** Splits a text where a line may break. */
const pieces = (words: string) =>
  (text(words).text as { text: string }[])
    .map((part) => part.text)
    .join('')
    .split('\u200B')
    .filter(Boolean);

// A letter counts once with its vowel signs, so the address in the first row breaks only after its
// commas: none of its parts has ten letters. The Tamil name of eight letters stays whole for the
// same reason.
test.each([
  ['स्टेशनरोड,शिवाजीनगर,पुणे,महाराष्ट्र', ['स्टेशनरोड,', 'शिवाजीनगर,', 'पुणे,', 'महाराष्ट्र']],
  ['श्रीलक्ष्मीनारायणविश्वनाथराजेन्द्र', ['श्री', 'ल', 'क्ष्मी', 'ना', 'रा', 'य', 'ण', 'वि', 'श्व', 'ना', 'थ', 'रा', 'जे', 'न्द्र']],
  ['ಲಕ್ಷ್ಮೀನಾರಾಯಣಕೃಷ್ಣಮೂರ್ತಿವಿಶ್ವನಾಥ', ['ಲ', 'ಕ್ಷ್ಮೀ', 'ನಾ', 'ರಾ', 'ಯ', 'ಣ', 'ಕೃ', 'ಷ್ಣ', 'ಮೂ', 'ರ್ತಿ', 'ವಿ', 'ಶ್ವ', 'ನಾ', 'ಥ']],
  ['முருகன்நாராயணன்சுப்பிரமணியன்', ['மு', 'ரு', 'கன்நா', 'ரா', 'ய', 'ணன்சுப்பி', 'ர', 'ம', 'ணி', 'யன்']],
  // Short enough for every column.
  ['கிருஷ்ணமூர்த்தி', ['கிருஷ்ணமூர்த்தி']],
  // People copy links out of the file to pay.
  [
    'https://example.org/a,b/0123456789012345678901234567890123456789',
    ['https://example.org/a,b/0123456789012345678901234567890123456789'],
  ],
  ['Ramesh 🙏🏽 Kumar 👨‍👩‍👧 & Sons™ 🇮🇳 1️⃣', ['Ramesh Kumar & Sons™ 1']],
])('%s breaks at the right places only', (words, expected) => expect(pieces(words)).toEqual(expected));

test('no word pushes a figure off the page', async () => {
  const words = ['T2701021012345678901234', 'അനന്തപത്മനാഭൻതിരുവനന്തപുരം', 'W'.repeat(99)];
  const table = grid({
    textColumns: 3,
    widths: ['*', '*', '*', 'auto'],
    headings: [['', '', '', 'Amount']],
    rows: [[...words, '12,34,567.00']],
  });
  await toPdf('Payments', [table]);
  // The widths that the library has calculated, plus the space between the columns.
  const { widths } = (table as unknown as { table: { widths: { _calcWidth: number }[] } }).table;
  // The 30 is the padding from grid(): three gaps between four columns, each with 5 points on both
  // sides. The sum may differ from the page width by less than half a point.
  expect(widths.reduce((sum, { _calcWidth }) => sum + _calcWidth, 30)).toBeCloseTo(pageWidth, 0);
});
