/*
 * Records a payment for a customer who is either given by the opener or picked in the form. The
 * form holds the customer, amount, mode and remark, while `usePaymentDates` keeps the dates and
 * the store keeps the channel for the receipt. `save` brings these together, sends them with
 * `receivePayment`, reports the result, starts the receipt, then calls `callback` and closes. For
 * V2 users, picking an invoice fills in its balance as the amount. When an uploaded receipt is
 * being approved, the invoice picker is left out and the amount is locked.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { PickField } from '../components/form/Field';
import { FormSheet } from '../components/form/FormSheet';
import { FormSelect, RenderFormInputField } from '../components/form/RenderFormInputField';
import { tellErrors } from '../components/form/tellErrors';
import { useLoad } from '../components/list/useLoad';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { showSnackbarMessage, showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import type { PaymentModeCode } from '../core/slices/paymentHistory';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { FormCustomerSelect } from '../customers/CustomerSelect';
import { getCustomersActions } from '../customers/customerActions';
import { lacksNumber } from '../messaging/smsStatus';
import { AmountField } from './payments/AmountField';
import { InvoiceBalanceModal } from './payments/InvoiceBalanceModal';
import { PaymentDateFields } from './payments/PaymentDateFields';
import { codedModes, invoicePeriod } from './payments/payment';
import { receivePayment, setPaymentReceiptType } from './payments/paymentActions';
import { sendReceiptByApp } from './payments/receiptChannels';
import { SendReceiptBox } from './payments/SendReceiptBox';
import { usePaymentDates } from './payments/usePaymentDates';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** Without an id, the form asks for the customer. */
  customerId?: number;
  /** The name to show, in case the list of customers has not loaded. */
  customerName?: string;
  /**
   * Where the receipt goes. Without it, the number comes from the loaded list of customers.
   */
  mobileNo?: string;
  /**
   * The amount to start with. Zero and a missing amount both leave the field empty.
   */
  amount?: number;
  /** Called after the payment has been saved. */
  callback?: () => void;
  /** The last day of the report from which the form was opened. */
  invoiceMonthDate?: Date;
  /** The uploaded receipt that this payment approves. The amount and date are fixed then. */
  receiptId?: number;
  receiptReceiveDate?: Date;
  remark?: string;
  /**
   * The mode to start with, which is 'ca' if none is given.
   */
  mode?: PaymentModeCode;
};

