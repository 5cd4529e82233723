/*
 * Shows the expenses that match a filter, beginning with today's, and offers them as an Excel
 * file. The filter held here drives everything: it goes into each page request, the text and count
 * of the search bar, the filter sheet and the file request. The rows and the total don't come back
 * from the list hook but through the store, where the loading action puts them. Applying the sheet
 * replaces the filter, and pressing a row opens its details in a window.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { DownloadIconCompo } from '../components/DownloadIconCompo';
import { FootBar } from '../components/FootBar';
import { LongTitle } from '../components/LongTitle';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { ExpenseListContentLoader } from '../components/list/Placeholders';
import { SearchBar } from '../components/list/SearchBar';
import { isKnown, useList } from '../components/list/useList';
import { Page } from '../components/Page';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { downloadSnackbarMessage } from '../core/Lib/files';
import { money } from '../core/Lib/numbers';
import type { Expense } from '../core/slices/expensesReducer';
import { useAppSelector } from '../core/store';
import { AddExpActionBtn } from './AddExpActionBtn';
import { ExpenseDetailWindow } from './ExpenseDetailWindow';
import { ExpenseFilterSheet } from './ExpenseFilterSheet';
import { ExpenseRow } from './ExpenseRow';
import { countFilters, describeFilter, todaysExpenses } from './expense';
import { getExpensesAction, requestExpenseFile } from './expenseActions';

/** The expenses in a range of days, with their total in the title. */
export default function ExpenseManagerList() {
  const t = useText();
  const navigation = useNavigation();
  // The function itself is passed, so it runs on the first render only. The same object is then
  // both the first filter and the defaults of the sheet, and its dates stay fixed while the screen
  // is mounted.
  const [defaults] = useState(todaysExpenses);
  const [filter, setFilter] = useState(defaults);
  const { expenses, totalExpenses } = useAppSelector((state) => state.expensesReducer);
  // The hook supplies the page number and the closure adds the current filter. The action
  // dispatches page 1 as GET_EXPENSES and later pages as GET_EXPENSES_ADD_MORE.
  const list = useList((page) => getExpensesAction(page, filter), { wanted: filter, goesBack: true, staleAfter: 'changesByOthers' });
  const [isFiltering, setFiltering] = useState(false);
  const details = useOpening<Expense>();

  const label = t('v2.expenseManager.label.allExpenses');
  // A total of 0 leaves the plain label, without brackets.
  const title = isKnown(list) && totalExpenses > 0 ? `${label} ( ${money(totalExpenses)} )` : label;
  // Header options belong to the navigator, so they are set after rendering. With the title as a
  // dependency this runs again when the total or the label changes, not on each render.
  useEffect(() => {
    navigation.setOptions({ title, headerTitle: LongTitle, headerRight: DownloadIconCompo });
  }, [navigation, title]);

  async function download() {
    // The file request takes the same filter as the list, so both cover the same choices. The
    // message appears only if the request succeeded.
    if ((await requestExpenseFile(filter)).success) downloadSnackbarMessage();
  }

  return (
    <Page
      foot={
        <FootBar
          actions={[
            {
              title: `${t('btn.download')}  (Excel)`,
              icon: { family: 'FontAwesome', name: 'cloud-download' },
              onPress: () => void download(),
            },
          ]}
        />
      }
    >
      <SearchBar placeholder={describeFilter(filter)} filterCount={countFilters(filter)} onPressFilter={() => setFiltering(true)} />
      <List
        list={list}
        data={expenses}
        keyExtractor={({ id }) => String(id)}
        renderItem={(expense) => <ExpenseRow expense={expense} onPress={details.open} />}
        waiting={<ExpenseListContentLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        hasFab
      />
      <AddExpActionBtn />
      <ExpenseFilterSheet
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        filter={filter}
        defaults={defaults}
        onApply={setFilter}
      />
      {details.render((window, expense) => (
        <ExpenseDetailWindow {...window} expense={expense} />
      ))}
    </Page>
  );
}
