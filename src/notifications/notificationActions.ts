/*
 * Makes the requests about notifications and puts their answers into the store. Each call names
 * the shape that it expects, and screens get a result with `success` while they read the data from
 * the store. Loading, marking and deleting share `keepCounts`, so the tabs' numbers follow each of
 * these answers. A page of notifications is different: it reaches the store only when the caller
 * runs the result's `show`.
 */
import type { NotificationTab } from '../core/routes';
import { apiDelete, apiGet, apiPost, apiRequest } from '../core/server/apiClient';
import { loadPage } from '../core/server/loadPage';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isRecord, isYes } from '../core/server/serverCalls';
import type { NotificationCounts, NotificationRecord } from '../core/slices/notifications';
import type { PageResponse } from '../core/slices/rows';
import { dispatch, store } from '../core/store';

const PATH = '/api/v1/push_notifications';

/**
 * Prepares one page of a tab. The action carries the page number because page 1 replaces the rows
 * in the store, while later pages are added to them.
 */
export function getNotifications({ page, tab }: { page: number; tab: NotificationTab }) {
  // Read for each request, so a change of language applies from the next page on.
  const { locale } = store.getState().user.lang;
  const shape = { notifications: isList<NotificationRecord>, meta: isRecord<PageResponse> };
  const call = backgroundCall(apiGet(PATH, { locale, page, tab }), shape);
  return loadPage(call, (data) => ({ type: 'GET_NOTIFICATIONS', data, page }));
}

/** Stores the numbers of unread notifications, which the service returns after each change. */
async function keepCounts(call: ReturnType<typeof backgroundCall<typeof isRecord<NotificationCounts>>>): Promise<ActionResult> {
  // After a failure the previous numbers stay, and the caller still gets the result.
  const result = await call;
  if (result.success) dispatch({ type: 'SET_NOTIFICATIONS_COUNT', data: result.data });
  return result;
}

/**
 * The result has no data that the caller must store; the numbers are in the store by the time the
 * promise resolves.
 */
export const getUnreadNotificationsCount = () =>
  keepCounts(backgroundCall(apiGet(`${PATH}/unread_notification_count`), isRecord<NotificationCounts>));

/** For the bell. The numbers of the tabs don't change. */
export async function getTotalUnreadNotificationsCount(): Promise<ActionResult> {
  // This answer has a single `count`, so it has its own action and doesn't go through
  // `keepCounts`.
  const result = await backgroundCall(apiGet(`${PATH}/total_unread_notification_count`), { count: isAny<number> });
  if (result.success) dispatch({ type: 'SET_UNREAD_NOTIFICATIONS_COUNT', data: result.data });
  return result;
}

/**
 * Runs as a background call, since it follows the display of a list and the user didn't ask for
 * it. Deleting uses a blocking call instead.
 */
export const markRead = (tab: NotificationTab) =>
  keepCounts(backgroundCall(apiRequest(`${PATH}/mark_read`, { tab }, { method: 'PATCH' }), isRecord<NotificationCounts>));

/** Deletes all notifications of a tab. */
export const deleteNotification = (tab: NotificationTab) =>
  keepCounts(blockingCall(apiDelete(`${PATH}/${tab}`), isRecord<NotificationCounts>));

/** Sends a free text to chosen customers, as a notification in the customer app. */
export const sendCustomMessageToCustomers = (fields: { message: string; customerIds: number[] }): Promise<ActionResult> =>
  blockingCall(
    apiPost(`${PATH}/send_custom_message_to_customers`, { message: fields.message, customer_ids: fields.customerIds }),
    { success: isYes },
    { screenTells: true },
  );

/**
 * Changes only the store, without a request, so the bell can react as soon as a push message
 * arrives.
 */
export const increaseUnreadNotificationCountByOne = () => dispatch({ type: 'INCREASE_UNREAD_NOTIFICATIONS_COUNT_BY_ONE' });
