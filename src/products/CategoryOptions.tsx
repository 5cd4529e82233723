import { ChangePositionModal } from '../components/window/ChangePositionModal';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import { range } from '../core/Lib/numbers';
import { showToast } from '../core/messages';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { useAppSelector } from '../core/store';
import { CategoryFormModal } from './CategoryFormModal';
import { deleteProductCategory, getProductCategories, updateProductCategory } from './productCategoryActions';

export type CategoryStep = 'options' | 'edit' | 'delete' | 'position';

type Props = { category: ProductCategoryRecord; step?: CategoryStep; setStep: (step?: CategoryStep) => void };

/** The options of a category, and the dialogs that they open. */
export function CategoryOptions({ category, step, setStep }: Props) {
  const t = useText();
  const count = useAppSelector((state) => state.productCategories.productCategories.length);
  const close = () => setStep();

  async function remove() {
    close();
    const { success } = await deleteProductCategory(category.id);
    if (success) showToast(t('message.productDeleted'));
    await getProductCategories();
  }

  async function move(position: number) {
    const { success } = await updateProductCategory(category.id, { position });
    if (!success) return;
    await getProductCategories();
    close();
  }

  return (
    <>
      <OptionsSheet
        visible={step === 'options'}
        onClose={close}
        title={category.name}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => setStep('edit') },
          { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => setStep('delete') },
          { title: t('label.changePosition'), icon: { name: 'swap-vert' }, onPress: () => setStep('position') },
        ]}
      />
      <CategoryFormModal visible={step === 'edit'} onClose={close} category={category} />
      <ConfirmDialog
        inputType="confirm"
        visible={step === 'delete'}
        onClose={close}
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
        onClose={close}
        currentPosition={category.position}
        positions={range(1, count, 1)}
        setPosition={move}
      />
    </>
  );
}
