import { t } from '../../core/i18n';
import { apiPost } from '../../core/server/apiClient';
import { reasonOf } from '../../core/server/refusal';
import { type ActionResult, backgroundCall, isAny, isYes } from '../../core/server/serverCalls';

export type ContactForm = { name: string | null; mobileNo: string | null; email: string | null; message: string | null };

/** Sends a message to the app's support. Returns the text to show, after a success or a failure. */
export async function supportUsAction({ name, mobileNo, email, message }: ContactForm): Promise<ActionResult> {
  const contact_us = { mobile_no: mobileNo, email, name, message };
  const result = await backgroundCall(
    apiPost('/api/v1/contact_us', { contact_us }, { isUnlisted: true }),
    { success: isYes, messages: isAny<string[]> },
    { screenTells: true },
  );
  return result.success ? { success: true, message: reasonOf(result.data) ?? t('label.successful') } : result;
}
