import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { AppText } from '../../components/AppText';
import { Sheet } from '../../components/Sheet';
import { Table, TableHead, TableRow } from '../../components/Table';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import type { HistoryFilter } from '../../reports/history/history';
import { SumSoldProductLoader } from '../SumSoldProductLoader';
import { type BottleSum, getBottleInOutCalc } from './bottleActions';

type Props = { filter: HistoryFilter; visible: boolean; onClose: () => void };

/** What the history adds up to, product by product. It is made anew with each opening. */
export function TotalInOutBottleModal({ filter, visible, onClose }: Props) {
  const t = useText();
  const { width } = useWindowDimensions();
  const [sums, setSums] = useState<BottleSum[]>();
  const loadData = useEffectEvent(async () => {
    const { data } = await getBottleInOutCalc(filter);
    if (data) setSums(data.sum_in_out_bottles);
    else onClose();
  });
  useEffect(() => void loadData(), []);

  const columns = [
    { title: t('label.product'), flex: 1 },
    { title: t('bottleMgmt.outQty'), flex: 1, isFigure: true },
    { title: t('bottleMgmt.inQty'), flex: 1, isFigure: true },
  ];
  return (
    <Sheet visible={visible} onClose={onClose} title={t('bottleMgmt.calculation')} hasCross>
      <Table style={styles.table}>
        <TableHead columns={columns} />
        {sums?.map(({ product_name, out_qty, in_qty }, index) => (
          <TableRow key={product_name} columns={columns} index={index} cells={[product_name, out_qty, in_qty]} />
        ))}
      </Table>
      {!sums && <SumSoldProductLoader width={width - 30} height={140} />}
      {sums?.length === 0 && (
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
