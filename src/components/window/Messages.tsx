import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../../core/i18n';
import { type Alert, closeAlert, closeSnackbar, floating, type Snackbar } from '../../core/messages';
import { notePress } from '../../core/taps';
import { color, radius, shadow, space } from '../../core/theme';
import { backButton } from '../../platform/backButton';
import { AppText, littleLarger } from '../AppText';
import { Button } from '../Button';
import { ButtonRow } from '../ButtonRow';
import { Icon } from '../Icon';
import { Backdrop, Press } from '../Press';
import { useAnnounce } from '../useAnnounce';
import { useMessageBottom } from './clearOfMessages';
import { Dialog } from './Dialog';
import { Overlay } from './Overlay';

/** Shows the alerts, the snackbar and the toast of core/messages. */
export function Messages() {
  const { alerts, snackbar, toast } = floating.use();
  useAnnounce(toast?.message);
  return (
    <>
      {alerts.map((alert) => (
        <AlertBox key={alert.id} {...alert} />
      ))}
      {(snackbar || toast) && (
        <Overlay layer="message">
          <Floating snackbar={snackbar} toast={toast} />
        </Overlay>
      )}
    </>
  );
}

/** The snackbar and the toast. They have a component of their own because the hooks need the safe area inside the overlay. */
function Floating({ snackbar, toast }: Omit<ReturnType<typeof floating.get>, 'alerts'>) {
  const { top } = useSafeAreaInsets();
  const [height, setHeight] = useState(80);
  const bottom = useMessageBottom(height, snackbar?.touchedY);
  // Success messages show over the header, since users seldom press something there next. Long ones don't fit.
  const isAtTop = snackbar && (bottom === undefined || (snackbar.isAtTop ?? (!snackbar.isError && !isLong(snackbar))));
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.foot, isAtTop ? [styles.head, { top }] : { bottom }]}
    >
      {toast && (
        <View role="status" style={styles.toast}>
          <AppText tone="white" align="center" maxFontSizeMultiplier={littleLarger}>
            {toast.message}
          </AppText>
        </View>
      )}
      {snackbar && <Bar {...snackbar} isAtTop={isAtTop} />}
    </View>
  );
}

/** Whether the text needs the full width, with the button below it. */
const isLong = ({ message }: Snackbar) => message.length > 70;

function Bar({ id, ...snackbar }: Snackbar & { id: number }) {
  const { message, isError, btnText, onPressCallback, isAtTop } = snackbar;
  const isTall = isLong(snackbar);
  useAnnounce(message);
  // The phone's back button counts as a press too. Returning false leaves it to the other handlers.
  useEffect(
    () =>
      backButton.listen(() => {
        notePress();
        return false;
      }),
    [],
  );
  return (
    <View role="alert" style={[styles.bar, isAtTop && !isTall && styles.short, isError && styles.error, isTall && styles.tall]}>
      <View style={[styles.line, !isTall && styles.text]}>
        {isError && <Icon name="error" size={26} />}
        <AppText kind="strong" tone={isError ? 'ink' : 'white'} numberOfLines={8} maxFontSizeMultiplier={littleLarger} style={styles.text}>
          {message}
        </AppText>
      </View>
      {/* A tap anywhere on a success message closes it. An error only closes by its button. */}
      {!isError && <Backdrop onPress={() => closeSnackbar(id)} />}
      <Press
        style={[styles.chip, isTall && styles.below]}
        onPress={() => {
          closeSnackbar(id);
          onPressCallback?.();
        }}
      >
        <AppText kind="strong" tone="amber" maxFontSizeMultiplier={littleLarger}>
          {btnText}
        </AppText>
      </Press>
    </View>
  );
}

function AlertBox({ id, title, message, buttons = [{ text: t('btn.ok') }], dismissable = true }: Alert & { id: number }) {
  useAnnounce(message);
  const close = (button?: (typeof buttons)[number]) => {
    closeAlert(id);
    void button?.onPress?.();
  };
  const cancel = () => close(buttons.find((button) => button.cancel));
  return (
    <Dialog visible title={title} onClose={dismissable ? cancel : undefined} closeOnTap={dismissable}>
      {message && <AppText align="center">{message}</AppText>}
      <ButtonRow>
        {buttons.map((button) => (
          <Button
            key={button.text}
            title={button.text}
            look={button.cancel ? 'plain' : button.danger ? 'danger' : 'main'}
            onPress={() => close(button)}
          />
        ))}
      </ButtonRow>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  foot: { position: 'absolute', left: 0, right: 0, padding: space.s, gap: space.s, pointerEvents: 'box-none' },
  // Leaves the header's back button free.
  head: { left: 50, paddingVertical: 2, flexDirection: 'column-reverse' },
  toast: {
    maxWidth: 480,
    alignSelf: 'center',
    paddingVertical: space.s,
    paddingHorizontal: space.l,
    borderRadius: radius.panel,
    backgroundColor: color.inkSoft,
    // Lets presses through to a button below.
    pointerEvents: 'none',
  },
  bar: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    // With the padding around it, as high as a phone's header.
    minHeight: 52,
    paddingRight: space.s,
    paddingLeft: space.m,
    borderRadius: radius.card,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    backgroundColor: color.ink,
    ...shadow.float,
  },
  // Leaves the buttons at the right end of the header free.
  short: { width: 'auto', alignSelf: 'flex-start' },
  error: { paddingVertical: space.s, backgroundColor: color.danger },
  tall: { paddingTop: space.xs, flexDirection: 'column', alignItems: 'stretch' },
  line: { paddingVertical: space.xs, flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flexShrink: 1 },
  chip: {
    minHeight: 48,
    paddingHorizontal: space.m,
    borderRadius: radius.control,
    backgroundColor: color.ink,
    justifyContent: 'center',
  },
  below: { alignSelf: 'flex-end' },
});
