/*
 * Puts `useList` through 500 random sessions on a bad connection and checks that it ends with the
 * rows of the service. The real API client, store and loss handling run; only `fetch` is replaced,
 * by a small service in memory. Each session loads some pages on a good connection, takes 12
 * random steps on a bad one, and then gets time to recover. Both the service and the steps draw
 * from one seeded generator, so a seed that fails can be repeated.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { floating, showSnackbarMessage } from '../../core/messages';
import { apiDelete, apiGet } from '../../core/server/apiClient';
import { backgroundCall, isAny, isList } from '../../core/server/serverCalls';
import { removeById } from '../../core/slices/rows';
import { dispatch, store } from '../../core/store';
import { notePress } from '../../core/taps';
import { IsOnTop } from '../useIsOnTop';
import { useList } from './useList';

jest.useFakeTimers();

/**
 * With 22 rows, there are five pages, and the last has two rows.
 */
const PAGE = 5;
type Row = { id: number };

/** Returns random numbers from 0 to 1, always the same ones for a seed. */
function randomOf(seed: number) {
  let state = seed;
  return () => {
    // `>>> 0` keeps the state an unsigned 32-bit number, so the quotient stays below 1. The code
    // below relies on that when it turns a random number into an array index.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}

const wait = (ms: number) => new Promise((later) => setTimeout(later, ms));

/** A service with rows that can be deleted. While `connection.isGood` is false, its responses are slow, and some requests and responses get lost. */
function startService(random: () => number) {
  const connection = { isGood: true };
  const service = { connection, rows: Array.from({ length: 22 }, (_, index) => ({ id: index + 1 })) };
  const travel = async () => {
    await wait(connection.isGood ? 50 : random() * 1000);
    if (!connection.isGood && random() < 0.12) throw new Error('lost');
  };
  // A request travels twice, and on a bad connection about 23% get lost (1 - 0.88 * 0.88). If the
  // second trip fails, a row is already deleted although the client sees an error.
  async function answer(url: string, method: string) {
    await travel();
    // The number at the end of the URL is the id of the row for a DELETE and the page for other
    // requests.
    const id = Number(/\d+$/.exec(url));
    if (method === 'DELETE') service.rows = removeById(service.rows, id);
    const rows = service.rows.slice((id - 1) * PAGE, id * PAGE);
    // With 22 rows, page 4 ends at 20 and names page 5 as the next, while page 5 would end at 25
    // and gives null.
    const next = service.rows.length > id * PAGE ? id + 1 : null;
    await travel();
    return { ok: true, status: 200, headers: new Map(), text: async () => JSON.stringify({ rows, next }) };
  }
  globalThis.fetch = ((url: string, { method = '', signal }: RequestInit) =>
    new Promise((resolve, reject) => {
      // An abort rejects at once, but `answer` runs on, so a cancelled DELETE may still remove its
      // row.
      signal?.addEventListener('abort', reject);
      answer(url, method).then(resolve as never, reject);
    })) as typeof fetch;
  return service;
}

/** React updates the hook at the end of each `act`. */
async function pass(seconds: number) {
  // Time is rounded up to quarters of a second: `pass(0.3)` runs for 0.5 seconds.
  for (let time = 0; time < seconds; time += 0.25) await act(() => jest.advanceTimersByTimeAsync(250));
}

async function load(page: number) {
  const answer = await backgroundCall(apiGet('/rows', { page }), { rows: isList<Row>, next: isAny<number | null> });
  return answer.success ? { ...answer, rows: answer.data.rows, nextPage: answer.data.next } : answer;
}

/** Shows errors as the app does. */
function showError() {
  const { error, ...rest } = store.getState().errorState;
  if (!error) return;
  // The reset notifies this subscriber again, so the error has to be read before it.
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  showSnackbarMessage({ ...rest, isError: true, isInfinite: true });
}

test('a list is right in the end, whatever the user did and the connection lost', async () => {
  dispatch({ type: 'SET_HEADER', headers: { client: 'phone' } });
  store.subscribe(showError);
  for (let seed = 1; seed <= 500; seed++) {
    const random = randomOf(seed);
    const service = startService(random);
    let isOnTop = true;
    let filter = {};
    const wrapper = ({ children }: PropsWithChildren) => createElement(IsOnTop, { value: isOnTop }, children);
    const { result, rerender, unmount } = await renderHook((wanted) => useList<Row>(load, { wanted }), { wrapper, initialProps: filter });
    const show = (isShown: boolean) => {
      notePress();
      isOnTop = isShown;
      return rerender(filter);
    };
    const changeFilter = () => {
      notePress();
      filter = {};
      return rerender(filter);
    };
    async function remove() {
      notePress();
      const { id = 0 } = service.rows[Math.floor(random() * service.rows.length)] ?? {};
      const { success } = await backgroundCall(apiDelete(`/rows/${id}`));
      // Another screen leaves the rows as they are.
      if (success && isOnTop) await act(async () => result.current.changeRows((rows) => removeById(rows, id)));
    }
    const { loadMore, refresh } = { loadMore: () => result.current.loadMore(), refresh: () => result.current.refresh() };
    // Repeated entries raise the odds: `loadMore` and `remove` have three chances in nine, the
    // others one.
    const steps = [loadMore, loadMore, loadMore, remove, remove, remove, refresh, changeFilter, () => show(!isOnTop)];
    for (let page = 1; page <= 4; page++) {
      await pass(0.25);
      await act(async () => loadMore());
    }
    service.connection.isGood = false;
    for (let count = 0; count < 12; count++) {
      // `void` keeps `act` from waiting for the step, whose response only comes when `pass`
      // advances the timers.
      await act(async () => void steps[Math.floor(random() * steps.length)]?.());
      await pass(random());
    }

    service.connection.isGood = true;
    await show(true);
    await pass(30);
    const { status, rows, hasMore } = result.current;
    // A list that still has more pages only needs to match the beginning of the service's rows.
    const expected = hasMore ? service.rows.slice(0, rows.length) : service.rows;
    const error = floating.get().snackbar?.lists;
    // `toEqual` ignores undefined properties, so this also demands that no error about lists is
    // left. The seed is included to show which session failed.
    expect({ seed, status, rows, error }).toEqual({ seed, status: 'ready', rows: expected });
    await unmount();
  }
});
