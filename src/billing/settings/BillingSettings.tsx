/*
 * Edits the payment details of the account: three phone numbers, a UPI ID and a bank account. The
 * stored setting fills a react-hook-form form, and the update button validates it and sends all
 * fields together. The chosen bank controls the rest of the bank section: with a bank, the account
 * number, IFSC code and holder name are required; without one, they are optional. The QR code is
 * handled by QrCodeUploader, apart from this form.
 */
import { useForm, useWatch } from 'react-hook-form';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { FormPage } from '../../components/form/FormPage';
import { FormSelect, RenderFormInputField } from '../../components/form/RenderFormInputField';
import { tellErrors } from '../../components/form/tellErrors';
import { phoneNumber, required } from '../../components/form/validators';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { BANK_NAMES } from './bankNames';
import { confirmChange, updateSetting } from './invoiceSettingActions';
import { QrCodeUploader } from './QrCodeUploader';
import { useInvoiceSetting } from './useInvoiceSetting';

/** The payment details for customers, which their invoices show. */
export default function BillingSettings() {
  const t = useText();
  const { setting, isMissing, load } = useInvoiceSetting();
  // react-hook-form resets the fields when the content of `values` changes, so a newly loaded
  // setting appears without an effect. Missing values become empty strings, which the check for a
  // chosen bank relies on: a null bank name would count as chosen.
  const { control, formState, handleSubmit } = useForm({
    // A new QR code changes none of these values, so it doesn't reset unsaved input.
    values: {
      payTmMobileNo: setting.payTmMobileNo ?? '',
      googlePay: setting.googlePay ?? '',
      phonepe: setting.phonepe ?? '',
      upiId: setting.upiId ?? '',
      cBankName: setting.bankName ?? '',
      accountNo: setting.accountNo ?? '',
      ifscCode: setting.ifscCode ?? '',
      accountHolderName: setting.accountHolderName ?? '',
    },
  });
  // Watching the field renders the screen again on each choice, which switches the rules of the
  // three account fields. The select names these fields in `deps`, so that they are validated
  // again with the bank; a new account field belongs there too.
  const hasBank = useWatch({ control, name: 'cBankName' }) !== '';

  // The first function runs only if all rules pass; otherwise tellErrors handles the failure. Form
  // names differ from those of the service, for example cBankName becomes neft_bank_name.
  // Unchanged fields are sent too, and a cleared one goes out as an empty string. updateSetting is
  // called before confirmChange, which receives what it returns.
  const save = handleSubmit(
    (values) =>
      confirmChange(
        updateSetting({
          upi_id: values.upiId,
          paytm_mobile: values.payTmMobileNo,
          phonepe: values.phonepe,
          google_pay: values.googlePay,
          neft_bank_name: values.cBankName,
          neft_ac_number: values.accountNo,
          neft_ifsc: values.ifscCode,
          neft_ac_holder_name: values.accountHolderName,
        }),
      ),
    tellErrors(formState),
  );

  // The keys are form field names, and their order is the order on screen. A new phone field needs
  // an entry here, in `values` and in `save`.
  const phones = { payTmMobileNo: t('billing.paytm'), googlePay: t('billing.googlePay'), phonepe: t('billing.phonepe') };
  const account = { accountNo: t('billing.accountNo'), ifscCode: t('billing.ifscCode'), accountHolderName: t('billing.accountHolderName') };
  // This return must stay below all the hooks, because React needs the same hooks in the same
  // order on every render.
  if (isMissing) return <LoadingOrFailed {...load} />;
  return (
    <FormPage top={<QrCodeUploader />} footer={<Button title={t('btn.update')} onPress={save} />}>
      <AppText kind="note" tone="inkSoft" align="center" style={{ marginTop: space.m }}>
        {t('message.billingDeailsNotes')}
      </AppText>
      {(Object.keys(phones) as (keyof typeof phones)[]).map((name) => (
        <RenderFormInputField
          key={name}
          control={control}
          name={name}
          label={phones[name]}
          placeholder={phones[name]}
          rules={[phoneNumber]}
          maxLength={10}
          inputMode="numeric"
        />
      ))}
      <RenderFormInputField
        control={control}
        name="upiId"
        label={t('billing.upiId')}
        placeholder={t('billing.upiId')}
        maxLength={120}
        autoCapitalize="none"
      />
      <AppText kind="strong" style={{ marginTop: space.l }}>
        {t('billing.neft')}
      </AppText>
      <FormSelect
        control={control}
        name="cBankName"
        label={t('billing.selectBank')}
        data={[{ id: '', name: t('billing.selectBank') }, ...BANK_NAMES.map((name) => ({ id: name, name }))]}
        deps={['accountNo', 'ifscCode', 'accountHolderName']}
        search
      />
      {(Object.keys(account) as (keyof typeof account)[]).map((name) => (
        <RenderFormInputField
          key={name}
          control={control}
          name={name}
          label={account[name]}
          placeholder={account[name]}
          required={hasBank}
          rules={hasBank ? [required] : []}
          maxLength={30}
        />
      ))}
    </FormPage>
  );
}
