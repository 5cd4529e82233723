import { Choices } from '../components/form/Choices';
import { FilterSheet } from '../components/form/FilterSheet';
import { useDraft } from '../components/form/useDraft';
import { LoadingOrFailed } from '../components/list/NotLoaded';
import { useLoad } from '../components/list/useLoad';
import { useWasOpened } from '../components/window/useWasOpened';
import { useText } from '../core/i18n';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { DeliveryPersonSelect } from '../staff/DeliveryPersonSelect';
import { getDeliveryBoysList } from '../staff/deliveryBoyActions';
import type { CustomerFilter } from './customer';

type Props = { visible: boolean; onClose: () => void; value: CustomerFilter; onApply: (filter: CustomerFilter) => void };

/**
 * Filters the customers by delivery person, and by whether they owe money or have paid in advance. Choices that were not applied are kept
 * for the next opening.
 */
export function CustomerFilterSheet({ visible, onClose, value, onApply }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  const [filter, change] = useDraft(value);
  const wasOpened = useWasOpened(visible);
  const load = useLoad((isBGCall) => getDeliveryBoysList({ isBGCall }), isOwner && wasOpened);

  return (
    // A new object, so that the list reloads even if the filter is the same.
    <FilterSheet visible={visible} onClose={onClose} onReset={() => onApply({})} onApply={() => onApply({ ...filter })}>
      {isOwner && (
        <DeliveryPersonSelect data={persons} value={filter.deliveryBoyId} onChange={(deliveryBoyId) => change({ deliveryBoyId })} />
      )}
      <Choices
        hasCaption
        label={t('label.paymentStatus')}
        data={[
          { id: 'due' as const, name: t('payment.dueAmount') },
          { id: 'advance' as const, name: t('payment.advance') },
        ]}
        value={filter.paymentStatus}
        onChange={(status) => change({ paymentStatus: status === filter.paymentStatus ? undefined : status })}
      />
      {isOwner && load.status !== 'ready' && <LoadingOrFailed {...load} />}
    </FilterSheet>
  );
}
