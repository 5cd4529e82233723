/*
 * Offers editing, deleting and moving for one category. The sheet starts each action: editing
 * opens the form through useOpening, while deleting and moving are steps of one local state. After
 * a deletion or a move, the category list is loaded again, because other screens read it from the
 * store.
 */
import { useState } from 'react';
import { ChangePositionModal } from '../components/window/ChangePositionModal';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { range } from '../core/Lib/numbers';
import { showToast } from '../core/messages';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { useAppSelector } from '../core/store';
import { CategoryFormModal } from './CategoryFormModal';
import { deleteProductCategory, getProductCategories, updateProductCategory } from './productCategoryActions';

/**
 * Here visible and onClose control the options sheet alone. The dialogs it opens have their own
 * state, so they don't depend on the sheet staying visible.
 */
type Props = { visible: boolean; onClose: () => void; category: ProductCategoryRecord };

/** The options of a category, and the dialogs that they open. */
export function CategoryOptions({ visible, onClose, category }: Props) {
  const t = useText();
  // The number of categories in the store is the upper bound for the positions on offer. With 5
  // categories, range gets 1, 5 and a step of 1.
  const count = useAppSelector((state) => state.productCategories.productCategories.length);
  // One value for both dialogs, so they can't be visible together. Undefined means that neither
  // is.
  const [step, setStep] = useState<'delete' | 'position'>();
  const endStep = () => setStep(undefined);
  const form = useOpening();

  // Closes the dialog before the request starts, so the user can't confirm twice while it runs.
  // The list is loaded again even after a failure, but the toast appears only on success.
  async function remove() {
    endStep();
    const { success } = await deleteProductCategory(category.id);
    if (success) showToast(t('message.productDeleted'));
    await getProductCategories();
  }

  // Unlike remove, this closes its dialog last. If the update fails, the dialog stays open for
  // another choice; if it succeeds, the new order is loaded before the dialog goes away.
  async function move(position: number) {
    const { success } = await updateProductCategory(category.id, { position });
    if (!success) return;
    await getProductCategories();
    endStep();
  }

  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={category.name}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => form.open() },
          { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => setStep('delete') },
          { title: t('label.changePosition'), icon: { name: 'swap-vert' }, onPress: () => setStep('position') },
        ]}
      />
      {form.render((window) => (
        <CategoryFormModal {...window} category={category} />
      ))}
      <ConfirmDialog
        inputType="confirm"
        visible={step === 'delete'}
        onClose={endStep}
        title={t('message.deleteProductCategory')}
        about={category}
        descriptions={[
          { title: t('message.afterDeletedYouCannotRestoreCategory'), isDanger: false },
          { title: t('message.deletedButCategoryWill'), isDanger: true },
        ]}
        onConfirm={remove}
      />
      <ChangePositionModal
        visible={step === 'position'}
        onClose={endStep}
        currentPosition={category.position}
        positions={range(1, count, 1)}
        setPosition={move}
      />
    </>
  );
}
