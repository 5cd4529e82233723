import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { dataChanges } from '../../core/dataChanges';
import { noteUserWaiting } from '../../core/losses';
import type { ActionResult } from '../../core/serverCalls';
import { addPage } from '../../core/slices/rows';
import { useLeave } from '../useLeave';
import { type StaleAfter, useReturn } from '../useReturn';

/**
 * `replacing`: the rows of the previous filter show until the new ones have loaded.
 * `kept`: a reload has failed, and the old rows stay. If there were none, there may be some by now.
 * `moreFailed`: the next page failed to load.
 */
type Status = 'loading' | 'replacing' | 'refreshing' | 'loadingMore' | 'ready' | 'failed' | 'kept' | 'moreFailed';

/** The status after a failed load, by the status during the load. Any other status stays. */
const afterFailure: Partial<Record<Status, Status>> = {
  loading: 'failed',
  replacing: 'failed',
  refreshing: 'kept',
  ready: 'kept',
  loadingMore: 'moreFailed',
};

/** The result of a load: the number of the next page, if there is one, and the rows, unless they are in a slice of the store. */
export type LoadedPage<Row> = ActionResult<{ rows?: Row[]; nextPage?: number | null }>;

type Options = {
  /** The filter. A new one loads the first page, even if it is an object with equal values. `false` loads nothing. */
  wanted?: unknown;
  /** Closes the screen if the first load of a filter fails. */
  goesBack?: boolean;
  /** The store has rows already. They show at once, and reload in the background. */
  isHeld?: boolean;
  /** Keeps showing the old rows while those of another filter load. */
  keepsRows?: boolean;
  /** The rows have unsaved edits, which no reload may overwrite. */
  hasEdits?: boolean;
  /** What makes the rows stale, besides `losses`. By default, `changes` do. */
  staleAfter?: StaleAfter;
};

export type LoadedList = {
  status: Status;
  hasEdits?: boolean;
  /** Several pages reload in the background. Until all of them have loaded, old rows take the place of missing ones. */
  isCatchingUp?: boolean;
  /** Reloads the list as after a pull: the rows stay, below a spinner. */
  refresh: () => void;
  /** Reloads the list as at first: a placeholder replaces the rows. */
  reload: () => void;
  /** Reloads the list after a failure. Undefined if the user lacks the right to see the rows, since a retry can't help then. */
  retry?: () => void;
  loadMore: () => void;
  /** Whether there are more pages. */
  hasMore?: boolean;
};

/** Whether the rows of the current filter have loaded. Until then, don't show a total from the store: it may belong to another filter. */
export const isKnown = ({ status }: Pick<LoadedList, 'status'>) => !['loading', 'replacing', 'failed'].includes(status);

/**
 * Loads a list when its screen opens, page by page if it has pages. Reloads it when the user returns to the screen and the rows may be
 * stale. Reloads and further pages run in the background: `isBGCall` tells `load` not to show the wait dialog. Only the latest load counts.
 * `List` shows the rows and all states in between.
 */
