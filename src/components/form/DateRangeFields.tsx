import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { DateField } from './DateField';
import { QuickDateSelectionMenu } from './QuickDateSelectionMenu';
import type { DateRange } from './quickDates';

type Props = {
  value: DateRange;
  /** Also gets a ready range such as last month. The two dates are not compared. */
  onChange: (range: DateRange) => void;
  /** Offers all dates too. */
  allDates?: boolean;
  /** A menu of ready ranges, unless the caller has buttons for them. */
  hasMenu?: boolean;
};

/** From and to, with ready ranges beside them. */
export function DateRangeFields({ value, onChange, allDates, hasMenu = true }: Props) {
  const t = useText();
  const field = (name: 'startDate' | 'endDate') => (
    <DateField
      label={t(name === 'startDate' ? 'label.fromDate' : 'label.toDate')}
      value={value[name]}
      onChange={(date) => onChange({ ...value, [name]: date })}
      boxStyle={styles.half}
    />
  );
  return (
    <View style={styles.row}>
      {field('startDate')}
      {field('endDate')}
      {hasMenu && <QuickDateSelectionMenu invoice={allDates} callback={onChange} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  half: { flex: 1 },
});
