/*
 * Offers the categories from the store as options, below an entry that creates a new one. Choosing
 * a category calls `onPick`, while the first entry opens `CategoryForm`.
 */
import { useState } from 'react';
import { useUpdate } from '../components/useUpdate';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { useAppSelector } from '../core/store';
import { CategoryForm } from './CategoryForm';
import { getExpensesCategoryAction } from './expenseCategoryActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The id of the chosen category. */
  value: number | null;
  /**
   * Gets the whole category, since the expense form stores both its id and its name. It is not
   * called for a category just created, which the user still has to choose.
   */
  onPick: (category: ExpenseCategory) => void;
};

/** The category choice of the expense form. The user can also create a new category here. */
export function CategoryWindow({ visible, onClose, value, onPick }: Props) {
  const t = useText();
  const categories = useAppSelector((state) => state.expCategoryReducer.expenseCategories);
  const [isAdding, setAdding] = useState(false);
  // The options come from the store, so categories that are already there can be shown during this
  // update.
  useUpdate(getExpensesCategoryAction);
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        height={0.6}
        title={t('v2.expenseManager.label.selectACategory')}
        options={[
          { title: t('v2.expenseManager.btn.label.addNewCategory'), icon: { name: 'add' }, onPress: () => setAdding(true) },
          ...categories.map((category) => ({ title: category.name, chosen: category.id === value, onPress: () => onPick(category) })),
        ]}
      />
      <CategoryForm visible={isAdding} onClose={() => setAdding(false)} />
    </>
  );
}
