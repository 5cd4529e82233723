export const excelType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

export type Cell = string | number | null;

export interface Table {
  title: string;
  headings: string[];
  rows: Cell[][];
  /** Stands under the rows. */
  total?: Cell[];
}

/** An Excel file with one sheet. Numbers stay numbers, and a text stays a text, also where it begins with "=". */
export async function toExcel({ title, headings, rows, total }: Table): Promise<Buffer> {
  const { default: writeExcel } = await import('write-excel-file/node');
  const data = [
    headings.map((value) => ({ value, fontWeight: 'bold' as const })),
    ...[...rows, ...(total ? [total] : [])].map((row) => row.map((value) => (typeof value === 'string' ? { value, type: String } : value))),
  ];
  return writeExcel(data, {
    // Excel takes no more of a name, and none of these signs.
    sheet: title.replace(/[[\]:*?/\\]/g, ' ').slice(0, 31),
    columns: headings.map(() => ({ width: 20 })),
    stickyRowsCount: 1,
  }).toBuffer();
}
