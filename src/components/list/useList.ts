import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { dataChanges } from '../../core/dataChanges';
import { noteUserWaiting } from '../../core/losses';
import type { ActionResult } from '../../core/serverCalls';
import { addPage } from '../../core/slices/rows';
import { useLeave } from '../useLeave';
import { useReturn } from '../useReturn';

/**
 * `replacing`: the rows are those of the filter before, until the new ones are there.
 * `kept`: a load has failed, and the rows from before stay. If there were none, there may be some by now.
 * `lacksMore`: the next page did not come.
 */
type Status = 'loading' | 'replacing' | 'refreshing' | 'loadingMore' | 'ready' | 'failed' | 'kept' | 'lacksMore';

/** What the list shows after a failed load, by what it showed during it. Any other status stays. */
const afterFailure: Partial<Record<Status, Status>> = {
  loading: 'failed',
  replacing: 'failed',
  refreshing: 'kept',
  ready: 'kept',
  loadingMore: 'lacksMore',
};

/** What a load brings: the page to ask for next, if there is one, and rows unless they go into a slice of the store. */
export type LoadedPage<Row> = ActionResult<{ rows?: Row[]; nextPage?: number | null }>;

type Options = {
  /** The filter: another record loads the first page anew, also one with equal values; `false` loads nothing. */
  wanted?: unknown;
  /** Closes the screen if the first load of a filter fails. */
  goesBack?: boolean;
  /** The slice holds rows that can be shown at once; they are brought up to date meanwhile. */
  isHeld?: boolean;
  /** The rows stay in their places while those of another filter are on their way. */
  keepsRows?: boolean;
  /** The rows hold what the user has not saved yet: nothing loads over it. */
  hasEdits?: boolean;
  /** What makes its rows old while another screen shows; else every change does. */
  changes?: { count: number };
};

export type LoadedList = {
  status: Status;
  hasEdits?: boolean;
  /** Several pages load anew, unseen: until the last of them has come, the old rows stand in their places. */
  isCatchingUp?: boolean;
  /** As after a pull: the rows stay under a spinner. */
  refresh: () => void;
  /** As at first: the outline of the rows stands in their place. */
  reload: () => void;
  /** The same after a failure. Missing where it can't help, as the user lacks the right to see the rows. */
  retry?: () => void;
  loadMore: () => void;
  /** Whether pages are left. */
  hasMore?: boolean;
};

/** Until the rows of a filter are there, the store may hold those of another one, whose total must not stand beside them. */
export const isKnown = ({ status }: Pick<LoadedList, 'status'>) => !['loading', 'replacing', 'failed'].includes(status);

/**
 * Loads a list, page by page if it has pages, when its screen opens, and again when the screen is back and the rows may have become
 * old. That and further pages run unseen: `isBGCall` tells `load` to open no wait dialog. Only the newest load counts. `List` draws
 * what comes of it, and the states in between.
 */
