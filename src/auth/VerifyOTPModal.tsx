import { useState } from 'react';
import { resendRegistrationOtp } from '../account/accountActions';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { OTPTextView } from '../components/form/OTPTextView';
import { ResendCode } from '../components/form/ResendCode';
import { Dialog } from '../components/window/Dialog';
import { type Registration, userAuth, userRegistration } from '../core/authActions';
import { useText } from '../core/i18n';
import { submitDeviceTokenToServer } from '../core/Lib/deviceToken';
import { showToast } from '../core/messages';

const CODE_LENGTH = 5;

type Props = {
  visible: boolean;
  /** Called with false when the back button closes the dialog. Nothing else does. */
  handleModal: (visible: false) => void;
  /** The registration form, which is sent again together with the code. */
  values: Registration;
};

/** Asks for the code that was sent to the owner's phone, creates the account and signs the owner in. */
export function VerifyOTPModal({ visible, handleModal, values }: Props) {
  const t = useText();
  const [otp, setOtp] = useState('');
  // A new key, which clears the cells for a new code.
  const [attempt, setAttempt] = useState(0);
  const [isRegistered, setRegistered] = useState(false);

  async function verify() {
    if (otp.length !== CODE_LENGTH) return showToast(t('message.enterOTP'));
    // If only the sign-in failed before, the account exists already.
    if (!isRegistered && !(await userRegistration({ ...values, otp, otpStep: true })).success) return;
    setRegistered(true);
    const { success } = await userAuth({ mobileNo: values.mobile_no, password: values.password });
    // The app then switches to the screens for signed-in users by itself.
    if (success) void submitDeviceTokenToServer();
  }

  return (
    <Dialog visible={visible} onClose={() => handleModal(false)} title={t('label.enterOtp')}>
      <AppText align="center">{t('label.OTPTitle')}</AppText>
      <AppText kind="title" align="center" accessibilityRole="header">
        {t('label.verifyOTP')}
      </AppText>
      <OTPTextView key={attempt} inputCount={CODE_LENGTH} handleTextChange={setOtp} keyboardType="numeric" autoFocus />
      <Button title={t('label.verify')} onPress={verify} />
      <ResendCode
        maxResends={3}
        send={() => {
          setOtp('');
          setAttempt(attempt + 1);
          return resendRegistrationOtp({ mobileNo: values.mobile_no });
        }}
      />
    </Dialog>
  );
}
