/*
 * Places two date fields beside a search button. It keeps nothing itself: edits go to the caller
 * at once through `onChange`, and it is `onSearch` that tells the caller to act on them.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { DateRangeFields } from '../components/DateRangeFields';
import type { DateRange } from '../components/quickDates';
import { useText } from '../core/i18n';
import { space } from '../core/theme';

type Props = { value: DateRange; onChange: (value: DateRange) => void; onSearch: () => void };

/** Dates that count once "Search" is pressed. */
export function SearchDates({ value, onChange, onSearch }: Props) {
  const t = useText();
  // The dates take the width that the button leaves, and their quick menu is switched off here.
  return (
    <View style={styles.row}>
      <View style={styles.dates}>
        <DateRangeFields value={value} onChange={onChange} hasMenu={false} />
      </View>
      <Button small title={t('btn.search')} onPress={onSearch} style={styles.search} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  dates: { flex: 1 },
  // As high as the fields beside it.
  search: { minHeight: 50 },
});
