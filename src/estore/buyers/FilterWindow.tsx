/*
 * Lets the user put together a filter for buyers by dates and by subscription. Changes go into a
 * draft here, and the caller only hears of them when the user applies or resets.
 */
import { useState } from 'react';
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { DateRangeFields } from '../../components/DateRangeFields';
import { FilterSheet } from '../../components/FilterSheet';
import { useText } from '../../core/i18n';
import type { BuyerFilter } from './buyer';

type Props = { visible: boolean; onClose: () => void; onApply: (filter: BuyerFilter) => void };

/** What was chosen but not applied stays for the next opening. */
export function FilterWindow({ visible, onClose, onApply }: Props) {
  const t = useText();
  // Lives as long as this component is mounted, whether or not the sheet is visible.
  const [draft, setDraft] = useState<BuyerFilter>({});
  // Serves both buttons: applying passes the draft, and a reset passes `{}`, which empties the
  // fields and the caller's filter in one step.
  function apply(wanted: BuyerFilter) {
    setDraft(wanted);
    // An equal filter loads the list anew too.
    onApply({ ...wanted });
  }
  return (
    <FilterSheet visible={visible} onClose={onClose} onReset={() => apply({})} onApply={() => apply(draft)}>
      <DateRangeFields value={draft} onChange={(dates) => setDraft({ ...draft, ...dates })} />
      <CheckBoxInput
        title={t('estore.label.subscribedOnly')}
        checked={draft.subscribed === true}
        onPress={() => setDraft({ ...draft, subscribed: draft.subscribed ? undefined : true })}
      />
    </FilterSheet>
  );
}
