/*
 * Shows one entry of the SMS log in a sheet, with its text, status, times and SMS count. `lookOf`
 * gives the title and colour for the status, so a status that the app doesn't know still appears,
 * as its raw string beside a neutral dot. Only a failed SMS gets a button, which asks the service
 * to send it again. The entry itself is not changed here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { isEmpty } from '../core/Lib/values';
import { showToast } from '../core/messages';
import { color, radius, space } from '../core/theme';
import { resendSms, type SmsLogEntry } from './smsActions';
import { lookOf } from './smsStatus';

type Props = { entry: SmsLogEntry; visible: boolean; onClose: () => void };

/** The details of an SMS. After sending it again, its new status shows when the log next loads. */
export function ShowMoreOptions({ entry, visible, onClose }: Props) {
  const t = useText();
  const { status, status_remark, read } = entry;
  const { title, tint } = lookOf(status);
  // Parts that don't apply become falsy and are dropped before the join, so they leave no stray
  // spaces. An unread SMS with the remark 'Expired' gives the title followed by '(Expired)'.
  const state = [title ? t(title) : status, read && '(Read)', !isEmpty(status_remark) && `(${status_remark})`].filter(Boolean).join(' ');

  async function resend() {
    // After a failure the sheet stays open, so that the user can press the button again.
    if (!(await resendSms({ id: entry.id })).success) return;
    showToast(t('message.smsWillBeSentSoon'));
    onClose();
  }

  const line = (label: string, value: string | number) => (
    <AppText kind="note" tone="inkSoft">
      {label}: {value}
    </AppText>
  );
  return (
    <Sheet visible={visible} onClose={onClose} title={`#${entry.receiver_position} ${entry.receiver_name}`} height={0.5}>
      <AppText selectable style={styles.message}>
        {entry.message}
      </AppText>
      <View style={styles.status}>
        <View style={[styles.dot, { backgroundColor: tint }]} />
        <AppText style={styles.fill}>
          {t('label.status')}: <AppText style={styles.bold}>{state}</AppText>
        </AppText>
        {status === 'failed' && <Button small look="outline" title="Resend" icon={{ name: 'refresh' }} onPress={resend} />}
      </View>
      {line(t('label.createdAt'), entry.created_at)}
      {line(t('label.sentAt'), entry.sent_time)}
      {line(t('label.smsCount'), entry.sms_count)}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  message: { paddingBottom: space.m, borderBottomWidth: 1, borderColor: color.hair },
  status: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: space.s },
  dot: { width: 12, height: 12, borderRadius: radius.round },
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
});
