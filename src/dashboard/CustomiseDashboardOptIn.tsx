import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Picture } from '../components/Picture';
import { useLeave } from '../components/useLeave';
import { useClearOfMessages } from '../components/window/clearOfMessages';
import { logout } from '../core/authActions';
import { useText } from '../core/i18n';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { space } from '../core/theme';
import { activeCustomiseDashboard } from './dashboardActions';

/** Offers to enable the customised dashboard. This changes the account, so the user has to sign in again. */
export function CustomiseDashboardOptIn() {
  const t = useText();
  const [loading, setLoading] = useState(false);
  const button = useClearOfMessages();
  const { hasLeft } = useLeave();

  async function activate() {
    setLoading(true);
    const { success, message } = await activeCustomiseDashboard();
    setLoading(false);
    if (!success) return showSnackbarMessage({ message, isError: true });
    // On another screen, the user would lose what they are typing. The dashboard then changes at their next sign-in.
    if (!hasLeft()) await logout();
  }

  const ask = () =>
    showAlert({
      title: t('customiseDashboard.customiseDashboardActive'),
      message: t('customiseDashboard.DoYouWantToActive'),
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: t('btn.yes'), onPress: activate },
      ],
    });

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Picture name="appIcon" size={76} disc={120} />
      <AppText align="center">{t('customiseDashboard.youWantToEnableThisFeature')}</AppText>
      <View {...button} style={styles.button}>
        <Button title={t('label.active').toUpperCase()} loading={loading} onPress={ask} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Leaves room for the screen's hint below the button, except on a short screen.
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl, paddingBottom: 230 },
  button: { alignSelf: 'stretch' },
});
