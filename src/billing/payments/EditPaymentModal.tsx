/*
 * Edits an existing payment in a sheet. The amount, mode and remark belong to react-hook-form,
 * while the two dates are component state, and `save` joins both into one request. All of them
 * take their starting values from `payment` on the first render only, so showing another payment
 * needs a fresh mount, for example through a `key`.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { DateField } from '../../components/form/DateField';
import { FormSheet } from '../../components/form/FormSheet';
import { FormSelect, RenderFormInputField } from '../../components/form/RenderFormInputField';
import { useText } from '../../core/i18n';
import { readDate } from '../../core/Lib/dates';
import { Permission } from '../../core/Permission';
import type { Payment, PaymentModeCode } from '../../core/slices/paymentHistory';
import { space } from '../../core/theme';
import { AmountField } from './AmountField';
import { codedModes, codeOf } from './payment';
import { editPaymentHistory } from './paymentActions';

type Props = { visible: boolean; onClose: () => void; payment: Payment };
type Fields = { amount: string; mode?: PaymentModeCode; remark: string };

/** The form to edit a payment. */
export function EditPaymentModal({ visible, onClose, payment }: Props) {
  const t = useText();
  // A missing amount becomes '' and not the text "undefined", because `AmountField` compares with
  // '' to detect an empty field. An amount of 0 stays '0'.
  const { control, handleSubmit } = useForm<Fields>({
    defaultValues: { amount: String(payment.amount ?? ''), mode: codeOf(payment.mode), remark: payment.remark ?? '' },
  });
  // Stays the string from the payment until the user picks a date, and is sent in that form if
  // untouched.
  const [paymentDate, setPaymentDate] = useState<Date | string>(payment.date);
  // An empty string also becomes undefined, so the date field gets no value to read. V2 users
  // don't see this field, but the loaded date is still sent with their changes.
  const [invoiceDate, setInvoiceDate] = useState<Date | string | undefined>(payment.invoice_date || undefined);

  async function save(fields: Fields) {
    const { success } = await editPaymentHistory({ id: payment.id, paymentDate, invoiceDate, ...fields });
    // After a failure the sheet stays open and keeps what was typed.
    if (success) onClose();
  }

  return (
    <FormSheet
      visible={visible}
      height={0.8}
      onClose={onClose}
      title={t('label.editPaymentHistory')}
      submitTitle={t('btn.update')}
      onSubmit={handleSubmit(save)}
    >
      <View style={styles.form}>
        <AmountField control={control} name="amount" />
        <View style={styles.pair}>
          <DateField label={t('label.receivePayDate')} value={readDate(paymentDate)} onChange={setPaymentDate} boxStyle={styles.half} />
          {!Permission.isV2User() && (
            <DateField
              label={t('label.paymentTillDate')}
              value={invoiceDate ? readDate(invoiceDate) : undefined}
              onChange={setInvoiceDate}
              boxStyle={styles.half}
            />
          )}
        </View>
        <FormSelect control={control} name="mode" label={t('v2.expenseManager.label.paymentMode')} data={codedModes()} />
        <RenderFormInputField control={control} name="remark" label={t('label.remark')} placeholder={t('label.remark')} maxLength={124} />
      </View>
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: -space.s },
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
});
