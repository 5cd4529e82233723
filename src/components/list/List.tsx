import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, type RefObject, useEffect, useId, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { noteRowsMovedUp } from '../../core/taps';
import { size, space } from '../../core/theme';
import { Button } from '../Button';
import { fabRoom } from '../Fab';
import { scrollTwice } from '../scrollTwice';
import { useIsOnTop } from '../useIsOnTop';
import { useClearOfMessages } from '../window/clearOfMessages';
import { ListCell } from './ListCell';
import { NoData } from './NoData';
import { NotLoaded } from './NotLoaded';
import { ActivityLoaderContent, LoaderComponent, UserListLoader } from './Placeholders';
import { PullToRefresh } from './PullToRefresh';
import { RestsWhileHidden } from './RestsWhileHidden';
import { HeadId } from './Table';
import { isKnown, type LoadedList } from './useList';

type Props<Row> = Pick<FlashListProps<Row>, 'extraData' | 'getItemType' | 'keyboardDismissMode' | 'ListHeaderComponent'> & {
  keyExtractor: (row: Row, index: number) => string;
  /** From `useList`. */
  list: LoadedList;
  /** The rows to show: all that have loaded, or those that match the search. */
  data: readonly Row[];
  renderItem: (row: Row, index: number) => ReactElement;
  /** Shown while the rows load. By default, it looks like a list of people. */
  waiting?: ReactElement;
  /** Shown if there are no rows: says why, with a button to add some. */
  empty?: ReactElement;
  /** Shown below the last row. */
  end?: ReactElement;
  /** The text of the search. When it changes, the list starts again at the first row. */
  search?: string;
  hasFab?: boolean;
  /** Rows are plain lines, without the spacing between cards. */
  isFlush?: boolean;
  /** The `TableHead` of the rows, shown above them and below the panel. */
  head?: ReactElement;
  /** Shown above the rows, such as date fields. It disappears when the user scrolls down, and returns as soon as they scroll up. */
  panel?: ReactNode;
  isPanelFixed?: boolean;
};

/** A long list, with placeholders while it loads, and notes if that fails or there are no rows. Loads further pages while scrolling. */
export function List<Row>({ panel, isPanelFixed = !panel, head, ...props }: Props<Row>) {
  const [panelHeight, setPanelHeight] = useState(0);
  const hasRows = props.data.length > 0;
  const { slide, follow } = useSlide(panelHeight, `${hasRows} ${isKnown(props.list)} ${props.search}`);
  const headId = useId();
  if (!panel && !head) return <Rows {...props} />;

  const isTable = hasRows && head !== undefined;
  return (
    <View style={[styles.fill, styles.clip]}>
      <View style={styles.fill} {...(isTable && Platform.OS === 'web' && { role: 'table', 'aria-owns': headId })}>
        <Rows isFlush={head !== undefined} {...props} top={panelHeight} onScroll={follow} />
      </View>
      <Animated.View
        onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}
        style={[styles.panel, { transform: [{ translateY: isPanelFixed ? 0 : slide }] }]}
      >
        {panel}
        <HeadId value={hasRows ? headId : null}>{head}</HeadId>
      </Animated.View>
    </View>
  );
}

/**
 * Slides the panel away as the user scrolls down, and back as soon as they scroll up. Also shows it when `rowSet` changes, since the new
 * rows may be too few to scroll.
 */
