/*
 * Collects a filter for the subscription requests in a sheet and passes it to the parent on apply
 * or reset. The parent gives no filter in, so the draft here is the one source for what the fields
 * show.
 */
import { useState } from 'react';
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useText } from '../../core/i18n';
import { estoreFilters } from '../estoreStatus';
import { FilterChoice } from '../FilterChoice';
import type { RequestFilter } from './request';

type Props = { visible: boolean; onClose: () => void; onApply: (filter: RequestFilter) => void };

/** What was chosen but not applied stays for the next opening. */
export function FilterWindow({ visible, onClose, onApply }: Props) {
  const t = useText();
  // Lives as long as the component stays mounted, so hiding the sheet through `visible` keeps it,
  // while unmounting loses it.
  const [draft, setDraft] = useState<RequestFilter>({});
  // Merges one changed part into the draft. With `sequenceBy` set to `desc`, choosing a status
  // keeps `desc` and adds the status.
  const change = (part: RequestFilter) => setDraft({ ...draft, ...part });
  // Storing `wanted` matters for reset: without it the fields would still show the old choices
  // after an empty filter was applied.
  function apply(wanted: RequestFilter) {
    setDraft(wanted);
    // An equal filter loads the list anew too.
    onApply({ ...wanted });
  }
  const { sortByBtns, sequenceByBtns, subscriptionStatusBtns } = estoreFilters.subscriptions;
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => apply({})} onApply={() => apply(draft)}>
      <DateRangeFields value={draft} onChange={change} />
      <FilterChoice label={t('estore.label.sortBy')} data={sortByBtns} value={draft.sortBy} onChange={(sortBy) => change({ sortBy })} />
      <FilterChoice
        label={t('estore.label.sequenceBy')}
        data={sequenceByBtns}
        value={draft.sequenceBy}
        onChange={(sequenceBy) => change({ sequenceBy })}
      />
      <FilterChoice
        label={t('estore.label.subscriptionStatus')}
        data={subscriptionStatusBtns}
        value={draft.status}
        onChange={(status) => change({ status })}
      />
    </FilterSheet>
  );
}
