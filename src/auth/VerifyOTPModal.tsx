import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { resendRegistrationOtp } from '../account/accountActions';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Dialog } from '../components/Dialog';
import { OTPTextView } from '../components/OTPTextView';
import { Press } from '../components/Press';
import { type Registration, userAuth, userRegistration } from '../core/authActions';
import { useText } from '../core/i18n';
import { submitDeviceTokenToServer } from '../core/Lib/deviceToken';
import { supportCall } from '../core/Lib/links';
import { showToast } from '../core/messages';
import { reset } from '../core/navigation';
import { size } from '../core/theme';

const CODE_LENGTH = 5;
const WAIT = 60;
const MOST_RESENDS = 3;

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

  async function verify() {
    if (otp.length !== CODE_LENGTH) return showToast(t('message.enterOTP'));
    if (!(await userRegistration({ ...values, otp, otpStep: true })).success) return;
    const { success } = await userAuth({ mobileNo: values.mobile_no, password: values.password });
    if (!success) return;
    void submitDeviceTokenToServer();
    reset('v2KxDashboard');
  }

  return (
    <>
      <AppText align="center">{t('label.OTPTitle')}</AppText>
      <AppText kind="title" align="center" accessibilityRole="header">
        {t('label.verifyOTP')}
      </AppText>
      <OTPTextView key={attempt} inputCount={CODE_LENGTH} handleTextChange={setOtp} keyboardType="numeric" autoFocus />
      <Button title={t('label.verify')} onPress={verify} />
      <Resend
        mobileNo={values.mobile_no}
        onResend={() => {
          setOtp('');
          setAttempt(attempt + 1);
        }}
      />
    </>
  );
}

/** Offers a new code after a wait, three times; then only the support can help. */
function Resend({ mobileNo, onResend }: { mobileNo: string; onResend: () => void }) {
  const t = useText();
  const [timer, setTimer] = useState(WAIT);
  const [retry, setRetry] = useState(0);

  const isWaiting = timer > 0;

  useEffect(() => {
    if (!isWaiting) return;
    const ticks = setInterval(() => setTimer((left) => Math.max(0, left - 1)), 1000);
    return () => clearInterval(ticks);
  }, [isWaiting]);

  async function resend() {
    onResend();
    if (!(await resendRegistrationOtp({ mobileNo })).success) return;
    setTimer(WAIT);
    setRetry(retry + 1);
    showToast(t('message.sendOTP'));
  }

  if (retry === MOST_RESENDS) return <TextButton title={t('message.pleaseContatUs')} onPress={supportCall} />;
  if (!isWaiting) return <TextButton title={t('label.resendOtp')} onPress={resend} />;
  return (
    <AppText tone="inkSoft" align="center" style={styles.wait}>
      {`${t('label.pleaseWait')} ${timer} ${t('label.seconds')}`}
    </AppText>
  );
}

const TextButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Press onPress={onPress} style={styles.textButton}>
    <AppText kind="strong" tone="brandDark" align="center">
      {title}
    </AppText>
  </Press>
);

const styles = StyleSheet.create({
  wait: { minHeight: size.touch, paddingVertical: 13 },
  textButton: { minHeight: size.touch, justifyContent: 'center' },
});
