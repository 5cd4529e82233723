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

/** What the log can be limited to; the empty text stands for all. */
export const STATUS_CHOICES = [
  { id: '', title: 'btn.all', tint: color.inkSoft },
  { id: 'sent', title: 'btn.sent', tint: color.approved },
  { id: 'pending', title: 'btn.pending', tint: color.pending },
  { id: 'failed', title: 'btn.failed', tint: color.rejected },
] as const;

/** The service may know more words than the app. */
export const lookOf = (status: string): Look => looks[status] ?? { tint: color.inkSoft };

/** Not known of customers who were not loaded, nor to those who may not see numbers. */
export const lacksNumber = (mobileNo?: string) => mobileNo !== undefined && Permission.canSeeCustomerNumbers() && !Number(mobileNo);

/** Says that the texts go out, and to how many people they can't. */
export function sentText(receivers: readonly { mobile_no: string }[]) {
  const without = receivers.filter(({ mobile_no }) => lacksNumber(mobile_no)).length;
  const missing = `${t('message.noMobileNumber')}: ${without}`;
  if (without === 0) return t('message.smsWillBeSentSoon');
  return without === receivers.length ? missing : `${t('message.smsWillBeSentSoon')}\n${missing}`;
}

/** An invoice that was read is worth more than one that arrived. */
export function iconOf({ status, is_web_sms_invoice, read }: SmsLogEntry): IconProps | undefined {
  const { tint, icon } = lookOf(status);
  if (is_web_sms_invoice && read) return { name: 'mark-email-read', color: tint };
  return icon ? { family: 'AntDesign', name: icon, color: tint } : undefined;
}
