import { type ComponentRef, type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBrand } from '../core/side';
import { color, size, space, type } from '../core/theme';
import { AppText } from './AppText';
import { Press } from './Press';
import { lineWidth, longestWord } from './textWidth';
import { IsOnTop } from './useIsOnTop';
import { inertProps } from './window/Overlay';

type Tab = { title: string; page: ReactNode };

type Props = {
  tabs: Tab[];
  /** The index of the tab that shows first. */
  first?: number;
  onShow?: (index: number) => void;
  /** Renders all pages at once, so that they load together. */
  allAtOnce?: boolean;
};

/** Pages below a tab bar, to tap or swipe. A page is rendered when it first shows, and stays mounted. */
export function Tabs({ tabs, first = 0, onShow, allAtOnce = false }: Props) {
  const screen = useWindowDimensions();
  const [width, setWidth] = useState(screen.width);
  const [current, setCurrent] = useState(first);
  const [seen, setSeen] = useState([first]);
  const pages = useRef<ComponentRef<typeof ScrollView>>(null);
  /** The page that a tap scrolls to. Pages that pass by on the way don't count as shown. */
  const goal = useRef<number>(undefined);

  const stay = () => pages.current?.scrollTo({ x: current * width, animated: false });
  const stayAfterTurn = useEffectEvent(stay);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again when the width changes
  useLayoutEffect(() => stayAfterTurn(), [width]);

  function show(index: number) {
    setCurrent(index);
    onShow?.(index);
    setSeen((before) => (before.includes(index) ? before : [...before, index]));
  }

  return (
    <View style={styles.fill}>
      <TabBar
        tabs={tabs}
        current={current}
        onPress={(index) => {
          goal.current = index;
          show(index);
          // A browser stops an animated scroll halfway when the focus moves.
          pages.current?.scrollTo({ x: index * width, animated: Platform.OS !== 'web' });
        }}
      />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={32}
        style={styles.fill}
        onLayout={({ nativeEvent: { layout } }) => {
          // In a browser, a covered screen has no width.
          if (layout.width === 0) return;
          setWidth(layout.width);
          stay();
        }}
        onTouchStart={() => {
          goal.current = undefined;
        }}
        onScroll={({ nativeEvent }) => {
          // The user hasn't scrolled: the phone was turned, or another screen covers this one.
          if (Math.abs(nativeEvent.layoutMeasurement.width - width) > 1) return;
          const place = nativeEvent.contentOffset.x / width;
          if (goal.current !== undefined && Math.abs(goal.current - place) > 0.01) return;
          const index = Math.round(place);
          goal.current = undefined;
          if (index !== current && tabs[index]) show(index);
        }}
      >
        {tabs.map(({ title, page }, index) => (
          <View
            key={title}
            role="tabpanel"
            aria-hidden={index !== current}
            {...inertProps(index !== current)}
            style={[styles.page, { width }]}
          >
            <IsOnTop value={index === current}>{(allAtOnce || seen.includes(index)) && page}</IsOnTop>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

type BarProps = { tabs: Pick<Tab, 'title'>[]; current: number; onPress: (index: number) => void };

/** The tab bar alone, for pages that start afresh each time they are opened. */
export function TabBar({ tabs, current, onPress }: BarProps) {
  const screen = useWindowDimensions();
  // A long title takes three lines, which are seldom full.
  const words = tabs.map(({ title }) => Math.max(longestWord(title), lineWidth(title) / 2.5));
  const free = screen.width - tabs.length * 2 * space.xs;
  // Words never break. If they are too long, all titles get a smaller font.
  const fontSize = Math.min(type.note.fontSize * screen.fontScale, free / words.reduce((sum, word) => sum + word, 0));
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: useBrand() }]}>
      {tabs.map(({ title }, index) => {
        const room = (words[index] ?? 0) * fontSize;
        return (
          <Press
            key={title}
            accessibilityRole="tab"
            accessibilityLabel={title}
            aria-selected={index === current}
            // A long title takes more of the free space than a short one.
            style={[styles.tab, { flexBasis: room + 2 * space.xs, flexGrow: title.length }, index === current && styles.current]}
            onPress={() => onPress(index)}
          >
            <AppText kind="note" tone="white" align="center" numberOfLines={3} room={room} style={styles.title}>
              {title}
            </AppText>
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Needed in a browser, where each page is wrapped in another element.
  page: { height: '100%' },
  bar: { flexDirection: 'row' },
  tab: {
    minHeight: size.touch,
    paddingHorizontal: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderColor: 'transparent',
  },
  current: { borderColor: color.white },
  title: { flexShrink: 1, fontWeight: '700' },
});
