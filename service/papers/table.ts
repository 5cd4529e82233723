export type Cell = string | number | null;

/** For a sheet to work on, or for paper. */
export interface Table {
  title: string;
  /** The days that it covers, as people read them. */
  period?: string;
  headings: string[];
  rows: Cell[][];
  /** Stands under the rows. */
  total?: Cell[];
}

interface Column<Row> {
  heading: string;
  cell: (row: Row) => Cell;
  /** Stands under it. */
  total?: Cell;
}

export const tableOf = <Row>(title: string, rows: Row[], columns: Column<Row>[]): Table => ({
  title,
  headings: columns.map(({ heading }) => heading),
  rows: rows.map((row) => columns.map(({ cell }) => cell(row))),
  total: columns.map(({ total = null }) => total),
});

/** A line that has something under some of the headings, such as a total. */
export const lineOf = (headings: string[], cells: Record<string, Cell>): Cell[] => headings.map((heading) => cells[heading] ?? null);
