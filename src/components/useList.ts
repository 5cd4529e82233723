import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { losses } from '../core/losses';
import { type ActionResult, unseen } from '../core/serverCalls';
import { addPage } from '../core/slices/rows';
import { useLeave } from './useLeave';

/**
 * `replacing`: the rows are those of the filter before, until the new ones are there.
 * `interrupted`: another caller has loaded the same list anew, which ended this load.
 * `lacksMore`: the next page did not come.
 */
type Status = 'loading' | 'replacing' | 'refreshing' | 'loadingMore' | 'ready' | 'failed' | 'interrupted' | 'lacksMore';

/** What stood there before stays, unless it was found by another filter. */
const afterFailure: Partial<Record<Status, Status>> = { loading: 'failed', replacing: 'failed', loadingMore: 'lacksMore' };

/** What a load brings: the page to ask for next, if there is one, and rows unless they go into a slice of the store. */
export type LoadedPage<Row> = ActionResult<{ rows?: Row[]; nextPage?: number | null }>;

type Options = {
  /** The filter: another record loads the first page anew, also one with equal values. */
  wanted?: unknown;
  /** Closes the screen after a failed load. */
  goesBack?: boolean;
  /** The slice holds rows that can be shown at once; they are brought up to date meanwhile. */
  isHeld?: boolean;
  /** The rows stay in their places while those of another filter are on their way. */
  keepsRows?: boolean;
  /** The rows hold what the user has not saved yet: nothing loads over it. */
  hasEdits?: boolean;
  /** Further pages come under the wait dialog too, as the first one does. */
  blocksMore?: boolean;
};

export type LoadedList = {
  status: Status;
  hasEdits?: boolean;
  /** As after a pull: the rows stay under a spinner. */
  refresh: () => void;
  /** As at first: the outline of the rows stands in their place. */
  reload: () => void;
  /** `hasChanged`: rows were deleted or changed here since the last load. */
  loadMore: (hasChanged?: boolean) => void;
};

/** Until the rows of a filter are there, the store may hold those of another one, whose total must not stand beside them. */
export const isKnown = ({ status }: LoadedList) => !['loading', 'replacing', 'failed'].includes(status);

/**
 * Loads a list, page by page if it has pages, when its screen opens. Only the newest load counts. `List` draws what comes of
 * it, and the states in between.
 */
export function useList<Row = never>(
  load: (page: number) => Promise<LoadedPage<Row>>,
  { wanted, goesBack = false, isHeld = false, keepsRows = false, hasEdits = false, blocksMore = false }: Options = {},
) {
  const { goBack } = useLeave();
  // A sheet stands outside the screens.
  const navigation = use(NavigationContext);
  const [status, setStatus] = useState<Status>(!isHeld ? 'loading' : keepsRows ? 'replacing' : 'ready');
  const [rows, setRows] = useState<Row[]>([]);
  const [nextPage, setNextPage] = useState<number | null>();
  const newest = useRef<object>(undefined);

  /** Resolves to the page that follows, if there is one. */
  const begin = useEffectEvent(async (page: number, meanwhile: Status) => {
    const mine = {};
    newest.current = mine;
    setStatus(meanwhile);
    const isMore = meanwhile === 'loadingMore';
    const isUnseen = meanwhile === 'ready' || (isMore && !blocksMore);
    const answer = await (isUnseen ? unseen(() => load(page)) : load(page));
    if (newest.current !== mine) return null;
    if (answer.success) {
      const { rows: loaded = [], nextPage: next } = answer;
      setRows((held) => (isMore ? addPage(held, loaded) : loaded));
      setNextPage(next);
      setStatus('ready');
      return next;
    }
    const after = afterFailure[meanwhile] ?? 'ready';
    // A list that has its rows keeps them and goes on, whatever cut off the next page or a refresh.
    setStatus(answer.isCancelReq && after === 'failed' ? 'interrupted' : after);
    if (goesBack && !answer.isCancelReq && meanwhile !== 'ready') goBack();
    return null;
  });
  const [firstWanted] = useState({ wanted, isHeld });
  const loadWanted = useEffectEvent((isFirst: boolean) => {
    if (keepsRows) return begin(1, isHeld || rows.length > 0 ? 'replacing' : 'loading');
    return begin(1, isFirst && firstWanted.isHeld ? 'ready' : 'loading');
  });
  useEffect(() => void loadWanted(wanted === firstWanted.wanted), [wanted, firstWanted]);

  const lossCount = losses.use();
  const [firstCount] = useState(lossCount);
  /** The third way to load anew, unseen: the rows stay, also where it fails. */
  const update = () => void begin(1, 'ready');
  const checkRows = useEffectEvent(update);
  useEffect(() => {
    if (lossCount === firstCount || hasEdits) return;
    if (navigation?.isFocused() !== false) return checkRows();
    // Under a form whose answer was lost the list shows nobody what became of it: a load would make the second try a new entry.
    const stop = navigation.addListener('focus', () => {
      stop();
      checkRows();
    });
    return stop;
  }, [lossCount, firstCount, hasEdits, navigation]);

  async function loadMore(hasChanged = false) {
    if ((status !== 'ready' && status !== 'lacksMore') || !nextPage) return;
    // Where rows have left, those of the next page have moved up into the last one: it comes again.
    const next = hasChanged ? await begin(nextPage - 1, 'loadingMore') : nextPage;
    if (next) await begin(next, 'loadingMore');
  }

  return {
    status,
    hasEdits,
    rows,
    /** For a row that was changed, made or deleted: it needs no reload. */
    changeRows: setRows,
    hasMore: Boolean(nextPage),
    update,
    refresh: () => void begin(1, 'refreshing'),
    reload: () => void begin(1, 'loading'),
    loadMore: (hasChanged?: boolean) => void loadMore(hasChanged),
  };
}
