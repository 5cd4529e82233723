/*
 * Asks for the code and a new password, and sends both with the phone number that the previous
 * screen passed on. After a success it shows a message and moves to the login screen. After a
 * failure it stays, with the entries kept.
 */
import { useForm } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { smsCode } from '../components/form/Input';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { passwordRules, required } from '../components/form/validators';
import { changeForgotPassword } from '../core/authActions';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { reset } from '../core/navigation';
import type { ScreenProps } from '../core/routes';
import { space } from '../core/theme';
import { AuthContainer } from './AuthContainer';

/** Sets a new password with the code that was sent to the user's phone. */
export default function ChangeForgotPassword({ route }: ScreenProps<'changeForgotPassword'>) {
  const t = useText();
  // The number is not asked for again, so this screen cannot be opened without it in the route.
  const { mobileNo } = route.params;
  const { control, handleSubmit } = useForm({ defaultValues: { otp: '', password: '' } });

  const update = handleSubmit(async (values) => {
    // Renames the number to mobile_no and adds it to otp and password. A failure ends here without
    // a message from this screen.
    if (!(await changeForgotPassword({ ...values, mobile_no: mobileNo })).success) return;
    showSnackbarMessage({ message: t('message.passwordChangedSuccessfully'), delay: 1000 });
    reset('login');
  });

  // Both the keyboard's submit key and the button call update without arguments, so they run the
  // same checks.
  return (
    <AuthContainer>
      <RenderFormInputField
        control={control}
        name="otp"
        rules={[required]}
        label={t('label.enterOtp')}
        keyboardType="decimal-pad"
        autoComplete={smsCode}
        maxLength={20}
      />
      <RenderFormInputField
        control={control}
        name="password"
        rules={passwordRules}
        label={t('label.newPassword')}
        secureTextEntry
        autoComplete="new-password"
        onSubmitEditing={() => update()}
      />
      <Button title={t('btn.updatePassword')} onPress={() => update()} style={styles.update} />
    </AuthContainer>
  );
}

const styles = StyleSheet.create({ update: { marginTop: space.l } });
