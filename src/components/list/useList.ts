import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { dataChanges, waitForQuiet } from '../../core/server/dataChanges';
import { noteUserWaiting } from '../../core/server/losses';
import type { ActionResult } from '../../core/server/serverCalls';
import { addPage } from '../../core/slices/rows';
import { useLeave } from '../useLeave';
import { type StaleAfter, useReturn } from '../useReturn';

/**
 * `replacing`: the rows of the previous filter show until the new ones have loaded.
 * `kept`: a reload or the next page has failed, and the old rows stay. If there were none, there may be some by now.
 */
type Status = 'loading' | 'replacing' | 'refreshing' | 'ready' | 'failed' | 'kept';

/**
 * The result of a load, with the number of the next page, if there is one. Rows that are in a slice of the store are not returned: `show`
 * puts them there.
 */
export type LoadedPage<Row> = ActionResult<{ rows?: Row[]; nextPage?: number | null; show?: () => void }>;

type Options = {
  /** The filter. A new one loads the first page, even if it is an object with equal values. `false` loads nothing. */
  wanted?: unknown;
  /** Closes the screen, or calls this instead, if the first load of a filter fails. */
  goesBack?: boolean | (() => void);
  /** The rows have loaded before, into the store. They show at once, and reload in the background. */
  isLoaded?: boolean;
  /** Keeps showing the old rows while those of another filter load. */
  keepsRows?: boolean;
  /** The rows have unsaved edits, which no reload may overwrite. */
  hasEdits?: boolean;
  staleAfter?: StaleAfter;
};

export type LoadedList = {
  status: Status;
  hasEdits?: boolean;
  /** Reloads the list as after a pull: the rows stay, below a spinner. */
  refresh: () => void;
  /** Reloads the list as at first: a placeholder replaces the rows. */
  reload: () => void;
  /** Reloads the list after a failure. Undefined if the user lacks the right to see the rows, since a retry can't help then. */
  retry?: () => void;
  loadMore: () => void;
  /** Whether there are more pages. */
  hasMore?: boolean;
  /** Counts the reloads in the background, since those must not move the rows that the user is reading. */
  reloads?: { current: number };
};

/** The service refuses too many requests in a short time. Android sends five at once, so one place stays free for the user's next step. */
const PAGES_AT_ONCE = 4;

/** Whether the rows of the current filter have loaded. Until then, don't show a total from the store: it may belong to another filter. */
export const isKnown = ({ status }: Pick<LoadedList, 'status'>) => !['loading', 'replacing', 'failed'].includes(status);

/**
 * Loads a list when its screen opens, page by page if it has pages. Reloads it when the user returns to the screen and the rows may be
 * stale. `List` shows the rows and all states in between. The rules:
 * - Only the latest load counts.
 * - A reload requests all pages that the user has seen, several at a time, and shows them once all have loaded. Until then the old rows stay,
 *   and reducers and `changeRows` change them as always. If a page fails, the screen stays as it is.
 * - When data changes, rows may move from one page to another, so pages from before and after don't fit together. A reload then begins
 *   again, and the next page comes with a reload of all pages before it.
 * - Reloads and further pages load in the background: `isBGCall` tells `load` not to show the wait dialog.
 */
