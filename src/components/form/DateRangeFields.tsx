import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { DateField } from './DateField';
import { QuickDateSelectionMenu } from './QuickDateSelectionMenu';
import type { DateRange } from './quickDates';

type Props = {
  value: DateRange;
  /** Also called for a preset such as "Last Month". The dates are not compared, so the range may end before it starts. */
  onChange: (range: DateRange) => void;
  /** Adds the preset "All Dates". */
  allDates?: boolean;
  /** Shows a menu of presets. Set it to false if the caller has buttons for them. */
  hasMenu?: boolean;
};

/** Two fields for the start and end of a period, with a menu of presets. */
export function DateRangeFields({ value, onChange, allDates, hasMenu = true }: Props) {
  const t = useText();
  const field = (name: 'startDate' | 'endDate', label: string) => (
    <DateField
      label={label}
      placeholder={label}
      value={value[name]}
      onChange={(date) => onChange({ ...value, [name]: date })}
      boxStyle={styles.half}
    />
  );
  return (
    <View style={styles.row}>
      {field('startDate', t('label.fromDate'))}
      {field('endDate', t('label.toDate'))}
      {hasMenu && <QuickDateSelectionMenu invoice={allDates} callback={onChange} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  half: { flex: 1 },
});