/** The form to receive a payment, which can also send a receipt. */
export function ReceivePaymentModal({ visible, onClose, callback, ...start }: Props) {
  const t = useText();
  // Compares with undefined, so an id of 0 would count as an approval too.
  const isApproval = start.receiptId !== undefined;
  const isV2 = Permission.isV2User();
  const customers = useAppSelector((state) => state.customers.customers);
  const channel = useAppSelector((state) => state.paymentReceiptType.sendMedium);
  const dates = usePaymentDates(start);
  // The defaults are read when the form is created, so a later change of the props doesn't
  // overwrite what the user has typed. The amount is kept as text for the input: 250 becomes
  // '250', and 0 becomes ''.
  const { control, formState, handleSubmit, setValue } = useForm({
    defaultValues: {
      customerId: start.customerId,
      amount: String(start.amount || ''),
      mode: start.mode ?? 'ca',
      remark: start.remark ?? '',
    },
  });
  const [customerId, amount] = useWatch({ control, name: ['customerId', 'amount'] });
  // Just the text shown in the picker. The payment itself carries the amount, not the picked
  // invoice.
  const [invoice, setInvoice] = useState('');
  const invoices = useOpening();
  const asksForCustomer = start.customerId === undefined;
  // Undefined until a customer is picked, and also while the list lacks the given id. The name and
  // number therefore have other sources or fall back to nothing.
  const customer = customers.find(({ id }) => id === customerId);

  // The list is needed for the picker, so it isn't requested here when the opener has already
  // named the customer.
  useLoad(getCustomersActions, visible && asksForCustomer);

  // Sets the amount from code instead of from typing. Before the first submission it skips the
  // validation, so that emptying the field for a new customer shows no error. After that, the
  // error has to follow the new value.
  function changeAmount(value: string) {
    setValue('amount', value, { shouldValidate: formState.isSubmitted });
  }

  // `customerId` is optional in the form's type, and the default of 0 makes it a number for the
  // call. It hides the watched `customerId`, so the submitted value is the one that is sent.
  async function save({
    customerId = 0,
    ...payment
  }: Pick<Props, 'customerId'> & { amount: string; mode: PaymentModeCode; remark: string }) {
    // `upto_date` is the day up to which the payment counts, and `paid_date` the day it was
    // received. `send_sms` is true for the 'smsWeb' channel and otherwise undefined, not false.
    const { success, mayHaveArrived, payment_receipt } = await receivePayment({
      ...payment,
      customerId,
      paid_date: dates.payReceiveDate,
      upto_date: dates.date,
      send_sms: channel === 'smsWeb' || undefined,
      payment_receipt_id: start.receiptId,
    });
    // Runs before the check for success, because a failed call may still have reached the server,
    // and the dates have to know of that as well.
    dates.keepToday(mayHaveArrived);
    // A failed payment leaves the form open with its entries.
    if (!success) return;
    // The opener's number goes first. Since `??` skips just null and undefined, an empty number
    // from the opener is kept and not replaced from the list.
    const number = start.mobileNo ?? customer?.mobile_no;
    const messages = [t('message.paymentReceived', { amount: payment.amount })];
    // The payment is saved by now, so a missing number adds a line to the success message instead
    // of stopping anything.
    if (channel === 'smsWeb')
      messages.push(t(lacksNumber(number) ? 'message.noMobileNumber' : 'message.messageWillBeSendThroughMessageWebService'));
    showSnackbarMessage({ message: messages.join('\n'), delay: 500 });
    // Not awaited, so the form closes without waiting for the receipt. Its messages can therefore
    // appear after the form has gone.
    if (channel && payment_receipt)
      void sendReceiptByApp(channel, payment_receipt, number ?? '', (message) => showSnackbarMessage({ message }));
    callback?.();
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      height={0.9}
      onClose={onClose}
      title={t('label.receivePayment')}
      submitTitle={t('btn.receivePayment')}
      onSubmit={handleSubmit(save, tellErrors(formState))}
    >
      <View style={styles.form}>
        {asksForCustomer ? (
          <FormCustomerSelect
            control={control}
            name="customerId"
            required
            data={customers}
            onPick={() => {
              // The picked invoice and its amount belong to the customer chosen before, so both
              // are cleared.
              setInvoice('');
              changeAmount('');
            }}
          />
        ) : (
          // Shows the customer, since it is easy to press the wrong card in a list.
          <AppText kind="strong" align="center" numberOfLines={1} style={styles.customer}>
            {start.customerName ?? customer?.name}
          </AppText>
        )}
        {isV2 && !isApproval && (
          <>
            <PickField
              label="Select an Invoice"
              placeholder="Select an Invoice"
              text={invoice}
              open={invoices.visible}
              onPress={() => invoices.open()}
            />
            <AppText kind="note" tone="inkSoft" style={styles.hint}>
              Select an invoice to view the balance amount for that invoice.
            </AppText>
          </>
        )}
        {isApproval ? (
          <PickField label={t('label.amount')} text={amount} icon="lock" onPress={() => showToast(t('message.canNotChange'))} />
        ) : (
          <AmountField control={control} name="amount" />
        )}
        <PaymentDateFields {...dates}>
          <FormSelect
            control={control}
            name="mode"
            label={t('v2.expenseManager.label.paymentMode')}
            data={codedModes()}
            boxStyle={isV2 && styles.half}
          />
        </PaymentDateFields>
        <RenderFormInputField control={control} name="remark" label={t('label.remark')} placeholder={t('label.remark')} maxLength={124} />
        <SendReceiptBox channel={channel} onChange={setPaymentReceiptType} />
      </View>
      {invoices.render((window) => (
        <InvoiceBalanceModal
          {...window}
          customerId={customerId}
          handleInvoiceSelect={(picked) => {
            // An invoice with 350 left to pay puts '350' into the amount field, where the user can
            // still change it.
            setInvoice(invoicePeriod(picked));
            changeAmount(String(picked.amount_to_pay));
          }}
        />
      ))}
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: -space.s },
  customer: { marginTop: space.s },
  half: { flex: 1 },
  hint: { marginTop: 3, marginLeft: space.xs },
});
