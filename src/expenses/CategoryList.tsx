/*
 * Lists the expense categories, with a button to add one and a details window for the pressed row.
 * `useList` gets the action that fetches them, but the rows themselves are read from the store.
 * The page holds what is open: a flag for the form, and the pressed category for the details.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fab } from '../components/Fab';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { ExpenseListContentLoader } from '../components/list/Placeholders';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { useAppSelector } from '../core/store';
import { CategoryDetailsWindow } from './CategoryDetailsWindow';
import { CategoryForm } from './CategoryForm';
import { CategoryRow } from './CategoryRow';
import { getExpensesCategoryAction } from './expenseCategoryActions';

/** The categories of the dairy's expenses. */
export default function CategoryList() {
  const t = useText();
  // Reading from the store means that the list is drawn again when its categories change there,
  // whichever screen caused the change.
  const categories = useAppSelector((state) => state.expCategoryReducer.expenseCategories);
  const list = useList(getExpensesCategoryAction);
  // The form stays mounted while this is `false`, which is how its unsaved input survives closing.
  const [isAdding, setAdding] = useState(false);
  // Keeps the pressed category for `details.render`, which passes it on together with the window's
  // own props.
  const details = useOpening<ExpenseCategory>();
  return (
    <View style={styles.page}>
      <List
        list={list}
        data={categories}
        keyExtractor={({ id }) => String(id)}
        renderItem={(category) => <CategoryRow category={category} onPress={details.open} />}
        waiting={<ExpenseListContentLoader />}
        empty={<NoData text={t('message.noContent')} />}
        hasFab
      />
      <Fab quiet name="person-add-alt-1" label={t('v2.expenseManager.label.addACategory')} onPress={() => setAdding(true)} />
      <CategoryForm visible={isAdding} onClose={() => setAdding(false)} />
      {details.render((window, category) => (
        <CategoryDetailsWindow {...window} category={category} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
