/*
 * Shows the latest expenses under a heading with a button that leads to the full list. The list
 * hook runs the load and reports its status, while the rows come from the store, where the action
 * puts them. Pressing a row passes its expense to the parent, which decides what to open.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { NoData } from '../components/list/NoData';
import { NotLoaded } from '../components/list/NotLoaded';
import { ExpenseListContentLoader } from '../components/list/Placeholders';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import type { Expense } from '../core/slices/expensesReducer';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { ExpenseRow } from './ExpenseRow';
import { getRecentExpensesAction } from './expenseActions';

/** The latest expenses. */
export function RecentTransactions({ onSelect }: { onSelect: (expense: Expense) => void }) {
  const t = useText();
  // These rows have a slice separate from the full list. Updating or deleting an expense therefore
  // dispatches one action for each list.
  const expenses = useAppSelector((state) => state.recentExpensesReducer.recentExpenses);
  const list = useList(getRecentExpensesAction, { staleAfter: 'changesByOthers' });

  // The order of the checks matters. Without rows, only the status 'ready' means that there are no
  // expenses; otherwise the load did not succeed and a retry is offered. Rows already in the store
  // stay visible even if a later load fails.
  return (
    <>
      <View style={styles.head}>
        <AppText kind="strong" style={styles.title}>
          {t('v2.expenseManager.label.recentTransactions')}
        </AppText>
        <Button
          small
          look="outline"
          title={t('v2.expenseManager.label.showAll')}
          onPress={() => navigate('expenseList')}
          style={styles.all}
        />
      </View>
      {list.status === 'loading' ? (
        <ExpenseListContentLoader />
      ) : expenses.length === 0 ? (
        list.status === 'ready' ? (
          <NoData text={t('message.noContent')} />
        ) : (
          <NotLoaded onRetry={list.retry} />
        )
      ) : (
        expenses.map((expense) => <ExpenseRow key={expense.id} expense={expense} onPress={onSelect} />)
      )}
    </>
  );
}

/**
 * The growing title pushes the button to the right edge. Once wrapped, the button has a line to
 * itself, and 'flex-end' keeps it on the right there too.
 */
const styles = StyleSheet.create({
  // Where the title is long, the button wraps below it.
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
    padding: space.s,
    paddingBottom: space.xs,
  },
  title: { flexGrow: 1 },
  all: { paddingHorizontal: space.m },
});
