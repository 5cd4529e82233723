/*
 * Shows products with a variable number of figure columns in a sheet. The rows decide what appears
 * below the table head: a skeleton while they are undefined, the table lines once they are there,
 * or the text for an empty result if the caller gave one. The sheet loads nothing itself.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { AppText } from '../../components/AppText';
import { Table, TableHead, TableRows } from '../../components/list/Table';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { SumSoldProductLoader } from '../SumSoldProductLoader';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * One entry for each figure column. The numbers in a row must come in the same order, because
   * they are matched by position after the product name.
   */
  counts: { title: string; isBold?: boolean }[];
  /** Undefined while they load. */
  rows?: [product: string, ...counts: number[]][];
  /** Shown if there are no rows. */
  empty?: string;
};

/** A table with numbers of bottles for each product. */
export function BottleSheet({ visible, onClose, counts, rows, empty }: Props) {
  const t = useText();
  const { width } = useWindowDimensions();
  // With four counts the product gets 1.6 of 5.6 parts, about 29% of the width; with two it gets 1
  // of 3.
  const columns = [
    { title: t('label.product'), flex: counts.length > 2 ? 1.6 : 1 },
    ...counts.map((count) => ({ ...count, flex: 1, isFigure: true })),
  ];
  return (
    <Sheet visible={visible} onClose={onClose} title={t('bottleMgmt.calculation')} hasCross>
      <Table style={styles.table}>
        <TableHead columns={columns} />
        {rows && <TableRows columns={columns} rows={rows} />}
      </Table>
      {!rows && <SumSoldProductLoader width={width - 30} height={140} />}
      {rows?.length === 0 && empty && (
        <AppText align="center" style={styles.nothing}>
          {empty}
        </AppText>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // From edge to edge.
  table: { marginHorizontal: -space.m, marginTop: -space.m },
  nothing: { padding: space.l },
});
