export type Cell = string | number | null;

/** A table for an Excel or PDF file. */
export interface Table {
  title: string;
  /** The period, in words. */
  period?: string;
  headings: string[];
  rows: Cell[][];
  /** The last row. */
  total?: Cell[];
}

interface Column<Row> {
  heading: string;
  cell: (row: Row) => Cell;
  /** The value in the total row. */
  total?: Cell;
}

export const tableOf = <Row>(title: string, rows: Row[], columns: Column<Row>[]): Table => ({
  title,
  headings: columns.map(({ heading }) => heading),
  rows: rows.map((row) => columns.map(({ cell }) => cell(row))),
  total: columns.map(({ total = null }) => total),
});

/** Returns a row with values under only some of the headings, such as a total. */
export const lineOf = (headings: string[], cells: Record<string, Cell>): Cell[] => headings.map((heading) => cells[heading] ?? null);
