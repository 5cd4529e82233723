/*
 * Feeds ready-made results to `backgroundCall` and `blockingCall` and drives the message functions
 * directly, so nothing here needs a network. What the user would see is read from two places: the
 * page error in the store, and the snackbar and toast in `floating`. Both outlive a test, but only
 * the page error is reset before each one, so some tests close their own snackbar by its id. The
 * tests about steps replace the clock and imitate the user with `notePress` and
 * `noteScreenChange`. Their order counts, as the sign-in in one of them stays in the store.
 */
import { closeLoadError, closeSnackbar, floating, noteScreenChange, showSnackbarMessage, showToast } from '../messages';
import type { SignInRecord } from '../slices/user';
import { dispatch, store } from '../store';
import { notePress } from '../taps';
import type { ApiResult } from './request';
import { backgroundCall, blockingCall, isAmount, isAny, isList, isRecord, isText, isYes } from './serverCalls';

/**
 * The request itself has succeeded with status 200, so the body alone decides the outcome.
 */
const answered = async (data: unknown): Promise<ApiResult> => ({ ok: true, status: 200, data });
const shownError = () => store.getState().errorState.message;

beforeEach(() => dispatch({ type: 'RESET_ERROR_ON_PAGE' }));

// `Number('')` is 0, so `isAmount` rejects an empty string before converting: `due: ''` fails,
// while '135244.50' passes. `isAny` accepts undefined, which lets `total` be missing. The last row
// has no field to check and fails all the same, since a shape given as an object needs a record.
test.each([
  // response, shape, whether it is accepted
  [{ rows: [], total: 1 }, { rows: isList }, true],
  [{ rows: [] }, { rows: isList, total: isAny }, true],
  [{}, {}, true],
  [[], isList, true],
  [{ row: { id: 1 }, more: 'than asked for' }, { row: isRecord }, true],
  [{ url: 'https://file' }, { url: isText }, true],
  [{ due: 0, paid: '135244.50' }, { due: isAmount, paid: isAmount }, true],
  [{}, { rows: isList }, false],
  [{ due: '' }, { due: isAmount }, false],
  [{ rows: null }, { rows: isList }, false],
  [{ rows: {} }, { rows: isList }, false],
  [{ row: [] }, { row: isRecord }, false],
  [{ row: null }, { row: isRecord }, false],
  [{ url: '' }, { url: isText }, false],
  [{}, isList, false],
  ['<html>', {}, false],
])('checks the shape of the response %j', async (data, shape, success) => {
  const result = await backgroundCall(answered(data), shape as Record<string, typeof isAny>);
  expect(result.success).toBe(success);
  // A response of the wrong shape shows the same text as a failed connection.
  expect(shownError()).toBe(success ? undefined : 'No internet connection');
});

// The last row has no flag, so it needs a shape: with `{}` it would fit and count as a success.
// `isYes` fails on the missing `success`, and together with the reason "Not, now" that makes it a
// refusal. In the third row the empty list gives no reason, so the text of `error.500` steps in.
test.each<[object, unknown, { success?: typeof isYes }?]>([
  [{ error: true, errors: ['Not', 'now'] }, 'Not, now'],
  [{ success: false, message: 'No' }, 'No'],
  [{ success: false, errors: [] }, expect.stringMatching(/something went wrong/)],
  [{ errors: ['Not', 'now'] }, 'Not, now', { success: isYes }],
])('a refusal with status 200, %j, is shown once, by the app or by the screen', async (data, message, shape = {}) => {
  // The result carries no message here, or the screen would show the same reason a second time.
  expect(await backgroundCall(answered(data), shape)).toEqual({ success: false });
  expect(shownError()).toEqual(message);
  // The first call has left its message in the store, which would spoil the last check.
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  expect(await backgroundCall(answered(data), shape, { screenTells: true })).toEqual({ success: false, message });
  expect(shownError()).toBeUndefined();
});

test('the wait dialog stays until its last request has ended, and a cancelled request shows no error', async () => {
  const covers = () => store.getState().loaderState.calls > 0;
  const { promise, resolve } = Promise.withResolvers<ApiResult>();
  // Not awaited, so the dialog is already open for this request while the next one begins and
  // ends.
  const deletion = blockingCall(promise);
  expect(await blockingCall(Promise.resolve({ ok: false, isCancelReq: true }))).toMatchObject({
    success: false,
    isCancelReq: true,
    message: undefined,
  });
  expect(shownError()).toBeUndefined();
  // The cancelled request has stopped its loader by now, but the count still holds the deletion.
  expect(covers()).toBe(true);
  resolve(await answered({}));
  // `backgroundCall` waits for the promise that `finally` returns, so the dialog has closed before
  // the result is there.
  expect((await deletion).success).toBe(true);
  expect(covers()).toBe(false);
});

test('errors of the app and the screen go into one message, without empty or repeated ones', () => {
  const say = (message?: string) => showSnackbarMessage({ message, isError: true, isInfinite: true });
  for (const message of ['No connection', undefined, '', 'Try again later!', 'No connection']) say(message);
  const { id = 0, message } = floating.get().snackbar ?? {};
  expect(message).toBe('No connection\nTry again later!');
  closeSnackbar(id);
});

