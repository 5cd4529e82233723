import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '../../core/i18n';
import { supportCall } from '../../core/Lib/links';
import { showToast } from '../../core/messages';
import type { ActionResult } from '../../core/server/serverCalls';
import { useBrandTone } from '../../core/side';
import { size } from '../../core/theme';
import { AppText } from '../AppText';
import { Press } from '../Press';

const WAIT = 60_000;

type Props = { send: () => Promise<ActionResult>; maxResends: number };

/** Shown below the field for a code. After a pause, it offers to send another one, and after `maxResends` times to call support. */
export function ResendCode({ send, maxResends }: Props) {
  const t = useText();
  const [left, setLeft] = useState(WAIT);
  const [resent, setResent] = useState(0);

  const isWaiting = left > 0;

  useEffect(() => {
    if (!isWaiting) return;
    // Reads the clock, since Android stops timers while the user looks for the code in another app.
    const end = performance.now() + WAIT;
    const ticks = setInterval(() => setLeft(end - performance.now()), 1000);
    return () => clearInterval(ticks);
  }, [isWaiting]);

  async function resend() {
    if (!(await send()).success) return;
    setLeft(WAIT);
    setResent(resent + 1);
    showToast(t('message.sendOTP'));
  }

  if (resent === maxResends) return <TextButton title={t('message.pleaseContatUs')} onPress={supportCall} />;
  if (!isWaiting) return <TextButton title={t('label.resendOtp')} onPress={resend} />;
  return (
    <AppText tone="inkSoft" align="center" style={styles.wait}>
      {`${t('label.pleaseWait')} ${Math.ceil(left / 1000)} ${t('label.seconds')}`}
    </AppText>
  );
}

const TextButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Press onPress={onPress} style={styles.textButton}>
    <AppText kind="strong" tone={useBrandTone()} align="center">
      {title}
    </AppText>
  </Press>
);

const styles = StyleSheet.create({
  wait: { minHeight: size.touch, paddingVertical: 13 },
  textButton: { minHeight: size.touch, justifyContent: 'center' },
});
