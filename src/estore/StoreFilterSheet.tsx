/*
 * Edits a copy of the store's filter in a sheet and hands it to the list only when the user
 * applies it. The dates, any further fields and the button groups all read the same draft and
 * report to the same `change`, so they stay in step until then.
 */
import type { ReactElement } from 'react';
import { Choices } from '../components/form/Choices';
import { DateRangeFields } from '../components/form/DateRangeFields';
import { FilterSheet } from '../components/form/FilterSheet';
import { useDraft } from '../components/form/useDraft';
import { useText } from '../core/i18n';
import type { FilterButtons, StoreFilter } from './storeFilter';

export type FilterFields = {
  /**
   * Each entry becomes one row of buttons. The keys of its `names` are the values stored in the
   * filter, and the values of `names` are what the user reads.
   */
  buttons?: FilterButtons[];
  /** Further fields, between the dates and the buttons. */
  moreFields?: (draft: StoreFilter, change: (changed: StoreFilter) => void) => ReactElement | false;
};
type Props = FilterFields & {
  filter: StoreFilter;
  visible: boolean;
  onClose: () => void;
  onApply: (filter: StoreFilter) => void;
  onReset: () => void;
};

/**
 * `sheet` carries `visible`, `onClose` and `onReset` through unchanged. `onApply` is taken out
 * because it has to be given the draft.
 */
export function StoreFilterSheet({ filter, buttons = [], moreFields, onApply, ...sheet }: Props) {
  const t = useText();
  const [draft, change] = useDraft(filter);
  return (
    // A new object each time, so that the list reloads even if the filter is the same.
    <FilterSheet {...sheet} onApply={() => onApply({ ...draft })}>
      <DateRangeFields value={draft} onChange={change} />
      {moreFields?.(draft, change)}
      {buttons.map(({ field, label, names }) => (
        <Choices
          key={field}
          hasCaption
          label={t(label)}
          data={Object.entries(names).map(([id, name]) => ({ id, name }))}
          value={draft[field]}
          onChange={(id) => change({ [field]: id })}
        />
      ))}
    </FilterSheet>
  );
}
