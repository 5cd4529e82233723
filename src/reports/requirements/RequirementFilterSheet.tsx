/*
 * Lets the user change date, shift, sales group and delivery person of the forecast. The fields
 * edit a draft, and the parent's filter changes only when the sheet applies it or resets. The
 * choices for group and person are loaded separately, so date and shift can be used even while
 * that load is pending or has failed. The field for the delivery person appears only if the
 * permission check for a milkman passes.
 */
import { StyleSheet, View } from 'react-native';
import { Choices } from '../../components/form/Choices';
import { DateField } from '../../components/form/DateField';
import { FilterSheet } from '../../components/form/FilterSheet';
import { useDraft } from '../../components/form/useDraft';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoadedData } from '../../components/list/useLoad';
import { useText } from '../../core/i18n';
import { getPastDate } from '../../core/Lib/dates';
import { Permission } from '../../core/Permission';
import { space } from '../../core/theme';
import { ChoiceField } from '../ChoiceField';
import { newRequirement, type RequirementFilter } from './salesRequirement';
import { getSalesRequirementsFilter } from './salesRequirementActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  filter: RequirementFilter;
  /**
   * Gets a new object each time, either a fresh initial filter or a copy of the draft. A parent
   * that keeps it in state therefore sees a change even if the values are equal.
   */
  onApply: (filter: RequirementFilter) => void;
};

/** The filter of the sales forecast. */
export function RequirementFilterSheet({ visible, onClose, filter, onApply }: Props) {
  const t = useText();
  // Resetting bypasses the draft and hands the initial filter straight to the parent.
  const [draft, change] = useDraft(filter);
  // `choices` is undefined until the load succeeds, so the fields must cope with missing rows.
  const { data: choices, load } = useLoadedData(getSalesRequirementsFilter);

  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => onApply(newRequirement())}
      onApply={() => onApply({ ...draft })}
      height={0.7}
    >
      <View style={styles.row}>
        <DateField
          label={t('label.date')}
          value={draft.date}
          min={getPastDate(30)}
          onChange={(date) => change({ date })}
          boxStyle={styles.half}
        />
        <ChoiceField name="group" rows={choices?.sales_groups} filter={draft} onChange={change} />
      </View>
      {Permission.isMilkman() && (
        <View style={styles.row}>
          <ChoiceField name="person" rows={choices?.delivery_boys} filter={draft} onChange={change} />
        </View>
      )}
      <Choices
        hasCaption
        label={t('label.shift')}
        data={[
          { id: true, name: t('btn.morning') },
          { id: false, name: t('btn.evening') },
        ]}
        value={draft.morning}
        onChange={(morning) => change({ morning })}
      />
      {load.status !== 'ready' && <LoadingOrFailed {...load} />}
    </FilterSheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
});
