/*
 * Lists the received payments as cards, and lets the user filter, download, enter, edit and delete
 * them. One filter state feeds the loading, the report and the text in the search bar, so these
 * three agree. The rows and their total are read from the paymentHistory slice of the store. Edits
 * and deletions are dispatched to that slice by their actions, while a new payment calls
 * list.update.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DownloadIconCompo } from '../../components/DownloadIconCompo';
import { FootBar } from '../../components/FootBar';
import { quickDateRange } from '../../components/form/quickDates';
import { LongTitle } from '../../components/LongTitle';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { SearchBar } from '../../components/list/SearchBar';
import { isKnown, useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { downloadSnackbarMessage } from '../../core/Lib/files';
import { money } from '../../core/Lib/numbers';
import { startCase } from '../../core/Lib/values';
import type { ScreenProps } from '../../core/routes';
import { reqDownloadFile } from '../../core/server/fileRequests';
import type { Payment } from '../../core/slices/paymentHistory';
import { useAppSelector } from '../../core/store';
import { useDeliveryPersons } from '../../staff/useDeliveryPersons';
import { ReceivePaymentModal } from '../ReceivePaymentModal';
import { EditPaymentModal } from './EditPaymentModal';
import { PaymentDetailsWindow } from './PaymentDetailsWindow';
import { PaymentFilter } from './PaymentFilter';
import { describeFilter, type ReceivedPaymentsFilter } from './payment';
import { getPaymentHistory } from './paymentActions';
import { ReceivedPayment } from './ReceivedPayment';
import { nameOf, useCustomerChoices } from './useCustomerChoices';

/** The received payments, for accounts with invoices. Pressing one shows the invoices that it has paid. */
export default function ReceivedPayments({ route }: ScreenProps<'v2ReceivedPayments'>) {
  const t = useText();
  const navigation = useNavigation();
  // A customer id in the route limits the list from the start. It is read on the first render
  // only, and after that the filter window decides.
  const [filter, setFilter] = useState<ReceivedPaymentsFilter>(() => ({ ...quickDateRange('thisMonth'), customerId: route.params?.id }));
  // These defaults replace undefined but not null. A customer that was not chosen yet becomes an
  // empty id, which is sent, whereas null for "all" passes through and is left out of the query.
  const { startDate, endDate, customerId = '', deliveryBoyId = '', payMode = '' } = filter;
  // The mode is kept apart because the list and the report pass it on under different names.
  const wanted = { startDate, endDate, customerId, deliveryBoyId } as const;
  const { paymentHistory, totalPaid } = useAppSelector((state) => state.paymentHistory);
  // The object "wanted" is built anew on each render, but "filter" stays the same object until
  // setFilter is called. That is why the latter is given to useList as the mark of what is wanted.
  const list = useList((page, isBGCall) => getPaymentHistory({ ...wanted, payMode, page, isBGCall }), { wanted: filter });
  const customers = useCustomerChoices();
  // The first entry has the id null, so the user can take back the choice of a person. It does not
  // count as a filter in the search bar.
  const persons = [{ id: null, name: t('placeholder.none') }, ...useDeliveryPersons()];
  const [isFiltering, setFiltering] = useState(false);
  // The three openings differ in what they carry: nothing for a new payment, the id for the
  // details, and the whole payment for editing.
  const payment = useOpening();
  const statement = useOpening<number>();
  const edited = useOpening<Payment>();

  const label = t('v2.payments.label.receivedPayments');
  // The total joins the title once the list is known, so that a total left in the store by an
  // earlier list is not shown as this one's.
  const title = isKnown(list) ? `${label}(${money(totalPaid)})` : label;
  // The header belongs to the navigator, so its options are set after rendering. The title is a
  // dependency because the total in it changes with the filter and with edits.
  useEffect(() => {
    navigation.setOptions({ title, headerTitle: LongTitle, headerRight: DownloadIconCompo });
  }, [navigation, title]);

  // The type decides between PDF and Excel; the criteria are the same for both. A message appears
  // only if the request succeeds.
  async function download(reqType: string) {
    if ((await reqDownloadFile({ ...wanted, reqType, other: { pay_mode: payMode } })).success) downloadSnackbarMessage();
  }

  // The filter count starts at 1 for the date range, which is part of every filter. With a
  // customer and a mode but no delivery person it is 1 + 2 = 3.
  return (
    <Page
      foot={
        <FootBar
          actions={[
            {
              title: t('btn.download'),
              icon: { family: 'FontAwesome', name: 'cloud-download' },
              items: [
                {
                  title: t('v2.payments.btn.downloadPdf'),
                  icon: { family: 'FontAwesome', name: 'file-pdf-o' },
                  onPress: () => void download('v2_payments_report_pdf'),
                },
                {
                  title: t('v2.payments.btn.downloadExcel'),
                  icon: { family: 'FontAwesome', name: 'file-excel-o' },
                  onPress: () => void download('v2_payments_report_excel'),
                },
              ],
            },
            { title: t('btn.receiveCash'), icon: { family: 'FontAwesome', name: 'money' }, onPress: () => payment.open() },
          ]}
        />
      }
    >
      <SearchBar
        placeholder={describeFilter(
          filter,
          nameOf(customers.choices, customerId),
          nameOf(persons, deliveryBoyId),
          payMode && startCase(payMode),
        )}
        onPressFilter={() => setFiltering(true)}
        filterCount={1 + [customerId, deliveryBoyId, payMode].filter(Boolean).length}
      />
      <List
        list={list}
        data={paymentHistory}
        keyExtractor={({ id }) => String(id)}
        renderItem={(payment) => <ReceivedPayment payment={payment} onPress={statement.open} onEdit={edited.open} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
      />
      <PaymentFilter
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        filter={filter}
        onApply={setFilter}
        customers={customers}
        persons={persons}
      />
      {statement.render((window, id) => (
        <PaymentDetailsWindow {...window} paymentId={id} />
      ))}
      {payment.render((window) => (
        <ReceivePaymentModal {...window} callback={list.update} />
      ))}
      {edited.render((window, received) => (
        <EditPaymentModal {...window} payment={received} />
      ))}
    </Page>
  );
}
