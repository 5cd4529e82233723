import type { IconProps } from '../components/Icon';
import { type TextKey, t } from '../core/i18n';
import { Permission } from '../core/Permission';
import { color } from '../core/theme';
import type { SmsLogEntry } from './smsActions';

type Look = { title?: TextKey; tint: string; icon?: string };

const looks: Record<string, Look> = {
  sent: { title: 'btn.sent', tint: color.approved, icon: 'check-circle' },
  delivered: { title: 'btn.delivered', tint: color.approved, icon: 'smile' },
  pending: { title: 'btn.pending', tint: color.pending, icon: 'exclamation-circle' },
  failed: { title: 'btn.failed', tint: color.rejected, icon: 'close-circle' },
};

/** The options of the status filter. An empty id means all. */
export const STATUS_CHOICES = [
  { id: '', title: 'btn.all', tint: color.inkSoft },
  { id: 'sent', title: 'btn.sent', tint: color.approved },
  { id: 'pending', title: 'btn.pending', tint: color.pending },
  { id: 'failed', title: 'btn.failed', tint: color.rejected },
] as const;

/** The service may send a status that the app doesn't know. */
export const lookOf = (status: string): Look => looks[status] ?? { tint: color.inkSoft };

/** Whether a customer has no mobile number. False if that is unknown: they have not loaded, or the user may not see numbers. */
export const lacksNumber = (mobileNo?: string) => mobileNo !== undefined && Permission.canSeeCustomerNumbers() && !Number(mobileNo);

/** Returns the message that the SMS will be sent, and for how many people there is no number. */
export function sentText(receivers: readonly { mobile_no: string }[]) {
  const without = receivers.filter(({ mobile_no }) => lacksNumber(mobile_no)).length;
  const missing = `${t('message.noMobileNumber')}: ${without}`;
  if (without === 0) return t('message.smsWillBeSentSoon');
  return without === receivers.length ? missing : `${t('message.smsWillBeSentSoon')}\n${missing}`;
}

/** An invoice that was read has an icon of its own, whatever its status. */
export function iconOf({ status, is_web_sms_invoice, read }: SmsLogEntry): IconProps | undefined {
  const { tint, icon } = lookOf(status);
  if (is_web_sms_invoice && read) return { name: 'mark-email-read', color: tint };
  return icon ? { family: 'AntDesign', name: icon, color: tint } : undefined;
}
