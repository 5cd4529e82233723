/*
 * Edits a draft of the buyer filter, made of a date range and a subscription tick. Changes stay in
 * the draft until they are applied; a reset applies an empty filter instead and disregards the
 * draft.
 */
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useDraft } from '../../components/useDraft';
import { useText } from '../../core/i18n';
import type { BuyerFilter } from './buyer';

type Props = { filter: BuyerFilter; visible: boolean; onClose: () => void; onApply: (filter: BuyerFilter) => void };

/** Each apply is another record, so that an equal filter loads the list anew too. */
export function BuyerFilterSheet({ filter, visible, onClose, onApply }: Props) {
  const t = useText();
  // The tick switches `subscribed` between true and undefined, never false: unticked means buyers
  // of both kinds, not only those without a subscription.
  const [draft, change] = useDraft(filter);
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => onApply({})} onApply={() => onApply({ ...draft })}>
      <DateRangeFields value={draft} onChange={change} />
      <CheckBoxInput
        title={t('estore.label.subscribedOnly')}
        checked={draft.subscribed === true}
        onPress={() => change({ subscribed: draft.subscribed ? undefined : true })}
      />
    </FilterSheet>
  );
}
