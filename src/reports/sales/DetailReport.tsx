/*
 * Lists delivered lines page by page for a sales filter, with a bar to change the filter and a
 * foot bar for downloads and totals. The filter is the shared state: the list and the totals use
 * the criteria derived from it, while a file request gets the filter itself. Setting a new filter
 * therefore affects all three.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DownloadIconCompo } from '../../components/DownloadIconCompo';
import { FootBar } from '../../components/FootBar';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import { DeliveredLines } from '../DeliveredLines';
import { getOrderHistory } from '../reportActions';
import { SoldTotals } from '../SoldTotals';
import { requestSalesFile } from './requestSalesFile';
import { SalesFilterBar } from './SalesFilterBar';
import { salesCriteria, salesFilterFor } from './salesFilter';

/**
 * Pairs the text key of each menu item with the type of report to request. `as const` keeps the
 * exact strings as types, where plain arrays would widen them to `string`.
 */
const files = [
  ['v2.salesReport.btn.downloadCustomerWisePdf', 'v2_sales_customerwise_detail_report_pdf'],
  ['v2.salesReport.btn.downloadDateWisePdf', 'v2_sales_datewise_detail_report_pdf'],
  ['v2.salesReport.btn.downloadCustomerWiseExcel', 'v2_sales_customerwise_detail_report_excel'],
  ['v2.salesReport.btn.downloadDateWiseExcel', 'v2_sales_datewise_detail_report_excel'],
] as const;

/** Every delivered line, newest first. The user can correct mistakes here. */
export default function DetailReport({ route }: ScreenProps<'v2SalesDetailReport'>) {
  const t = useText();
  const navigation = useNavigation();
  useEffect(() => navigation.setOptions({ headerRight: DownloadIconCompo }), [navigation]);
  // The route's parameters count only on the first render. Later changes come from the filter bar.
  const [filter, setFilter] = useState(() => salesFilterFor(route.params));
  const totals = useOpening();
  // Shared by the list and the totals window, so that the sums cover the same selection as the
  // lines.
  const criteria = salesCriteria(filter);
  const list = useList((page, isBGCall) => getOrderHistory({ ...criteria, page, isBGCall }), { wanted: filter, goesBack: true });

  const download = {
    title: t('btn.download'),
    icon: { family: 'FontAwesome' as const, name: 'cloud-download' },
    items: files.map(([title, reqType]) => ({ title: t(title), onPress: () => void requestSalesFile(reqType, filter) })),
  };
  const total = {
    title: t('label.totalPrice'),
    icon: { family: 'MaterialCommunityIcons' as const, name: 'arrow-up-bold-outline' },
    // Only opens the window. Its content is drawn by `totals.render` below, with the criteria of
    // the current filter.
    onPress: () => totals.open(),
  };
  return (
    <Page foot={<FootBar actions={[download, total]} />}>
      <SalesFilterBar filter={filter} setFilter={setFilter} />
      <DeliveredLines list={list} />
      {totals.render((window) => (
        <SoldTotals {...window} criteria={criteria} />
      ))}
    </Page>
  );
}
