import { type ComponentRef, memo, type ReactElement, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Platform, Pressable, ScrollView, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, shadow } from '../../core/theme';

type Props<Item> = {
  data: readonly Item[];
  keyOf: (item: Item) => string;
  rowHeight: number;
  renderRow: (item: Item) => ReactElement;
  /** Shows the end of the list at first. */
  startsAtEnd?: boolean;
  /** Called with the rows in their new order, and the old and new index of the row that was moved. */
  onReorder: (data: Item[], from: number, to: number) => void;
};

/** If a held row is closer to the edge than this, the list scrolls, and at full speed once the row touches the edge. */
const EDGE = 40;
/** At full speed, a long list scrolls from end to end in this many milliseconds. */
const WHOLE_WAY = 3500;
/** The full speed of shorter lists, in pixels per millisecond. */
const SLOWEST = 1;

/** A list that the user can reorder: a long press picks up a row, and dragging moves it. */
export function ReorderList<Item>({ data, keyOf, rowHeight, renderRow, startsAtEnd = false, onReorder }: Props<Item>) {
  const { bottom } = useSafeAreaInsets();
  const box = useRef<ComponentRef<typeof View>>(null);
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const [drag, setDrag] = useState<{ from: number; to: number }>();
  const [floatTop] = useState(() => new Animated.Value(0));
  const [at] = useState(() => ({ offset: 0, height: 0, start: 0, top: 0, finger: 0, touch: 0, held: false, moving: false }));
  const last = data.length - 1;
  const held = drag && data[drag.from];

  // Only renders the rows on the screen and a screenful on either side. All rows have the same height, so their positions are known, and
  // even fast scrolling shows no gaps.
  const [topRow, setTopRow] = useState(0);
  const screenful = Math.ceil(useWindowDimensions().height / rowHeight);
  const first = Math.max(0, topRow - screenful);
  const drawn = (drag ? moved(data, drag.from, drag.to) : data)
    .slice(first, topRow + 2 * screenful)
    .map((item, index) => ({ item, top: (first + index) * rowHeight }));
  // The held row comes first, so that its element stays where it is in the page. Moving the element would end the touch.
  if (held) drawn.sort((one, other) => Number(other.item === held) - Number(one.item === held));

  function scrolled(offset: number) {
    at.offset = offset;
    setTopRow(Math.floor(offset / rowHeight));
  }

  function follow() {
    floatTop.setValue(at.top);
    const to = Math.min(last, Math.max(0, Math.round((at.top + at.offset) / rowHeight)));
    setDrag((before) => before && (before.to === to ? before : { ...before, to }));
  }

  function pickUp(index: number, finger: number) {
    at.held = true;
    at.moving = false;
    at.finger = finger;
    at.start = index * rowHeight - at.offset;
    at.top = at.start;
    floatTop.setValue(at.top);
    setDrag({ from: index, to: index });
  }

  function letGo() {
    at.held = false;
    setDrag(undefined);
  }

  function drop() {
    letGo();
    if (drag && drag.from !== drag.to) onReorder(moved(data, drag.from, drag.to), drag.from, drag.to);
  }

  // The rows always get the same functions, so that a drag only renders the rows that change places.
  const newest = useRef({ onHold: (_item: Item, _finger: number) => {}, onRelease: () => {} });
  newest.current = {
    onHold: (item, finger) => pickUp(data.indexOf(item), finger),
    // Released without a move. Once the finger moves, the list handles the touch instead of the row.
    onRelease: () => !at.moving && letGo(),
  };
  const onHold = useCallback((item: Item, finger: number) => newest.current.onHold(item, finger), []);
  const onRelease = useCallback(() => newest.current.onRelease(), []);

  /** Scrolls the list while a row is held near an edge: the nearer, the faster. */
  const scrollAtEdge = useEffectEvent((milliseconds: number) => {
    const over = Math.min(0, at.top - EDGE) + Math.max(0, at.top - (at.height - rowHeight - EDGE));
    const fastest = Math.max(SLOWEST, (data.length * rowHeight) / WHOLE_WAY);
    const speed = fastest * Math.min(1, (over / EDGE) ** 2) * Math.sign(over);
    const offset = Math.min(Math.max(0, at.offset + speed * milliseconds), Math.max(0, data.length * rowHeight - at.height));
    if (!at.moving || offset === at.offset) return;
    list.current?.scrollTo({ y: offset, animated: false });
    scrolled(offset);
    follow();
  });
  const isDragging = drag !== undefined;
  useEffect(() => {
    if (!isDragging) return;
    let last = performance.now();
    let frame = requestAnimationFrame(function next(now) {
      scrollAtEdge(Math.min(now - last, 100));
      last = now;
      frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, [isDragging]);

  // A browser would scroll and take over the touch. Only a listener that was there before the touch can prevent that.
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const node = box.current as unknown as HTMLElement;
    const stay = (event: Event) => at.held && event.preventDefault();
    node.addEventListener('touchmove', stay, { passive: false });
    return () => node.removeEventListener('touchmove', stay);
  }, [at]);

  return (
    <View
      ref={box}
      style={[styles.box, { marginBottom: bottom }]}
      onLayout={({ nativeEvent }) => {
        at.height = nativeEvent.layout.height;
      }}
      onMoveShouldSetResponderCapture={() => {
        at.moving = isDragging;
        return isDragging;
      }}
      onResponderGrant={({ nativeEvent }) => {
        at.touch = nativeEvent.identifier;
      }}
      onResponderMove={({ nativeEvent }) => {
        // A phone also reports where a second finger is.
        if (nativeEvent.identifier !== at.touch) return;
        at.top = at.start + nativeEvent.pageY - at.finger;
        follow();
      }}
      onResponderTerminationRequest={() => false}
      onResponderRelease={drop}
      onResponderTerminate={drop}
    >
      <ScrollView
        ref={list}
        contentContainerStyle={{ height: data.length * rowHeight }}
        scrollEnabled={!isDragging}
        onContentSizeChange={() => startsAtEnd && list.current?.scrollToEnd({ animated: false })}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => !isDragging && scrolled(nativeEvent.contentOffset.y)}
      >
        {drawn.map(({ item, top }) => (
          <Row
            key={keyOf(item)}
            item={item}
            top={top}
            height={rowHeight}
            isHeld={item === held}
            renderRow={renderRow}
            onHold={onHold}
            onRelease={onRelease}
          />
        ))}
      </ScrollView>
      {held !== undefined && (
        <Animated.View style={[styles.held, { height: rowHeight, transform: [{ translateY: floatTop }, { scale: 1.02 }] }]}>
          {renderRow(held)}
        </Animated.View>
      )}
    </View>
  );
}

