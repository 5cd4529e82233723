/*
 * Draws one category as a card to press, with its name, its creation date and a mark if it is for
 * salaries. It has no state, and passes a press on to its parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { Disc } from '../components/Picture';
import { useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import { useBrandDark } from '../core/side';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { size, space } from '../core/theme';

/**
 * `onPress` receives the category, so a list can give one shared handler to its rows instead of a
 * closure for each.
 */
type Props = { category: ExpenseCategory; onPress: (category: ExpenseCategory) => void };

/**
 * `memo` skips a render while both props are the same objects as before. A parent that passes a
 * new `onPress` each time would lose that effect.
 */
export const CategoryRow = memo(({ category, onPress }: Props) => {
  const t = useText();
  const tint = useBrandDark();
  return (
    <CardLayout edge={tint} cardStyle={listCard} cardItemStyle={styles.card} label={category.name} onPress={() => onPress(category)}>
      <Disc side={size.avatar}>
        <Icon name="category" color={tint} />
      </Disc>
      <AppText kind="strong" numberOfLines={2} style={styles.name}>
        {category.name}
      </AppText>
      <View style={styles.end}>
        <AppText kind="note" tone="inkSoft" maxFontSizeMultiplier={littleLarger}>
          {dateHFormat(category.created_at)}
        </AppText>
        {category.is_salary && (
          <AppText tone="danger" maxFontSizeMultiplier={littleLarger} style={styles.salary}>
            {t('label.salary')}
          </AppText>
        )}
      </View>
    </CardLayout>
  );
});

/**
 * `name` takes the free width, which keeps the date and the salary mark at the end of the row.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.s },
  name: { flex: 1 },
  end: { alignItems: 'flex-end' },
  salary: { fontWeight: '700' },
});
