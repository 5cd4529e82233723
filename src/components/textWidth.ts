export const isTamil = (text: string) => /[\u0B80-\u0BFF]/.test(text);

/** Tamil letters are half as wide again as others, so Tamil texts get a slightly smaller font, unless it is small already. */
export const fontSizeFor = (text: unknown, fontSize: number) =>
  typeof text === 'string' && isTamil(text) ? Math.max(fontSize * 0.88, Math.min(fontSize, 12)) : fontSize;

/** Most Indian scripts put the second of two joined letters below the first, and most vowel signs above or below their letter. */
const joined = /[\u094D\u0A4D\u0ACD\u0B4D\u0C4D][\u0900-\u0C7F]/g;
const signs =
  /[\u0901-\u0903\u093C-\u094C\u0A01-\u0A03\u0A3C-\u0A4C\u0A70\u0A71\u0A81-\u0A83\u0ABC-\u0ACC\u0B01-\u0B03\u0B3C-\u0B4C\u0C00-\u0C03\u0C3C-\u0C4C]/g;
const zeroWidth = /[\u094D\u0A4D\u0ACD\u0B4D\u0BCD\u0C4D\u200C\u200D]/g;

/** Estimates the width of a bold line at font size 1, to within a tenth. Phones can measure a text only after drawing it. */
export function lineWidth(text: string) {
  // Splits Tamil vowel signs that are drawn on both sides of their letter.
  const letters = text.normalize('NFD').replace(joined, '\u093F').replace(zeroWidth, '');
  const count = (some: RegExp) => letters.match(some)?.length ?? 0;
  const wide = count(/[ஆஇஉஊஐஔஞணனைஷஸஹmwMW]/g);
  const narrow = count(/[ாிீுூijltfrI.,:()|' \u00A0]/g);
  const letter = isTamil(text) ? 0.99 : /[\u0B00-\u0C7F]/.test(text) ? 0.88 : /[\u0900-\u0AFF]/.test(text) ? 0.74 : 0.67;
  return letter * (letters.length + 0.4 * wide - 0.5 * narrow - 0.7 * count(signs) - 0.15 * count(/\d/g));
}

export const longestWord = (text: string) => Math.max(...text.split(/[ \n\u200B/-]/).map(lineWidth));
