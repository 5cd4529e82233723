/*
 * Collects ticked customer ids in a sheet and sends them with the report's dates in one request.
 * The sheet closes only after a success.
 */
import { useState } from 'react';
import { FormSheet } from '../../components/form/FormSheet';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import { useAppSelector } from '../../core/store';
import { CustomerTicks } from '../../customers/CustomerTicks';
import { sendInvoiceByWebSMS } from '../../messaging/smsActions';
import { sentText } from '../../messaging/smsStatus';

type Props = { visible: boolean; onClose: () => void; startDate: Date; endDate: Date };

/** Lets the user pick customers, to whom the service then sends their bills by SMS. */
export function SendInvoiceByWebSms({ visible, onClose, startDate, endDate }: Props) {
  const t = useText();
  // Needed only to turn the ticked ids back into customers for the closing message; the tick list
  // gets no customers from here.
  const customers = useAppSelector((state) => state.customers.customers);
  const [ticked, setTicked] = useState<number[]>([]);

  // A failure returns early, which leaves the sheet open with its ticks, so the user can try again
  // without picking everyone anew. On success, the message is built from the ticked customers that
  // are in the store.
  async function send() {
    const { success } = await sendInvoiceByWebSMS({ customerIds: ticked, startDate, endDate });
    if (!success) return;
    showToast(sentText(customers.filter(({ id }) => ticked.includes(id))));
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      plain
      height={0.95}
      onClose={onClose}
      title={`${t('btn.invoice')}: ${dateHFormat(startDate)} - ${dateHFormat(endDate)}`}
      submitTitle={t('btn.sendInvoice')}
      onSubmit={send}
    >
      <CustomerTicks
        textsOf={({ position, name, address }) => ({ title: `#${position} ${name}`, subtitle: address })}
        ticked={ticked}
        onChange={setTicked}
        all="found"
        hasCount
        placeholder={t('placeholder.searchCustomer')}
      />
    </FormSheet>
  );
}
