/*
 * Takes the code that confirms the deletion, sends it, then closes the dialog and signs the user
 * out. If the service refuses, the function stops after showing the message, so the dialog stays
 * open for another try and the user stays signed in.
 */
import { useState } from 'react';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { OTPTextView } from '../components/form/OTPTextView';
import { Dialog } from '../components/window/Dialog';
import { logout } from '../core/authActions';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { deleteUserAccountAction } from './accountActions';

type Props = { visible: boolean; onClose: () => void };

/** The last step of deleting the account, which also signs the user out. */
export function DeleteAccountOtpModal({ visible, onClose }: Props) {
  const t = useText();
  const [otp, setOtp] = useState('');

  async function deleteAccount() {
    const { success, message } = await deleteUserAccountAction({ otpStep: true, otp });
    if (!success) return showSnackbarMessage({ message, isError: true, delay: 700 });
    showSnackbarMessage({ message: t('message.userDeletedSuccessfully'), isError: true, delay: 500 });
    // Keeps the button busy until the dialog closes, since a second request would be refused.
    await new Promise((end) => setTimeout(end, 500));
    // Reached only after a successful deletion and the pause of half a second. Signing out comes
    // last, so no step of this function runs after the session has ended.
    onClose();
    await logout();
  }

  // Each change in the five boxes goes into `otp` through `handleTextChange`, and a press on the
  // button sends that text with `otpStep: true`, unlike the earlier request that only asked for a
  // code.
  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.enterOtp')}>
      <AppText>
        To ensure the security of your account, please enter the One-Time Password (OTP) sent to your registered mobile number to confirm
        the deletion of your account.
      </AppText>
      <AppText kind="strong" tone="danger">
        Important: Once your account is deleted, you will not be able to log in again. The deletion process will take some time, and all
        your data will be permanently lost.
      </AppText>
      <AppText kind="title" align="center" accessibilityRole="header">
        {t('label.verifyOTP')}
      </AppText>
      <OTPTextView inputCount={5} handleTextChange={setOtp} keyboardType="numeric" autoFocus />
      <ButtonRow>
        <Button look="danger" title={t('message.deleteAccount')} onPress={deleteAccount} />
      </ButtonRow>
    </Dialog>
  );
}