export function useList<Row = never>(
  load: (page: number, isBGCall: boolean) => Promise<LoadedPage<Row>>,
  { wanted, goesBack = false, isHeld = false, keepsRows = false, hasEdits = false, changes }: Options = {},
) {
  const { goBack } = useLeave();
  const [rows, setRows] = useState<Row[]>([]);
  /** What the list shows until the rows of a new filter are there. */
  const whileWaiting = () => {
    if (!isHeld && !(keepsRows && rows.length > 0)) return 'loading';
    return keepsRows ? 'replacing' : 'ready';
  };
  const [status, setStatus] = useState<Status>(whileWaiting);
  /** The page that came last, the one after it, and how many changes there had been when it was asked for. */
  const [paging, setPaging] = useState<{ last: number; next?: number | null; changeCount: number }>({ last: 1, changeCount: 0 });
  /** How many pages are to come anew, unseen; 0 once they have. */
  const [anew, setAnew] = useState({ pages: 0, isLoading: false });
  const [isForbidden, setForbidden] = useState(false);
  const newest = useRef<object>(undefined);
  /** The filter whose rows have come. */
  const cameFor = useRef<unknown>(null);

  /** Old rows go on standing for the pages that are missing. */
  function noteFailure({ isCancelReq, isForbidden = false }: Extract<LoadedPage<Row>, { success: false }>) {
    setAnew(({ pages }) => ({ pages, isLoading: false }));
    setForbidden(isForbidden);
    // If a newer call has cancelled this one, its caller brings the rows.
    setStatus((shown) => (isCancelReq && !isKnown({ status: shown }) ? 'kept' : (afterFailure[shown] ?? shown)));
    if (goesBack && !isCancelReq && cameFor.current !== wanted) goBack();
  }

  /** Loads the pages from `first` to `last`. `meanwhile` is what the list shows until then; `ready` is for a load that nobody sees. */
  const begin = useEffectEvent(async (first: number, last: number, meanwhile: Status) => {
    const mine = {};
    newest.current = mine;
    const isMore = meanwhile === 'loadingMore';
    const isUnseen = meanwhile === 'ready';
    if (!isUnseen) {
      // A next page that is asked for again by itself is no news. Who presses "Try again" is told anyway.
      if (!isMore || status !== 'lacksMore') noteUserWaiting();
      setStatus(meanwhile);
    }
    if (!isMore) setAnew({ pages: isUnseen ? last : 0, isLoading: isUnseen });
    let page: number | null | undefined = first;
    while (page && page <= last) {
      const changeCount = dataChanges.count;
      const answer: LoadedPage<Row> = await load(page, isUnseen || isMore);
      if (newest.current !== mine) return;
      if (!answer.success) return noteFailure(answer);
      const { rows: loaded = [], nextPage } = answer;
      const isAnew = page === 1 && !isMore;
      cameFor.current = wanted;
      // A row of a later page that is there already stays as it is: the user may have changed it.
      setRows((held) => (isAnew ? loaded : addPage(held, loaded)));
      setPaging({ last: page, next: nextPage, changeCount });
      // Something was changed meanwhile. If that took a row away, one of this page has moved up to the page before, which comes again.
      // Not where the user waits for more at the end: the list would jump.
      const hasMoved: boolean = !isMore && page > 1 && changeCount !== dataChanges.count;
      page = hasMoved ? page - 1 : nextPage;
    }
    setAnew({ pages: 0, isLoading: false });
    setStatus('ready');
  });
  const loadWanted = useEffectEvent(() => begin(1, 1, whileWaiting()));
  useEffect(() => {
    if (wanted !== false) void loadWanted();
  }, [wanted]);

  const reload = () => void begin(1, 1, 'loading');
  /** Loads anew, unseen, all pages that the user has seen. An earlier update may not have got so far yet. */
  const update = () => void begin(1, Math.max(paging.last, anew.pages), 'ready');
  // Rows that did not come are asked for again, also if nothing was changed. Where none are shown, no edits get lost.
  const isMissing = (status === 'failed' && !isForbidden) || (status === 'kept' && !hasEdits);
  useReturn((isOld) => {
    if (wanted === false) return;
    if ((isOld && !hasEdits) || isMissing) update();
    else if (status === 'lacksMore') loadMore();
  }, changes);

  function loadMore() {
    if (!paging.next || anew.isLoading || !['ready', 'kept', 'lacksMore'].includes(status)) return;
    // Something was changed since the last page came. If that took a row away, one of the next page has moved up to it. Edits that are
    // saved together may have taken away whole pages.
    const hasMoved = paging.changeCount !== dataChanges.count;
    const movedTo = hasEdits ? 1 : paging.next - 1;
    void begin(hasMoved ? movedTo : paging.next, Math.max(paging.next, anew.pages), 'loadingMore');
  }

  return {
    status,
    hasEdits,
    rows,
    /** For a row that was changed, made or deleted: it needs no reload. */
    changeRows: setRows,
    hasMore: Boolean(paging.next),
    isCatchingUp: anew.pages > 1 && (anew.isLoading || paging.last < anew.pages),
    update,
    refresh: () => void begin(1, 1, isKnown({ status }) ? 'refreshing' : 'loading'),
    reload,
    retry: isForbidden ? undefined : reload,
    loadMore,
  };
}
