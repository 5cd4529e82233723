/*
 * Lists invoices under a search bar and ties the sheets for filtering, downloading, sending and
 * totals to one shared filter. Applying a new filter replaces that state, and the list, the bar's
 * description, the downloads, the sending and the totals all read from it. One state value says
 * which of the first three sheets is open, so opening one closes another. The totals window is
 * opened through its own hook instead.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DownloadIconCompo } from '../../components/DownloadIconCompo';
import { FootBar } from '../../components/FootBar';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { SearchBar } from '../../components/list/SearchBar';
import { Page } from '../../components/Page';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { downloadSnackbarMessage } from '../../core/Lib/files';
import type { ScreenProps } from '../../core/routes';
import { reqDownloadFile } from '../../core/server/fileRequests';
import { InvoiceFilterSheet } from './InvoiceFilterSheet';
import { InvoiceRow, InvoiceRowsLoader } from './InvoiceRow';
import { InvoiceTotalWindow } from './InvoiceTotalWindow';
import { countFilters, defaultPeriod, describeFilter, type InvoiceFilter } from './invoice';
import { SendInvoices } from './SendInvoices';
import { useFilterChoices } from './useFilterChoices';
import { useInvoices } from './useInvoices';

/**
 * The sheet that is open now. Undefined means none.
 */
type Opened = 'filter' | 'download' | 'send';

/** The invoices of all customers, with buttons to download and send them, and to show their totals. */
export default function Invoices({ route }: ScreenProps<'v2Invoices'>) {
  const t = useText();
  const navigation = useNavigation();
  // The initializer runs on the first render alone, so the defaults stay the same object while the
  // screen is mounted, even past midnight. `||` rather than `??` makes an empty date in the route
  // fall back to the default period too.
  const [defaults] = useState<InvoiceFilter>(() => {
    const { startDate, endDate } = defaultPeriod(new Date());
    return { startDate: route.params?.startDate || startDate, endDate: route.params?.endDate || endDate, maxDueAmount: 0 };
  });
  // A customer from the route is part of the first filter but not of `defaults`, so the filter
  // sheet can tell the preset customer from the default state.
  const [filter, setFilter] = useState<InvoiceFilter>({ ...defaults, customerId: route.params?.customerId || undefined });
  const { invoices, list } = useInvoices(filter);
  const choices = useFilterChoices();
  const [opened, setOpened] = useState<Opened>();
  const close = () => setOpened(undefined);
  const totals = useOpening();
  // The header button is set from an effect because `setOptions` updates the navigator, which must
  // not happen during render.
  useEffect(() => navigation.setOptions({ headerRight: DownloadIconCompo }), [navigation]);

  // Asks for a report file with the filter as it is on screen. Missing ids and a missing status go
  // out as empty strings. A `maxDueAmount` of 0 stands for no limit and goes out as null, while
  // 500 goes out as 500. The message appears on success alone.
  async function download(reqType: string) {
    const { startDate, endDate, customerId = '', deliveryBoyId = '', salesGroupId = '', invoiceStatus = '', maxDueAmount } = filter;
    const other = { max_due_amount: maxDueAmount || null, invoice_status: invoiceStatus };
    const wanted = { startDate, endDate, customerId, deliveryBoyId, salesGroupId, reqType, other } as const;
    if ((await reqDownloadFile(wanted)).success) downloadSnackbarMessage();
  }
  // Makes one entry of the download sheet. `keepsOpen` is set so that the user can pick a second
  // format without opening the sheet again, and `reqType` is the report name that the request
  // carries.
  const file = (title: string, reqType: string) => ({ title, onPress: () => void download(reqType), keepsOpen: true });

  // `SendInvoices` gets `openFilter` so that it can bring the user back to the filter when no
  // invoices could be loaded. Since `opened` holds a single value, that call also hides the sheet
  // of channels if it is still up.
  return (
    <Page
      foot={
        <FootBar
          actions={[
            { title: t('btn.download'), icon: { family: 'FontAwesome', name: 'cloud-download' }, onPress: () => setOpened('download') },
            {
              title: t('v2.invoices.btn.sendInvoices'),
              icon: { family: 'MaterialCommunityIcons', name: 'email-send' },
              // Opens the sheet of channels first. The window with the invoices follows once a
              // channel is picked there.
              onPress: () => setOpened('send'),
            },
            {
              title: t('v2.invoices.label.total'),
              icon: { family: 'MaterialCommunityIcons', name: 'arrow-up-bold-outline' },
              // The arrow function keeps whatever the bar passes on a press out of `open`, which
              // can take a value for its window.
              onPress: () => totals.open(),
            },
          ]}
        />
      }
    >
      <SearchBar
        placeholder={describeFilter(filter, ...choices.namesOf(filter))}
        onPressFilter={() => setOpened('filter')}
        filterCount={countFilters(filter)}
      />
      <List
        list={list}
        data={invoices}
        keyExtractor={({ invoice_id }) => String(invoice_id)}
        renderItem={(invoice, index) => <InvoiceRow invoice={invoice} index={index} />}
        waiting={<InvoiceRowsLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <InvoiceFilterSheet
        visible={opened === 'filter'}
        onClose={close}
        filter={filter}
        defaults={defaults}
        onApply={setFilter}
        choices={choices}
      />
      <OptionsSheet
        visible={opened === 'download'}
        onClose={close}
        title={t('v2.invoices.label.download')}
        height={0.7}
        options={[
          file(t('v2.invoices.label.detailedFormat'), 'v2_invoices_report_pdf'),
          file(t('v2.invoices.label.summaryFormatOnePageEach'), 'v2_invoices_summary_report_pdf'),
          file(`${t('v2.invoices.label.shortFormat')} (PDF)`, 'v2_invoices_short_report_pdf'),
          file(`${t('v2.invoices.label.shortFormat')} (Excel)`, 'v2_invoices_short_report_excel'),
          file(`${t('v2.invoices.label.dueList')}  (PDF)`, 'v2_invoices_due_list_report_pdf'),
        ]}
      />
      <SendInvoices visible={opened === 'send'} onClose={close} filter={filter} openFilter={() => setOpened('filter')} />
      {totals.render((window) => (
        <InvoiceTotalWindow {...window} filter={filter} />
      ))}
    </Page>
  );
}
