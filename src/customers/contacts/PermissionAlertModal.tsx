/*
 * Shows one of two dialogs, depending on the permission status it is given. With `blocked`, it
 * describes the way to the phone's settings and has a button that opens them. With any other
 * status, it explains the need for the contacts and leaves the request itself to the caller
 * through `onAllow`. It holds no state: the caller shows it by passing a status and closes it by
 * clearing that status in `onHide`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { Icon } from '../../components/Icon';
import { IconButton } from '../../components/IconButton';
import { useLeave } from '../../components/useLeave';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { openSettings } from '../../core/Lib/phonePermissions';
import { navigate } from '../../core/navigation';
import { color, space } from '../../core/theme';
import type { Answer } from '../../platform/permissions';

type Props = {
  /** Why the app can't read the contacts. Without a status, the dialog is closed. */
  status?: Answer;
  /**
   * Has to clear `status`, since the dialog stays visible as long as there is one.
   */
  onHide: () => void;
  /**
   * Called without `onHide` before it, so the caller also decides when the dialog goes away.
   */
  onAllow: () => void;
};

/** Explains why the app needs the contacts, before the phone asks for permission. If the phone no longer asks, tells where to grant it. */
export function PermissionAlertModal({ status, onHide, onAllow }: Props) {
  const t = useText();
  const { goBack } = useLeave();
  // Refusing means leaving the screen as well, as it has nothing to list without the contacts. The
  // dialog is hidden first, then the screen goes back.
  const leave = () => {
    onHide();
    goBack();
  };
  // Visibility follows from `status` alone. A closed dialog has no status and so falls into the
  // second branch below, not the `blocked` one.
  return (
    <Dialog visible={status !== undefined} onClose={leave} label={t('message.contactAccessRequired')}>
      {status === 'blocked' ? (
        <>
          <View style={styles.head}>
            <AppText kind="title" tone="danger" style={styles.fill}>
              {t('message.alert')}
            </AppText>
            <IconButton name="close" label={t('btn.close')} onPress={leave} />
          </View>
          <AppText>{t('message.bulkCustomerPermissionErrorMessage')}</AppText>
          <AppText>{'Go to your >> App Permissions >> Contacts >> and Press Allow'}</AppText>
          <Button
            title="Open Setting"
            onPress={() => {
              // Not awaited, so the screen is left at once and doesn't wait for the settings to
              // open. The contacts permission is checked again when the user next opens the
              // screen.
              void openSettings();
              leave();
            }}
          />
        </>
      ) : (
        <>
          <View style={styles.icon}>
            <Icon name="contact-phone" size={44} color={color.brandDark} />
          </View>
          <AppText kind="title" align="center">
            {t('message.contactAccessRequired')}
          </AppText>
          <AppText>{t('label.contactAccessMessage')}</AppText>
          <AppText kind="note" tone="inkSoft">
            {t('message.contactAccessConsentMessage1')}
            <AppText
              kind="note"
              tone="milk"
              accessibilityRole="link"
              style={styles.link}
              onPress={() => {
                // Only hides the dialog and doesn't go back, unlike `leave`, because the user is
                // moving on to the policy and hasn't refused.
                onHide();
                navigate('policy');
              }}
            >
              {` ${t('tabs.privacyPolicy')} `}
            </AppText>
            {t('message.contactAccessConsentMessage2')}
          </AppText>
          <View style={styles.buttons}>
            <Button look="outline" title="No Thanks" onPress={leave} style={styles.button} />
            <Button title="Allow Contact" onPress={onAllow} style={styles.button} />
          </View>
        </>
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center' },
  icon: { alignItems: 'center' },
  link: { fontWeight: '700', textDecorationLine: 'underline' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, marginTop: space.s },
  button: { flexGrow: 1 },
});