export function useList<Row = never>(
  load: (page: number, isBGCall: boolean) => Promise<LoadedPage<Row>>,
  { wanted, goesBack = false, isLoaded = false, keepsRows = false, hasEdits = false, staleAfter }: Options = {},
) {
  const { goBack, hasLeft } = useLeave();
  const [rows, setRows] = useState<Row[]>([]);
  /** The status until the rows of a new filter have loaded. Undefined if the store has rows, which reload in the background. */
  const whileWaiting = () => {
    if (!isLoaded && !(keepsRows && rows.length > 0)) return 'loading';
    return keepsRows ? 'replacing' : undefined;
  };
  const [status, setStatus] = useState<Status>(() => whileWaiting() ?? 'ready');
  const [hasMore, setHasMore] = useState(false);
  const [isForbidden, setForbidden] = useState(false);
  /** The filter and pages of the rows that show, and `dataChanges.count` when they loaded. Without `changeCount`, they have to reload. */
  const shown = useRef<{ filter: unknown; pages: number; changeCount?: number }>({ filter: null, pages: 1 });
  /** The latest load, until it has ended. */
  const inFlight = useRef<object>(undefined);
  const reloads = useRef(0);

  function noteFailure({ isCancelReq = false, isForbidden = false }: Extract<LoadedPage<Row>, { success: false }>) {
    inFlight.current = undefined;
    setForbidden(isForbidden);
    // If a newer request has cancelled this one, the newer one brings the rows.
    setStatus((before) => (isCancelReq || isKnown({ status: before }) ? 'kept' : 'failed'));
    if (goesBack && !isCancelReq && shown.current.filter !== wanted) (goesBack === true ? goBack : goesBack)();
  }

  /** Loads the pages from `first` to `last`. `meanwhile` is the status until then. Without it, the load runs in the background. */
  const begin = useEffectEvent(async (first: number, last: number, meanwhile?: Status): Promise<void> => {
    const mine = {};
    inFlight.current = mine;
    if (meanwhile) {
      noteUserWaiting();
      setStatus(meanwhile);
    }
    if (first === 1) shown.current.changeCount = undefined;
    // `dataChanges.count` when the earliest of the pages loaded. If data has changed since, the pages don't fit together.
    let { changeCount } = shown.current;
    const begunAt = performance.now();
    const loaded: Extract<LoadedPage<Row>, { success: true }>[] = [];
    let next = first;
    async function loadPages() {
      while (next <= last && inFlight.current === mine) {
        const page = next++;
        const result = await load(page, !meanwhile);
        changeCount ??= dataChanges.count;
        if (result.success) loaded[page - first] = result;
        else if (inFlight.current === mine) noteFailure(result);
      }
    }
    await Promise.all(Array.from({ length: PAGES_AT_ONCE }, loadPages));
    if (inFlight.current !== mine) return;
    // A change in flight may have reached the service before some of the pages. Users who see no rows yet don't wait for that.
    if (changeCount !== dataChanges.count || (!meanwhile && dataChanges.inFlight > 0)) {
      await waitForQuiet(performance.now() - begunAt);
      if (inFlight.current !== mine) return;
      // Another screen may be loading the same list by now. This one reloads when the user returns.
      return hasLeft() ? noteFailure({ success: false, isCancelReq: true }) : begin(1, last, meanwhile);
    }
    inFlight.current = undefined;
    if (first === 1 && !meanwhile) reloads.current++;
    for (const { show } of loaded) show?.();
    // The next page is added to the old rows. Rows with unsaved edits stay too.
    const keepsOld = first > 1 || (hasEdits && last > shown.current.pages);
    setRows((old) => loaded.reduce((all, { rows = [] }) => addPage(all, rows), keepsOld ? old : []));
    shown.current = { filter: wanted, pages: last, changeCount };
    setHasMore(Boolean(loaded.at(-1)?.nextPage));
    setStatus('ready');
  });
  const loadWanted = useEffectEvent(() => begin(1, 1, whileWaiting()));
  useEffect(() => {
    if (wanted !== false) void loadWanted();
  }, [wanted]);
  // The late response of a closed screen must not replace the rows that the screen below has in the same slice.
  useEffect(
    () => () => {
      inFlight.current = undefined;
    },
    [],
  );

  const reload = () => void begin(1, 1, 'loading');
  /** Reloads all pages that the user has seen, in the background. */
  const update = () => void begin(1, isKnown({ status }) ? shown.current.pages : 1);
  const isUpToDate = () => shown.current.changeCount === dataChanges.count;
  function reloadIfNeeded(isStale: boolean) {
    if (wanted === false) return;
    // Retry a failed load even if no data has changed. The next page overwrites no edits, and after `failed` there are none.
    if (status === 'kept' && (hasEdits || (isUpToDate() && !isStale))) loadMore();
    else if (status === 'kept' || (status === 'failed' && !isForbidden) || (isStale && !hasEdits)) update();
  }
  useReturn(reloadIfNeeded, staleAfter);

  function loadMore() {
    if (!hasMore || (status !== 'ready' && status !== 'kept')) return;
    setStatus('ready');
    // After a reload, the list calls this again if the user still waits for the next page.
    if (inFlight.current) return;
    // After a failure, this may be an automatic retry, whose error is not shown again. After a press on "Try again", it shows anyway.
    if (status === 'ready') noteUserWaiting();
    const next = shown.current.pages + 1;
    void begin(isUpToDate() ? next : 1, next);
  }

  return {
    status,
    hasEdits,
    rows,
    /** Updates the rows without a reload after one was added, changed or deleted. */
    changeRows: setRows,
    hasMore,
    reloads,
    update,
    refresh: () => void begin(1, 1, isKnown({ status }) ? 'refreshing' : 'loading'),
    reload,
    retry: isForbidden ? undefined : reload,
    loadMore,
  };
}
