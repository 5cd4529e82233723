/*
 * Draws whatever the shared `floating` state holds at the moment, so code outside the component
 * tree can show messages by changing that state. Alerts become dialogs of their own, while the
 * toast and the snackbar share one strip at the foot of the screen, on the overlay layer for
 * messages. A press on a button removes its message from the state by id first and then runs the
 * caller's callback.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../core/i18n';
import { type Alert, closeAlert, closeSnackbar, floating } from '../core/messages';
import { color, radius, shadow, space } from '../core/theme';
import { AppText } from './AppText';
import { Dialog } from './Dialog';
import { Icon } from './Icon';
import { Overlay } from './Overlay';
import { Button, Press } from './Press';

/** Alerts, the snackbar and the toast that any code may ask for (see core/messages). */
export function Messages() {
  // Alerts are a list and can be open together, but there is one place each for a snackbar and a
  // toast.
  const { alerts, snackbar, toast } = floating.use();
  const insets = useSafeAreaInsets();
  return (
    <>
      {alerts.map((alert) => (
        <AlertBox key={alert.id} {...alert} />
      ))}
      {(snackbar || toast) && (
        <Overlay layer="message">
          <View style={[styles.foot, { bottom: insets.bottom + space.s }]}>
            {toast && (
              <View role="status" style={styles.toast}>
                <AppText tone="white" align="center">
                  {toast.message}
                </AppText>
              </View>
            )}
            {snackbar && (
              <View role="alert" style={[styles.bar, { backgroundColor: snackbar.isError ? color.danger : color.ink }]}>
                {snackbar.isError && <Icon name="error" size={26} />}
                <AppText kind="strong" tone={snackbar.isError ? 'ink' : 'white'} numberOfLines={6} style={styles.text}>
                  {snackbar.message}
                </AppText>
                <Press
                  style={styles.chip}
                  onPress={() => {
                    // Closes before the callback runs, so whatever the callback shows is set after
                    // this change to the state.
                    closeSnackbar(snackbar.id);
                    snackbar.onPressCallback?.();
                  }}
                >
                  <AppText kind="strong" tone="amber">
                    {snackbar.btnText}
                  </AppText>
                </Press>
              </View>
            )}
          </View>
        </Overlay>
      )}
    </>
  );
}

/**
 * The OK button stands in only when `buttons` is undefined; an empty list stays empty. Button
 * texts serve as React keys, so they must differ within one alert.
 */
function AlertBox({ id, title, message, buttons = [{ text: t('btn.ok') }], dismissable = true }: Alert & { id: number }) {
  const close = () => closeAlert(id);
  // With `dismissable` false the dialog gets neither a close handler nor closing by tap, which
  // leaves closing to the buttons.
  return (
    <Dialog visible title={title} onClose={dismissable ? close : undefined} closeOnTap={dismissable}>
      {message && <AppText align="center">{message}</AppText>}
      <View style={styles.buttons}>
        {buttons.map(({ text, cancel, onPress }) => (
          <Button
            key={text}
            small
            title={text}
            look={cancel ? 'plain' : 'main'}
            style={styles.button}
            onPress={() => {
              // Each button closes the alert, even one without `onPress`. An alert that `onPress`
              // opens is therefore added after this one is gone.
              close();
              onPress?.();
            }}
          />
        ))}
      </View>
    </Dialog>
  );
}

/**
 * The bar fills the strip up to 600 wide, then stays centred. Its text takes the room left by icon
 * and chip, so a long message wraps instead of pushing the chip out.
 */
const styles = StyleSheet.create({
  foot: { position: 'absolute', left: space.s, right: space.s, gap: space.s, alignItems: 'center', pointerEvents: 'box-none' },
  toast: {
    maxWidth: 480,
    paddingVertical: space.s,
    paddingHorizontal: space.l,
    borderRadius: radius.panel,
    backgroundColor: color.inkSoft,
    // It says something and is gone: the button under it can be pressed.
    pointerEvents: 'none',
  },
  bar: {
    width: '100%',
    maxWidth: 600,
    minHeight: 60,
    padding: space.s,
    paddingLeft: space.m,
    borderRadius: radius.card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    ...shadow.float,
  },
  text: { flex: 1 },
  chip: { minHeight: 48, paddingHorizontal: space.m, borderRadius: radius.control, backgroundColor: color.ink, justifyContent: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, marginTop: space.s },
  button: { flexGrow: 1 },
});
