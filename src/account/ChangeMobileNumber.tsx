/*
 * Draws a form with two steps that share one form state. `isCodeSent` selects the fields, the
 * button's title and what a submit sends. Both steps and the resend button go through `change`,
 * which adds the code only when it is given one.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard } from 'react-native';
import { FormSheet } from '../components/form/FormSheet';
import { smsCode } from '../components/form/Input';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { ResendCode } from '../components/form/ResendCode';
import { tellErrors } from '../components/form/tellErrors';
import { phoneNumber, required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { changeMobileNumberAction } from './accountActions';

type Props = { visible: boolean; onClose: () => void };

/** Changes the number for signing in. Asks for the password, then for the code that the service sends to the new number. */
export function ChangeMobileNumber({ visible, onClose }: Props) {
  const t = useText();
  // Nothing here sets this back to false, so starting over with another number needs a newly
  // mounted component.
  const [isCodeSent, setCodeSent] = useState(false);
  const { control, handleSubmit, getValues, formState } = useForm({ defaultValues: { newMobileNo: '', password: '', otp: '' } });

  /** Without a code, the service sends one. */
  function change(code?: { otpStep: true; otp: string }) {
    // In the second step, the fields for number and password are no longer on the screen. Their
    // values are still available because react-hook-form keeps those of unmounted fields by
    // default.
    const { newMobileNo: mobileNo, password } = getValues();
    return changeMobileNumberAction({ mobileNo, password, ...code });
  }
  async function submit({ otp }: { otp: string }) {
    Keyboard.dismiss();
    // In the first step the argument is undefined, and spreading undefined adds nothing, so the
    // request carries just the number and the password.
    const { success } = await change(isCodeSent ? { otpStep: true, otp } : undefined);
    if (!success) return;
    showToast(t(isCodeSent ? 'message.changedNumber' : 'message.sendOTP'));
    // `isCodeSent` keeps the value of the render that created this function, so it still names the
    // step that was just completed. The first success brings up the code field, the second closes
    // the form.
    if (isCodeSent) onClose();
    else setCodeSent(true);
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('label.changeNumber')}
      submitTitle={t(isCodeSent ? 'btn.update' : 'btn.sendOtp')}
      onSubmit={handleSubmit(submit, tellErrors(formState))}
    >
      {isCodeSent ? (
        <>
          <RenderFormInputField
            key="otp"
            control={control}
            name="otp"
            rules={[required]}
            label={t('label.enterNewMobileNumberOTP')}
            inputMode="numeric"
            maxLength={6}
            autoComplete={smsCode}
            autoFocus
          />
          <ResendCode send={() => change()} maxResends={2} />
        </>
      ) : (
        <>
          <RenderFormInputField
            control={control}
            name="newMobileNo"
            rules={[required, phoneNumber]}
            label={t('label.newMobileNumber')}
            isPhone
          />
          <RenderFormInputField
            control={control}
            name="password"
            rules={[required]}
            label={t('label.enterYourExistingPassword')}
            secureTextEntry
            autoComplete="current-password"
          />
        </>
      )}
    </FormSheet>
  );
}
