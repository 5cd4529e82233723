/*
 * Shows the summary report as a paged list of customer cards below a filter bar. The `filter`
 * state drives everything: it selects the rows, goes into the file request, and gives the invoice
 * screen its dates. Replacing it through `setFilter` makes the list load again.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DownloadIconCompo } from '../../components/DownloadIconCompo';
import { FootBar } from '../../components/FootBar';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { CardLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useText } from '../../core/i18n';
import { push } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { getSummarySalesReportService } from '../salesReportActions';
import { requestSalesFile } from './requestSalesFile';
import { SalesFilterBar } from './SalesFilterBar';
import { SummaryCard } from './SummaryCard';
import { salesCriteria, salesFilterFor } from './salesFilter';

/** The products that each customer got, with a row for each price. */
export default function SummaryReport({ route }: ScreenProps<'v2SalesSummaryReport'>) {
  const t = useText();
  const navigation = useNavigation();
  useEffect(() => navigation.setOptions({ headerRight: DownloadIconCompo }), [navigation]);
  // The function form builds the filter only on the first render. Later changes of the route's
  // parameters don't touch what the user has chosen since.
  const [filter, setFilter] = useState(() => salesFilterFor(route.params));
  // `salesCriteria` turns the chosen objects into plain ids, and `page` is added for each request.
  const list = useList((page) => getSummarySalesReportService({ ...salesCriteria(filter), page }), { wanted: filter, goesBack: true });
  // Passed on with the customer's id, so that the invoices open for the period of this report.
  const { startDate, endDate } = filter;

  const download = {
    title: t('btn.download'),
    icon: { family: 'FontAwesome' as const, name: 'cloud-download' },
    // Sends the filter without a page, so the file doesn't depend on how far the list has been
    // scrolled.
    onPress: () => void requestSalesFile('v2_sales_summary_report', filter),
  };
  return (
    <Page foot={<FootBar actions={[download]} />}>
      <SalesFilterBar filter={filter} setFilter={setFilter} />
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(summary) => (
          <SummaryCard summary={summary} onInvoice={(customerId) => push('v2Invoices', { customerId, startDate, endDate })} />
        )}
        waiting={<CardLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
    </Page>
  );
}
