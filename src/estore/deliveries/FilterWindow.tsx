/*
 * Lets the user narrow the list of deliveries by dates, row order, delivery status and, for the
 * owner, delivery person. Choices gather in a local draft, and the parent hears of them through
 * onApply when the sheet is applied or reset. The draft starts from readyToDeliver, not from a
 * filter of the parent, so it lasts only while the parent keeps this component mounted.
 */
import { useEffect, useState } from 'react';
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { estoreFilters } from '../estoreStatus';
import { FilterChoice } from '../FilterChoice';
import { type DeliveryFilter, readyToDeliver } from './delivery';

type Props = { visible: boolean; onClose: () => void; onApply: (filter: DeliveryFilter) => void };

/** What was chosen but not applied stays for the next opening. */
export function FilterWindow({ visible, onClose, onApply }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  // Runs after mounting and when the role changes, not at each opening. Its result is not used
  // here, since the select reads the persons from the store.
  useEffect(() => {
    if (isOwner) void getDeliveryBoysList({ isBGCall: true });
  }, [isOwner]);
  const [draft, setDraft] = useState(readyToDeliver);
  // Lays the changed fields over the draft of the current render, so fields that change together
  // belong in one call.
  const change = (part: Partial<DeliveryFilter>) => setDraft({ ...draft, ...part });
  // Takes the filter as an argument because `draft` keeps its old value until the next render: on
  // a reset, reading it after setDraft would still give the old choices.
  function apply(wanted: DeliveryFilter) {
    setDraft(wanted);
    // An equal filter loads the list anew too.
    onApply({ ...wanted });
  }
  const { sequenceByBtns, deliveryStatusBtns } = estoreFilters.deliveries;
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => apply(readyToDeliver)} onApply={() => apply(draft)}>
      <DateRangeFields value={draft} onChange={change} />
      {isOwner && (
        <DeliveryPersonSelect data={persons.filter(({ active }) => active)} value={draft.dbId} onChange={(dbId) => change({ dbId })} />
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
