/*
 * Shows the report of purchases and payments as a paged table, with a filter bar above and the
 * totals at the foot. The filter drives the loading: `useList` calls `paymentDetailReport`, which
 * puts rows and totals into the store, and the page reads both back from there.
 */
import { monthOf } from '../../components/form/quickDates';
import { List } from '../../components/list/List';
import { TableListLoader } from '../../components/list/Placeholders';
import { TableHead } from '../../components/list/Table';
import { isKnown, useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useText } from '../../core/i18n';
import { keyOfEntry } from '../../core/slices/milkCollection/paymentReport';
import { useAppSelector } from '../../core/store';
import { ReportFilterBar } from '../ReportFilterBar';
import { reportCriteria } from '../reportFilter';
import { useReportFilter } from '../useReportFilter';
import { paymentDetailReport } from './mcPaymentActions';
import { ReportRow, reportColumns } from './ReportRow';
import { ReportTotals } from './ReportTotals';

const kinds = [
  { id: 'credit', name: 'Credited' },
  { id: 'paid', name: 'Paid to Seller' },
];

/** All purchases from sellers, and all payments to and from them. */
export default function PaymentReport() {
  const t = useText();
  // Page 1 and later pages are dispatched as different actions, so the rows loaded so far come
  // from the store, not from the result of a call.
  const { payments, meta } = useAppSelector((state) => state.milkCollection.paymentReport);
  const { filter, apply, reset } = useReportFilter(monthOf);
  const list = useList((page, isBGCall) => paymentDetailReport({ ...reportCriteria(filter), page, isBGCall }), { wanted: filter });
  // The store may still hold totals while the list isn't known, so they are withheld until then,
  // and the foot shows '…' instead of figures.
  return (
    <Page foot={<ReportTotals meta={isKnown(list) ? meta : undefined} />}>
      <ReportFilterBar filter={filter} onApply={apply} onReset={reset} kinds={kinds} kindsTitle={t('collection.label.filerByCustomer')} />
      <List
        head={<TableHead columns={reportColumns()} />}
        list={list}
        data={payments}
        keyExtractor={keyOfEntry}
        renderItem={(payment, index) => <ReportRow payment={payment} index={index} />}
        waiting={<TableListLoader iRow={7} />}
      />
    </Page>
  );
}
