/*
 * Asks for a phone number and requests a code for it. The number is checked on every render, but
 * the error shows only after the first attempt. After a success the dialog closes and the number
 * travels on to the next screen, which needs it to change the password.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { Field } from '../components/form/Field';
import { phoneNumber, required } from '../components/form/validators';
import { Dialog } from '../components/window/Dialog';
import { forgotPasswordRequest } from '../core/authActions';
import { useText } from '../core/i18n';
import { customFieldLevelValidation } from '../core/Lib/values';
import { showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';

type Props = { visible: boolean; onClose: () => void };

/** Sends a code to the user's phone. The next screen asks for this code and a new password. */
export function ForgotPasswordModel({ visible, onClose }: Props) {
  const t = useText();
  const [mobileNo, setMobileNo] = useState('');
  // Stays true after the first attempt, so from then on the error follows each change of the
  // number.
  const [tried, setTried] = useState(false);
  const error = customFieldLevelValidation(mobileNo, [required, phoneNumber]);

  async function sendOtp() {
    setTried(true);
    // Uses the check from the current render, so an empty number stops here even before the error
    // becomes visible.
    if (error) return;
    Keyboard.dismiss();
    const { success } = await forgotPasswordRequest({ mobile_no: mobileNo });
    if (!success) return;
    showSnackbarMessage({ message: t('message.sendOTP'), delay: 1000 });
    // Closes the dialog before moving on; after a refusal it stays open with the number.
    onClose();
    navigate('changeForgotPassword', { mobileNo });
  }

  return (
    <Dialog visible={visible} onClose={onClose} title={t('label.resetPassword')}>
      <AppText align="center">{t('message.forgotPasswordMsg')}</AppText>
      <Field
        label={t('label.mobno')}
        value={mobileNo}
        onChangeText={setMobileNo}
        error={tried ? error : undefined}
        isPhone
        onSubmitEditing={sendOtp}
      />
      <ButtonRow>
        <Button look="outline" title={t('btn.cancel')} onPress={onClose} />
        <Button title={t('btn.sendOtp')} onPress={sendOtp} />
      </ButtonRow>
    </Dialog>
  );
}