test('an error about a lost change stays when a list has loaded that failed at the same moment', () => {
  const lost = { message: 'No connection', isError: true, isInfinite: true };
  showSnackbarMessage({ ...lost, list: '/list' });
  // Begins with the whole text of the list's error, so the check below also shows that closing
  // that one leaves this text uncut.
  showSnackbarMessage({ ...lost, message: 'No connection. It may have arrived' });
  closeLoadError('/list');
  const { id = 0, message } = floating.get().snackbar ?? {};
  expect(message).toBe('No connection. It may have arrived');
  closeSnackbar(id);
});

test('an error closes when a later step succeeds, not before', async () => {
  // The fake clock also drives `performance.now()`, from which `backgroundCall` takes the time at
  // which a request began.
  jest.useFakeTimers();
  const later = () => jest.advanceTimersByTime(1000);
  const shown = () => floating.get().snackbar?.message;
  const goesWell = () => backgroundCall(answered({}));

  showSnackbarMessage({ message: 'Refused', isError: true, isInfinite: true });
  later();
  await goesWell();
  // A second has passed and a request has succeeded, but without a press that isn't a later step.
  expect(shown()).toBe('Refused');
  notePress();
  await goesWell();
  expect(shown()).toBeUndefined();

  // An error about a list closes as soon as the list has loaded.
  showSnackbarMessage({ message: 'No connection', isError: true, isInfinite: true, list: '/list' });
  closeLoadError('/other');
  expect(shown()).toBe('No connection');
  closeLoadError('/list');
  expect(shown()).toBeUndefined();

  // An error covers all lists of the step, so it stays until all have loaded or the user has left the screen.
  const loseTwo = () => {
    for (const list of ['/list', '/other']) showSnackbarMessage({ message: 'No connection', isError: true, isInfinite: true, list });
  };
  loseTwo();
  closeLoadError('/list');
  noteScreenChange();
  // '/other' is still missing, and without a press the change of screen doesn't count as the user
  // leaving.
  expect(shown()).toBe('No connection');
  closeLoadError('/other');
  expect(shown()).toBeUndefined();
  loseTwo();
  later();
  notePress();
  noteScreenChange();
  expect(shown()).toBeUndefined();

  // A success message closes when the user opens another screen, but not when the app closes the form.
  showSnackbarMessage({ message: 'Saved', isInfinite: true });
  showToast('Delivered');
  noteScreenChange();
  expect(floating.get().toast).toBeDefined();
  later();
  notePress();
  await goesWell();
  // The same success would have closed an error. A success message waits for the change of screen
  // instead.
  expect(shown()).toBe('Saved');
  noteScreenChange();
  expect(floating.get()).toMatchObject({ snackbar: undefined, toast: undefined });
  jest.useRealTimers();
});

test('an error of a form stays when the user opens another screen, but not before the sign-in', () => {
  jest.useFakeTimers();
  const shownAfterLeaving = () => {
    showSnackbarMessage({ message: 'Refused', isError: true, isInfinite: true });
    jest.advanceTimersByTime(1000);
    notePress();
    noteScreenChange();
    return floating.get().snackbar;
  };
  // Has to run before `LOGGED_IN`, which nothing here undoes.
  expect(shownAfterLeaving()).toBeUndefined();
  dispatch({ type: 'LOGGED_IN', data: {} as SignInRecord });
  expect(shownAfterLeaving()?.message).toBe('Refused');
  jest.useRealTimers();
});

// The error comes 200 ms after the success was requested: with a delay of 500 it is there first,
// with 0 it finds the success already showing.
test.each([
  ['before', 500],
  ['after', 0],
])('an error %s a success message of the same step shows beside it, and the next step closes both', (_, delay) => {
  jest.useFakeTimers();
  const shown = () => [floating.get().toast?.message, floating.get().snackbar?.message];
  const fail = () => showSnackbarMessage({ message: 'Refused', isError: true, isInfinite: true });
  notePress();
  showSnackbarMessage({ message: 'Saved', delay });
  jest.advanceTimersByTime(200);
  fail();
  jest.advanceTimersByTime(10_000);
  // The success is in the toast, which leaves the snackbar to the error.
  expect(shown()).toEqual(['Saved', 'Refused']);
  notePress();
  showSnackbarMessage({ message: 'Saved', delay });
  jest.advanceTimersByTime(500);
  expect(shown()).toEqual([undefined, 'Saved']);
  notePress();
  showToast('Please choose a day');
  expect(shown()).toEqual(['Please choose a day', undefined]);
  jest.advanceTimersByTime(500);
  notePress();
  fail();
  expect(shown()).toEqual([undefined, 'Refused']);
  showSnackbarMessage({ message: 'Saved' });
  // Runs the timers that are still pending, so that none is left over when the real ones return.
  jest.runAllTimers();
  jest.useRealTimers();
});
