import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useEffect, useId, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { noteRowsMovedUp } from '../../core/taps';
import { size, space } from '../../core/theme';
import { Button } from '../Button';
import { fabRoom } from '../Fab';
import { useIsOnTop } from '../useIsOnTop';
import { useFootRoom } from '../window/footRoom';
import { ListCell } from './ListCell';
import { NoData } from './NoData';
import { NotLoaded } from './NotLoaded';
import { ActivityLoaderContent, LoaderComponent, UserListLoader } from './Placeholders';
import { PullToRefresh } from './PullToRefresh';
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
  /** Further pages come without being scrolled to: a total of the rows that are found needs all of them. */
  wantsAll?: boolean;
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
  wantsAll = false,
  hasFab,
  isFlush = false,
  top = 0,
  onScroll,
  keyExtractor,
  ...rest
}: RowsProps<Row>) {
  const { bottom } = useSafeAreaInsets();
  const data = useOldEnd(known, keyExtractor, list.isCatchingUp, search);
  const isEmpty = data.length === 0;
  const rowCount = useRef(0);
  useLayoutEffect(() => {
    // Where a row leaves, the next ones move up.
    if (data.length < rowCount.current) noteRowsMovedUp();
    rowCount.current = data.length;
  }, [data.length]);
  const room = { paddingTop: top + (isFlush ? 0 : space.xs), paddingBottom: bottom + (hasFab ? fabRoom : space.s) };
  const { status, hasMore = false, loadMore } = list;
  const isReplacing = status === 'replacing';
  const lastRow = data.at(-1);
  const { wantsMore, onEndReached } = useMore(list, lastRow && keyExtractor(lastRow, data.length - 1), wantsAll);
  const rows = useRef<FlashListRef<Row>>(null);
  useEffect(() => {
    // The rows of another filter show from the first one.
    if (!isReplacing) rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isReplacing]);
  if (status === 'failed' || (isEmpty && (status === 'lacksMore' || (status === 'kept' && !hasMore))))
    return (
      <Instead room={room}>
        <NotLoaded onRetry={status === 'lacksMore' ? loadMore : list.retry} />
      </Instead>
    );
  if (status === 'loading' || (isEmpty && (isReplacing || status === 'refreshing' || hasMore)))
    return <View style={room}>{waiting ?? <UserListLoader />}</View>;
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
          // Else the list would scroll along with a row that moves.
          maintainVisibleContentPosition={{ disabled: true }}
          // Always there: if it went with the first edit, so would the user's place, and the field that he types in.
          refreshControl={
            <PullToRefresh
              enabled={!list.hasEdits}
              refreshing={status === 'refreshing'}
              onRefresh={list.refresh}
              progressViewOffset={top}
            />
          }
          onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
          scrollEventThrottle={16}
          onEndReachedThreshold={0.5}
          onEndReached={onEndReached}
          ListFooterComponent={<UnderRows status={status} wantsMore={wantsMore} onRetry={loadMore} end={hasMore ? undefined : end} />}
          contentContainerStyle={room}
          {...rest}
        />
      </RestsWhileHidden>
      {/* It covers the rows: the new filter may not find the one that is tapped. */}
      {isReplacing && <LoaderComponent />}
      {status === 'lacksMore' && <RetryRoom under={room.paddingBottom} />}
    </View>
  );
}

/** Loads the next page for whoever waits for it at the last row. If there is none, what a search does not find may be on a later page. */
function useMore({ status, hasMore = false, loadMore }: LoadedList, lastKey: string | undefined, wantsAll: boolean) {
  /** The last row when the user came to the end: he waits for more until another one is the last. */
  const [reached, setReached] = useState<string>();
  const wantsMore = hasMore && (wantsAll || lastKey === undefined || lastKey === reached);
  const isOnTop = useIsOnTop();
  // After each render, since it does nothing while something else loads.
  useEffect(() => {
    if (wantsMore && isOnTop && status !== 'lacksMore') loadMore();
  });
  return { wantsMore, onEndReached: () => setReached(lastKey) };
}

/** While several pages load anew, the old rows stand in for those that have not come yet: else the list would jump to its first page. */
function useOldEnd<Row>(data: readonly Row[], keyOf: (row: Row, index: number) => string, isCatchingUp = false, search?: string) {
  const [before, setBefore] = useState({ data, search });
  // What another search had found is no end for this one.
  const standsIn = isCatchingUp && before.search === search;
  if (!standsIn && (before.data !== data || before.search !== search)) setBefore({ data, search });
  if (!standsIn || data.length >= before.data.length) return data;
  const known = new Set(data.map(keyOf));
  const old = before.data.map(keyOf);
  // Rows may have been added or deleted above, so no index tells where the old ones go on: the last row that is in both does.
  const from = old.indexOf([...known].findLast((key) => old.includes(key)) ?? '') + 1;
  return [...data, ...before.data.slice(from).filter((row, index) => !known.has(keyOf(row, from + index)))];
}

/** In the place of the rows. In large letters on a small phone its button may stand below the edge. */
const Instead = ({ room, children }: { room: ViewStyle; children: ReactElement }) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={[styles.tall, room]}>
    {children}
  </ScrollView>
);

type UnderProps = Pick<LoadedList, 'status'> & { wantsMore: boolean; onRetry: () => void; end?: ReactElement };

/** What comes after the last row: more of them, unless that was all. */
function UnderRows({ status, wantsMore, onRetry, end }: UnderProps) {
  const t = useText();
  if (status === 'replacing') return null;
  if (status !== 'lacksMore') return wantsMore ? <ActivityLoaderContent /> : end;
  return <Button look="outline" title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={onRetry} style={styles.retry} />;
}

/** Messages leave this room free, where "Try again" stands once the user has scrolled to the end. */
const RetryRoom = ({ under }: { under: number }) => <View {...useFootRoom()} style={[styles.retryRoom, { height: under + RETRY }]} />;

const RETRY = size.main + 2 * space.m;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tall: { flexGrow: 1 },
  retry: { alignSelf: 'center', marginVertical: space.m },
  retryRoom: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'none' },
  panel: { position: 'absolute', top: 0, left: 0, right: 0 },
});
