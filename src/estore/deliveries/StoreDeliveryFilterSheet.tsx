/*
 * Edits a copy of the filter that the parent owns and hands back a new one on apply or reset. The
 * fields report partial changes to the draft, and the parent's list is untouched until onApply.
 * Unlike FilterWindow, which keeps its own starting filter, this sheet is given the current one as
 * a prop.
 */
import { useEffect } from 'react';
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useDraft } from '../../components/useDraft';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { estoreFilters } from '../estoreStatus';
import { FilterChoice } from '../FilterChoice';
import { type DeliveryFilter, readyToDeliver } from './delivery';

type Props = { filter: DeliveryFilter; visible: boolean; onClose: () => void; onApply: (filter: DeliveryFilter) => void };

/** Each apply is another record, so that an equal filter loads the list anew too. */
export function StoreDeliveryFilterSheet({ filter, visible, onClose, onApply }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  // The list of persons is requested for the owner alone, who is also the one to see the select.
  // It arrives through the store, so the select may have no persons at first.
  useEffect(() => {
    if (isOwner) void getDeliveryBoysList({ isBGCall: true });
  }, [isOwner]);
  // `change` is given only the fields that differ, such as { sequenceBy }, and the draft is
  // expected to keep the others.
  const [draft, change] = useDraft(filter);
  const { sequenceByBtns, deliveryStatusBtns } = estoreFilters.deliveries;
  // A reset leaves the draft alone and hands over a copy of readyToDeliver, so the fields follow
  // once the parent passes that back as `filter`.
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => onApply({ ...readyToDeliver })} onApply={() => onApply({ ...draft })}>
      <DateRangeFields value={draft} onChange={change} />
      {isOwner && (
        <DeliveryPersonSelect
          data={persons.filter(({ active }) => active)}
          value={draft.deliveryBoyId}
          onChange={(deliveryBoyId) => change({ deliveryBoyId })}
        />
      )}
      <FilterChoice
        label={t('estore.label.sequenceBy')}
        data={sequenceByBtns}
        value={draft.sequenceBy}
        onChange={(sequenceBy) => change({ sequenceBy })}
      />
      <FilterChoice
        label={t('estore.label.deliveryStatus')}
        data={deliveryStatusBtns}
        value={draft.deliveryStatus}
        onChange={(deliveryStatus) => change({ deliveryStatus })}
      />
    </FilterSheet>
  );
}
