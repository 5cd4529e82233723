/*
 * Holds the phone number and password in plain state and signs the user in with `userAuth`. Both
 * values are checked at each render, but the errors stay hidden until the first attempt to log in.
 * The button and the submit key of the password field both run `login`, while the submit key of
 * the number field moves on to the password. The window for a forgotten password opens from here
 * too, and has its own opening state.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Field } from '../components/form/Field';
import { phoneNumber, required } from '../components/form/validators';
import { Press } from '../components/Press';
import { useOpening } from '../components/window/useOpening';
import { userAuth } from '../core/authActions';
import { useText } from '../core/i18n';
import { submitDeviceTokenToServer } from '../core/Lib/deviceToken';
import { customFieldLevelValidation } from '../core/Lib/values';
import { size, space } from '../core/theme';
import { ForgotPasswordModel } from './ForgotPasswordModel';

/** Uses no form library, since that would delay the first screen. */
export function LoginForm() {
  const t = useText();
  const [mobileNo, setMobileNo] = useState('');
  const [password, setPassword] = useState('');
  // Stays true after the first attempt. From then on, each error appears or goes away while the
  // user types.
  const [tried, setTried] = useState(false);
  const forgot = useOpening();
  const passwordField = useRef<ComponentRef<typeof TextInput>>(null);
  // Worked out from the state at each render, so `login` and the fields use the same result. A
  // truthy value is the error to show.
  const wrongNumber = customFieldLevelValidation(mobileNo, [required, phoneNumber]);
  const wrongPassword = required(password);

  async function login() {
    setTried(true);
    // `tried` is set before this check, so that leaving here makes the errors visible.
    if (wrongNumber || wrongPassword) return;
    Keyboard.dismiss();
    // The app then switches to the screens for signed-in users by itself.
    const { success } = await userAuth({ mobileNo, password });
    // Sent after the sign-in has succeeded, and not awaited, so a slow answer doesn't hold up
    // `login`.
    if (success) void submitDeviceTokenToServer();
  }

  return (
    <>
      <Field
        label={t('label.mobno')}
        value={mobileNo}
        onChangeText={setMobileNo}
        error={tried ? wrongNumber : undefined}
        isPhone
        autoComplete="tel"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <Field
        ref={passwordField}
        label={t('label.password')}
        value={password}
        onChangeText={setPassword}
        error={tried ? wrongPassword : undefined}
        secureTextEntry
        autoComplete="current-password"
        onSubmitEditing={login}
      />
      <Press style={styles.forgot} onPress={() => forgot.open()}>
        <AppText tone="brandDark" style={styles.bold}>
          {t('label.forgotPassword')}
        </AppText>
      </Press>
      <Button title={t('label.login')} style={styles.login} onPress={login} />
      {forgot.render((window) => (
        <ForgotPasswordModel {...window} />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  forgot: { alignSelf: 'flex-end', minHeight: size.touch, justifyContent: 'center' },
  bold: { fontWeight: '700' },
  login: { marginTop: space.xs },
});
