import { createContext, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, size, space } from '../core/theme';
import { AppText } from './AppText';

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

/** Around a head and its rows. A `List` with a `head` is one by itself. */
export const Table = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View role="table" style={style}>
    {children}
  </View>
);

/** By it the table of a `List` knows its head, which stands outside of the rows; null while there are none. */
export const HeadId = createContext<string | null | undefined>(undefined);

/** From edge to edge, since a phone has no width to give away. It stands still while the rows move. */
export function TableHead({ columns }: Pick<RowProps, 'columns'>) {
  const id = useContext(HeadId);
  return (
    <View id={id ?? undefined} role={id === null ? undefined : 'row'} style={[styles.row, styles.odd, styles.head]}>
      {columns.map((column) => (
        <Cell
          key={column.id ?? column.title}
          column={{ ...column, isBold: true, isLarge: false }}
          role={id === null ? undefined : column.title.trim() ? 'columnheader' : 'cell'}
        >
          {column.title}
        </Cell>
      ))}
    </View>
  );
}

export const TableRow = ({ columns, cells, index }: RowProps) => (
  <View role="row" style={[styles.row, index % 2 === 1 && styles.odd]}>
    {columns.map((column, place) => (
      <Cell key={column.id ?? column.title} column={column} role="cell">
        {cells[place]}
      </Cell>
    ))}
  </View>
);

type CellProps = { column: Column; role?: 'cell' | 'columnheader'; children: ReactNode };

function Cell({ column: { flex, isFigure = false, isBold = false, isLarge = false }, role, children }: CellProps) {
  const isText = typeof children === 'string' || typeof children === 'number';
  // From so many figures on they stand smaller, or an amount would break.
  const isLong = isFigure && role === 'cell' && String(children).length > 7;
  return (
    <View role={role} style={[styles.cell, { flex }, isFigure && styles.figure, !isText && styles.control]}>
      {isText ? (
        <AppText
          numberOfLines={3}
          align={isFigure ? 'right' : children === '#' ? 'center' : undefined}
          style={[styles.text, isFigure && styles.figures, isBold && styles.bold, isLarge && styles.large, isLong && styles.long]}
        >
          {children}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}

const LINE = '#c2c2c2';

const styles = StyleSheet.create({
  row: { minHeight: size.touch, flexDirection: 'row', backgroundColor: color.white, borderBottomWidth: 0.5, borderColor: LINE },
  odd: { backgroundColor: '#e8e8e8' },
  head: { minHeight: 36 },
  cell: { padding: space.xs, justifyContent: 'center', borderRightWidth: 0.5, borderColor: LINE },
  figure: { paddingLeft: 0, paddingRight: 4 },
  // As wide as the text at the column's head; what is pressed may reach beyond it.
  control: { paddingVertical: 0, alignItems: 'center' },
  text: { fontSize: 12, lineHeight: 17 },
  figures: { fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  large: { fontSize: 18, lineHeight: 22 },
  long: { fontSize: 10 },
});
