import { encode, layOut } from './escpos';

const lines: [receipt: string, printed: object[]][] = [
  ['Cow Milk  7 L', [{ text: 'Cow Milk  7 L', side: 'L', bold: false, big: false }]],
  ['[L]Milk[R]7 L', [{ text: 'Milk         7 L' }]],
  ["[C]<font size='big'>Total</font>", [{ text: 'Total', side: 'C', big: true }]],
  ['<CB>Dairy</CB>', [{ text: 'Dairy', side: 'C', bold: true, big: true }]],
  ['<u>12345678901234567890</u>', [{ text: '1234567890123456', under: true }, { text: '7890' }]],
  ['one\r\n\ntwo', [{ text: 'one' }, { text: '' }, { text: 'two' }]],
];

test.each(lines)('%j is laid out for 16 characters a line', (receipt, printed) => {
  expect(layOut(receipt, 16)).toMatchObject(printed);
  expect(layOut(receipt, 16)).toHaveLength(printed.length);
});

test('characters that the printer lacks become question marks, and the paper is cut', () => {
  const bytes = encode(layOut('दूध 1'));
  expect(String.fromCharCode(...bytes)).toContain('??? 1\n');
  expect([...bytes.slice(-3)]).toEqual([29, 86, 1]);
});
