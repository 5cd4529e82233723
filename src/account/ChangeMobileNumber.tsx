import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard } from 'react-native';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { CancelButton } from '../components/CancelButton';
import { smsCode } from '../components/Input';
import { RenderFormInputField } from '../components/RenderFormInputField';
import { ResendCode } from '../components/ResendCode';
import { Sheet } from '../components/Sheet';
import { phoneNumber, required } from '../components/validators';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { changeMobileNumberAction } from './accountActions';

type Props = { visible: boolean; onClose: () => void };

/** Another number to sign in with: first the password, then the code that the service sends to the new phone. */
export function ChangeMobileNumber({ visible, onClose }: Props) {
  const t = useText();
  const [isCodeSent, setCodeSent] = useState(false);
  const { control, handleSubmit, getValues, formState } = useForm({ defaultValues: { newMobileNo: '', password: '', otp: '' } });
  const knewErrors = Object.keys(formState.errors).length > 0;

  const sendCode = () => {
    const { newMobileNo: mobileNo, password } = getValues();
    return changeMobileNumberAction({ mobileNo, password });
  };

  const submit = handleSubmit(
    async ({ newMobileNo: mobileNo, password, otp }) => {
      Keyboard.dismiss();
      if (!isCodeSent) {
        if (!(await sendCode()).success) return;
        showToast(t('message.sendOTP'));
        return setCodeSent(true);
      }
      if (!(await changeMobileNumberAction({ mobileNo, password, otpStep: true, otp })).success) return;
      showToast(t('message.changedNumber'));
      onClose();
    },
    () => {
      if (knewErrors) showToast(t('validation.fixError'));
    },
  );

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      closeOnTap={false}
      hasCross
      height={0.5}
      title={t('label.changeNumber')}
      footer={
        <SheetButtons>
          <CancelButton onPress={onClose} />
          <Button title={t(isCodeSent ? 'btn.update' : 'btn.sendOtp')} onPress={submit} />
        </SheetButtons>
      }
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
          <ResendCode send={sendCode} mostResends={2} />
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
    </Sheet>
  );
}
