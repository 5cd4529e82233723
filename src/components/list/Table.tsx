import { createContext, type ReactNode, use } from 'react';
import { Platform, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';

type Column = {
  title: string;
  /** Where another column has the same title. */
  id?: string;
  /** Its share of the width. */
  flex: number;
  /** Figures end on one line at the right and never break. */
  isFigure?: boolean;
  /** The column that is added up. */
  isBold?: boolean;
  /** What the table is read for. */
  isLarge?: boolean;
};

type RowProps = {
  columns: readonly Column[];
  /** A text for each column, or something to press such as the row's menu. */
  cells: readonly ReactNode[];
  /** Rows take turns in white and grey. */
  index: number;
};

/** Of a table that stands by itself. */
const Width = createContext<number | undefined>(undefined);

type TableProps = { width?: number; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Around a head and its rows. A `List` with a `head` is one by itself. */
export function Table({ width, style, children }: TableProps) {
  const screen = useWindowDimensions().width;
  return (
    // A card stands 10 from the edges.
    <Width value={width ?? screen - 2 * space.s}>
      <View role="table" style={[{ width }, style]}>
        {children}
      </View>
    </Width>
  );
}

/** What each column has for its words. */
function useRooms(columns: readonly Column[]) {
  const screen = useWindowDimensions().width;
  const width = use(Width) ?? screen;
  const all = columns.reduce((sum, { flex }) => sum + flex, 0);
  // They share what their edges and lines leave.
  const free = columns.reduce((rest, { isFigure }) => rest - (isFigure ? FIGURE : 2 * EDGE) - 1, width);
  return columns.map(({ flex }) => (free * flex) / all);
}

/** By it the table of a `List` knows its head, which stands outside of the rows; null while there are none. */
export const HeadId = createContext<string | null | undefined>(undefined);

/** From edge to edge, since a phone has no width to give away. It stands still while the rows move. */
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
            // A unit may stand under its word.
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

/** Rows of figures alone: two products may have one name, and even the same figures. */
export const TableRows = ({ columns, rows }: RowsProps) =>
  rows.map((cells, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells them apart, and none has a state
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
/** What words leave free at each side, and figures at their right. */
const EDGE = 3;
const FIGURE = 4;

const styles = StyleSheet.create({
  row: {
    minHeight: size.touch,
    flexDirection: 'row',
    backgroundColor: color.white,
    borderBottomWidth: 0.5,
    borderColor: LINE,
    // A browser would else move the rows aside, away from their head, to show all of a button that reaches beyond the edge.
    ...(Platform.OS === 'web' && { overflow: 'clip' as 'hidden' }),
  },
  odd: { backgroundColor: '#e8e8e8' },
  head: { minHeight: 36 },
  cell: { paddingVertical: space.xs, paddingHorizontal: EDGE, justifyContent: 'center', borderRightWidth: 0.5, borderColor: LINE },
  figure: { paddingLeft: 0, paddingRight: FIGURE },
  // As wide as the text at the column's head; what is pressed may reach beyond it.
  control: { paddingVertical: 0, alignItems: 'center' },
  text: { fontSize: 12, lineHeight: 17 },
  figures: { fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  large: { fontSize: 18, lineHeight: 22 },
});
