import { addPage, noPage, type PageResponse, pageOf } from './rows';

/** A notification from the service. It has no id. */
export type NotificationRecord = {
  noti_type: string;
  read: boolean;
  title: string;
  message: string;
  /** Already formatted. */
  date: string;
  external_url: string;
  link_title: string;
  /** The day that the notification is about, such as that of a booking or leave. */
  other_date: string;
};

/** The number of unread notifications, in total and for each tab. */
export type NotificationCounts = {
  count: number;
  order_notifications: number;
  subscription_notifications: number;
  leave_notifications: number;
  app_notifications: number;
  db_notifications: number;
  mm_online_receipt_notification: number;
  mm_estore_noti: number;
};

/** Identifies a notification. New ones move older ones to the next page, so a later page may repeat some. */
const keyOf = ({ title, message, date }: NotificationRecord) => [title, message, date].join('\n');

type NotificationsAction =
  | { type: 'GET_NOTIFICATIONS'; data: { notifications: NotificationRecord[]; meta: PageResponse }; page: number }
  | { type: 'SET_NOTIFICATIONS_COUNT'; data: NotificationCounts }
  | { type: 'SET_UNREAD_NOTIFICATIONS_COUNT'; data: { count: number } }
  | { type: 'INCREASE_UNREAD_NOTIFICATIONS_COUNT_BY_ONE' };

const initial = {
  /** The notifications of the open tab. */
  notifications: [] as NotificationRecord[],
  unreadCount: 0,
  orderUnreadCount: 0,
  subscriptionUnreadCount: 0,
  leaveUnreadCount: 0,
  appUnreadCount: 0,
  dbUnreadCount: 0,
  onlineReceiptCount: 0,
  mmEstoreNotiCount: 0,
  meta: noPage,
};

export function notifications(state = initial, action: NotificationsAction): typeof initial {
  switch (action.type) {
    case 'GET_NOTIFICATIONS': {
      const { notifications, meta } = action.data;
      const before = action.page === 1 ? [] : state.notifications;
      return { ...state, notifications: addPage(before, notifications, keyOf), meta: pageOf(meta) };
    }
    case 'SET_NOTIFICATIONS_COUNT':
      return {
        ...state,
        unreadCount: action.data.count,
        orderUnreadCount: action.data.order_notifications,
        subscriptionUnreadCount: action.data.subscription_notifications,
        leaveUnreadCount: action.data.leave_notifications,
        appUnreadCount: action.data.app_notifications,
        dbUnreadCount: action.data.db_notifications,
        onlineReceiptCount: action.data.mm_online_receipt_notification,
        mmEstoreNotiCount: action.data.mm_estore_noti,
      };
    case 'SET_UNREAD_NOTIFICATIONS_COUNT':
      return { ...state, unreadCount: action.data.count };
    case 'INCREASE_UNREAD_NOTIFICATIONS_COUNT_BY_ONE':
      return { ...state, unreadCount: state.unreadCount + 1 };
    default:
      return state;
  }
}
