/*
 * Combines the overview card and the recent expenses in one scrolling page, with the add button
 * outside the scroll view so that it stays in place. Pressing an expense hands it to `useOpening`,
 * which passes it to the details window.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fabRoom } from '../components/Fab';
import { useOpening } from '../components/window/useOpening';
import type { Expense } from '../core/slices/expensesReducer';
import { AddExpActionBtn } from './AddExpActionBtn';
import { ExpenseDetailWindow } from './ExpenseDetailWindow';
import { OverviewCard } from './OverviewCard';
import { RecentTransactions } from './RecentTransactions';

/** The income and expenses of a week, a month or a year, and the latest expenses. */
export default function ExpDashboard() {
  const { bottom } = useSafeAreaInsets();
  const details = useOpening<Expense>();
  // The bottom padding adds the room of the button to the safe area, so the last row can scroll
  // clear of both.
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom + fabRoom }}>
        <OverviewCard />
        <RecentTransactions onSelect={details.open} />
      </ScrollView>
      <AddExpActionBtn />
      {details.render((window, expense) => (
        <ExpenseDetailWindow {...window} expense={expense} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
