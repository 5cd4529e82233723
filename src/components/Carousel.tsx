import { type ComponentRef, type ReactElement, useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { space } from '../core/theme';

type Props<Item> = {
  data: readonly Item[];
  itemWidth: number;
  height: number;
  /** The time in milliseconds until the next card shows. After the last card, the first one shows again. */
  interval: number;
  renderItem: (item: Item) => ReactElement;
};

/** A row of cards to swipe. The cards also move on by themselves, except while the user touches them and shortly after. */
export function Carousel<Item>({ data, itemWidth, height, interval, renderItem }: Props<Item>) {
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  const room = useRef(0);
  const restUntil = useRef(0);
  const fullWidth = data.length * itemWidth;

  useEffect(() => {
    const timer = setInterval(() => {
      if (Date.now() < restUntil.current) return;
      const isAtEnd = offset.current + room.current >= fullWidth - 1;
      const next = isAtEnd ? 0 : Math.round(offset.current / itemWidth) + 1;
      row.current?.scrollTo({ x: next * itemWidth, animated: true });
    }, interval);
    return () => clearInterval(timer);
  }, [fullWidth, itemWidth, interval]);

  const letGo = () => {
    restUntil.current = Date.now() + interval;
  };
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={itemWidth}
      decelerationRate="fast"
      scrollEventThrottle={32}
      style={{ height, flexGrow: 0 }}
      contentContainerStyle={{ paddingEnd: space.s }}
      onLayout={({ nativeEvent }) => {
        room.current = nativeEvent.layout.width;
      }}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.x;
      }}
      onTouchStart={() => {
        restUntil.current = Number.POSITIVE_INFINITY;
      }}
      onTouchEnd={letGo}
      onTouchCancel={letGo}
    >
      {data.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: banners may be equal, and none of them has a state
        <View key={index} style={{ width: itemWidth, height }}>
          {renderItem(item)}
        </View>
      ))}
    </ScrollView>
  );
}
