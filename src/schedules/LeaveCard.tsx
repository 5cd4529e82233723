/*
 * Draws one leave as a row: a photo, then the customer with the remark, then the date and the
 * delete button. It keeps no state and deletes nothing itself: the button only calls `onDelete`,
 * and the parent decides whether to ask first.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { IconButton } from '../components/IconButton';
import { Photo } from '../components/Picture';
import { useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { color, space } from '../core/theme';
import type { Leave } from './customerHolidayActions';

/** A customer's leave. The date is right above the delete button, so that nobody deletes the wrong leave. */
export function LeaveCard({ leave, onDelete }: { leave: Leave; onDelete: () => void }) {
  const t = useText();
  // `created_at` is shown as it comes, while `date` is formatted below. An empty or absent
  // `remark` is replaced by the general text for being on leave.
  const { customer, created_at, date, remark } = leave;
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.leave}>
      <Photo />
      <View style={styles.fill}>
        <AppText kind="strong" numberOfLines={1}>
          {customer.name}
        </AppText>
        <AppText kind="note" tone="inkSoft">
          {t('label.createdAt')}: {created_at}
        </AppText>
        <AppText kind="note" tone="inkSoft" numberOfLines={1}>
          {customer.address}
        </AppText>
        <AppText style={styles.remark}>{remark || t('message.onLeave')}</AppText>
      </View>
      <View style={styles.end}>
        <AppText kind="strong">{dateDMFormat(date)}</AppText>
        <IconButton name="delete" label={`${customer.name}: ${t('btn.delete')}`} color={color.danger} onPress={onDelete} />
      </View>
    </CardLayout>
  );
}

/**
 * The row has no right padding because the column at its end brings its own. Its minimum width
 * keeps short dates from making that column narrower from card to card.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  leave: { flexDirection: 'row', gap: space.s, paddingVertical: space.s, paddingRight: 0 },
  remark: { marginTop: space.xs },
  end: { minWidth: 68, paddingHorizontal: space.xs, alignItems: 'center' },
});
