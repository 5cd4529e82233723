/*
 * Writes a small table with `toExcel` and reads the file back with another library, to check what
 * a spreadsheet program would find in it.
 */
import { read } from '@e965/xlsx';
import { toExcel } from './excel.ts';

test('days are dates, text is never a formula, and columns are as wide as their content', async () => {
  const rows = [['2027-01-05', '=1+1', 12.5]];
  const { content } = await toExcel({
    title: `May/June for all who like milk 🙏🙏`,
    headings: ['Day', 'Customer', 'Due'],
    rows,
    total: ['Total', 'स्टेशन रोड, पुणे', 12.5],
  });
  const { SheetNames, Sheets, Workbook } = read(content, { cellStyles: true, cellNF: true });
  const sheet = Sheets[SheetNames[0] ?? ''] ?? {};
  expect(SheetNames).toEqual(['May June for all who like milk']);
  // The headings are repeated on each printed page.
  expect(Workbook?.Names).toMatchObject([{ Name: '_xlnm.Print_Titles', Ref: "'May June for all who like milk'!$1:$1" }]);
  // Excel stores a day as a number with a format, so the type is "n" and only the formatted text
  // shows the date.
  expect(sheet.A2).toMatchObject({ t: 'n', w: '05 Jan 2027' });
  expect(sheet.B2).toMatchObject({ t: 's', v: '=1+1' });
  expect(sheet.C3).toMatchObject({ t: 'n', v: 12.5 });
  // The expected order follows from `widthOf`: 11 for the day's format, 14.3 for the address (11
  // letters without their signs, times 1.3) and 4 for "12.5", each plus 3. The address stands in
  // the total row, so that row must count too.
  const [day = 0, customer = 0, due = 0] = sheet['!cols']?.map(({ width }) => width) ?? [];
  expect([customer > day, day > due]).toEqual([true, true]);
});
