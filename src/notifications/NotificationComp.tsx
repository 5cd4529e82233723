import { StyleSheet } from 'react-native';
import { Badge } from '../components/Badge';
import { IconButton } from '../components/IconButton';
import { useList } from '../components/list/useList';
import { onlyLosses } from '../components/useReturn';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { getTotalUnreadNotificationsCount } from './notificationActions';

/** The bell of a dashboard's header, with the number of unread notices; `forMc` leads to those of milk collection. */
export function NotificationComp({ forMc }: { forMc?: boolean }) {
  const t = useText();
  const unread = useAppSelector((state) => state.notifications.unreadCount);
  // Nothing that the user changes brings a notice.
  const { status } = useList(getTotalUnreadNotificationsCount, { changes: onlyLosses });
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
