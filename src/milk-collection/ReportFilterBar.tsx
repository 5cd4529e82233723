/*
 * Lets the user change the filter of a report by way of a draft. The search bar describes the
 * filter that the parent has applied, while the sheet edits the draft. The form reports partial
 * changes to the draft, and the parent gets it only when the user applies it. The sellers to
 * choose from come from the store.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateField } from '../components/form/DateField';
import { PickField } from '../components/form/Field';
import { FilterSheet } from '../components/form/FilterSheet';
import { QuickDateSelectionMenu } from '../components/form/QuickDateSelectionMenu';
import { Select } from '../components/form/Select';
import { useDraft } from '../components/form/useDraft';
import { SearchBar } from '../components/list/SearchBar';
import { useLoad } from '../components/list/useLoad';
import { OptionsSheet } from '../components/window/OptionsSheet';
import type { Choice } from '../components/window/PickerDialog';
import { useText } from '../core/i18n';
import type { Seller } from '../core/slices/milkCollection/sellers';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { getSellersAction } from './mcSellerActions';
import { countFilters, datesFrom, describeFilter, latestEnd, REPORT_YEARS, type ReportFilter } from './reportFilter';

type Props = {
  filter: ReportFilter;
  /**
   * Gets the whole draft, not only the fields that were changed.
   */
  onApply: (filter: ReportFilter) => void;
  onReset: () => void;
  /** The kinds of entries to filter by. */
  kinds: readonly Choice<string>[];
  /** The title of their list. */
  kindsTitle: string;
};

/** The search bar above a report on sellers. It shows the filter, and opens the sheet to change it. */
export function ReportFilterBar({ filter, onApply, onReset, ...choices }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [draft, change] = useDraft(filter);
  const sellers = useAppSelector((state) => state.milkCollection.sellers.sellers);
  // The condition holds only while the store has no sellers, so a list that is already there is
  // used as it is.
  useLoad(getSellersAction, sellers.length === 0);
  return (
    <>
      <SearchBar placeholder={describeFilter(filter)} filterCount={countFilters(filter)} onPressFilter={() => setOpen(true)} />
      <FilterSheet visible={isOpen} onClose={() => setOpen(false)} onReset={onReset} onApply={() => onApply(draft)}>
        <FilterForm filter={draft} onChange={change} sellers={sellers} {...choices} />
      </FilterSheet>
    </>
  );
}

type FormProps = Pick<Props, 'filter' | 'kinds' | 'kindsTitle'> & {
  onChange: (changed: Partial<ReportFilter>) => void;
  sellers: readonly Seller[];
};

function FilterForm({ filter, onChange, sellers, kinds, kindsTitle }: FormProps) {
  const t = useText();
  const { startDate, endDate, seller, filterBy } = filter;
  // The first choice means no particular seller. Picking it puts this object with its null id into
  // the filter, not undefined, so code that reads the filter has to look at `seller.id`. Inactive
  // sellers are not offered.
  const sellerChoices = [{ id: null, name: t('placeholder.none') }, ...sellers.filter(({ active }) => active)];
  const [isChoosing, setChoosing] = useState(false);
  // Builds one option for the list of kinds. Ids are compared, so with no kind in the filter both
  // sides are undefined and the option without a kind is the marked one.
  const kind = (title: string, chosen?: Choice<string>) => ({
    title,
    chosen: chosen?.id === filterBy?.id,
    // For the option without a kind, `chosen` is undefined, which takes the kind out of the
    // filter.
    onPress: () => onChange({ filterBy: chosen }),
  });

  // A new start date goes through `datesFrom` together with the current end, so that both dates
  // can change in one step. The end date is bounded by the start and by `latestEnd`, so its limits
  // move with the start. The quick menu calls `onChange` directly, so what it passes must be a
  // partial filter.
  return (
    <>
      <View style={styles.dates}>
        <DateField
          label={t('label.fromDate')}
          value={startDate}
          onChange={(date) => onChange(datesFrom(date, endDate))}
          boxStyle={styles.half}
        />
        <DateField
          label={t('label.toDate')}
          value={endDate}
          min={startDate}
          max={latestEnd(startDate, REPORT_YEARS)}
          onChange={(date) => onChange({ endDate: date })}
          boxStyle={styles.half}
        />
        <QuickDateSelectionMenu callback={onChange} />
      </View>
      <Select
        search
        label="Select Seller Name"
        placeholder="Select Seller Name"
        title="Saller Name"
        data={sellerChoices}
        value={seller?.id}
        onChange={(chosen) => onChange({ seller: sellerChoices.find(({ id }) => id === chosen) })}
      />
      <PickField
        label={t('collection.label.filerByCustomer')}
        placeholder={t('collection.label.filerByCustomer')}
        text={filterBy?.name}
        open={isChoosing}
        onPress={() => setChoosing(true)}
      />
      <OptionsSheet
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        title={kindsTitle}
        options={[kind(t('collection.label.selectFilter')), ...kinds.map((choice) => kind(choice.name, choice))]}
      />
    </>
  );
}

/**
 * Both date fields share the width left beside the quick menu. Aligning at the bottom keeps the
 * menu level with the inputs rather than with their labels.
 */
const styles = StyleSheet.create({
  dates: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  half: { flex: 1 },
});
