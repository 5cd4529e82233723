import { type ComponentRef, type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBrand } from '../core/side';
import { color, size, space, type } from '../core/theme';
import { AppText } from './AppText';
import { Badge } from './Badge';
import { Press } from './Press';
import { longestWord } from './textWidth';
import { IsOnTop } from './useIsOnTop';
import { closedOff } from './window/Overlay';

type Tab = { title: string; badge?: number; page: ReactNode };

type Props = {
  tabs: Tab[];
  /** Which of them shows when the screen opens. */
  first?: number;
  onShow?: (index: number) => void;
  /** For pages that load side by side from the start. */
  allAtOnce?: boolean;
};

/** Pages side by side under a bar of titles, to tap or to swipe. A page is made when it first shows, and then stays. */
export function Tabs({ tabs, first = 0, onShow, allAtOnce = false }: Props) {
  const screen = useWindowDimensions();
  const [width, setWidth] = useState(screen.width);
  const [current, setCurrent] = useState(first);
  const [seen, setSeen] = useState([first]);
  const pages = useRef<ComponentRef<typeof ScrollView>>(null);
  /** Where a tap has sent the pages: what they pass on the way does not count as shown. */
  const goal = useRef<number>(undefined);

  const stay = () => pages.current?.scrollTo({ x: current * width, animated: false });
  const stayAfterTurn = useEffectEvent(stay);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the pages are as wide as the window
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
          // A browser ends such a way wherever it is as soon as the focus moves.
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
          // In a browser a screen that is covered has none.
          if (layout.width === 0) return;
          setWidth(layout.width);
          stay();
        }}
        onTouchStart={() => {
          goal.current = undefined;
        }}
        onScroll={({ nativeEvent }) => {
          // Nobody has moved them: the window was turned, or another screen covers them.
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
            {...closedOff(index !== current)}
            style={[styles.page, { width }]}
          >
            <IsOnTop value={index === current}>{(allAtOnce || seen.includes(index)) && page}</IsOnTop>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

type BarProps = { tabs: Pick<Tab, 'title' | 'badge'>[]; current: number; onPress: (index: number) => void };

/** The titles alone, for pages that begin anew each time they are opened. */
export function TabBar({ tabs, current, onPress }: BarProps) {
  const screen = useWindowDimensions();
  const words = tabs.map(({ title }) => longestWord(title));
  const free = screen.width - tabs.reduce((sum, { badge = 0 }) => sum + 2 * space.xs + (badge > 0 ? BADGE : 0), 0);
  // No word breaks: where they are long, all titles stand smaller.
  const fontSize = Math.min(type.note.fontSize * screen.fontScale, free / words.reduce((sum, word) => sum + word, 0));
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: useBrand() }]}>
      {tabs.map(({ title, badge = 0 }, index) => {
        const room = (words[index] ?? 0) * fontSize;
        return (
          <Press
            key={title}
            accessibilityRole="tab"
            accessibilityLabel={title}
            aria-selected={index === current}
            style={[styles.tab, { minWidth: room + 2 * space.xs + (badge > 0 ? BADGE : 0) }, index === current && styles.current]}
            onPress={() => onPress(index)}
          >
            <AppText kind="note" tone="white" align="center" numberOfLines={3} room={room} style={styles.title}>
              {title}
            </AppText>
            {badge > 0 && <Badge value={badge} />}
          </Press>
        );
      })}
    </View>
  );
}

/** With the gap before it. */
const BADGE = 28;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The browser puts a box of its own around each page.
  page: { height: '100%' },
  bar: { flexDirection: 'row' },
  // A long title takes more of the bar than a short one.
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: size.touch,
    paddingHorizontal: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderBottomWidth: 3,
    borderColor: 'transparent',
  },
  current: { borderColor: color.white },
  title: { flexShrink: 1, fontWeight: '700' },
});
