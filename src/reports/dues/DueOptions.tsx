/*
 * Offers the actions for one customer's due in a sheet: call, open three reports or send a
 * reminder. The due is first reduced by what was paid after the list was created, and that reduced
 * amount is shown, put into the reminder and used to decide whether reminders are offered at all.
 */
import { usePaidSince } from '../../billing/payments/paidSince';
import { AppText } from '../../components/AppText';
import { type Option, OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { dateWithoutTime } from '../../core/Lib/dates';
import { sendSms, sendWhatsAppText, withCountryCode } from '../../core/Lib/links';
import { money, subtractAmount } from '../../core/Lib/numbers';
import { share } from '../../core/Lib/shareFile';
import { MyNavigate } from '../../core/MyNavigate';
import { call } from '../../customers/CallButton';
import { type Due, fetchDueSmsMessage } from './dueActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  row: Due;
  tillDate: Date;
  /** When the service created the list. */
  createdAt?: string | null;
};

/** The options for a due: to call or remind the customer, and to open their reports. */
export function DueOptions({ visible, onClose, row, tillDate, createdAt }: Props) {
  const t = useText();
  // The list keeps its old amounts, so later payments are taken off here: a due of 500 with 120
  // paid since then becomes 380. At 0 or below, the reminders disappear from the sheet.
  const due = subtractAmount(row.due, usePaidSince(row.id, createdAt));
  // Both order reports end at the customer's last delivery. Without one, the end date stays
  // undefined and is left to the report.
  const report = { customerId: row.id, endDate: row.last_order_date ? dateWithoutTime(row.last_order_date) : undefined };

  // Takes the way of sending and returns the press handler, so that the three reminders share one
  // request. The text and the number come from the service; if the request brings no data, nothing
  // is sent.
  const remind = (send: (message: string, mobileNo: string) => unknown) => async () => {
    const { data } = await fetchDueSmsMessage({ customerId: row.id, due, tillDate });
    if (data) await send(data.message, data.mobile_no);
  };
  const options: Option[] = [
    { title: t('label.call'), icon: { name: 'call' }, onPress: () => call(row.mobile_no) },
    {
      title: t('label.summaryReport'),
      icon: { family: 'FontAwesome', name: 'file-text-o' },
      onPress: () => MyNavigate.kxSummaryOrderReport(report),
    },
    {
      title: t('label.detailReport'),
      icon: { family: 'FontAwesome', name: 'file-text-o' },
      onPress: () => MyNavigate.kxDetailOrderReport(report),
    },
    {
      title: t('label.paymenthistory'),
      icon: { family: 'FontAwesome', name: 'money' },
      onPress: () => MyNavigate.kxPaymentHistoryReport({ id: row.id }),
    },
  ];
  // Kept apart from the other options because they are added only while something is owed.
  const reminders: Option[] = [
    { title: t('label.notifyBySms'), icon: { name: 'email' }, onPress: remind((text, number) => sendSms(withCountryCode(number), text)) },
    {
      title: t('label.notifyByWhatsapp'),
      icon: { family: 'FontAwesome', name: 'whatsapp' },
      onPress: remind((text, number) => sendWhatsAppText(number, text)),
    },
    // It is no error if the user closes the share sheet.
    {
      title: t('label.notifyByOthers'),
      icon: { name: 'share' },
      onPress: remind((text) => share({ text }).catch(() => undefined)),
    },
  ];
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={row.name}
      note={
        <AppText kind="amount" tone="danger" align="center">
          {money(due)}
        </AppText>
      }
      options={[...options, ...(due > 0 ? reminders : [])].map((option) => ({ ...option, keepsOpen: true }))}
    />
  );
}
