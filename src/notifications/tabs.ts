/*
 * Defines the notification tabs and chooses which of them a user sees. The code of a tab is also
 * what the requests send to the service, and its counter links it to a number in the store.
 */
import type { TextKey } from '../core/i18n';
import { Permission } from '../core/Permission';
import type { NotificationTab } from '../core/routes';
import type { State } from '../core/store';

/**
 * What remains are the fields with the number of a single tab. The list, its paging data and the
 * total for the bell are excluded, so a tab that names one of them doesn't compile.
 */
type Counter = Exclude<keyof State['notifications'], 'notifications' | 'meta' | 'unreadCount'>;
export type Tab = { code: NotificationTab; title: TextKey; subtitle: TextKey; counter: Counter };

/**
 * The screen keeps this order. With `forMc` only `a` is left; otherwise the owner sees all seven,
 * and others six.
 */
const tabs: Tab[] = [
  { code: 'a', title: 'tabs.app', subtitle: 'tabs.applicationNotification', counter: 'appUnreadCount' },
  { code: 'o', title: 'tabs.orders', subtitle: 'tabs.orderBookingNotifications', counter: 'orderUnreadCount' },
  { code: 'bc_subs_mm_db', title: 'tabs.subscriptions', subtitle: 'tabs.productsubscriptions', counter: 'subscriptionUnreadCount' },
  { code: 'mm_estore_noti', title: 'tabs.estore', subtitle: 'tabs.estore', counter: 'mmEstoreNotiCount' },
  { code: 'l', title: 'tabs.leave', subtitle: 'tabs.customerVacations', counter: 'leaveUnreadCount' },
  { code: 'onrct', title: 'tabs.paymentReceipt', subtitle: 'tabs.customerUploadedPaymentReceipt', counter: 'onlineReceiptCount' },
  { code: 'dbformm', title: 'tabs.deliveryPersion', subtitle: 'tabs.deliveryBoyNotifications', counter: 'dbUnreadCount' },
];

/** The milk-collection side has only the app's notifications. Only the owner gets those about delivery persons. */
export const tabsFor = ({ forMc }: { forMc: boolean }) =>
  tabs.filter(({ code }) => code === 'a' || (!forMc && (code !== 'dbformm' || Permission.isMilkman())));
