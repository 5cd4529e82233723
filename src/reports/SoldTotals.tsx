/*
 * Shows in a sheet how much of each product was sold under the given criteria, with the total
 * price in the footer. The loading hook supplies the data, and its presence decides between the
 * loading or failed view, the empty notice and the rows. The total isn't added up here but comes
 * with the answer.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { NoData } from '../components/list/NoData';
import { LoadingOrFailed } from '../components/list/NotLoaded';
import { useLoadedData } from '../components/list/useLoad';
import { Sheet } from '../components/window/Sheet';
import { textOf, useText } from '../core/i18n';
import { money } from '../core/Lib/numbers';
import { ruledRow, size, space } from '../core/theme';
import type { ReportCriteria } from './reportActions';
import { orderDetailTotalAndSummarizeProduct } from './salesReportActions';

type Props = { visible: boolean; onClose: () => void; criteria: ReportCriteria };

/** The sales of each product and their total. Open it with `useOpening`, so that it never shows the sales for an earlier filter. */
export function SoldTotals({ visible, onClose, criteria }: Props) {
  const t = useText();
  // The hook also gets `visible`, so it knows whether the sheet is open. `data` can be undefined,
  // hence the optional access below.
  const { data, load } = useLoadedData(() => orderDetailTotalAndSummarizeProduct(criteria), visible);
  // Without data there is only the loading or failed view. With an empty product list the notice
  // appears and the footer is left out, so no total stands under an empty sheet. With two products
  // there are two lines and the footer.
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      title={t('message.saleOutCount')}
      hasCross
      // In the footer, the total shows without scrolling.
      footer={
        data &&
        data.sum_products.length > 0 && (
          <View style={styles.total}>
            <AppText kind="strong" style={styles.part}>
              {t('label.totalPrice')}
            </AppText>
            <AppText kind="strong" style={styles.figure}>
              {money(data.total_price)}
            </AppText>
          </View>
        )
      }
    >
      {!data && <LoadingOrFailed {...load} />}
      {data?.sum_products.length === 0 && <NoData text={t('message.noContent')} />}
      {data?.sum_products.map(({ id, product_name, total_quantity, unit, total_price }) => (
        <View key={id} style={styles.line}>
          <AppText numberOfLines={2} style={styles.part}>
            {product_name}
          </AppText>
          <AppText align="right" style={styles.part}>{`${total_quantity} ${textOf('sUnit', unit)}`}</AppText>
          <AppText align="right" style={styles.part}>
            {money(total_price)}
          </AppText>
        </View>
      ))}
    </Sheet>
  );
}

/**
 * `part` gives name, quantity and price equal widths, and its tabular digits have the same width,
 * so figures line up from row to row.
 */
const styles = StyleSheet.create({
  line: { ...ruledRow, minHeight: size.touch, padding: space.xs },
  // In line with the rows above.
  total: { flex: 1, flexDirection: 'row', paddingHorizontal: space.s },
  figure: { fontVariant: ['tabular-nums'] },
  part: { flex: 1, fontVariant: ['tabular-nums'] },
});
