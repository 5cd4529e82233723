/*
 * Lists the support tickets that match one filter, loading them page by page, and opens the
 * comments of a ticket when its row is pressed. Each tab has its own list state, so loading or
 * refreshing one doesn't touch the rows of another. The row passes its whole ticket along, and the
 * next screen shows the title and message from it. If there are no tickets, a button leads to the
 * customer app's store page.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { useList } from '../../components/list/useList';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { openStorePage } from '../../core/Lib/links';
import { navigate } from '../../core/navigation';
import type { SupportTicket } from '../../core/routes';
import { settings } from '../../core/settings';
import { color, space } from '../../core/theme';
import { NotificationLoader } from '../../notifications/NotificationLoader';
import { getHelpTickets, type TicketFilter } from './ticketActions';

/** The tickets with one status. */
export function TicketTab({ filter }: { filter: TicketFilter }) {
  const t = useText();
  // The filter goes along with each page request, so the further pages belong to the same status
  // as the first.
  const list = useList<SupportTicket>(
    async (nextPage) => {
      const result = await getHelpTickets({ nextPage, filter });
      if (!result.success) return result;
      // If the response has no `meta`, `nextPage` is undefined, the same as for a list that isn't
      // split into pages.
      return { success: true, rows: result.data.tickets, nextPage: result.data.meta?.next_page };
    },
    { staleAfter: 'changesByOthers' },
  );
  return (
    <List
      list={list}
      data={list.rows}
      keyExtractor={({ id }) => `help-${id}`}
      renderItem={(ticket) => <TicketRow ticket={ticket} />}
      waiting={<NotificationLoader iRow={6} />}
      isFlush
      empty={
        <NoData image="CustomerHelpDeskImg" text={t('message.noTicketCusApp')}>
          <Button look="outline" title={t('btn.openCustomerApp')} onPress={() => openStorePage(settings.customerAppPackage)} />
        </NoData>
      }
    />
  );
}

/**
 * A missing comment count is shown as 0, and both cases get the pale tint, so tickets with
 * comments stand out. The line at the bottom joins id, type and status: 12, 'Order' and 'Open'
 * become "#12 • Order • Open".
 */
function TicketRow({ ticket }: { ticket: SupportTicket }) {
  const { id, title, message, support_type, status, comments_count, created_at } = ticket;
  return (
    <Press accessibilityLabel={title} onPress={() => navigate('cusAppTicketComments', { ticket })} style={styles.row}>
      <View style={styles.line}>
        <AppText kind="strong" numberOfLines={2} style={styles.fill}>
          {title}
        </AppText>
        <Badge value={comments_count ?? 0} tint={comments_count ? undefined : color.hair} />
      </View>
      <AppText tone="inkSoft" numberOfLines={1}>
        {message}
      </AppText>
      <View style={styles.line}>
        <AppText kind="note" tone="inkNote" numberOfLines={1} style={styles.fill}>
          {[`#${id}`, support_type, status].join(' • ')}
        </AppText>
        <AppText kind="note" tone="inkNote">
          {created_at}
        </AppText>
      </View>
    </Press>
  );
}

/**
 * `fill` lets the text take the space that the badge or the time leaves, so a long title wraps
 * within its part of the line instead of pushing the badge out.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: {
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    gap: 3,
    borderBottomWidth: 1,
    borderColor: color.hair,
    backgroundColor: color.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
