import { ChangePositionModal } from '../../components/window/ChangePositionModal';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { askToDelete, showToast } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import { destroySellerAction, getSellersAction, updateSellerAction } from '../mcSellerActions';

export type SellerStep = 'options' | 'position';

type Props = { seller: Seller; step?: SellerStep; setStep: (step?: SellerStep) => void };

/** The options of a seller, and the dialogs that they open. */
export function SellerOptions({ seller, step, setStep }: Props) {
  const t = useText();
  const positions = useAppSelector((state) => state.milkCollection.sellers.positions);
  const { id, name, code, position } = seller;
  const close = () => setStep();

  async function remove() {
    if (!(await destroySellerAction({ id })).success) return;
    showToast(t('collection.message.sellerDeleted'));
    // The sellers after this one have moved up.
    await getSellersAction(true);
  }

  async function move(wanted: number) {
    if (!(await updateSellerAction({ id, position: wanted })).success) return;
    close();
    await getSellersAction();
  }

  return (
    <>
      <OptionsSheet
        visible={step === 'options'}
        onClose={close}
        title={name}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => navigate('mcEditSeller', { seller }) },
          { title: t('label.changePosition'), icon: { name: 'swap-vert' }, onPress: () => setStep('position') },
          {
            title: t('btn.delete'),
            icon: { name: 'delete' },
            danger: true,
            onPress: () => askToDelete({ whom: `#${code} ${name}`, onYes: remove }),
          },
        ]}
      />
      <ChangePositionModal
        visible={step === 'position'}
        onClose={close}
        currentPosition={position}
        positions={positions}
        setPosition={move}
        closeTitle={t('btn.close')}
      />
    </>
  );
}
