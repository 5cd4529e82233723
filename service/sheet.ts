/*
 * Turns a table into the bytes of an Excel file without a spreadsheet library. toExcel() writes
 * the XML parts of the workbook as text, and zip() packs them into the archive that the format
 * requires. The parts refer to each other by path, by relationship id and by style number, so a
 * change to one of these must be made on both sides. Everything is built in memory.
 */
import { crc32, deflateRawSync } from 'node:zlib';

export const excelType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

export type Cell = string | number | null;

/** A table for people: headings, then rows. */
export interface Table {
  title: string;
  headings: string[];
  rows: Cell[][];
}

/**
 * Characters that XML 1.0 forbids even when escaped, such as most control characters, are dropped,
 * since one of them would make the sheet unreadable. The u flag treats a surrogate pair as one
 * character, so emoji are kept and only lone halves go.
 */
const escaped = (text: string) =>
  text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/[^\t\n\r\u0020-\uD7FF\uE000-\uFFFD\u{10000}-\u{10FFFF}]/gu, '');

function drawCell(value: Cell, column: number, row: number) {
  // Column 2 of row 1 gives r="C1" s="1". Letters end with Z at column 25, hence the limit of 26
  // columns.
  const place = `r="${String.fromCharCode(65 + column)}${row}" s="${row === 1 ? 1 : 0}"`;
  if (typeof value === 'number') return `<c ${place}><v>${value}</v></c>`;
  // Text is stored in the cell itself, so no table of shared strings is needed, and a value like
  // "=1+1" stays text. Null becomes an empty text.
  return `<c ${place} t="inlineStr"><is><t xml:space="preserve">${escaped(value ?? '')}</t></is></c>`;
}
const drawRow = (values: Cell[], i: number) =>
  `<row r="${i + 1}">${values.map((value, column) => drawCell(value, column, i + 1)).join('')}</row>`;

const office = 'http://schemas.openxmlformats.org';
const main = `${office}/spreadsheetml/2006/main`;
const links = `${office}/officeDocument/2006/relationships`;
/**
 * Ids follow the order of the arguments: r1, r2 and so on. The workbook refers to its sheet as r1,
 * so the worksheet must stay first in its list.
 */
const relations = (...targets: [type: string, target: string][]) =>
  `<Relationships xmlns="${office}/package/2006/relationships">${targets
    .map(([type, target], i) => `<Relationship Id="r${i + 1}" Type="${links}/${type}" Target="${target}"/>`)
    .join('')}</Relationships>`;
const content = (part: string, type: string) =>
  `<Override PartName="/xl/${part}.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.${type}+xml"/>`;

/** An Excel file with one sheet of up to 26 columns: bold headings, numbers as numbers. */
export function toExcel({ title, headings, rows }: Table): Buffer {
  // Excel allows at most 31 characters in a sheet name and none of those replaced here. The title
  // is cut before it is escaped, so no escape is cut in half.
  const name = escaped(title.replace(/[[\]:*?/\\]/g, ' ').slice(0, 31));
  const columns = headings.map((_, i) => `<col min="${i + 1}" max="${i + 1}" width="20" customWidth="1"/>`);
  // The s of a cell is a position in cellXfs of the styles: 0 is plain, 1 uses the second font,
  // which is bold.
  const files = {
    '[Content_Types].xml': `<Types xmlns="${office}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>${content('workbook', 'sheet.main')}${content('styles', 'styles')}${content('worksheets/sheet1', 'worksheet')}</Types>`,
    '_rels/.rels': relations(['officeDocument', 'xl/workbook.xml']),
    'xl/_rels/workbook.xml.rels': relations(['worksheet', 'worksheets/sheet1.xml'], ['styles', 'styles.xml']),
    'xl/workbook.xml': `<workbook xmlns="${main}" xmlns:r="${links}"><sheets><sheet name="${name}" sheetId="1" r:id="r1"/></sheets></workbook>`,
    'xl/styles.xml': `<styleSheet xmlns="${main}"><fonts><font/><font><b/></font></fonts><fills><fill><patternFill patternType="none"/></fill></fills><borders><border/></borders><cellStyleXfs><xf/></cellStyleXfs><cellXfs><xf/><xf fontId="1" applyFont="1"/></cellXfs></styleSheet>`,
    'xl/worksheets/sheet1.xml': `<worksheet xmlns="${main}"><cols>${columns.join('')}</cols><sheetData>${[headings, ...rows].map(drawRow).join('')}</sheetData></worksheet>`,
  };
  return zip(Object.entries(files).map(([file, xml]) => [file, Buffer.from(`<?xml version="1.0" encoding="UTF-8"?>${xml}`)]));
}

function zip(files: [name: string, data: Buffer][]): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  // Where the next file starts in the archive. The directory stores it for each file, so it must
  // grow by the full length of each body, header included.
  let offset = 0;
  for (const [name, data] of files) {
    const packed = deflateRawSync(data);
    // Version 2.0, UTF-8 names, deflated, dated 1 January 1980.
    const facts = Buffer.alloc(26);
    // These 26 bytes are the same in the header before a file and in its directory entry, so they
    // are built once and used in both. Checksum and last size refer to the unpacked data.
    facts.writeUInt16LE(20, 0);
    facts.writeUInt16LE(0x800, 2);
    facts.writeUInt16LE(8, 4);
    facts.writeUInt16LE(0x21, 8);
    facts.writeUInt32LE(crc32(data), 10);
    facts.writeUInt32LE(packed.length, 14);
    facts.writeUInt32LE(data.length, 18);
    // Counts characters, which equals the number of bytes only because the names are plain ASCII.
    facts.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(offset, 10);
    const body = Buffer.concat([Buffer.from('PK\x03\x04'), facts, Buffer.from(name), packed]);
    directory.push(Buffer.from('PK\x01\x02\x14\x00'), facts, place, Buffer.from(name));
    bodies.push(body);
    offset += body.length;
  }
  const index = Buffer.concat(directory);
  // The closing record, by which readers find the directory. After the loop, offset is the length
  // of all bodies and therefore the start of the directory.
  const end = Buffer.alloc(18);
  end.writeUInt16LE(files.length, 4);
  end.writeUInt16LE(files.length, 6);
  end.writeUInt32LE(index.length, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...bodies, index, Buffer.from('PK\x05\x06'), end]);
}
