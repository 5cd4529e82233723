import { StyleSheet, View } from 'react-native';
import { useLoad } from '../../components/list/useLoad';
import { Tabs } from '../../components/Tabs';
import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { useAppSelector } from '../../core/store';
import { space } from '../../core/theme';
import { getMilkmanDairyItems } from '../../products/productActions';
import { ReportFilterBar } from '../ReportFilterBar';
import { useReportFilter } from '../useReportFilter';
import { PurchaseDetail } from './PurchaseDetail';
import { PurchaseSummary } from './PurchaseSummary';
import { SinglePageReportWindow } from './SinglePageReportWindow';

const onlyDay = (today: Date) => ({ startDate: today, endDate: today });

/** The purchases by seller and one by one, with a shared filter, and a download of all sellers on one page. */
export default function PurchaseReport() {
  const t = useText();
  const brand = useBrand();
  const { filter, apply, reset } = useReportFilter(onlyDay);
  const kinds = usePurchaseKinds();
  const filterBar = (
    <>
      {/* Separates the marker of the open tab from the white search bar. */}
      <View style={[styles.strip, { backgroundColor: brand }]} />
      <ReportFilterBar filter={filter} onApply={apply} onReset={reset} kinds={kinds} kindsTitle="Filter By" />
    </>
  );
  return (
    <Tabs
      tabs={[
        { title: t('tabs.monthlyView'), page: <PurchaseSummary filter={filter} filterBar={filterBar} /> },
        { title: t('tabs.detailView'), page: <PurchaseDetail filter={filter} filterBar={filterBar} /> },
        { title: t('tabs.singlePage'), page: <SinglePageReportWindow /> },
      ]}
    />
  );
}

const shiftsAndCharts = [
  { id: 'shift-morning', name: 'Morning' },
  { id: 'shift-evening', name: 'Evening' },
  { id: 'cow-chart-morning', name: 'Cow Chart Morning' },
  { id: 'buffalo-chart-morning', name: 'Buffalo Chart Morning' },
  { id: 'cow-chart-evening', name: 'Cow Chart Evening' },
  { id: 'buffalo-chart-evening', name: 'Buffalo Chart Evening' },
];

/** Returns the kinds of purchases to filter by: those of a shift, of a chart or of a product. */
function usePurchaseKinds() {
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  useLoad(getMilkmanDairyItems, products.length === 0);
  return [...shiftsAndCharts, ...products.map(({ id, product_name }) => ({ id: `product-${id}`, name: product_name }))];
}

const styles = StyleSheet.create({ strip: { height: space.s } });