export function useList<Row = never>(
  load: (page: number, isBGCall: boolean) => Promise<LoadedPage<Row>>,
  { wanted, goesBack = false, isHeld = false, keepsRows = false, hasEdits = false, staleAfter = 'changes' }: Options = {},
) {
  const { goBack } = useLeave();
  const [rows, setRows] = useState<Row[]>([]);
  /** The status until the rows of a new filter have loaded. */
  const whileWaiting = () => {
    if (!isHeld && !(keepsRows && rows.length > 0)) return 'loading';
    return keepsRows ? 'replacing' : 'ready';
  };
  const [status, setStatus] = useState<Status>(whileWaiting);
  /** The last page that has loaded, the next one, and the number of data changes before the request. */
  const [paging, setPaging] = useState<{ last: number; next?: number | null; changeCount: number }>({ last: 1, changeCount: 0 });
  /** A reload in the background: the number of pages to load, or 0 once all of them have loaded. */
  const [updating, setUpdating] = useState({ pages: 0, isLoading: false });
  const [isForbidden, setForbidden] = useState(false);
  const newest = useRef<object>(undefined);
  /** The filter whose rows have loaded. */
  const loadedFor = useRef<unknown>(null);

  function noteFailure({ isCancelReq, isForbidden = false }: Extract<LoadedPage<Row>, { success: false }>) {
    // Keep the number of pages, so that old rows still take the place of missing ones.
    setUpdating(({ pages }) => ({ pages, isLoading: false }));
    setForbidden(isForbidden);
    // If a newer request has cancelled this one, the newer one brings the rows.
    setStatus((shown) => (isCancelReq && !isKnown({ status: shown }) ? 'kept' : (afterFailure[shown] ?? shown)));
    if (goesBack && !isCancelReq && loadedFor.current !== wanted) goBack();
  }

  /** Loads the pages from `first` to `last`. `meanwhile` is the status until then: `ready` for a reload in the background. */
  const begin = useEffectEvent(async (first: number, last: number, meanwhile: Status) => {
    const mine = {};
    newest.current = mine;
    const isMore = meanwhile === 'loadingMore';
    const isUpdate = meanwhile === 'ready';
    if (!isUpdate) {
      // If the next page has failed before, this may be an automatic retry, whose error is not shown again. After a press on "Try again",
      // an error shows anyway.
      if (!isMore || status !== 'moreFailed') noteUserWaiting();
      setStatus(meanwhile);
    }
    if (!isMore) setUpdating({ pages: isUpdate ? last : 0, isLoading: isUpdate });
    let page: number | null | undefined = first;
    while (page && page <= last) {
      const changeCount = dataChanges.count;
      const answer: LoadedPage<Row> = await load(page, isUpdate || isMore);
      if (newest.current !== mine) return;
      if (!answer.success) return noteFailure(answer);
      const { rows: loaded = [], nextPage } = answer;
      const replacesRows = page === 1 && !isMore;
      loadedFor.current = wanted;
      // Rows of a further page that are in the list already stay as they are, since the user may have changed them.
      setRows((held) => (replacesRows ? loaded : addPage(held, loaded)));
      setPaging({ last: page, next: nextPage, changeCount });
      // If data has changed during the request, a row may have been deleted, and one of this page has moved up to the page before. So load
      // that again, but not while the user waits for more at the end, since the list would jump.
      const hasMoved: boolean = !isMore && page > 1 && changeCount !== dataChanges.count;
      page = hasMoved ? page - 1 : nextPage;
    }
    setUpdating({ pages: 0, isLoading: false });
    setStatus('ready');
  });
  const loadWanted = useEffectEvent(() => begin(1, 1, whileWaiting()));
  useEffect(() => {
    if (wanted !== false) void loadWanted();
  }, [wanted]);

  const reload = () => void begin(1, 1, 'loading');
  /** Reloads all pages that the user has seen, in the background. An earlier update may not have reached the last one yet. */
  const update = () => void begin(1, Math.max(paging.last, updating.pages), 'ready');
  // Retry a failed load even if no data has changed. After `failed` there are no rows, so no edits get lost.
  const isMissing = (status === 'failed' && !isForbidden) || (status === 'kept' && !hasEdits);
  function reloadIfNeeded(isStale: boolean) {
    if (wanted === false) return;
    if ((isStale && !hasEdits) || isMissing) update();
    else if (status === 'moreFailed') loadMore();
  }
  useReturn(reloadIfNeeded, ['losses', staleAfter]);

  function loadMore() {
    if (!paging.next || updating.isLoading || !['ready', 'kept', 'moreFailed'].includes(status)) return;
    // If data has changed since the last page loaded, a row may have been deleted, and one of the next page has moved up to the last one.
    // So load that again. If edits were saved together, even whole pages may be gone, so begin with the first.
    const hasMoved = paging.changeCount !== dataChanges.count;
    const movedTo = hasEdits ? 1 : paging.next - 1;
    void begin(hasMoved ? movedTo : paging.next, Math.max(paging.next, updating.pages), 'loadingMore');
  }

  return {
    status,
    hasEdits,
    rows,
    /** Updates the rows without a reload after one was added, changed or deleted. */
    changeRows: setRows,
    hasMore: Boolean(paging.next),
    isCatchingUp: updating.pages > 1 && (updating.isLoading || paging.last < updating.pages),
    update,
    refresh: () => void begin(1, 1, isKnown({ status }) ? 'refreshing' : 'loading'),
    reload,
    retry: isForbidden ? undefined : reload,
    loadMore,
  };
}
