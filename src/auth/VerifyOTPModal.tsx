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
  /** Is called with false when the back button closes it; nothing else does. */
  handleModal: (visible: false) => void;
  /** The form, which goes to the service once more with the code. */
  values: Registration;
};

/** Takes the code that proves the mobile number, makes the account and signs its owner in. */
export function VerifyOTPModal({ visible, handleModal, values }: Props) {
  const t = useText();
  return (
    <Dialog visible={visible} onClose={() => handleModal(false)} title={t('label.enterOtp')}>
      <CodeForm values={values} />
    </Dialog>
  );
}

function CodeForm({ values }: { values: Registration }) {
  const t = useText();
  const [otp, setOtp] = useState('');
  // A new code is typed into new cells.
  const [attempt, setAttempt] = useState(0);
  const [isMade, setMade] = useState(false);

  async function verify() {
    if (otp.length !== CODE_LENGTH) return showToast(t('message.enterOTP'));
    // Where only the sign-in has failed, it alone is tried again.
    if (!isMade && !(await userRegistration({ ...values, otp, otpStep: true })).success) return;
    setMade(true);
    const { success } = await userAuth({ mobileNo: values.mobile_no, password: values.password });
    // The signed-in screens follow by themselves.
    if (success) void submitDeviceTokenToServer();
  }

  return (
    <>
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
    </>
  );
}
