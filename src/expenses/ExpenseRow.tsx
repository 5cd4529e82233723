/*
 * Draws one expense as a card that opens its details when pressed, and lets the owner approve a
 * pending one. Approval passes through a confirmation, then updateExpenseStatusAction, which on
 * success dispatches the record returned by the service. The row keeps no state of its own: a new
 * status reaches it through its props. Touches on the content have to fall through to the press
 * area behind it, which the pointerEvents in the styles take care of.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout, listCard } from '../components/CardLayout';
import { Press } from '../components/Press';
import { StatusDisc } from '../components/StatusDisc';
import { useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { Permission } from '../core/Permission';
import type { Expense } from '../core/slices/expensesReducer';
import { color, space } from '../core/theme';
import { statusColors, statusIcons } from './expense';
import { updateExpenseStatusAction } from './expenseActions';

/**
 * The row hands its expense to onPress, so a list can pass one function to all rows instead of a
 * closure for each. This matters because memo compares both props by identity.
 */
type Props = { expense: Expense; onPress: (expense: Expense) => void };

/** An expense. The owner can approve it here if it is pending. */
export const ExpenseRow = memo(({ expense, onPress }: Props) => {
  const t = useText();
  const { status, expense_category_name, expense_by_name, amount, date, remark } = expense;

  // Serves three times: as the spoken label of the card, as the text of the confirmation, and to
  // tell the approve button which expense it is about.
  const title = `${expense_category_name}, ${money(amount)}`;

  async function approve() {
    // The whole expense is passed because the action needs its id for the address and its amount
    // as the previous amount for the list's total.
    const { success, message } = await updateExpenseStatusAction(expense, 'approved');
    // The action leaves the reasons of a refusal to the screen, so they must be shown here. On
    // failure the message is the service's own or the action's fallback.
    showSnackbarMessage({ message: success ? t('message.recordUpdated') : message, isError: !success, delay: 200 });
  }
  // Nothing is sent until the user confirms. The cancel button has no handler, so it leaves the
  // expense as it is.
  const askToApprove = () =>
    showAlert({
      title: t('message.expenseStatusApprove'),
      message: title,
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: t('btn.yes'), onPress: approve },
      ],
    });

  // The press area comes first, so that what follows is drawn on top of it. A remark of nothing
  // but spaces counts as none.
  return (
    <CardLayout edge={statusColors[status]} cardStyle={listCard} cardItemStyle={styles.card}>
      {/* Behind the content, not around it, since a button must not contain other buttons. */}
      <Press accessibilityLabel={title} onPress={() => onPress(expense)} style={StyleSheet.absoluteFill} />
      <View style={styles.row}>
        <StatusDisc name={statusIcons[status]} tint={statusColors[status]} />
        <View style={styles.fill}>
          <AppText kind="strong" numberOfLines={1}>
            {expense_category_name}
          </AppText>
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {expense_by_name}
          </AppText>
        </View>
        <View style={styles.end}>
          <AppText kind="amount" tone="danger">
            {money(amount)}
          </AppText>
          <AppText kind="note" tone="inkSoft">
            {dateHFormat(date)}
          </AppText>
        </View>
      </View>
      {remark?.trim() && (
        <AppText kind="note" tone="inkSoft" numberOfLines={1} style={styles.remark}>
          {remark}
        </AppText>
      )}
      {status === 'pending' && Permission.isMilkman() && (
        <View style={styles.approval}>
          <AppText tone="danger" style={styles.reason}>
            {t('label.expenseIsPendingToApprove')}
          </AppText>
          <Button small title={t('btn.approve')} about={title} onPress={askToApprove} style={styles.approve} />
        </View>
      )}
    </CardLayout>
  );
});

/**
 * Touches go to the topmost view and would not reach a sibling behind it. Therefore the row, the
 * remark and the reason use 'none', while the approval strip uses 'box-none', which ignores
 * touches on the strip itself but still lets its button receive them. New content on the card
 * needs the same treatment.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { paddingVertical: 8, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, pointerEvents: 'none' },
  remark: { marginLeft: 52, pointerEvents: 'none' },
  end: { alignItems: 'flex-end' },
  approval: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingTop: 8,
    borderTopWidth: 1,
    borderColor: color.hair,
    pointerEvents: 'box-none',
  },
  reason: { flex: 1, fontWeight: '700', pointerEvents: 'none' },
  approve: { minWidth: 110 },
});
