/*
 * Draws a search bar in one of two forms, and the presence of `onChangeText` alone decides which.
 * With it, the card holds a text field, and the filter button is a separate control. Without it,
 * the whole card takes the press and calls `onPressFilter`, so the sliders inside are a plain
 * view. The bar keeps no text of its own: typed text goes straight to the caller, or through the
 * debounce if there is a `delay`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { color, radius, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Badge } from '../Badge';
import { CardLayout } from '../CardLayout';
import { Input } from '../form/Input';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { Shelf } from '../Shelf';
import { useDebounce } from '../useDebounce';

type Props = {
  /** Without this function, the user can't type: the bar shows the current filter, and a press opens it. */
  onChangeText?: (text: string) => void;
  /** Debounces `onChangeText` by this many milliseconds. */
  delay?: number;
  placeholder?: string;
  /** Adds the filter button. */
  onPressFilter?: () => void;
  /**
   * The badge is part of the filter button, so this count has no effect without `onPressFilter`.
   * At 0, there is no badge.
   */
  filterCount?: number;
  /** Shown beside the field, such as a menu. */
  end?: ReactNode;
  /** Shown below the field, such as a checkbox that selects all. */
  bottomComponent?: ReactNode;
};

/** The search bar above a list. */
export function SearchBar({ onChangeText, delay = 0, placeholder, onPressFilter, filterCount = 0, end, bottomComponent }: Props) {
  const t = useText();
  // Hooks must run on all renders, so this one is called even if `delay` is 0 and the field
  // bypasses it.
  const debounce = useDebounce(delay);
  // An empty `placeholder` falls back to the search text too, so neither form is left without a
  // label.
  const hint = placeholder || `${t('btn.search')}...`;
  const sliders = (
    <>
      <Icon family="Feather" name="sliders" size={22} />
      {filterCount > 0 && <Badge value={filterCount} style={styles.badge} />}
    </>
  );
  return (
    <Shelf>
      <CardLayout {...(!onChangeText && { onPress: onPressFilter, label: hint })} cardStyle={styles.card} cardItemStyle={styles.content}>
        <View style={styles.line}>
          {onChangeText && <Icon name="search" color={color.inkSoft} />}
          {onChangeText ? (
            <Input
              accessibilityLabel={hint}
              inputMode="search"
              onChangeText={delay ? (text) => debounce(() => onChangeText(text)) : onChangeText}
              placeholder={hint}
              placeholderTextColor={color.ink}
            />
          ) : (
            <AppText numberOfLines={2} style={styles.summary}>
              {hint}
            </AppText>
          )}
          {onPressFilter &&
            (onChangeText ? (
              <Press accessibilityLabel={t('v2.filters.label.filters')} onPress={onPressFilter} style={styles.filter}>
                {sliders}
              </Press>
            ) : (
              <View style={styles.filter}>{sliders}</View>
            ))}
          {end}
        </View>
        {bottomComponent}
      </CardLayout>
    </Shelf>
  );
}

/**
 * The badge reaches 10 beyond the right edge of the filter button, but the content has a padding
 * of only 8 there. The card therefore must not clip what overflows.
 */
const styles = StyleSheet.create({
  card: { marginTop: 0, borderRadius: radius.search, overflow: 'visible' },
  content: { paddingVertical: 8, paddingRight: 8 },
  line: { minHeight: size.touch, flexDirection: 'row', alignItems: 'center', gap: space.s },
  summary: { flex: 1 },
  filter: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.control,
    backgroundColor: color.line,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: { position: 'absolute', top: -8, right: -10 },
});
