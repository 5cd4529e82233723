import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { NoData } from '../components/NoData';
import { ActivityLoaderContent } from '../components/Placeholders';
import { useText } from '../core/i18n';
import type { ScreenProps } from '../core/routes';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { Notification } from './Notification';
import { NotificationLoader } from './NotificationLoader';
import { getNotifications, markRead } from './notificationActions';

/** The notices of one kind, page by page. The first page counts as having read them all. */
export default function NotificationTabs({ route }: ScreenProps<'notificationList'>) {
  const { tab } = route.params;
  const t = useText();
  const { notifications, meta } = useAppSelector((state) => state.notifications);
  const [status, setStatus] = useState<'first' | 'more' | 'idle' | 'failed'>('first');

  useEffect(() => {
    const loadFirst = async () => {
      const { success } = await getNotifications({ page: 1, tab });
      setStatus(success ? 'idle' : 'failed');
      if (success) void markRead(tab);
    };
    void loadFirst();
  }, [tab]);

  async function loadMore() {
    if (status !== 'idle' || !meta.nextPage) return;
    setStatus('more');
    await getNotifications({ page: meta.nextPage, tab });
    setStatus('idle');
  }

  if (status === 'first') return <NotificationLoader iRow={6} />;
  // After a failure the store still holds another tab's notices.
  if (status === 'failed') return <NoData />;
  if (notifications.length === 0) return <NoData text={t('message.noNotificationMsg')} image="notificationIcon" />;
  return (
    <FlashList
      data={notifications}
      renderItem={({ item }) => <Notification notification={item} />}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingVertical: space.xs }}
      onEndReachedThreshold={0.5}
      onEndReached={() => void loadMore()}
      ListFooterComponent={status === 'more' ? <ActivityLoaderContent /> : null}
    />
  );
}
