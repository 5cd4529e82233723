/*
 * Shows the monthly order rows from the store as one card per customer and offers downloads, an
 * SMS sheet and a payment modal for them. A single filter state drives the screen: the search
 * panel replaces it, the list loads with it, and the cards, the downloads and both windows read
 * it. The loader's result isn't used here, since the rows come back through the store.
 */
import { useState } from 'react';
import { ReceivePaymentModal } from '../../billing/ReceivePaymentModal';
import { FootBar } from '../../components/FootBar';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { CardLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';
import { useAppSelector } from '../../core/store';
import { getMonthlyOrderDownloadReport, getMonthlyOrderHistory } from '../reportActions';
import { getReport } from '../reportFiles';
import { initialFilter } from './history';
import { MonthlyCard } from './MonthlyCard';
import { SearchFilter } from './SearchFilter';
import { SendInvoiceByWebSms } from './SendInvoiceByWebSms';

/** With up to this many cards, the filter panel doesn't slide away on scrolling. */
const FEW = 5;

/** The deliveries and dues of each customer in a range of dates, with buttons to send the bill and to receive a payment. */
export default function MonthlyHistory({ route }: ScreenProps<'summaryOrderReport'>) {
  const t = useText();
  const rows = useAppSelector((state) => state.orderMonthlyHistory.orderMonthlyHistory);
  // The function runs on the first render only, so later changes of the route's parameters don't
  // reset what the user has chosen.
  const [filter, setFilter] = useState(() => initialFilter(route.params));
  const list = useList((_, isBGCall) => getMonthlyOrderHistory(filter, isBGCall), { wanted: filter, goesBack: true });
  // The sheet gets the whole filter but declares only its two dates, so it opens with nobody
  // ticked, even if the filter names a customer.
  const webSms = useOpening();
  // The row that a card passes to open comes back as the second argument of render. A due of 250
  // is offered as the amount, and 0 stays 0, but an advance such as -40 gives no amount.
  const payment = useOpening<MonthlyOrderRow>();

  // Printing asks for the payment details too, as download(true, true) shows.
  const download = (withPaymentDetails: boolean, print = false) =>
    void getReport(getMonthlyOrderDownloadReport({ ...filter, withPaymentDetails }), { pdfName: 'summary-report-download', print });

  // The panel stays fixed with 5 rows and may slide away from 6 on.
  return (
    <Page
      foot={
        <FootBar
          actions={[
            {
              title: t('btn.invoice'),
              icon: { name: 'receipt-long' },
              items: [{ title: t('label.sendByWebSMS'), onPress: () => webSms.open() }],
            },
            {
              title: t('btn.download'),
              icon: { family: 'FontAwesome', name: 'cloud-download' },
              items: [
                { title: t('btn.download'), onPress: () => download(false) },
                { title: t('btn.dwnWithPayDetail'), onPress: () => download(true) },
                { title: t('label.print'), onPress: () => download(true, true) },
              ],
            },
          ]}
        />
      }
    >
      <List
        list={list}
        data={rows}
        keyExtractor={({ customer_id }) => String(customer_id)}
        renderItem={(row) => <MonthlyCard row={row} filter={filter} onPay={payment.open} />}
        waiting={<CardLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        panel={<SearchFilter value={filter} onChange={setFilter} hasNext />}
        isPanelFixed={rows.length <= FEW}
      />
      {webSms.render((window) => (
        <SendInvoiceByWebSms {...window} {...filter} />
      ))}
      {payment.render((window, { customer_id, name, mobile_no, due }) => (
        <ReceivePaymentModal
          {...window}
          customerId={customer_id}
          customerName={name}
          mobileNo={mobile_no}
          amount={due >= 0 ? due : undefined}
          invoiceMonthDate={filter.endDate}
        />
      ))}
    </Page>
  );
}
