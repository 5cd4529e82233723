import { existsSync } from 'node:fs';
import { fontFile, text } from './pdf.ts';

test('the names of all customers have letters on paper, whatever their language', () => {
  const names = ['लक्ष्मी', 'লক্ষ্মী', 'ਹਰਪ੍ਰੀਤ', 'લક્ષ્મી', 'ଲକ୍ଷ୍ମୀ', 'லட்சுமி', 'లక్ష్మి', 'ಲಕ್ಷ್ಮಿ', 'ലക്ഷ്മി'];
  const fonts = names.map((name) => (text(name).text as { text: string; font: string }[])[0]?.font ?? '');
  expect(new Set(fonts)).toHaveProperty('size', names.length);
  expect(fonts.filter((font) => font === 'latin' || !existsSync(fontFile(font, 700)))).toEqual([]);
});
