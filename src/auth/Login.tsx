import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { fabRoom } from '../components/Fab';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { space } from '../core/theme';
import { AuthContainer } from './AuthContainer';
import { LoginForm } from './LoginForm';

/** The first screen of the app. Keep it light, since everything that it imports delays the start. */
export function Login() {
  return (
    <AuthContainer heading="Login!" title="Welcome Back!" subTitle="Login to your account securely.">
      <LoginForm />
      <SignupBtn />
    </AuthContainer>
  );
}

function SignupBtn() {
  const t = useText();
  return (
    <>
      <AppText tone="inkSoft" align="center" style={styles.invitation}>
        {t('message.dontHaveAccountSignup')}
      </AppText>
      <Button title={t('label.signup')} look="outline" style={styles.signup} onPress={() => navigate('registration')} />
    </>
  );
}

const styles = StyleSheet.create({
  invitation: { marginTop: 'auto', paddingTop: space.l, marginBottom: space.s },
  // Leaves room for the help button, even with a long title on the narrowest phone.
  signup: { alignSelf: 'center', minWidth: 140, marginHorizontal: fabRoom - space.l },
});
