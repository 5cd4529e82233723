/*
 * Lists the tabs that this user may see and shows a pushed notification in a modal above them. The
 * unread numbers are requested here but travel through the store, where each `TabRow` reads its
 * own; only the load status is passed down. A press opens the tab's list, and a long press leads
 * to deleting its notifications.
 */
import { useEffect, useState } from 'react';
import { CardLayout } from '../components/CardLayout';
import { useLoad } from '../components/list/useLoad';
import { PageScroller } from '../components/Page';
import { t } from '../core/i18n';
import { askToDelete, showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import type { NotificationTab, OpenedNotification, ScreenProps } from '../core/routes';
import { NotificationDetailModal } from './NotificationDetailModal';
import { deleteNotification, getUnreadNotificationsCount } from './notificationActions';
import { TabRow } from './TabRow';
import { type Tab, tabsFor } from './tabs';

/** The tabs of the notifications, each with the number of unread ones. */
export default function Notifications({ route }: ScreenProps<'notifications'>) {
  // The screen can be opened without parameters; then there is no notification to show and `forMc`
  // is false.
  const { notification, forMc = false } = route.params ?? {};
  const { status } = useLoad(getUnreadNotificationsCount);
  const [opened, setOpened] = useState<OpenedNotification>();

  // Another push message may be tapped while this screen shows.
  useEffect(() => {
    // The effect compares objects, not texts, so a new object with the same text opens the modal
    // again. One without a title leaves the modal as it is.
    if (notification?.title) setOpened(notification);
  }, [notification]);

  return (
    <PageScroller>
      <CardLayout cardItemStyle={{ paddingVertical: 0, paddingHorizontal: 0 }}>
        {tabsFor({ forMc }).map((tab, index) => (
          <TabRow
            key={tab.code}
            {...tab}
            first={index === 0}
            status={status}
            onPress={() => navigate('notificationList', { tab: tab.code })}
            onLongPress={() => askToDeleteAll(tab)}
          />
        ))}
      </CardLayout>
      <NotificationDetailModal notification={opened} onClose={() => setOpened(undefined)} />
    </PageScroller>
  );
}

const askToDeleteAll = (tab: Tab) => askToDelete({ whom: t(tab.title), onYes: () => deleteAll(tab.code) });

/**
 * `deleteNotification` also stores the new numbers, so the rows update without another request.
 * After a failure, this shows no toast.
 */
async function deleteAll(tab: NotificationTab) {
  if ((await deleteNotification(tab)).success) showToast(t('message.deleted'));
}
