import { createContext, type ReactNode, use } from 'react';
import { Platform, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';

type Column = {
  title: string;
  /** Only needed if another column has the same title. */
  id?: string;
  /** Its share of the width. */
  flex: number;
  /** Numbers are aligned right and never break. */
  isFigure?: boolean;
  /** For the column that is added up. */
  isBold?: boolean;
  /** For the most important column. */
  isLarge?: boolean;
};

type RowProps = {
  columns: readonly Column[];
  /** For each column, a text or a control such as the row's menu. */
  cells: readonly ReactNode[];
  /** Rows are white and grey by turns. */
  index: number;
};

/** The width of a `Table`. Undefined in a `List`, which is as wide as the screen. */
const Width = createContext<number | undefined>(undefined);

type TableProps = { width?: number; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Contains a `TableHead` and its rows. A `List` with a `head` doesn't need it. */
export function Table({ width, style, children }: TableProps) {
  const screen = useWindowDimensions().width;
  return (
    // By default, the table is in a card with a margin.
    <Width value={width ?? screen - 2 * space.s}>
      <View role="table" style={[{ width }, style]}>
        {children}
      </View>
    </Width>
  );
}

/** The width that each column has for its text. */
function useRooms(columns: readonly Column[]) {
  const screen = useWindowDimensions().width;
  const width = use(Width) ?? screen;
  const all = columns.reduce((sum, { flex }) => sum + flex, 0);
  // The columns share the width that remains without padding and borders.
  const free = columns.reduce((rest, { isFigure }) => rest - (isFigure ? FIGURE : 2 * EDGE) - 1, width);
  return columns.map(({ flex }) => (free * flex) / all);
}

/** Links the table of a `List` to its head, which is outside the element with the rows. Null while there are no rows. */
export const HeadId = createContext<string | null | undefined>(undefined);

export function TableHead({ columns }: Pick<RowProps, 'columns'>) {
  const id = use(HeadId);
  const rooms = useRooms(columns);
  return (
    <View id={id ?? undefined} role={id === null ? undefined : 'row'} style={[styles.row, styles.odd, styles.head]}>
      {columns.map((column, place) => (
        <Cell
          key={column.id ?? column.title}
          column={{ ...column, isBold: true, isLarge: false }}
          room={rooms[place]}
          role={id === null ? undefined : column.title.trim() ? 'columnheader' : 'cell'}
        >
          {
            // Allows a line break before a unit in brackets.
            column.title.replace('(', '\u200B(')
          }
        </Cell>
      ))}
    </View>
  );
}

export function TableRow({ columns, cells, index }: RowProps) {
  const rooms = useRooms(columns);
  return (
    <View role="row" style={[styles.row, index % 2 === 1 && styles.odd]}>
      {columns.map((column, place) => (
        <Cell key={column.id ?? column.title} column={column} room={rooms[place]} role="cell">
          {cells[place]}
        </Cell>
      ))}
    </View>
  );
}

type RowsProps = Pick<RowProps, 'columns'> & { rows: readonly RowProps['cells'][] };

/** Rows without ids, since two products may have the same name and even the same numbers. */
export const TableRows = ({ columns, rows }: RowsProps) =>
  rows.map((cells, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no ids and no state
    <TableRow key={index} columns={columns} index={index} cells={cells} />
  ));

type CellProps = { column: Column; room?: number; role?: 'cell' | 'columnheader'; children: ReactNode };

function Cell({ column: { flex, isFigure = false, isBold = false, isLarge = false }, room, role, children }: CellProps) {
  const isText = typeof children === 'string' || typeof children === 'number';
  const isAmount = isFigure && role === 'cell';
  return (
    <View role={role} style={[styles.cell, { flex }, isFigure && styles.figure, !isText && styles.control]}>
      {isText ? (
        <AppText
          numberOfLines={3}
          align={isFigure ? 'right' : children === '#' ? 'center' : undefined}
          room={room}
          style={[styles.text, isFigure && styles.figures, isBold && styles.bold, isLarge && styles.large]}
        >
          {isAmount ? String(children).replaceAll(' ', '\u00A0') : String(children)}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}

const LINE = '#c2c2c2';
/** The padding of texts on both sides, and of numbers on the right. */
const EDGE = 3;
const FIGURE = 4;

const styles = StyleSheet.create({
  row: {
    minHeight: size.touch,
    flexDirection: 'row',
    backgroundColor: color.white,
    borderBottomWidth: 0.5,
    borderColor: LINE,
    // Otherwise, a browser may scroll a row sideways to show a button that extends beyond the edge, and the row no longer matches the head.
    ...(Platform.OS === 'web' && { overflow: 'clip' as 'hidden' }),
  },
  odd: { backgroundColor: '#e8e8e8' },
  head: { minHeight: 36 },
  cell: { paddingVertical: space.xs, paddingHorizontal: EDGE, justifyContent: 'center', borderRightWidth: 0.5, borderColor: LINE },
  figure: { paddingLeft: 0, paddingRight: FIGURE },
  // The column may be narrower than a button, which then extends beyond it.
  control: { paddingVertical: 0, alignItems: 'center' },
  text: { fontSize: 12, lineHeight: 17 },
  figures: { fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  large: { fontSize: 18, lineHeight: 22 },
});
