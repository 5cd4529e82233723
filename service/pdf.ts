/*
 * Writes a PDF file by hand, without a library. toPdf turns each group of rows into a string of
 * drawing commands, and assemble wraps these strings in numbered objects and adds the index of
 * byte positions that readers need. Both count characters as bytes, which holds because drawn
 * leaves nothing but printable ASCII.
 */
import type { Cell, Table } from './sheet.ts';

const width = 595;
const height = 842;
const margin = 36;
const line = 16;
/**
 * PDF heights count from the bottom edge. The first row is at 742 and the 44th at 54, just above
 * the margin of 36, so a change of line or margin affects this number too.
 */
const perPage = 44;

// The fonts that every reader has know no Indian letters and no ₹.
const drawn = (value: Cell) =>
  String(value ?? '')
    .replaceAll('₹', 'Rs.')
    .replace(/[^\x20-\x7e]/g, '?')
    .replace(/[\\()]/g, '\\$&');

/** In Helvetica every figure has the same width, so numbers can end on one line. */
const numberWidth = (value: number, size: number) =>
  [...String(value)].reduce((sum, sign) => sum + (/\d/.test(sign) ? 0.556 : 0.3), 0) * size;

/** A PDF file of plain lines, as many pages as it takes. */
export function toPdf({ title, headings, rows }: Table): Buffer {
  const column = (width - 2 * margin) / headings.length;
  const text = (value: Cell, x: number, y: number, { size = 9, font = 'F1' } = {}) =>
    `BT /${font} ${size} Tf ${x.toFixed(1)} ${y} Td (${drawn(value)}) Tj ET`;
  const drawRow = (row: Cell[], y: number) =>
    row.map((value, i) => {
      const x = margin + i * column;
      // The number ends 12 points before the next column. The 9 must equal the default size in
      // text, or the numbers no longer line up.
      if (typeof value === 'number') return text(value, x + column - 12 - numberWidth(value, 9), y);
      // With four headings a column is 130.75 points wide, so a text of more than 27 characters is
      // cut to 25 and two dots.
      return text(value && value.length > column / 4.8 ? `${value.slice(0, column / 4.8 - 2)}..` : value, x, y);
    });

  const pages: string[] = [];
  // The check for 0 gives a table without rows one page with its title and headings. 45 rows make
  // two pages.
  for (let first = 0; first === 0 || first < rows.length; first += perPage) {
    const top = height - margin - 20;
    pages.push(
      [
        text(title, margin, top, { size: 14, font: 'F2' }),
        ...headings.map((heading, i) => text(heading, margin + i * column, top - 28, { font: 'F2' })),
        ...rows.slice(first, first + perPage).flatMap((row, i) => drawRow(row, top - 28 - (i + 1) * line)),
      ].join('\n'),
    );
  }
  return assemble(pages);
}

function assemble(pages: string[]): Buffer {
  // The first four objects are fixed, and each page takes two numbers: 5 and 6 for the first page
  // and its commands, then 7 and 8.
  const pageId = (i: number) => 5 + i * 2;
  // An object's number is its place in this list plus one. References such as "2 0 R" are written
  // out, so the order must not change.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, i) => `${pageId(i)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica-Bold >>',
    ...pages.flatMap((page, i) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> /Contents ${pageId(i) + 1} 0 R >>`,
      `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  // The position is taken before the object is added. Each index entry must be exactly 20 bytes,
  // including the blank before the line break.
  const offsets = objects.map((object, i) => {
    const offset = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  // One more than the objects, since the index begins with an entry for number 0.
  const size = objects.length + 1;
  const index = `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\n`;
  return Buffer.from(`${file}${index}startxref\n${file.length}\n%%EOF\n`, 'latin1');
}
