import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Sheet } from '../components/Sheet';
import { TableHead, TableRow } from '../components/Table';
import { textOf, useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { addAmount, money } from '../core/Lib/numbers';
import type { DeliveryRound } from '../core/routes';
import { store } from '../core/store';
import { radius, space } from '../core/theme';
import { getDeliveredProductsSum } from '../reports/reportActions';
import { type DeliveryReportRow, reportRows } from './deliveryReport';
import { SumSoldProductLoader } from './SumSoldProductLoader';
import { MORNING } from './shifts';

type Props = { round: DeliveryRound; visible: boolean; onClose: () => void };

/** What the round has to bring against what was brought. It is made anew at each showing, and stays as it was then. */
export function ShowMoreModal({ round, visible, onClose }: Props) {
  const t = useText();
  const { width } = useWindowDimensions();
  const [customers] = useState(() => store.getState().customersAndOrder.customersAndOrder);
  const [rows, setRows] = useState<DeliveryReportRow[]>();

  useEffect(() => {
    const { orderDate, shift, deliveryBoyId, salesGroupId } = round;
    const wanted = { date: orderDate, isMorning: shift === MORNING, deliveryBoyId, salesGroupId };
    void getDeliveredProductsSum(wanted).then(({ data }) => setRows(data ? reportRows(customers, data) : []));
  }, [round, customers]);

  const columns = [
    { title: t('label.product'), flex: 1 },
    { title: `${t('label.qty')}\n${t('label.toBeDelivered')}`, flex: 1, isFigure: true },
    { title: `${t('label.delivered')}\n${t('label.qty')}`, flex: 1, isFigure: true },
    { title: `${t('label.remaining')}\n${t('label.qty')}`, flex: 1, isFigure: true },
    { title: `${t('label.price')} (₹)`, flex: 1, isFigure: true, isBold: true },
  ];
  const total = rows?.reduce((sum, { soldProductPrice }) => addAmount(sum, soldProductPrice), 0) ?? 0;
  return (
    <Sheet visible={visible} onClose={onClose} title={t('btn.viewReport')} hasCross>
      {!rows && <SumSoldProductLoader width={width - 30} height={140} />}
      {rows?.length === 0 && (
        <AppText align="center" style={styles.nothing}>
          {t('label.noProductSold', { date: dateDMFormat(round.orderDate) })}
        </AppText>
      )}
      {rows && rows.length > 0 && (
        <>
          <ScrollView horizontal style={styles.table}>
            <View style={{ width: Math.max(500, Math.min(width, 640)) }}>
              <TableHead columns={columns} />
              {rows.map(({ name, unit, qty, deliveredQty, remainingQty, soldProductPrice }, index) => (
                <TableRow
                  key={name}
                  columns={columns}
                  index={index + 1}
                  cells={[`${name} (${textOf('sUnit', unit)})`, qty, deliveredQty, remainingQty, soldProductPrice]}
                />
              ))}
            </View>
          </ScrollView>
          <View style={styles.total}>
            <AppText kind="strong">
              {t('label.totalPrice')}
              {'  '}
              {money(total)}
            </AppText>
          </View>
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  nothing: { padding: space.l },
  // From edge to edge.
  table: { marginHorizontal: -space.m, marginTop: -space.m },
  total: {
    alignSelf: 'flex-end',
    marginTop: space.m,
    padding: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.control,
  },
});
