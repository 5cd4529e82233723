import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useEffect, useEffectEvent, useId, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, RefreshControl, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';
import { noteMoveUp } from '../core/taps';
import { space } from '../core/theme';
import { Button } from './Button';
import { fabRoom } from './Fab';
import { ListCell } from './ListCell';
import { NoData } from './NoData';
import { NotLoaded } from './NotLoaded';
import { ActivityLoaderContent, LoaderComponent, UserListLoader } from './Placeholders';
import { RestsWhileHidden } from './RestsWhileHidden';
import { HeadId } from './Table';
import type { LoadedList } from './useList';

type Props<Row> = Pick<FlashListProps<Row>, 'extraData' | 'getItemType' | 'ListHeaderComponent'> & {
  keyExtractor: (row: Row, index: number) => string;
  /** From `useList`. */
  list: LoadedList;
  /** The rows to show: those of the list, or what a search finds of them. */
  data: readonly Row[];
  renderItem: (row: Row, index: number) => ReactElement;
  /** Stands in the outline of the rows until they come; else that of people. */
  waiting?: ReactElement;
  /** Says why there is nothing, and has the button that ends it. */
  empty?: ReactElement;
  /** Under the last row. */
  end?: ReactElement;
  /** A text that was searched for: what it finds shows from its first row on. */
  search?: string;
  hasFab?: boolean;
  /** Its rows are lines right under each other, without the room that cards have above them. */
  isFlush?: boolean;
  /** The `TableHead` of its rows: it stays above them, under the panel. */
  head?: ReactElement;
  /** Floats over the list, such as its dates. It slides away with the rows and comes back as soon as they move back. */
  panel?: ReactNode;
  isPanelFixed?: boolean;
};

/** A long list with all its states: on its way, failed, empty, and page after page. */
export function List<Row>({ panel, isPanelFixed = !panel, head, ...props }: Props<Row>) {
  const [panelHeight, setPanelHeight] = useState(0);
  const [slide] = useState(() => new Animated.Value(0));
  const headId = useId();
  if (!panel && !head) return <Rows {...props} />;

  const away = Animated.diffClamp(slide, 0, Math.max(1, panelHeight));
  const translateY = isPanelFixed ? 0 : Animated.multiply(away, -1);
  const hasRows = props.data.length > 0;
  const isTable = hasRows && head !== undefined;
  return (
    <View style={styles.fill}>
      <View style={styles.fill} {...(isTable && Platform.OS === 'web' && { role: 'table', 'aria-owns': headId })}>
        <Rows isFlush={head !== undefined} {...props} top={panelHeight} onScroll={(offset) => slide.setValue(Math.max(0, offset))} />
      </View>
      <Animated.View
        onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}
        style={[styles.panel, { transform: [{ translateY }] }]}
      >
        {panel}
        <HeadId value={hasRows ? headId : null}>{head}</HeadId>
      </Animated.View>
    </View>
  );
}

type RowsProps<Row> = Omit<Props<Row>, 'panel' | 'isPanelFixed' | 'head'> & { top?: number; onScroll?: (offset: number) => void };

function Rows<Row>({
  list,
  data: known,
  renderItem,
  waiting,
  empty,
  end,
  search,
  hasFab,
  isFlush = false,
  top = 0,
  onScroll,
  keyExtractor,
  ...rest
}: RowsProps<Row>) {
  const brand = useBrand();
  const { bottom } = useSafeAreaInsets();
  const data = useOldEnd(known, keyExtractor, list.isCatchingUp);
  const isEmpty = data.length === 0;
  const rowCount = useRef(0);
  useLayoutEffect(() => {
    // Where a row leaves, the next ones move up.
    if (data.length < rowCount.current) noteMoveUp();
    rowCount.current = data.length;
  }, [data.length]);
  const room = { paddingTop: top + (isFlush ? 0 : space.xs), paddingBottom: bottom + (hasFab ? fabRoom : space.s) };
  const isReplacing = list.status === 'replacing';
  // What a search does not find may stand on a page that has yet to come.
  const isSeeking = isEmpty && Boolean(search) && Boolean(list.hasMore);
  const { status, loadMore } = list;
  const seek = useEffectEvent(loadMore);
  useEffect(() => {
    if (isSeeking && status !== 'lacksMore') seek();
  }, [isSeeking, status]);
  const rows = useRef<FlashListRef<Row>>(null);
  useEffect(() => {
    // Those of another filter show from the first one on.
    if (!isReplacing) rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isReplacing]);
  if (status === 'loading' || (isEmpty && (isReplacing || status === 'refreshing')) || (isSeeking && status !== 'lacksMore'))
    return <View style={room}>{waiting ?? <UserListLoader />}</View>;
  if (status === 'failed' || isSeeking || (isEmpty && status === 'kept'))
    return (
      <Instead room={room}>
        <NotLoaded onRetry={isSeeking ? loadMore : list.reload} />
      </Instead>
    );
  if (isEmpty) return <Instead room={room}>{empty ?? <NoData />}</Instead>;
  return (
    <View style={styles.fill}>
      <RestsWhileHidden>
        <FlashList
          ref={rows}
          key={search}
          data={data}
          // A list that has rested under another screen still asks for rows that have left meanwhile.
          renderItem={({ item, index }) => item && renderItem(item, index)}
          keyExtractor={(item, index) => (item ? keyExtractor(item, index) : `gone ${index}`)}
          CellRendererComponent={ListCell}
          keyboardShouldPersistTaps="handled"
          // A row that gets another place does not take the list along.
          maintainVisibleContentPosition={{ disabled: true }}
          refreshControl={
            list.hasEdits ? undefined : (
              <RefreshControl
                refreshing={list.status === 'refreshing'}
                onRefresh={list.refresh}
                colors={[brand]}
                progressViewOffset={top}
              />
            )
          }
          onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
          scrollEventThrottle={16}
          onEndReachedThreshold={0.5}
          onEndReached={list.loadMore}
          ListFooterComponent={<UnderRows status={list.status} onRetry={list.loadMore} end={end} />}
          contentContainerStyle={room}
          {...rest}
        />
      </RestsWhileHidden>
      {/* A tap would open one that the new filter may not find. */}
      {isReplacing && <LoaderComponent />}
    </View>
  );
}

/** While a list of several pages loads anew, the rows from before end it: else it would fall back to its first page. */
function useOldEnd<Row>(data: readonly Row[], keyOf: (row: Row, index: number) => string, isCatchingUp = false) {
  const [before, setBefore] = useState(data);
  if (!isCatchingUp && before !== data) setBefore(data);
  if (!isCatchingUp || data.length >= before.length) return data;
  const known = new Set(data.map(keyOf));
  return [...data, ...before.slice(data.length).filter((row, index) => !known.has(keyOf(row, data.length + index)))];
}

/** In the place of the rows. In large letters on a small phone its button may stand below the edge. */
const Instead = ({ room, children }: { room: ViewStyle; children: ReactElement }) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={[styles.tall, room]}>
    {children}
  </ScrollView>
);

/** What comes after the last row: more of them, unless that was all. */
function UnderRows({ status, onRetry, end }: Pick<LoadedList, 'status'> & { onRetry: () => void; end?: ReactElement }) {
  const t = useText();
  if (status === 'replacing') return null;
  if (status === 'loadingMore') return <ActivityLoaderContent />;
  if (status !== 'lacksMore') return end;
  return <Button look="outline" title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={onRetry} style={styles.retry} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tall: { flexGrow: 1 },
  retry: { alignSelf: 'center', marginVertical: space.m },
  panel: { position: 'absolute', top: 0, left: 0, right: 0 },
});