type RowProps<Item> = {
  item: Item;
  top: number;
  height: number;
  isHeld: boolean;
  renderRow: (item: Item) => ReactElement;
  onHold: (item: Item, finger: number) => void;
  onRelease: () => void;
};

const Row = memo(<Item,>({ item, top, height, isHeld, renderRow, onHold, onRelease }: RowProps<Item>) => (
  <Pressable
    delayLongPress={300}
    onLongPress={({ nativeEvent }) => onHold(item, nativeEvent.pageY)}
    onPressOut={onRelease}
    style={[styles.row, { top, height }, isHeld && styles.away]}
  >
    {renderRow(item)}
  </Pressable>
)) as <Item>(props: RowProps<Item>) => ReactElement;

function moved<Item>(data: readonly Item[], from: number, to: number) {
  const rows = [...data];
  rows.splice(to, 0, ...rows.splice(from, 1));
  return rows;
}

const styles = StyleSheet.create({
  box: { flex: 1, overflow: 'hidden' },
  // Keeps a long press in a browser from selecting text.
  row: { position: 'absolute', left: 0, right: 0, userSelect: 'none' } as ViewStyle,
  away: { opacity: 0 },
  held: { position: 'absolute', left: 0, right: 0, backgroundColor: color.quiet, pointerEvents: 'none', ...shadow.float },
});
