/*
 * Checks which pages `useList` requests, and the status it ends in, for many sequences of events.
 * In the table of cases, a string of words is played step by step: a word either simulates
 * something outside the hook, such as a response or a change of data, or calls a method of the
 * hook. Requests wait in a queue until a step answers the oldest, so the test decides what happens
 * between request and response. Two further tests check the rows during a reload and a response
 * that comes after unmounting.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { goBack } from '../../core/navigation';
import { dataChanges } from '../../core/server/dataChanges';
import { isAutoRetry, noteLoss, scheduleRetry } from '../../core/server/losses';
import { removeById } from '../../core/slices/rows';
import { IsOnTop } from '../useIsOnTop';
import { type LoadedPage, useList } from './useList';

// Nothing navigates here; the cases only look at whether `goBack` was called.
jest.mock('../../core/navigation', () => ({ goBack: jest.fn() }));
jest.useFakeTimers();

/** Two pages have loaded, and the user comes back from another screen on which data has changed. */
const comesBack = 'arrives loadMore arrives leaves changes returns';

// The requested pages show how the rules work together. After `arrives changes loadMore`, pages 1
// and 2 are requested together, since page 2 no longer fits the old page 1. With six pages loaded,
// `update` requests pages 1 to 4, and page 5 follows only when a response frees a place. The last
// column stays true even if a later retry succeeds, because the call to `goBack` has already
// happened.
test.each([
  // behaviour, events, the status after them, the requested pages, whether the list has closed its screen
  ['closes the screen if the first load fails', 'fails', 'failed', [1], true],
  ['starts again if a change is lost meanwhile', 'loses', 'loading', [1, 1], false],
  ['closes the screen if the repeated first load fails', 'loses fails', 'failed', [1, 1], true],
  ['closes the screen if the rows of a new filter never load', 'arrives filters loses fails', 'failed', [1, 1, 1], true],
  ['is still without rows after a second failure', 'fails update fails', 'failed', [1, 1], true],
  ['may have rows if another request has cancelled the first load', 'isCancelled refresh fails', 'kept', [1, 1], true],
  ['keeps the rows if a refresh fails', 'arrives refresh fails', 'kept', [1, 1], false],
  ['keeps the rows if an update fails', 'arrives update fails', 'kept', [1, 1], false],
  ['loads all pages again after a failed refresh', 'arrives loadMore arrives refresh fails loadMore', 'ready', [1, 2, 1, 1, 2, 3], false],
  ['shows the placeholder again if there are no rows to refresh', 'arrives reload fails refresh', 'loading', [1, 1, 1], false],
  ['reloads instead of loading more if a change is lost', 'arrives loadMore loses fails', 'kept', [1, 2, 1], false],
  ['loads the next page after a reload in flight', 'arrives loses loadMore arrives loadMore fails', 'kept', [1, 1, 2], false],
  ['requests the next page again after a failure', 'arrives loadMore fails loadMore arrives', 'ready', [1, 2, 2], false],
  ['loads all pages again if data has changed', 'arrives changes loadMore fails loadMore arrives arrives', 'ready', [1, 1, 2, 1, 2], false],
  ['does not reload for changes on the same screen', 'arrives changes leaves returns', 'ready', [1], false],
  ['reloads all pages after changes on another screen', `${comesBack} arrives`, 'ready', [1, 2, 1, 2], false],
  ['is ready once all pages have reloaded', `${comesBack} arrives arrives`, 'ready', [1, 2, 1, 2], false],
  [
    'requests four pages at a time',
    `arrives ${'loadMore arrives '.repeat(5)}update arrives`,
    'ready',
    [1, 2, 3, 4, 5, 6, 1, 2, 3, 4, 5],
    false,
  ],
  ['keeps all rows if a page of the reload fails', `${comesBack} arrives fails`, 'kept', [1, 2, 1, 2], false],
  ['repeats a failed reload from the first page', `${comesBack} arrives fails loses fails`, 'kept', [1, 2, 1, 2, 1, 2], false],
  ['loads all pages after a failed reload', `${comesBack} arrives fails loadMore arrives arrives`, 'ready', [1, 2, 1, 2, 1, 2, 3], false],
  ['starts again if data changes meanwhile', `${comesBack} arrives changes arrives arrives arrives`, 'ready', [1, 2, 1, 2, 1, 2], false],
  [
    'starts again if a change is in flight',
    'arrives loadMore arrives update arrives sends arrives responds',
    'ready',
    [1, 2, 1, 2, 1, 2],
    false,
  ],
  [
    'reloads again after a change that another screen has sent',
    'arrives leaves sends returns arrives responds arrives',
    'ready',
    [1, 1, 1],
    false,
  ],
  ['does not reload for a change that this screen has sent', 'arrives sends retries responds', 'ready', [1], false],
  ['reloads once for several reasons', 'arrives leaves changes loses returns', 'ready', [1, 1], false],
  ['loads on return if another request has cancelled the first load', 'isCancelled leaves returns fails', 'kept', [1, 1], true],
  ['retries a failed load by itself', 'fails retries arrives', 'ready', [1, 1], true],
  ['does not reload if only other lists have failed', 'arrives retries leaves retries returns', 'ready', [1], false],
  ['goes on loading the next page if other lists have failed', 'arrives loadMore retries arrives', 'ready', [1, 2], false],
  ['retries a failed page by itself', 'arrives loadMore fails retries arrives', 'ready', [1, 2, 2], false],
  ['retries a failed page beside unsaved edits', 'edits arrives loadMore fails retries', 'ready', [1, 2, 2], false],
  ['does not expect changes by others while the user is here', 'others arrives retries', 'ready', [1], false],
  ['expects changes by others on each return', 'others arrives leaves returns', 'ready', [1, 1], false],
  ['never reloads over unsaved edits', 'edits arrives loses leaves changes returns', 'ready', [1], false],
  ['adds only further rows to unsaved edits after a failed refresh', 'edits arrives refresh fails loses', 'ready', [1, 1, 1, 2], false],
  ['retries a failed reload, which has left no edits', 'edits arrives reload fails loses', 'failed', [1, 1, 1], false],
  [
    'loads all pages after saved edits',
    'edits arrives loadMore arrives loadMore arrives changes loadMore',
    'ready',
    [1, 2, 3, 1, 2, 3, 4],
    false,
  ],
])('%s: %s', async (_, events, status, pages, hasClosed) => {
  // The mock is shared by all cases, so calls from the previous one would count here.
  jest.mocked(goBack).mockClear();
  // Holds the pages in the order of the requests, with repetitions, as the table lists them.
  const asked: number[] = [];
  let unanswered: { page: number; answer: (page: LoadedPage<object>) => void }[] = [];
  const load = (page: number) => {
    asked.push(page);
    // A new load cancels the requests of the previous one.
    if (page === 1) unanswered = [];
    // The promise stays open until a step answers it. Requests dropped from the queue by a new
    // page 1 are not answered at all, so the hook must not depend on their end.
    return new Promise<LoadedPage<object>>((answer) => unanswered.push({ page, answer }));
  };
  let isOnTop = true;
  const wrapper = ({ children }: PropsWithChildren) => createElement(IsOnTop, { value: isOnTop }, children);
  // The same object is passed on each return to the screen, because the hook compares filters by
  // identity. A new one would load the first page again and hide whether the return itself caused
  // a reload.
  const filter = {};
  const { result, rerender } = await renderHook(
    (wanted: object) =>
      useList(load, {
        wanted,
        goesBack: true,
        hasEdits: events.startsWith('edits'),
        staleAfter: events.startsWith('others') ? 'changesByOthers' : undefined,
      }),
    {
      initialProps: filter,
      wrapper,
    },
  );
  const show = (isShown: boolean) => {
    isOnTop = isShown;
    return rerender(filter);
  };
  const steps: Record<string, () => unknown> = {
    // The next page is always set, so `hasMore` stays true after a success and `loadMore` is not
    // held back by the end of the list. The answer has no rows, since these cases only look at
    // pages and status.
    arrives() {
      const next = unanswered.shift();
      next?.answer({ success: true, nextPage: next.page + 1 });
    },
    fails: () => unanswered.shift()?.answer({ success: false }),
    // Unlike `fails`, this leads to `kept` instead of `failed` and doesn't close the screen, since
    // a newer request is expected to bring the rows.
    isCancelled: () => unanswered.shift()?.answer({ success: false, isCancelReq: true }),
    // An equal but new object counts as another filter.
    filters: () => rerender({}),
    // Does nothing as a step. As the first word, it sets `hasEdits` for the whole case, just as
    // `others` sets `staleAfter`.
    edits: () => undefined,
    // A change got no response.
    loses: noteLoss,
    others: () => undefined,
    // Something failed to load, here or elsewhere.
    retries: () => {
      // Runs the timers that are pending now, but not those that they start in turn, so a retry
      // that schedules another can't loop.
      scheduleRetry();
      jest.runOnlyPendingTimers();
    },
    leaves: () => show(false),
    returns: () => show(true),
    // The hook compares this counter with its value when the pages loaded, and treats a difference
    // as a sign that they may not fit together.
    changes: () => {
      dataChanges.count += 1;
    },
    // While this is above 0, a background load that has all its pages waits instead of showing
    // them.
    sends: () => {
      dataChanges.inFlight += 1;
    },
    // The change ends and counts as new data. The 100 ms let a reload that was waiting for it
    // begin again, which is why its pages appear twice in the expected requests.
    responds: () => {
      dataChanges.inFlight -= 1;
      dataChanges.count += 1;
      return jest.advanceTimersByTimeAsync(100);
    },
  };
  // A word that is not in `steps` is a method of the hook, such as `update` or `loadMore`; the
  // cast only satisfies the types. `result.current` is read anew for each step, since a method
  // from an earlier render would see an old status.
  for (const step of events.split(' ')) await act(async () => (steps[step] ?? result.current[step as 'refresh'])());
  expect(result.current.status).toBe(status);
  expect(asked).toEqual(pages);
  // Automatic retries don't count as loads that the user is waiting for.
  expect(isAutoRetry()).toBe(events.includes('retries'));
  expect(jest.mocked(goBack).mock.calls.length > 0).toBe(hasClosed);
});

