import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import type { DateRange } from '../../components/form/quickDates';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { color, radius, size, space } from '../../core/theme';

type Props = { value: DateRange; onChange: (value: DateRange) => void; onSearch: () => void };

/** A range of dates with a "Search" button that applies it. */
export function SearchDates({ value, onChange, onSearch }: Props) {
  const t = useText();
  return (
    <View style={styles.row}>
      <View style={styles.dates}>
        <DateRangeFields value={value} onChange={onChange} hasMenu={false} />
      </View>
      <Press accessibilityLabel={t('btn.search')} onPress={onSearch} style={styles.search}>
        <Icon name="search" color={color.white} />
        <AppText tone="white" align="center" numberOfLines={1} maxFontSizeMultiplier={littleLarger} room={size.touch} style={styles.word}>
          {t('btn.search')}
        </AppText>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  dates: { flex: 1 },
  // As high as the date fields, and narrow enough to leave them room for the year on the smallest phone.
  search: {
    width: size.touch,
    height: 50,
    borderRadius: radius.control,
    backgroundColor: color.brandDark,
    alignItems: 'center',
    justifyContent: 'center',
  },
  word: { fontSize: 11, lineHeight: 15, fontWeight: '700' },
});
