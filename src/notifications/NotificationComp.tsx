import { StyleSheet } from 'react-native';
import { Badge } from '../components/Badge';
import { IconButton } from '../components/IconButton';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { getTotalUnreadNotificationsCount } from './notificationActions';

/** The bell in a dashboard's header, with the number of unread notifications. `forMc`: it opens only those of the milk-collection side. */
export function NotificationComp({ forMc }: { forMc?: boolean }) {
  const t = useText();
  const unread = useAppSelector((state) => state.notifications.unreadCount);
  // Only the service creates notifications, so the user's own changes need no reload.
  const { status } = useList(getTotalUnreadNotificationsCount, { staleAfter: 'losses' });
  const isCounted = status === 'ready' || unread > 0;
  const count = unread > 10 ? '9+' : unread;
  return (
    <IconButton
      label={isCounted ? `${t('header.notifications')} ${count}` : t('header.notifications')}
      family="FontAwesome"
      name="bell-o"
      size={20}
      color={color.white}
      style={styles.bell}
      onPress={() => navigate('notifications', forMc ? { forMc } : undefined)}
    >
      {isCounted && <Badge value={count} tint={unread > 0 ? color.amber : color.line} style={styles.badge} />}
    </IconButton>
  );
}

const styles = StyleSheet.create({
  bell: { marginRight: space.xs },
  badge: { position: 'absolute', top: 4, right: 2 },
});
