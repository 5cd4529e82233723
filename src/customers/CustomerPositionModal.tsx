/*
 * Connects the general position dialog to one customer. The positions to choose from come from the
 * store, and `move` saves the chosen one and then reloads the customers.
 */
import { ChangePositionModal } from '../components/window/ChangePositionModal';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { useAppSelector } from '../core/store';
import { getCustomersActions, updateCustomerAction } from './customerActions';

type Props = { visible: boolean; onClose: () => void; customer: Customer; onMoved?: () => void };

/** Changes a customer's position in the order of delivery. */
export function CustomerPositionModal({ visible, onClose, customer, onMoved }: Props) {
  const t = useText();
  const positions = useAppSelector((state) => state.customers.positions);

  async function move(position: number) {
    // After a failure the dialog stays open, and neither the reload nor `onMoved` runs.
    const { success } = await updateCustomerAction(customer.id, { position });
    if (!success) return;
    // Other customers have moved too.
    void getCustomersActions();
    // The reload is not awaited, so `onMoved` can run while the store still has the old positions.
    onClose();
    onMoved?.();
  }

  return (
    <ChangePositionModal
      visible={visible}
      onClose={onClose}
      currentPosition={customer.position}
      positions={positions}
      setPosition={move}
      closeTitle={t('btn.close')}
    />
  );
}
