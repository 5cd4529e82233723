/*
 * Shows delivered order lines for a filter of dates, customer and delivery boy, and offers files,
 * invoices and payments for the same selection. One filter state drives everything: changing it
 * reloads the list, and the downloads, the shared PDF and the windows read it when used. The foot
 * groups the actions into three menus, some of which open windows held by this screen while others
 * start a request straight away.
 */
import { useState } from 'react';
import { ReceivePaymentModal } from '../../billing/ReceivePaymentModal';
import { FootBar } from '../../components/FootBar';
import { NoData } from '../../components/list/NoData';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { fileNameDateFormat, monthFormat } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { reqDownloadFile } from '../../core/server/fileRequests';
import { useAppSelector } from '../../core/store';
import { DeliveredLines } from '../DeliveredLines';
import { getOrderDownloadReport, getOrderHistory } from '../reportActions';
import { getReport, shareReportPdf } from '../reportFiles';
import { SoldTotals } from '../SoldTotals';
import { initialFilter } from './history';
import { SearchFilter } from './SearchFilter';
import { SendInvoiceByWebSms } from './SendInvoiceByWebSms';

/** With up to this many lines, the filter panel doesn't slide away on scrolling. */
const FEW = 10;

/** The delivered lines in a range of dates, for accounts without invoices. */
export default function DetailHistory({ route }: ScreenProps<'detailOrderReport'>) {
  const t = useText();
  // Only the count is selected, so that a change of the stored lines that keeps their number
  // causes no render through this selector.
  const lineCount = useAppSelector((state) => state.orderHistory.orderHistory.length);
  const customers = useAppSelector((state) => state.customers.customers);
  // The route's parameters set the filter only on the first render; after that, the panel owns it.
  const [filter, setFilter] = useState(() => initialFilter(route.params));
  // The filter is both the request's criteria and the list's wanted value, so the two can't drift
  // apart. The list supplies the page.
  const list = useList((page, isBGCall) => getOrderHistory({ ...filter, page, isBGCall }), { wanted: filter });
  const webSms = useOpening();
  const totals = useOpening();
  const payment = useOpening();
  // Undefined when all customers are chosen, and also when the id isn't in the store. The file
  // name and the phone number must therefore do without it.
  const customer = customers.find(({ id }) => id === filter.customerId);

  // One function serves four menu entries, which differ in payment details, Excel format and
  // printing. With a known customer, the file name starts with the name and a hyphen; otherwise it
  // starts with the month of the start date.
  function download(how: { withPaymentDetails: boolean; format?: 'excel'; print?: boolean }) {
    const { withPaymentDetails, format, print } = how;
    const pdfName = `${customer ? `${customer.name}-` : ''}${monthFormat(filter.startDate)}-detail-report`;
    void getReport(getOrderDownloadReport({ ...filter, withPaymentDetails, format }), { pdfName, format, print });
  }
  // Unlike the download above, this doesn't deliver a file here. It only places a request for the
  // dates and the delivery boy, and the toast confirms that the request was accepted.
  async function requestInvoices() {
    const { startDate, endDate, deliveryBoyId } = filter;
    const { success } = await reqDownloadFile({ reqType: 'detail_pdf_customerwise_file', startDate, endDate, deliveryBoyId });
    if (success) showToast(t('message.downloadReqSent'));
  }
  const share = (via: 'anyWhatsApp' | 'other') =>
    void shareReportPdf({
      via,
      mobileNo: customer?.mobile_no,
      fileName: `${fileNameDateFormat()}-detail-report.pdf`,
      // Passed as a function, so the report isn't requested before shareReportPdf calls it. The
      // shared PDF includes the payment details.
      getFile: () => getOrderDownloadReport({ ...filter, withPaymentDetails: true }),
    });

  // Sharing a PDF needs a single recipient, so both PDF entries appear only with a chosen
  // customer. Sending by web SMS is offered in either case.
  const invoice = [
    { title: t('label.sendByWebSMS'), onPress: () => webSms.open() },
    ...(filter.customerId
      ? [
          { title: t('label.pdfWhatsApp'), onPress: () => share('anyWhatsApp') },
          { title: t('label.other'), onPress: () => share('other') },
        ]
      : []),
  ];
  const files = [
    { title: t('btn.download'), onPress: () => download({ withPaymentDetails: false }) },
    { title: t('btn.downloadCusInvoice'), onPress: () => void requestInvoices() },
    { title: `${t('btn.download')} (Excel)`, onPress: () => download({ withPaymentDetails: false, format: 'excel' }) },
    { title: t('btn.dwnWithPayDetail'), onPress: () => download({ withPaymentDetails: true }) },
    { title: t('label.print'), onPress: () => download({ withPaymentDetails: true, print: true }) },
  ];
  // Both entries open windows that start from the current filter: the totals take all of it, the
  // payment just the customer.
  const more = [
    { title: t('message.saleOutCount'), onPress: () => totals.open() },
    { title: t('btn.receiveCash'), onPress: () => payment.open() },
  ];
  return (
    <Page
      foot={
        <FootBar
          actions={[
            { title: t('btn.invoice'), icon: { name: 'receipt-long' }, items: invoice },
            { title: t('btn.download'), icon: { family: 'FontAwesome', name: 'cloud-download' }, items: files },
            { title: t('btn.more'), icon: { name: 'more-horiz' }, items: more },
          ]}
        />
      }
    >
      <DeliveredLines
        list={list}
        panel={<SearchFilter value={filter} onChange={setFilter} hasNext />}
        isPanelFixed={lineCount <= FEW}
        empty={<NoData text={t('message.noContent')} />}
      />
      {totals.render((window) => (
        <SoldTotals {...window} criteria={filter} />
      ))}
      {webSms.render((window) => (
        <SendInvoiceByWebSms {...window} {...filter} />
      ))}
      {payment.render((window) => (
        <ReceivePaymentModal {...window} customerId={filter.customerId ?? undefined} />
      ))}
    </Page>
  );
}