function useSlide(panelHeight: number, rowSet: string) {
  const [slide] = useState(() => new Animated.Value(0));
  /** The scroll offset, and how far the panel has slid away. */
  const moved = useRef({ rows: 0, panel: 0 });
  function follow(offset: number) {
    const before = moved.current;
    const rows = Math.max(0, offset);
    const panel = Math.min(Math.max(before.panel + rows - before.rows, 0), panelHeight);
    moved.current = { rows, panel };
    // Even with the same value, a phone would update the whole screen.
    if (panel !== before.panel) slide.setValue(-panel);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each set of rows
  useEffect(() => {
    moved.current.panel = 0;
    slide.setValue(0);
  }, [rowSet]);
  return { slide, follow };
}

type RowsProps<Row> = Omit<Props<Row>, 'panel' | 'isPanelFixed' | 'head'> & { top?: number; onScroll?: (offset: number) => void };

function Rows<Row>({
  list,
  data,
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
  const { bottom } = useSafeAreaInsets();
  const isEmpty = data.length === 0;
  const rowCount = useRef(0);
  useLayoutEffect(() => {
    // When a row disappears, the next ones move up.
    if (data.length < rowCount.current) noteRowsMovedUp();
    rowCount.current = data.length;
  }, [data.length]);
  const room = { paddingTop: top + (isFlush ? 0 : space.xs), paddingBottom: bottom + (hasFab ? fabRoom : space.s) };
  const { status, hasMore = false, loadMore } = list;
  const isReplacing = status === 'replacing';
  const lastRow = data.at(-1);
  const { wantsMore, onEndReached } = useNextPage(list, lastRow && keyExtractor(lastRow, data.length - 1));
  const rows = useRef<FlashListRef<Row>>(null);
  useSteadyRows(rows, data, keyExtractor, list.reloads);
  useEffect(() => {
    // The rows of a new filter start at the top.
    if (!isReplacing) rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isReplacing]);
  const hasFailed = status === 'failed' || (isEmpty && status === 'kept');
  const isLoading = status === 'loading' || (isEmpty && (isReplacing || status === 'refreshing' || hasMore));
  if (hasFailed)
    return (
      <InsteadOfRows room={room}>
        <NotLoaded onRetry={status === 'kept' && hasMore ? loadMore : list.retry} />
      </InsteadOfRows>
    );
  if (isLoading) return <View style={room}>{waiting ?? <UserListLoader />}</View>;
  if (isEmpty) return <InsteadOfRows room={room}>{empty ?? <NoData />}</InsteadOfRows>;
  return (
    <View style={styles.fill}>
      <RestsWhileHidden rowCount={data.length}>
        <FlashList
          ref={rows}
          key={search}
          data={data}
          renderItem={({ item, index }) => renderItem(item, index)}
          keyExtractor={keyExtractor}
          CellRendererComponent={ListCell}
          keyboardShouldPersistTaps="handled"
          // Otherwise, the list would scroll along with a row that moves.
          maintainVisibleContentPosition={{ disabled: true }}
          // Disabled during edits rather than removed, which would remount the rows: the user would lose their place and the focus.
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
      {/* Covers the rows, since the new filter may exclude the one that the user taps. */}
      {isReplacing && <LoaderComponent />}
      {status === 'kept' && wantsMore && <RetryRoom under={room.paddingBottom} />}
    </View>
  );
}

/** Keeps the visible rows in place when a reload in the background adds or removes rows above them. */
function useSteadyRows<Row>(
  list: RefObject<FlashListRef<Row> | null>,
  data: readonly Row[],
  keyOf: (row: Row, index: number) => string,
  reloads = { current: 0 },
) {
  const before = useRef({ data, count: 0 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the rows change
  useLayoutEffect(() => {
    const old = before.current;
    before.current = { data, count: reloads.current };
    // The list has no layout before it shows.
    if (old.count === reloads.current || !list.current?.getLayout(0)) return;
    const first = list.current.getFirstVisibleIndex();
    // At the top, the user sees what is new.
    if (first <= 0) return;
    const [oldKeys, keys] = [old.data.map(keyOf), data.map(keyOf)];
    const place = oldKeys.findIndex((key, index) => index >= first && keys.includes(key));
    const from = list.current.getLayout(place);
    const to = list.current.getLayout(keys.indexOf(oldKeys[place] ?? ''));
    if (!from || !to || from.y === to.y) return;
    const offset = list.current.getAbsoluteLastScrollOffset() + to.y - from.y;
    scrollTwice(() => list.current?.scrollToOffset({ offset, animated: false }));
  }, [data]);
}

/** Loads the next page when the user reaches the last row. Also if a search finds no rows yet, since a match may be on a later page. */
function useNextPage({ status, hasMore = false, loadMore }: LoadedList, lastKey: string | undefined) {
  /** The last row when the user reached the end. They wait for more until another row is the last. */
  const [reached, setReached] = useState<string>();
  const wantsMore = hasMore && (lastKey === undefined || lastKey === reached);
  const isOnTop = useIsOnTop();
  // After each render, since `loadMore` does nothing while something else loads.
  useEffect(() => {
    if (wantsMore && isOnTop && status !== 'kept') loadMore();
  });
  return { wantsMore, onEndReached: () => setReached(lastKey) };
}

/** Shown instead of the rows. It can scroll, since a button may be below the edge of a small phone with a large font. */
const InsteadOfRows = ({ room, children }: { room: ViewStyle; children: ReactElement }) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={[styles.tall, room]}>
    {children}
  </ScrollView>
);

type UnderProps = Pick<LoadedList, 'status'> & { wantsMore: boolean; onRetry: () => void; end?: ReactElement };

/** Below the last row: a spinner while more rows load, "Try again" if that failed, or the end of the list. */
function UnderRows({ status, wantsMore, onRetry, end }: UnderProps) {
  const t = useText();
  if (status === 'replacing') return null;
  if (!wantsMore) return end;
  if (status !== 'kept') return <ActivityLoaderContent />;
  return <Button look="outline" title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={onRetry} style={styles.retry} />;
}

/** Keeps messages off the place where "Try again" is once the user has scrolled to the end. */
const RetryRoom = ({ under }: { under: number }) => (
  <View {...useClearOfMessages()} style={[styles.retryRoom, { height: under + RETRY }]} />
);

const RETRY = size.main + 2 * space.m;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tall: { flexGrow: 1 },
  retry: { alignSelf: 'center', marginVertical: space.m },
  retryRoom: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'none' },
  panel: { position: 'absolute', top: 0, left: 0, right: 0 },
  // In a sheet, the panel would slide over the title.
  clip: { overflow: 'hidden' },
});
