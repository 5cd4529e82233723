/*
 * Changes a delivery person's phone number in two rounds of the same form and the same action. The
 * first round sends the new number, and its success reveals the fields for the code and the
 * password. The second sends everything together, then closes the sheet and tells the parent. The
 * step is itself a form value, so it travels with the fields and the action can tell the rounds
 * apart.
 */
import { useForm, useWatch } from 'react-hook-form';
import { FormSheet } from '../components/form/FormSheet';
import { smsCode } from '../components/form/Input';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { passwordRules, phoneNumber, required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { type NewNumber, updateDeliveryBoyMobileNo } from './deliveryBoyActions';

/**
 * `onChanged` runs after the second round only, when the new number is in force.
 */
type Props = { visible: boolean; onClose: () => void; onChanged: () => void; deliveryBoyId: number };

/** Changes the number with which a delivery person signs in. This needs a code sent to the new number, and the owner's password. */
export function ChangeDeliveryBoyMobileWindow({ visible, onClose, onChanged, deliveryBoyId }: Props) {
  const t = useText();
  const { control, handleSubmit, setValue } = useForm<NewNumber>({
    defaultValues: { newMobileNo: '', isOtpStep: false, otp: '', password: '' },
  });
  // Watching the value draws the sheet again when `setValue` changes it, which brings in the two
  // extra fields.
  const isOtpStep = useWatch({ control, name: 'isOtpStep' });

  async function send(fields: NewNumber) {
    // Passes on all form values: `isOtpStep` is false with an empty code and password in the first
    // round, and true in the second.
    const { success, message } = await updateDeliveryBoyMobileNo({ deliveryBoyId, ...fields });
    // A failure keeps the step and all that was typed, so the user can correct it and submit
    // again.
    if (!success) return showSnackbarMessage({ message, isError: true, delay: 200 });
    showSnackbarMessage({ message: t(isOtpStep ? 'message.recordUpdated' : 'message.sendOTP'), smallLength: true, delay: 200 });
    // The first success ends here, with the sheet still open and the parent not yet told.
    if (!isOtpStep) return setValue('isOtpStep', true);
    onClose();
    onChanged();
  }

  // The number can no longer be edited once the code is out, because the code was sent to exactly
  // that number.
  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      closeOnPull
      title={t('label.changeNumber')}
      submitTitle={t('btn.sendOtp')}
      onSubmit={handleSubmit(send)}
      closeTitle={t('btn.close')}
    >
      <RenderFormInputField
        control={control}
        name="newMobileNo"
        label={t('label.newMobileNumber')}
        placeholder={t('label.newMobileNumber')}
        isPhone
        editable={!isOtpStep}
        rules={[required, phoneNumber]}
      />
      {isOtpStep && (
        <>
          <RenderFormInputField
            control={control}
            name="otp"
            label={t('label.enterOtp')}
            placeholder={t('message.enterOTP')}
            inputMode="numeric"
            maxLength={10}
            autoComplete={smsCode}
            rules={[required]}
          />
          <RenderFormInputField
            control={control}
            name="password"
            label={t('label.password')}
            placeholder={t('label.password')}
            secureTextEntry
            rules={passwordRules}
          />
        </>
      )}
    </FormSheet>
  );
}
