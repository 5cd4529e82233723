/*
 * Shows the received payments of a date range as a table, above a foot bar with their total and
 * with actions to enter a payment or download a report. The filter goes to useList, which loads
 * pages through getPaymentHistory; the rows and the total are then read from the paymentHistory
 * slice of the store. The remark works differently: it narrows the loaded rows on the screen and
 * takes no part in loading.
 */
import { useState } from 'react';
import { FootBar } from '../../components/FootBar';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { TableListLoader } from '../../components/list/Placeholders';
import { isKnown, useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { firstAndLastDateOfMonth } from '../../core/Lib/dates';
import { downloadAndPrint } from '../../core/Lib/files';
import { money, sumOf } from '../../core/Lib/numbers';
import type { Payment } from '../../core/slices/paymentHistory';
import { useAppSelector } from '../../core/store';
import { ReceivePaymentModal } from '../ReceivePaymentModal';
import { EditPaymentModal } from './EditPaymentModal';
import { HistoryFilter, type HistoryFilterValue } from './HistoryFilter';
import { PaymentHead, PaymentRow } from './PaymentRow';
import { withRemark } from './payment';
import { getPaymentDownloadReport, getPaymentHistory } from './paymentActions';

/** The received payments, for accounts without invoices. */
export function PaymentHistory({ id }: { id?: number }) {
  const t = useText();
  // The function runs on the first render only, so a later change of the id prop does not reset
  // the filter. Opened on 14 January, the list starts with the range from 1 to 14 January.
  const [filter, setFilter] = useState<HistoryFilterValue>(() => {
    const today = new Date();
    return { startDate: firstAndLastDateOfMonth(today).firstDay, endDate: today, customerId: id, payMode: 'all' };
  });
  const { paymentHistory: rows, totalPaid } = useAppSelector((state) => state.paymentHistory);
  const list = useList((page, isBGCall) => getPaymentHistory({ ...filter, page, isBGCall }), { wanted: filter });
  const [remark, setRemark] = useState('');
  const shown = withRemark(rows, remark);
  // The service's total knows nothing of the remark, so with a remark the shown rows are added up
  // instead. If rows of 50 and 7 are loaded and only the first matches, the foot bar shows 50.
  const total = remark ? sumOf(shown, ({ amount }) => amount) : totalPaid;
  const edited = useOpening<Payment>();
  const payment = useOpening();

  async function download() {
    // Here the remark is sent along, since the service builds the report itself. Without a URL
    // there is nothing to print, and the function ends quietly.
    const { url } = await getPaymentDownloadReport({ ...filter, remark });
    if (url) await downloadAndPrint({ url, pdfName: 'Payment-report-download' });
  }

  // Inside renderItem, "payment" is the row and hides the opening of the same name.
  return (
    <Page
      foot={
        <FootBar
          total={{ title: t('label.totalPrice'), amount: isKnown(list) ? money(total) : '…' }}
          actions={[
            { title: t('btn.receiveCash'), icon: { family: 'FontAwesome', name: 'money' }, onPress: () => payment.open() },
            { title: t('btn.download'), icon: { family: 'FontAwesome', name: 'cloud-download' }, onPress: () => void download() },
          ]}
        />
      }
    >
      <List
        list={list}
        data={shown}
        keyExtractor={({ id }) => String(id)}
        search={remark}
        panel={<HistoryFilter value={filter} onChange={setFilter} remark={remark} onRemark={setRemark} />}
        head={shown.length > 0 ? <PaymentHead /> : undefined}
        renderItem={(payment, index) => <PaymentRow payment={payment} index={index} onEdit={edited.open} />}
        waiting={<TableListLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      {edited.render((window, received) => (
        <EditPaymentModal {...window} payment={received} />
      ))}
      {payment.render((window) => (
        <ReceivePaymentModal {...window} customerId={filter.customerId ?? undefined} callback={list.refresh} />
      ))}
    </Page>
  );
}
