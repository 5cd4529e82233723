import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { bookChanges } from '../core/bookChanges';
import type { ActionResult } from '../core/serverCalls';
import { addPage } from '../core/slices/rows';
import { useLeave } from './useLeave';
import { useReturn } from './useReturn';

/**
 * `replacing`: the rows are those of the filter before, until the new ones are there.
 * `kept`: nothing newer came, so what stood there stays. Where that was no row, there may be some by now.
 * `lacksMore`: the next page did not come.
 */
type Status = 'loading' | 'replacing' | 'refreshing' | 'loadingMore' | 'ready' | 'failed' | 'kept' | 'lacksMore';

/** What a failed load leaves behind goes by what the list showed meanwhile, not by why it loaded. All else stays. */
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
  /** Its first pages have come anew, the next ones are on their way: until then the old rows stand in their places. */
  isCatchingUp?: boolean;
  /** As after a pull: the rows stay under a spinner. */
  refresh: () => void;
  /** As at first: the outline of the rows stands in their place. */
  reload: () => void;
  loadMore: () => void;
  /** Whether pages are left. */
  hasMore?: boolean;
};

const noPages = { last: 0, until: 0, changeCount: 0 };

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
  const [status, setStatus] = useState<Status>(!isHeld ? 'loading' : keepsRows ? 'replacing' : 'ready');
  const [rows, setRows] = useState<Row[]>([]);
  /** `last` is the page that came last, `until` the one up to which an update has to get. */
  const [paging, setPaging] = useState<{ next?: number | null; last: number; until: number; changeCount: number }>(noPages);
  const newest = useRef<object>(undefined);
  /** How many updates are under way: a newer one ends the older. */
  const updates = useRef(0);
  /** The filter whose rows have come. */
  const cameFor = useRef<unknown>(null);

  /** Without `meanwhile` it runs unseen. Resolves to the page that follows, if there is one. */
  const begin = useEffectEvent(async (page: number, meanwhile?: Status) => {
    const mine = {};
    newest.current = mine;
    if (meanwhile) setStatus(meanwhile);
    const isMore = meanwhile === 'loadingMore';
    const changeCount = bookChanges.count;
    const answer = await load(page, !meanwhile || isMore);
    if (newest.current !== mine) return null;
    if (answer.success) {
      const { rows: loaded = [], nextPage } = answer;
      cameFor.current = wanted;
      setRows((held) => (page > 1 ? addPage(held, loaded) : loaded));
      setPaging(({ until }) => ({ next: nextPage, last: page, until: meanwhile && !isMore ? 0 : until, changeCount }));
      setStatus('ready');
      return nextPage;
    }
    // The caller that has cut it off brings the rows.
    setStatus((shown) => (answer.isCancelReq && !isKnown({ status: shown }) ? 'kept' : (afterFailure[shown] ?? shown)));
    if (goesBack && !answer.isCancelReq && cameFor.current !== wanted) goBack();
    return null;
  });
  const firstWanted = useRef(wanted);
  const loadWanted = useEffectEvent((isFirst: boolean) => {
    if (keepsRows) return begin(1, isHeld || rows.length > 0 ? 'replacing' : 'loading');
    return begin(1, isFirst && isHeld ? undefined : 'loading');
  });
  useEffect(() => {
    if (wanted !== false) void loadWanted(wanted === firstWanted.current);
  }, [wanted]);

  /** The third way to load anew, unseen: as far as the user has come. */
  async function update() {
    const until = Math.max(paging.last, paging.until);
    setPaging((held) => ({ ...held, last: 0, until }));
    updates.current += 1;
    let page = await begin(1);
    while (page && page <= until) page = await begin(page);
    updates.current -= 1;
    // Also where it did not get there: what is deleted from now on must not stand there as an old row.
    if (updates.current === 0) setPaging((held) => ({ ...held, last: held.last || until, until: 0 }));
  }
  // What a call from the screen above has cut off never came.
  useReturn((isOld) => !hasEdits && wanted !== false && (isOld || status === 'kept') && void update(), changes);

  async function loadMore() {
    if (!paging.next || updates.current > 0 || !['ready', 'kept', 'lacksMore'].includes(status)) return;
    // Where rows have left since, those of the next page have moved up into the last one: it comes again.
    const page = paging.changeCount === bookChanges.count ? paging.next : await begin(paging.next - 1, 'loadingMore');
    if (page) await begin(page, 'loadingMore');
  }

  return {
    status,
    hasEdits,
    rows,
    /** For a row that was changed, made or deleted: it needs no reload. */
    changeRows: setRows,
    hasMore: Boolean(paging.next),
    isCatchingUp: paging.until > 1 && paging.last < paging.until && (paging.last === 0 || Boolean(paging.next)),
    update: () => void update(),
    refresh: () => void begin(1, isKnown({ status }) ? 'refreshing' : 'loading'),
    reload: () => void begin(1, 'loading'),
    loadMore: () => void loadMore(),
  };
}
