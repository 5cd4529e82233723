/*
 * Keeps a date range in view and folds the other filters away below it. The panel's own state is
 * only whether it is open; the dates belong to the caller, and an edit or a preset goes straight
 * to `onDates`. The button at the bottom flips `isOpen`, and `useAppear` turns that into the
 * opacity of the other filters and whether they are rendered.
 */
import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useText } from '../../core/i18n';
import { useBrandTone } from '../../core/side';
import { color, size } from '../../core/theme';
import { AppText } from '../AppText';
import { CardLayout } from '../CardLayout';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { Shelf } from '../Shelf';
import { useAppear } from '../useAppear';
import { DateRangeFields } from './DateRangeFields';
import type { DateRange } from './quickDates';

/**
 * Leaving out `hasMenu` shows the presets, since `DateRangeFields` turns undefined into true.
 */
type Props = {
  dates: DateRange;
  onDates: (dates: DateRange) => void;
  /** Shows a menu of presets beside the dates. */
  hasMenu?: boolean;
  /** The other filters. The user can hide them. */
  children: ReactNode;
};

/** A panel of filters above a long list. Changes apply at once. */
export function FilterPanel({ dates, onDates, hasMenu, children }: Props) {
  const t = useText();
  const tone = useBrandTone();
  const [isOpen, setOpen] = useState(true);
  // `mounted`, not `isOpen`, decides whether the children are rendered. State inside them is lost
  // when they unmount, so keep the chosen filters in the caller.
  const { progress, mounted } = useAppear(isOpen, isOpen ? 500 : 200);
  return (
    <Shelf>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
        <DateRangeFields value={dates} onChange={onDates} hasMenu={hasMenu} />
        {mounted && <Animated.View style={{ opacity: progress }}>{children}</Animated.View>}
        <Press
          repeats
          aria-expanded={isOpen}
          accessibilityLabel={t('label.moreFilter')}
          onPress={() => setOpen(!isOpen)}
          style={styles.more}
        >
          <AppText kind="note" tone={tone} style={styles.bold}>
            {t('label.moreFilter')}
          </AppText>
          <Icon name={isOpen ? 'expand-less' : 'expand-more'} size={22} color={color[tone]} />
        </Press>
      </CardLayout>
    </Shelf>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 0 },
  content: { paddingTop: 0, paddingBottom: 0 },
  more: { minHeight: size.touch - 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  bold: { fontWeight: '700' },
});
