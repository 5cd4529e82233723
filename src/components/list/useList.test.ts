import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { dataChanges } from '../../core/dataChanges';
import { isAutoRetry, noteLoadFailed, noteLoss } from '../../core/losses';
import { goBack } from '../../core/navigation';
import { IsOnTop } from '../useIsOnTop';
import { others } from '../useReturn';
import { type LoadedPage, useList } from './useList';

jest.mock('../../core/navigation', () => ({ goBack: jest.fn() }));
jest.useFakeTimers();

test.each([
  // what happens, what the list shows then, the pages it has asked for, whether it has closed its screen
  ['fails', 'failed', [1], true],
  ['loses', 'loading', [1, 1], false],
  ['loses fails', 'failed', [1, 1], true],
  ['comes filters loses fails', 'failed', [1, 1, 1], true],
  ['fails update fails', 'failed', [1, 1], true],
  ['isCutOff refresh fails', 'kept', [1, 1], true],
  ['comes refresh fails', 'kept', [1, 1], false],
  ['comes update fails', 'kept', [1, 1], false],
  ['comes loadMore comes refresh fails loadMore', 'loadingMore', [1, 2, 1, 3], false],
  ['comes reload fails refresh', 'loading', [1, 1, 1], false],
  ['comes loadMore loses fails', 'lacksMore', [1, 2, 1], false],
  ['comes loadMore fails loadMore comes', 'ready', [1, 2, 2], false],
  ['comes changes loadMore fails loadMore comes comes', 'ready', [1, 1, 1, 2], false],
  ['comes changes isLeft isBack', 'ready', [1], false],
  ['comes loadMore comes isLeft changes isBack comes', 'ready', [1, 2, 1, 2], false],
  ['comes loadMore comes isLeft changes isBack comes comes', 'ready', [1, 2, 1, 2], false],
  ['comes loadMore comes isLeft changes isBack comes fails', 'kept', [1, 2, 1, 2], false],
  ['comes loadMore comes isLeft changes isBack comes fails loses fails', 'kept', [1, 2, 1, 2, 1], false],
  ['comes loadMore comes isLeft changes isBack comes fails loadMore fails loadMore comes', 'ready', [1, 2, 1, 2, 2, 2], false],
  ['comes loadMore comes isLeft changes isBack comes changes comes comes comes', 'ready', [1, 2, 1, 2, 1, 2], false],
  ['comes isLeft changes loses isBack', 'ready', [1, 1], false],
  ['isCutOff isLeft isBack fails', 'kept', [1, 1], true],
  ['fails retries comes', 'ready', [1, 1], true],
  ['comes retries isLeft retries isBack', 'ready', [1], false],
  ['comes loadMore retries comes', 'ready', [1, 2], false],
  ['comes loadMore fails retries comes', 'ready', [1, 2, 2], false],
  ['edits comes loadMore fails retries', 'loadingMore', [1, 2, 2], false],
  ['others comes retries', 'ready', [1], false],
  ['others comes isLeft isBack', 'ready', [1, 1], false],
  ['edits comes loses isLeft changes isBack', 'ready', [1], false],
  ['edits comes refresh fails loses', 'kept', [1, 1], false],
  ['edits comes reload fails loses', 'failed', [1, 1, 1], false],
  ['edits comes loadMore comes loadMore comes changes loadMore', 'loadingMore', [1, 2, 3, 1], false],
])('%s: %s', async (happens, status, pages, isLeft) => {
  jest.mocked(goBack).mockClear();
  const asked: number[] = [];
  let answer: (page: LoadedPage<object>) => void;
  const load = (page: number) => {
    asked.push(page);
    return new Promise<LoadedPage<object>>((resolve) => {
      answer = resolve;
    });
  };
  let isOnTop = true;
  const wrapper = ({ children }: PropsWithChildren) => createElement(IsOnTop, { value: isOnTop }, children);
  const filter = {};
  const { result, rerender } = await renderHook(
    (wanted: object) =>
      useList(load, {
        wanted,
        goesBack: true,
        hasEdits: happens.startsWith('edits'),
        changes: happens.startsWith('others') ? others : undefined,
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
    comes: () => answer({ success: true, nextPage: (asked.at(-1) ?? 0) + 1 }),
    fails: () => answer({ success: false }),
    isCutOff: () => answer({ success: false, isCancelReq: true }),
    filters: () => rerender({}),
    edits: () => undefined,
    loses: noteLoss,
    others: () => undefined,
    // Something did not load, here or elsewhere.
    retries: () => {
      noteLoadFailed('something');
      jest.runOnlyPendingTimers();
    },
    isLeft: () => show(false),
    isBack: () => show(true),
    changes: () => {
      dataChanges.count += 1;
    },
  };
  for (const step of happens.split(' ')) await act(async () => (steps[step] ?? result.current[step as 'refresh'])());
  expect(result.current.status).toBe(status);
  // The second page is still the old one.
  expect(result.current.isCatchingUp).toBe(/isBack comes( fails| loses)*$/.test(happens));
  expect(asked).toEqual(pages);
  // What is asked for again by itself is told to nobody, and asked for ever more seldom.
  expect(isAutoRetry()).toBe(happens.includes('retries'));
  expect(jest.mocked(goBack).mock.calls.length > 0).toBe(isLeft);
});
