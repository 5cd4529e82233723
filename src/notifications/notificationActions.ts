import { apiDelete, apiGet, apiPatch, apiPost } from '../core/apiClient';
import type { NotificationTab } from '../core/routes';
import { blockingCall, underWaitDialog } from '../core/serverCalls';
import type { NotificationCounts, NotificationRecord } from '../core/slices/notifications';
import type { PageAnswer } from '../core/slices/rows';
import { post, store } from '../core/store';

const PATH = '/api/v1/push_notifications';

/** The first page takes the place of whatever tab was held, the next ones are added to it. */
export async function getNotifications({ page, tab }: { page: number; tab: NotificationTab }) {
  const { locale } = store.getState().user.lang;
  const answer = await apiGet<{ notifications: NotificationRecord[]; meta: PageAnswer }>(PATH, { locale, page, tab });
  if (answer.ok) post({ type: 'GET_NOTIFICATIONS', data: answer.data, page });
  return { success: answer.ok };
}

export async function getUnreadNotificationsCount() {
  const answer = await apiGet<NotificationCounts>(`${PATH}/unread_notification_count`);
  if (answer.ok) post({ type: 'SET_NOTIFICATIONS_COUNT', data: answer.data });
  return answer.ok;
}

/** For the bell: the counts of the tabs stay as they are. */
export async function getTotalUnreadNotificationsCount() {
  const answer = await apiGet<{ count: number }>(`${PATH}/total_unread_notification_count`);
  if (answer.ok) post({ type: 'SET_UNREAD_NOTIFICATIONS_COUNT', data: answer.data });
  return answer.ok;
}

export async function markRead(tab: NotificationTab) {
  const answer = await apiPatch<NotificationCounts>(`${PATH}/mark_read`, { tab });
  if (answer.ok) post({ type: 'SET_NOTIFICATIONS_COUNT', data: answer.data });
  return answer.ok;
}

/** Deletes every notice of a tab. */
export async function deleteNotification(tab: NotificationTab) {
  const counts = await blockingCall(apiDelete<NotificationCounts>(`${PATH}/${tab}`));
  if (counts) post({ type: 'SET_NOTIFICATIONS_COUNT', data: counts });
  return counts !== undefined;
}

/** A free text to chosen customers, as a notification of their app. The caller shows the `error` of a refusal. */
export async function sendCustomMessageToCustomers({ message, customerIds }: { message: string; customerIds: number[] }) {
  const body = { message, customer_ids: customerIds };
  const call = apiPost<{ success: boolean; error?: string }>(`${PATH}/send_custom_message_to_customers`, body);
  const answer = await underWaitDialog(call);
  if (!answer.ok) return { success: false };
  return answer.data.success ? { success: true } : { success: false, error: answer.data.error };
}

export const increaseUnreadNotificationCountByOne = () => post({ type: 'INCREASE_UNREAD_NOTIFICATIONS_COUNT_BY_ONE' });
