/*
 * Loads the invoices that match a filter, lets the user tick them and sends them by the channel
 * picked before. A queue hook holds the ticked ids, and the list and the footer both work from it.
 * For web SMS one press sends the whole queue in a single request and closes the window on
 * success. For the other channels each press hands the first queued invoice to an app on the
 * phone, and the share helper reports back to the queue through a callback.
 */
import { FlashList } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { ListCell } from '../../components/list/ListCell';
import { describedBy } from '../../components/Press';
import { useLeave } from '../../components/useLeave';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { showSnackbarMessage } from '../../core/messages';
import type { Invoice } from '../../core/slices/v2Invoices';
import { ruledRow, size, space } from '../../core/theme';
import { SendFoot } from '../../messaging/SendFoot';
import { sentText } from '../../messaging/smsStatus';
import { useSendQueue } from '../../messaging/useSendQueue';
import { AmountBadge } from '../AmountBadge';
import { invoicePeriod } from '../payments/payment';
import { toneOf } from './InvoiceRow';
import type { InvoiceFilter } from './invoice';
import { getInvoicesForSelectionAndSending, sendInvoiceByWebSMS } from './invoiceActions';
import type { SendBy } from './SendInvoices';
import { handleShareViaText, shareInvoicePdf } from './shareInvoice';

type Props = { visible: boolean; onClose: () => void; sendBy: SendBy; filter: InvoiceFilter; openFilter: () => void };

/** Sends the chosen invoices. The service sends all of them at once, the phone's own apps one with each press. */
export function SendInvoicesWindow({ visible, onClose, sendBy: { channel, type }, filter, openFilter }: Props) {
  const t = useText();
  const { navigate } = useLeave();
  const [invoices, setInvoices] = useState<Invoice[]>([]);
  // The queue is given the ids of all loaded invoices, so it starts from an empty list and gets
  // the real ids once loading is done.
  const queue = useSendQueue(invoices.map(({ invoice_id }) => invoice_id));
  const isByServer = channel === 'smsWeb';

  // An effect event sees the latest filter and callbacks without being a dependency, so the effect
  // below loads once per mount. A later change of the filter does not reload the list.
  const load = useEffectEvent(async () => {
    const { success, invoices: found = [], message } = await getInvoicesForSelectionAndSending(filter);
    if (success) return setInvoices(found);
    // A failure with a message reopens the filter, so that the user can change it, and shows the
    // text. Either way the window closes, as it has nothing to list.
    if (message) {
      openFilter();
      showSnackbarMessage({ message, isError: true, delay: 200 });
    }
    onClose();
  });
  useEffect(() => void load(), []);

  // Sends one request for all queued ids. On success the message is built from the invoices
  // themselves, looked up by id, and the window closes. On failure the window and its ticks stay,
  // and a message remains on screen with a button that leads to the SMS settings.
  async function sendAll() {
    const { success, message } = await sendInvoiceByWebSMS({ invoiceIds: queue.ids });
    if (success) {
      showSnackbarMessage({ message: sentText(invoices.filter(({ invoice_id }) => queue.ids.includes(invoice_id))), delay: 200 });
      return onClose();
    }
    if (!message) return;
    const onPressCallback = () => navigate('smsSettings');
    showSnackbarMessage({ message, isError: true, isInfinite: true, btnText: t('label.smsSettings'), onPressCallback, delay: 200 });
  }

  // With [7, 9] queued, a press sends invoice 7, and the queue hears of it through `noteSent(7)`.
  // That call is left to the share helper, so the id is not marked merely because the press
  // happened.
  async function sendNext() {
    const next = invoices.find(({ invoice_id }) => invoice_id === queue.ids[0]);
    // An empty queue finds no invoice and ends here. The test for 'smsWeb' also narrows the type,
    // so that the `else` below is left with the PDF channels.
    if (!next || channel === 'smsWeb') return;
    const { invoice_id: invoiceId, customer_id: customerId, mobile_no: mobileNo } = next;
    const callback = () => queue.noteSent(invoiceId);
    if (channel === 'smsSim' || channel === 'whatsappText') await handleShareViaText({ via: channel, invoiceId, mobileNo, callback });
    else await shareInvoicePdf({ shareVia: channel, customerId, invoiceId, invoiceType: type, mobileNo, callback });
  }

  // `extraData` makes the list redraw its rows when the ticks change. `data` stays the same array
  // then, and without it the boxes would keep their old state. `closeOnTap` is off, so a stray tap
  // beside the sheet doesn't throw away the selection.
  return (
    <Sheet
      visible={visible}
      plain
      height={0.98}
      closeOnTap={false}
      onClose={onClose}
      title={isByServer ? t('v2.invoices.label.sendInvoicesByWeb') : t('v2.invoices.btn.sendInvoices')}
      hasCross
      footer={
        <SendFoot
          queue={queue}
          title={isByServer ? t('v2.invoices.btn.sendInvoices') : t('btn.sendInvoice')}
          onSend={isByServer ? sendAll : sendNext}
          sendsAllAtOnce={isByServer}
        />
      }
    >
      {isByServer && (
        <AppText kind="note" tone="inkSoft" align="center" style={styles.hint}>
          {t('v2.invoices.label.sendInvoiceByWebHint')}
        </AppText>
      )}
      <FlashList
        CellRendererComponent={ListCell}
        data={invoices}
        extraData={queue.ids}
        keyExtractor={({ invoice_id }) => String(invoice_id)}
        renderItem={({ item }) => (
          <Row invoice={item} checked={queue.ids.includes(item.invoice_id)} onPress={() => queue.toggle(item.invoice_id)} />
        )}
      />
    </Sheet>
  );
}

/**
 * The label is just the customer's name, so the reference and the amount are given to screen
 * readers as a description.
 */
function Row({ invoice, checked, onPress }: { invoice: Invoice; checked: boolean; onPress: () => void }) {
  const t = useText();
  // `useId` differs for each row, and the endings 1 and 2 tell its two described parts apart. The
  // ids set on the elements below must match those passed to `describedBy`.
  const detailsId = useId();
  const reference = `${t('v2.invoices.label.invoiceRef')}: #${invoice.invoice_number}  (${invoicePeriod(invoice)})`;
  return (
    <CheckRow
      label={invoice.customer_name}
      {...describedBy(`${detailsId}1 ${detailsId}2`, `${reference}, ${money(invoice.amount_to_pay)}`)}
      checked={checked}
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.texts}>
        <AppText kind="strong" numberOfLines={1}>
          {invoice.customer_name}
        </AppText>
        <AppText id={`${detailsId}1`} kind="note" tone="inkSoft" numberOfLines={1}>
          {reference}
        </AppText>
      </View>
      <View id={`${detailsId}2`}>
        <AmountBadge amount={invoice.amount_to_pay} tone={toneOf(invoice)} />
      </View>
    </CheckRow>
  );
}

/**
 * `texts` takes the width that the badge leaves, so a long name is cut short instead of pushing
 * the amount out.
 */
const styles = StyleSheet.create({
  hint: { paddingVertical: 8, paddingHorizontal: space.m },
  row: { ...ruledRow, minHeight: size.main, paddingVertical: 8, paddingHorizontal: space.m },
  texts: { flex: 1 },
});
