/*
 * Lists how much of each product was bought under the current filter, in a sheet of its own. The
 * sheet shows one of three things: the loading or failed state, a notice that there is no data, or
 * the rows.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { NoData } from '../../components/list/NoData';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoadedData } from '../../components/list/useLoad';
import { Sheet } from '../../components/window/Sheet';
import { textOf, useText } from '../../core/i18n';
import { ruledRow, size } from '../../core/theme';
import { type ReportFilter, reportCriteria } from '../reportFilter';
import { quantityDetailAction } from './mcReportActions';

type Props = { visible: boolean; onClose: () => void; filter: ReportFilter };

/** The bought quantity of each product. It loads at each opening. */
export function QuantityDetail({ visible, onClose, filter }: Props) {
  const t = useText();
  // `visible` controls the loading, so a closed sheet sends no request although the footer keeps
  // it mounted. The criteria are built inside the function, at the time of the request.
  const { data, load } = useLoadedData((isBGCall) => quantityDetailAction(reportCriteria(filter), isBGCall), visible);
  // Undefined means not ready, and an empty array means loaded without products. Keeping them
  // apart prevents the 'no data' notice from showing during loading, and hides data of an earlier
  // load until the new one is ready.
  const rows = load.status === 'ready' ? data : undefined;
  return (
    <Sheet visible={visible} onClose={onClose} title={t('label.quantityDetail')} height={0.9} closeTitle={t('v2.filters.btn.close')}>
      {!rows && <LoadingOrFailed {...load} />}
      {rows?.length === 0 && <NoData />}
      {rows?.map(({ id, product_name, product_quantity, unit }) => (
        <View key={id} style={styles.row}>
          <AppText kind="strong" tone="milk" style={styles.fill}>
            {`${product_name} : `}
          </AppText>
          <AppText kind="amount">{`${product_quantity} ${textOf('sUnit', unit)}`}</AppText>
        </View>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { ...ruledRow, minHeight: size.touch },
});
