/*
 * Takes the details of one payment to or from a seller, records it through `createPayment` and, if
 * a channel was chosen, passes the receipt on. The amount and notes live in the form library, the
 * direction and channel in local state, and the two dates in `useSellerPaymentDates`; `save`
 * brings them together once validation has passed. By the time `createPayment` reports success, it
 * has already dispatched the seller's new data to the store.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AmountField } from '../../billing/payments/AmountField';
import { sendReceiptByApp } from '../../billing/payments/receiptChannels';
import { SendReceiptBox } from '../../billing/payments/SendReceiptBox';
import { AppText } from '../../components/AppText';
import { Choices } from '../../components/form/Choices';
import { DateField } from '../../components/form/DateField';
import { FormSheet } from '../../components/form/FormSheet';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { showToast } from '../../core/messages';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { color, radius, space } from '../../core/theme';
import { createPayment, type NewSellerPayment } from './mcPaymentActions';
import { useSellerPaymentDates } from './useSellerPaymentDates';

type Props = {
  visible: boolean;
  onClose: () => void;
  sellerId: number;
  /** Shown in the form, since it is easy to press the wrong card in a list. */
  sellerName: string;
  /**
   * Used only to pass the receipt on. The payment itself is recorded under `sellerId`.
   */
  sellerMobile: string;
  /** The amount that the dairy owes the seller. Below 0, it is an advance. */
  totalAmount: number;
  /** The last day of the report from which the form was opened. */
  billDate?: Date;
  /** Called after the payment has been saved. */
  callback?: (sellerId: number) => void;
};

/**
 * The ids go to the service unchanged as `pay_type`. `as const` keeps them as the literals 'pay'
 * and 'receive', so that a choice fits the type of the `payType` state.
 */
const payTypes = [
  { id: 'pay', name: 'Pay to Seller' },
  { id: 'receive', name: 'Receive cash from Seller' },
] as const;

/** The form for a payment to or from a seller. */
export function PayModal({ visible, onClose, sellerId, sellerName, sellerMobile, totalAmount, billDate, callback }: Props) {
  const t = useText();
  // The amount stays text, as typed, all the way into the request.
  const { control, handleSubmit } = useForm({ defaultValues: { amount: '', notes: '' } });
  const [payType, setPayType] = useState<NewSellerPayment['payType']>('pay');
  // Null means that no receipt is wanted. Only 'smsWeb' makes `save` ask the service to send it.
  const [channel, setChannel] = useState<SendMedium | null>(null);
  /** Stays true after a failure, since the service may have recorded the payment all the same. */
  const [isSubmitted, setSubmitted] = useState(false);
  // Holds both dates: `payDate` is the day of the payment, and `date` is the last day that it
  // covers.
  const dates = useSellerPaymentDates(billDate);

  async function save({ amount, notes }: { amount: string; notes: string }) {
    // Has to come before the request, so that the button is disabled while the call runs and a
    // second press can't record the payment twice. Nothing here sets it back, so another payment
    // needs a newly mounted form.
    setSubmitted(true);
    // Money received from a seller covers no bill, so 'receive' sends a null `billDate`, even
    // though the hook still holds a date. `sendSms` may only be true or undefined, which is why
    // false becomes undefined.
    const { success, receiptMessage } = await createPayment({
      sellerId,
      amount,
      notes,
      payType,
      paymentDate: dates.payDate,
      billDate: payType === 'pay' ? dates.date : null,
      sendSms: channel === 'smsWeb' || undefined,
    });
    // Leaves the sheet open with the typed values, and neither the toast nor `callback` follows.
    if (!success) return;
    showToast(t('collection.message.paymentDone'));
    // Needs both a chosen channel and a text from the service. It isn't awaited, so the sheet
    // closes without waiting for the receipt to go out.
    if (channel && receiptMessage) void sendReceiptByApp(channel, receiptMessage, sellerMobile);
    onClose();
    // Runs last, after the parent has been asked to close the sheet.
    callback?.(sellerId);
  }

  return (
    <FormSheet
      visible={visible}
      height={0.9}
      onClose={onClose}
      title={t('collection.label.payReceivePayment')}
      submitTitle={t('btn.submitbtn')}
      disabled={isSubmitted}
      onSubmit={handleSubmit(save, () => showToast(t('validation.fixError')))}
    >
      <Choices label={t('collection.label.payReceivePayment')} data={payTypes} value={payType} onChange={setPayType} />
      <View style={styles.due}>
        <AppText kind="strong" numberOfLines={1} style={styles.name}>
          {sellerName}
        </AppText>
        <View>
          <AppText kind="note" tone="inkSoft" align="right">
            {t('payment.dueAmount')}
          </AppText>
          <AppText kind="amount" align="right">
            {money(totalAmount)}
          </AppText>
        </View>
      </View>
      <AmountField control={control} name="amount" label={t('collection.label.amount')} />
      <View style={styles.pair}>
        <DateField label={t('collection.label.paymentDate')} value={dates.payDate} onChange={dates.onPayDate} boxStyle={styles.half} />
        {payType === 'pay' && (
          <DateField label={t('collection.label.billDate')} value={dates.date} onChange={dates.onBillDate} boxStyle={styles.half} />
        )}
      </View>
      {payType === 'pay' && (
        <AppText kind="note" tone="inkSoft" style={styles.note}>
          {t('message.billDateNote')}
        </AppText>
      )}
      <RenderFormInputField
        control={control}
        name="notes"
        label={t('collection.label.remark')}
        placeholder={t('collection.label.remark')}
        maxLength={144}
      />
      <SendReceiptBox channel={channel} onChange={setChannel} />
    </FormSheet>
  );
}

/**
 * `name` takes the width that the amount leaves, so a long name is cut off instead of the figure.
 * With 'receive', the one remaining `half` fills the row.
 */
const styles = StyleSheet.create({
  due: {
    marginTop: space.m,
    padding: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.control,
    borderColor: color.milk,
  },
  name: { flex: 1 },
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
  note: { marginTop: 3, marginLeft: space.xs },
});
