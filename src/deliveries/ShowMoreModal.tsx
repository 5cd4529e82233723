/*
 * Shows a report of a round by product, with planned, delivered and remaining quantities and the
 * price. The customers come from the store and the delivered sums from getDeliveredProductsSum,
 * and reportRows joins the two into table rows. useList runs the loading and gives the status,
 * which selects the loader, the retry view or the note that nothing was sold. The total below the
 * table is added up from the same rows.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { NotLoaded } from '../components/list/NotLoaded';
import { Table, TableHead, TableRow } from '../components/list/Table';
import { useList } from '../components/list/useList';
import { Sheet } from '../components/window/Sheet';
import { textOf, useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { money, sumOf } from '../core/Lib/numbers';
import type { DeliveryRound } from '../core/routes';
import { store } from '../core/store';
import { radius, space } from '../core/theme';
import { getDeliveredProductsSum } from '../reports/reportActions';
import { reportRows } from './deliveryReport';
import { SumSoldProductLoader } from './SumSoldProductLoader';
import { MORNING } from './shifts';

/** On a phone, the screen cuts off the fourth column, which shows that the table scrolls sideways. */
const tableWidth = (width: number) => (width < 560 ? (width * 5) / 3.8 : Math.min(width, 640));

type Props = { round: DeliveryRound; visible: boolean; onClose: () => void };

/** Compares planned and delivered quantities, as of the opening. */
export function ShowMoreModal({ round, visible, onClose }: Props) {
  const t = useText();
  // On a window 380 wide, tableWidth gives 380 * 5 / 3.8 = 500, so 380 of 500 are visible and the
  // rest scrolls. At 600 the table fills the width, and at 800 it stops at 640.
  const { width } = useWindowDimensions();
  // Read once when the component mounts, without subscribing to the store. A delivery recorded
  // while the report is open therefore doesn't alter these customers, and a retry joins its new
  // sums with the same list.
  const [customers] = useState(() => store.getState().customersAndOrder.customersAndOrder);
  // A failed result is returned as it is, so reportRows only ever gets the data of a successful
  // one.
  const { status, rows, retry } = useList(async () => {
    const { orderDate, shift, deliveryBoyId, salesGroupId } = round;
    const result = await getDeliveredProductsSum({ date: orderDate, isMorning: shift === MORNING, deliveryBoyId, salesGroupId });
    return result.success ? { success: true, rows: reportRows(customers, result.data) } : result;
  });

  // The order has to match the cells of each TableRow below: name with unit, planned, delivered,
  // remaining, price. A column added here needs a cell at the same position. Product names must
  // differ between rows, as the name is the key.
  const columns = [
    { title: t('label.product'), flex: 1 },
    { title: `${t('label.qty')}\n${t('label.toBeDelivered')}`, flex: 1, isFigure: true },
    { title: `${t('label.delivered')}\n${t('label.qty')}`, flex: 1, isFigure: true },
    { title: `${t('label.remaining')}\n${t('label.qty')}`, flex: 1, isFigure: true },
    { title: `${t('label.price')} (₹)`, flex: 1, isFigure: true, isBold: true },
  ];
  // Calculated in every state, also while loading, so it relies on rows being a list from the
  // start. The sum is shown only when there are rows.
  const total = sumOf(rows, ({ soldProductPrice }) => soldProductPrice);
  // The note for an empty report waits for the ready status, since before that an empty list only
  // means that nothing has arrived yet. The table needs no such check, as it appears with the
  // first row.
  return (
    <Sheet visible={visible} onClose={onClose} title={t('btn.viewReport')} hasCross>
      {status === 'loading' && <SumSoldProductLoader width={width - 30} height={140} />}
      {status === 'failed' && <NotLoaded onRetry={retry} />}
      {status === 'ready' && rows.length === 0 && (
        <AppText align="center" style={styles.nothing}>
          {t('label.noProductSold', { date: dateDMFormat(round.orderDate) })}
        </AppText>
      )}
      {rows.length > 0 && (
        <>
          <ScrollView horizontal style={styles.table}>
            <Table width={tableWidth(width)}>
              <TableHead columns={columns} />
              {rows.map(({ name, unit, qty, deliveredQty, remainingQty, soldProductPrice }, index) => (
                <TableRow
                  key={name}
                  columns={columns}
                  index={index + 1}
                  cells={[`${name} (${textOf('sUnit', unit)})`, qty, deliveredQty, remainingQty, soldProductPrice]}
                />
              ))}
            </Table>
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
