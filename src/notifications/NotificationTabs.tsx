/*
 * Connects the pages that the service returns for one tab to a list. `load` goes to `useList`, the
 * result's `show` puts the rows into the store, and the list draws the rows from there.
 */
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import type { ScreenProps } from '../core/routes';
import { useAppSelector } from '../core/store';
import { Notification } from './Notification';
import { NotificationLoader } from './NotificationLoader';
import { getNotifications, markRead } from './notificationActions';

/** The notifications of one tab. When the first page shows, all of them count as read. */
export default function NotificationTabs({ route }: ScreenProps<'notificationList'>) {
  const { tab } = route.params;
  const t = useText();
  const notifications = useAppSelector((state) => state.notifications.notifications);
  const load = async (page: number) => {
    const result = await getNotifications({ page, tab });
    // A failed result and the later pages go back unchanged, so loading page 2 doesn't mark the
    // tab as read again.
    if (!result.success || page > 1) return result;
    // Marking is tied to `show`, not to the answer: a first page that arrives but is never shown
    // leaves the tab unread.
    const show = () => {
      result.show();
      void markRead(tab);
    };
    return { ...result, show };
  };
  const list = useList(load, { wanted: tab });
  return (
    <List
      list={list}
      data={notifications}
      keyExtractor={(_, index) => String(index)}
      renderItem={(notification) => <Notification notification={notification} />}
      waiting={<NotificationLoader iRow={6} />}
      empty={<NoData text={t('message.noNotificationMsg')} image="notificationIcon" />}
    />
  );
}
