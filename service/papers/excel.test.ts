import { read } from '@e965/xlsx';
import { toExcel } from './excel.ts';

test('days can be reckoned with, texts are no formulas, and a column is as wide as what it holds', async () => {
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
  // Its headings come again on each printed page.
  expect(Workbook?.Names).toMatchObject([{ Name: '_xlnm.Print_Titles', Ref: "'May June for all who like milk'!$1:$1" }]);
  expect(sheet.A2).toMatchObject({ t: 'n', w: '05 Jan 2027' });
  expect(sheet.B2).toMatchObject({ t: 's', v: '=1+1' });
  expect(sheet.C3).toMatchObject({ t: 'n', v: 12.5 });
  const [day = 0, customer = 0, due = 0] = sheet['!cols']?.map(({ width }) => width) ?? [];
  expect([customer > day, day > due]).toEqual([true, true]);
});
