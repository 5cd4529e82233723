import { useState } from 'react';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { DetailRow } from '../components/DetailRow';
import { Sheet } from '../components/Sheet';
import { useText } from '../core/i18n';
import { askToDelete, showAlert, showSnackbarMessage } from '../core/messages';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { CategoryForm } from './CategoryForm';
import { deleteExpenseCategoryAction } from './expenseCategoryActions';

type Props = {
  /** Opens the sheet. */
  category?: ExpenseCategory;
  onClose: () => void;
};

/** One category, with the ways to change and to delete it. The service's own show both too, and say why neither works. */
export function CategoryDetailsWindow({ category, onClose }: Props) {
  const t = useText();
  const [isEditing, setEditing] = useState(false);
  // On its way out the sheet keeps what it showed.
  const [shown, setShown] = useState(category);
  if (category && category !== shown) setShown(category);
  if (!shown) return null;
  const { id, name, is_salary, is_default } = shown;

  const unlessDefault = (step: () => void) => () =>
    is_default ? void showAlert({ title: t('message.note'), message: t('message.cateNotEditAndDelete') }) : step();

  async function remove() {
    const { success, message } = await deleteExpenseCategoryAction(id);
    showSnackbarMessage({ message: success ? t('message.deleted') : message, isError: !success, delay: 200 });
    if (success) onClose();
  }
  const askFirst = () => askToDelete({ whom: name, message: t('message.expAssCategoryMoved'), onYes: remove });

  return (
    <>
      <Sheet
        visible={category !== undefined}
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
      {/* Each choice gets a form of its own, which starts from its values. */}
      {category && <CategoryForm key={id} visible={isEditing} category={shown} onClose={() => setEditing(false)} onUpdated={onClose} />}
    </>
  );
}
