/*
 * Offers editing, moving and deleting a seller. Editing leads to another screen, while the other
 * two first open a dialog and then call the service. After either of these succeeds, the list of
 * sellers is loaded again, because the change can affect the positions of other sellers too.
 */
import { useState } from 'react';
import { ChangePositionModal } from '../../components/window/ChangePositionModal';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { askToDelete, showToast } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import { destroySellerAction, getSellersAction, updateSellerAction } from '../mcSellerActions';

type Props = { visible: boolean; onClose: () => void; seller: Seller };

/** The options of a seller, and the dialogs that they open. */
export function SellerOptions({ visible, onClose, seller }: Props) {
  const t = useText();
  const positions = useAppSelector((state) => state.milkCollection.sellers.positions);
  const { id, name, code, position } = seller;
  // Separate from `visible`, so the dialog for the position can be open while the sheet is closed.
  const [isMoving, setIsMoving] = useState(false);

  // Runs only after the user has confirmed. If the service refuses, there is no toast and the list
  // isn't loaded again.
  async function remove() {
    if (!(await destroySellerAction({ id })).success) return;
    showToast(t('collection.message.sellerDeleted'));
    // The sellers after this one have moved up.
    await getSellersAction(true);
  }

  // The dialog closes only after the service has accepted the position. After a failure it stays
  // open, so the user can choose again.
  async function move(wanted: number) {
    if (!(await updateSellerAction({ id, position: wanted })).success) return;
    setIsMoving(false);
    await getSellersAction();
  }

  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={name}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => navigate('mcEditSeller', { seller }) },
          { title: t('label.changePosition'), icon: { name: 'swap-vert' }, onPress: () => setIsMoving(true) },
          {
            title: t('btn.delete'),
            icon: { name: 'delete' },
            danger: true,
            // The question names code and name, since two sellers may have the same name.
            onPress: () => askToDelete({ whom: `#${code} ${name}`, onYes: remove }),
          },
        ]}
      />
      <ChangePositionModal
        visible={isMoving}
        onClose={() => setIsMoving(false)}
        currentPosition={position}
        positions={positions}
        setPosition={move}
        closeTitle={t('btn.close')}
      />
    </>
  );
}