test('shows the pages of a reload all at once, and without a row that was deleted meanwhile', async () => {
  let stored = [1, 2, 3, 4, 5].map((id) => ({ id }));
  // The rows are cut out when the request is answered, not when it is sent. A change to `stored`
  // in between therefore shows up in the response.
  const unanswered: (() => void)[] = [];
  const load = (page: number) =>
    new Promise<LoadedPage<{ id: number }>>((resolve) =>
      unanswered.push(() => resolve({ success: true, rows: stored.slice(page * 2 - 2, page * 2), nextPage: page < 3 ? page + 1 : null })),
    );
  const { result } = await renderHook(() => useList(load));
  const arrives = () => act(async () => unanswered.shift()?.());
  const shown = () => result.current.rows.map(({ id }) => id);
  await arrives();
  await act(async () => result.current.loadMore());
  await arrives();

  // The new row moves the others along: page 1 is now 9 and 1, page 2 is 2 and 3. After the first
  // response, the old rows must still show, as page 2 is missing.
  stored = [{ id: 9 }, ...stored];
  await act(async () => result.current.update());
  await arrives();
  expect(shown()).toEqual([1, 2, 3, 4]);
  // The deletion comes between the two responses of the reload. `changeRows` removes the row from
  // the screen at once, and the higher count makes the loaded pages unusable together.
  await act(async () => {
    stored = removeById(stored, 1);
    dataChanges.count += 1;
    result.current.changeRows((rows) => removeById(rows, 1));
  });
  // This completes the first reload, which is discarded and begins again. The next response is
  // page 1 of the second reload, so the screen still shows 2, 3 and 4.
  await arrives();
  await arrives();
  expect(shown()).toEqual([2, 3, 4]);
  await arrives();
  // Both pages now come from the same data: 9 and 2, then 3 and 4. Row 5 is on page 3, which was
  // not loaded before and is not requested.
  expect(shown()).toEqual([9, 2, 3, 4]);
});

test('does not change the store after its screen has closed', async () => {
  const show = jest.fn();
  // Assigned as soon as `load` runs, because a promise calls its executor synchronously.
  let answer: (page: LoadedPage<never>) => void;
  const load = () =>
    new Promise<LoadedPage<never>>((resolve) => {
      answer = resolve;
    });
  const { unmount } = await renderHook(() => useList(load));
  await unmount();
  // The response succeeds, but unmounting has cleared the latest load, so the hook stops before it
  // calls `show`.
  await act(async () => answer({ success: true, show }));
  expect(show).not.toHaveBeenCalled();
});
