/*
 * Shows what can be done with one product and runs the two actions that need a further dialog,
 * deleting and moving. Edit navigates straight to the product form, while the other two options
 * set a step that opens their dialog. Both actions call the service and then reload the product
 * list, whether or not the change succeeded.
 */
import { useState } from 'react';
import { ChangePositionModal } from '../components/window/ChangePositionModal';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import { range } from '../core/Lib/numbers';
import { showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { useAppSelector } from '../core/store';
import { deleteMyProduct, getMilkmanDairyItems, moveMyProduct } from './productActions';

type Props = { visible: boolean; onClose: () => void; product: MilkmanProduct };

/** The options of a product, and the dialogs that they open. */
export function ProductOptions({ visible, onClose, product }: Props) {
  const t = useText();
  // The length of the whole list sets the range of positions that the user can choose from.
  const count = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems.length);
  // One value drives both dialogs, so they can't be open together; undefined means neither. It is
  // separate from the sheet's own visibility, so a dialog can stay open after the sheet has
  // closed.
  const [step, setStep] = useState<'delete' | 'position'>();
  const endStep = () => setStep(undefined);

  async function remove() {
    // If the deletion fails, the step stays set and the dialog remains open for another try or a
    // cancel.
    if ((await deleteMyProduct(product.id)).success) {
      endStep();
      showToast(t('message.productDeleted'));
    }
    await getMilkmanDairyItems();
  }

  async function move(position: number) {
    const { success } = await moveMyProduct(product.id, position);
    // Reload after a refusal too: somebody else may have changed the order.
    await getMilkmanDairyItems();
    // The dialog closes after the reload, so the new order is in place if that succeeded. After a
    // refusal it stays open for another choice.
    if (success) endStep();
  }

  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={product.product_name}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => navigate('productForm', { product }) },
          { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => setStep('delete') },
          { title: t('label.changePosition'), icon: { name: 'swap-vert' }, onPress: () => setStep('position') },
        ]}
      />
      <ConfirmDialog
        inputType="confirm"
        visible={step === 'delete'}
        onClose={endStep}
        title={t('message.deleteProduct')}
        about={{ id: product.id, name: product.product_name }}
        descriptions={[
          { title: t('message.afterDeletedYouCannotRestore'), isDanger: false },
          { title: t('message.afterDeletedScheduledSubscribed'), isDanger: true },
        ]}
        onConfirm={remove}
      />
      <ChangePositionModal
        visible={step === 'position'}
        onClose={endStep}
        currentPosition={product.position}
        positions={range(1, count, 1)}
        setPosition={move}
      />
    </>
  );
}
