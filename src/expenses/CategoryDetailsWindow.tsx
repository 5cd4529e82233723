/*
 * Shows one category in a sheet, from which it can be edited or deleted. Both buttons go through
 * `unlessDefault`, which decides on the press whether the step may run. Editing opens
 * `CategoryForm`, whose `onUpdated` closes this window as well. Deleting asks first, then sends
 * the request and reports the result.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { DetailRow } from '../components/DetailRow';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { askToDelete, showAlert, showSnackbarMessage } from '../core/messages';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { CategoryForm } from './CategoryForm';
import { deleteExpenseCategoryAction } from './expenseCategoryActions';

type Props = { category: ExpenseCategory; visible: boolean; onClose: () => void };

/** A category, with buttons to edit and delete it. For default categories, these only explain why that is not possible. */
export function CategoryDetailsWindow({ category, visible, onClose }: Props) {
  const t = useText();
  const [isEditing, setEditing] = useState(false);
  const { id, name, is_salary, is_default } = category;

  // Returns a press handler instead of running the step at once. For a default category the alert
  // takes the place of the step, so neither the question nor the form appears.
  const unlessDefault = (step: () => void) => () =>
    is_default ? void showAlert({ title: t('message.note'), message: t('message.cateNotEditAndDelete') }) : step();

  async function remove() {
    const { success, message, mayHaveArrived } = await deleteExpenseCategoryAction(id);
    showSnackbarMessage({ message: success ? t('message.deleted') : message, isError: !success, delay: 200 });
    // A failed call may still have reached the server. The window then closes too, since its
    // category may be gone; after any other failure it stays open.
    if (success || mayHaveArrived) onClose();
  }
  const askFirst = () => askToDelete({ whom: name, message: t('message.expAssCategoryMoved'), onYes: remove });

  return (
    <>
      <Sheet
        visible={visible}
        onClose={onClose}
        hasCross
        height={0.4}
        title={t('label.categoryDetails')}
        footer={
          <SheetButtons>
            <Button look="danger" title={t('btn.delete')} onPress={unlessDefault(askFirst)} />
            <Button title={t('btn.edit')} onPress={unlessDefault(() => setEditing(true))} />
          </SheetButtons>
        }
      >
        <DetailRow label={t('v2.expenseManager.label.categoryName')} value={name} />
        <DetailRow label={t('v2.expenseManager.label.isSalaryCategory')} value={t(is_salary ? 'btn.yes' : 'btn.no')} />
      </Sheet>
      <CategoryForm visible={isEditing} category={category} onClose={() => setEditing(false)} onUpdated={onClose} />
    </>
  );
}
