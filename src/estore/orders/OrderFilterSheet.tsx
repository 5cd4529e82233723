/*
 * Edits a draft of the order list's filter and hands it to the parent on apply. The fields read
 * from the draft and pass back just the part that changed, so the filter in use stays untouched
 * until `onApply` is called.
 */
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useDraft } from '../../components/useDraft';
import { useText } from '../../core/i18n';
import { estoreFilters } from '../estoreStatus';
import { FilterChoice } from '../FilterChoice';
import type { OrderFilter } from './order';

/**
 * `onApply` serves both buttons: reset sends an empty record at once, without a further press on
 * apply, and apply sends a copy of the draft. Neither handler calls `onClose` itself.
 */
type Props = { filter: OrderFilter; visible: boolean; onClose: () => void; onApply: (filter: OrderFilter) => void };

/** Each apply is another record, so that an equal filter loads the list anew too. */
export function OrderFilterSheet({ filter, visible, onClose, onApply }: Props) {
  const t = useText();
  // The draft starts from the `filter` in use, so the sheet shows the choices that the parent
  // passes in.
  const [draft, change] = useDraft(filter);
  const { sortByBtns, sequenceByBtns, deliveryStatusBtns } = estoreFilters.orders;
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => onApply({})} onApply={() => onApply({ ...draft })} height={0.75}>
      <DateRangeFields value={draft} onChange={change} />
      <FilterChoice label={t('estore.label.sortBy')} data={sortByBtns} value={draft.sortBy} onChange={(sortBy) => change({ sortBy })} />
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
