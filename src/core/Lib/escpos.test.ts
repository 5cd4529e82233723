/*
 * Checks how receipts are split into styled lines, and how those become printer commands. A mock
 * replaces the drawing of lines that are not ASCII.
 */
import { encode, layOut } from './escpos';

// `escape` turns the text into ASCII, which `btoa` needs, and `encode` undoes the base64.
jest.mock('../../platform/printerPort', () => ({
  printerPort: { drawLine: (text: string, side: number) => btoa(`[${escape(text)},${side}]`) },
}));

/**
 * For two columns, 16 characters give 8 each: "Milk" plus 4 spaces, then 5 spaces plus "7 L".
 */
const lines: [receipt: string, printed: object[]][] = [
  ['Cow Milk  7 L', [{ text: 'Cow Milk  7 L', side: 'L', bold: false, big: false }]],
  ['[L]Milk[R]7 L', [{ text: 'Milk         7 L' }]],
  ["[C]<font size='big'>Total</font>", [{ text: 'Total', side: 'C', big: true }]],
  ['<CB>Dairy</CB>', [{ text: 'Dairy', side: 'C', bold: true, big: true }]],
  ['<u>12345678901234567890</u>', [{ text: '1234567890123456', under: true }, { text: '7890' }]],
  ['123456789012345का', [{ text: '123456789012345' }, { text: 'का' }]],
  ['one\r\n\ntwo', [{ text: 'one' }, { text: '' }, { text: 'two' }]],
];

test.each(lines)('%j is laid out for 16 characters a line', (receipt, printed) => {
  expect(layOut(receipt, 16)).toMatchObject(printed);
  expect(layOut(receipt, 16)).toHaveLength(printed.length);
});

test('lines with letters that the printer lacks are drawn, and the paper is cut', () => {
  const printed = encode(layOut('Milk\n<C>दूध</C>'));
  expect(printed).toContain('Milk\n');
  // Side 1 is the index of C in "LCR".
  expect(printed).toContain('[%u0926%u0942%u0927,1]');
  expect(printed.endsWith('\x1dV\x01')).toBe(true);
});
