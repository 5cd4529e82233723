/*
 * Shows customer accounts for a range of dates as cards, with a foot bar for actions on the report
 * as a whole and card buttons for a single account. One filter drives it: the list is requested
 * with it, the downloads and the web SMS use it, and a payment takes its end date as the invoice
 * date. Requested rows are read back from the store rather than from the list hook. Two
 * independent states decide what is open, one for the foot bar's sheets and one for the pressed
 * card.
 */
import { useCallback, useState } from 'react';
import { ReceivePaymentModal } from '../billing/ReceivePaymentModal';
import { EndOfList } from '../components/EndOfList';
import { Page } from '../components/Foot';
import { FootBar } from '../components/FootBar';
import { List } from '../components/List';
import { NoData } from '../components/NoData';
import { OptionsSheet } from '../components/OptionsSheet';
import { CardLoader } from '../components/Placeholders';
import { useList } from '../components/useList';
import { useText } from '../core/i18n';
import type { ScreenProps } from '../core/routes';
import type { MonthlyOrderRow } from '../core/slices/orderMonthlyHistory';
import { useAppSelector } from '../core/store';
import { firstFilter } from './history';
import { InvoiceOptions } from './InvoiceOptions';
import { MonthlyCard } from './MonthlyCard';
import { getMonthlyOrderDownloadReport, getMonthlyOrderHistory } from './reportActions';
import { getReport } from './reportFiles';
import { SearchFilter } from './SearchFilter';
import { SendInvoiceByWebSms } from './SendInvoiceByWebSms';

/** With so few cards the dates stay where they are. */
const FEW = 5;

/** The customers' accounts of some days, each of them a bill that can be sent and paid. */
export default function MonthlyHistory({ route }: ScreenProps<'summaryOrderReport'>) {
  const t = useText();
  const accounts = useAppSelector((state) => state.orderMonthlyHistory.orderMonthlyHistory);
  // The initial value comes from a function, so it is worked out on the first render only. Later
  // changes to the route params don't replace what was chosen in the panel.
  const [filter, setFilter] = useState(() => firstFilter(route.params));
  // The request closes over the current filter, which is also handed over as `wanted`. `isHeld` is
  // derived from the store rows, so accounts kept there from before count as held when the screen
  // opens.
  const list = useList(() => getMonthlyOrderHistory(filter), { wanted: filter, goesBack: true, isHeld: accounts.length > 0 });
  // A single value instead of three flags, so two of these can't be open together. Undefined means
  // none is open.
  const [menu, setMenu] = useState<'invoice' | 'download' | 'webSms'>();
  /** Whose button was pressed last, and what it opened. */
  const [chosen, setChosen] = useState<{ account: MonthlyOrderRow; step?: 'invoice' | 'payment' }>();
  // `setChosen` keeps its identity, so the empty dependency list is correct and the cards get the
  // same two functions on later renders.
  const openInvoice = useCallback((account: MonthlyOrderRow) => setChosen({ account, step: 'invoice' }), []);
  const openPayment = useCallback((account: MonthlyOrderRow) => setChosen({ account, step: 'payment' }), []);
  // Drops the step but keeps the account. `InvoiceOptions` therefore stays mounted with its
  // account and merely becomes invisible, while the payment modal, which needs the step, is
  // unmounted.
  const closeChosen = () => setChosen((last) => last && { account: last.account });

  const download = (withPaymentDetails: boolean, print = false) =>
    getReport(getMonthlyOrderDownloadReport({ ...filter, withPaymentDetails }), { pdfName: 'summary-report-download', print });

  // A due of 250 or 0 goes to the payment modal as it is, while -40 becomes undefined, so a
  // negative amount never gets there.
  return (
    <Page
      foot={
        <FootBar
          actions={[
            { title: t('btn.invoice'), icon: { name: 'receipt-long' }, onPress: () => setMenu('invoice') },
            { title: t('btn.download'), icon: { family: 'FontAwesome', name: 'cloud-download' }, onPress: () => setMenu('download') },
          ]}
        />
      }
    >
      <List
        list={list}
        data={accounts}
        keyExtractor={({ customer_id }) => String(customer_id)}
        renderItem={(account) => <MonthlyCard account={account} onInvoice={openInvoice} onPay={openPayment} />}
        waiting={<CardLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        panel={<SearchFilter value={filter} onChange={setFilter} hasNext />}
        isPanelFixed={accounts.length <= FEW}
      />
      <OptionsSheet
        visible={menu === 'invoice'}
        onClose={() => setMenu(undefined)}
        title={t('btn.invoice')}
        options={[{ title: t('label.sendByWebSMS'), icon: { name: 'sms' }, onPress: () => setMenu('webSms') }]}
      />
      <OptionsSheet
        visible={menu === 'download'}
        onClose={() => setMenu(undefined)}
        title={t('btn.download')}
        options={[
          { title: t('btn.download'), icon: { name: 'picture-as-pdf' }, onPress: () => download(false) },
          { title: t('btn.dwnWithPayDetail'), icon: { name: 'picture-as-pdf' }, onPress: () => download(true) },
          { title: t('label.print'), icon: { name: 'print' }, onPress: () => download(true, true) },
        ]}
      />
      {menu === 'webSms' && (
        <SendInvoiceByWebSms startDate={filter.startDate} endDate={filter.endDate} onClose={() => setMenu(undefined)} />
      )}
      {chosen && <InvoiceOptions visible={chosen.step === 'invoice'} onClose={closeChosen} account={chosen.account} filter={filter} />}
      {chosen?.step === 'payment' && (
        <ReceivePaymentModal
          customerId={chosen.account.customer_id}
          mobileNo={chosen.account.mobile_no}
          amount={chosen.account.due >= 0 ? chosen.account.due : undefined}
          invoiceMonthDate={filter.endDate}
          onClose={closeChosen}
        />
      )}
    </Page>
  );
}
