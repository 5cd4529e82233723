import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Sheet } from '../../components/Sheet';
import { Table, TableHead, TableRow } from '../../components/Table';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import type { BottleTotal } from './bottleActions';

type Props = { visible: boolean; onClose: () => void; totals: BottleTotal[] };

/** The bottles of all customers together, product by product. */
export function BottleTotals({ visible, onClose, totals }: Props) {
  const t = useText();
  const columns = [
    { title: t('label.product'), flex: 1.6 },
    { title: t('bottleMgmt.outQty'), flex: 1, isFigure: true },
    { title: t('bottleMgmt.inQty'), flex: 1, isFigure: true },
    { title: t('bottleMgmt.openingQty'), flex: 1, isFigure: true },
    { title: t('bottleMgmt.balanceQty'), flex: 1, isFigure: true, isBold: true },
  ];
  return (
    <Sheet visible={visible} onClose={onClose} title={t('bottleMgmt.calculation')} hasCross>
      <Table style={styles.table}>
        <TableHead columns={columns} />
        {totals.map(({ product_name, total_out, total_in, total_opening, total_balance }, index) => (
          <TableRow
            key={product_name}
            columns={columns}
            index={index}
            cells={[product_name, total_out, total_in, total_opening, total_balance]}
          />
        ))}
      </Table>
      {totals.length === 0 && (
        <AppText align="center" style={styles.nothing}>
          {t('label.noRecord')}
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
