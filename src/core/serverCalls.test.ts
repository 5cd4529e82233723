/*
 * Pins down what screens may rely on when they use `backgroundCall` and `blockingCall`: which
 * answers count as a success, who tells the user about a failure, and how long a message stays.
 * Hand-made answers go in, and the outcome is compared with the error in the store and with what
 * `floating` shows. The later tests run on a fake clock and mark the user's steps with
 * `notePress`, because the life of a message depends on the step it came from. Lists report
 * through `noteMissing` and `noteCame`, changes of screen through `noteScreen`.
 */
import type { Answer } from './apiClient';
import { noteCame, noteMissing } from './losses';
import { closeSnackbar, floating, noteScreen, showSnackbarMessage, showToast } from './messages';
import { backgroundCall, blockingCall, isAmount, isAny, isList, isRecord, isText } from './serverCalls';
import { dispatch, store } from './store';
import { notePress } from './taps';

const answered = async (data: unknown): Promise<Answer> => ({ ok: true, status: 200, data });
/**
 * Reads the store anew at each call, since the tests compare the error before and after a step.
 */
const told = () => store.getState().errorState.message;

// Without this, the error of one row would still be there when the next row expects none.
beforeEach(() => dispatch({ type: 'RESET_ERROR_ON_PAGE' }));

// Fields beyond the shape do no harm, but null, an empty text or a list in place of a record does.
// A missing field counts only where the shape says `isAny`. A page of HTML fails even with an
// empty shape.
test.each([
  // answer, shape, whether it counts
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
])('the answer %j', async (data, shape, success) => {
  // The rows mix bare checks with objects of checks, so the cast gives them one type for the
  // compiler.
  const answer = await backgroundCall(answered(data), shape as Record<string, typeof isAny>);
  expect(answer.success).toBe(success);
  expect(told()).toBe(success ? undefined : 'No internet connection');
});

test.each([
  [{ error: true, errors: ['Not', 'now'] }, 'Not, now'],
  [{ success: false, message: 'No' }, 'No'],
  [{ success: false, errors: [] }, expect.stringMatching(/something went wrong/)],
])('a refusal with a good status, %j, is told once: by the app or by the screen', async (data, message) => {
  // No message comes back, which tells the screen that the user has already seen the reason.
  expect(await backgroundCall(answered(data))).toEqual({ success: false });
  expect(told()).toEqual(message);
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  expect(await backgroundCall(answered(data), {}, { screenTells: true })).toEqual({ success: false, message });
  expect(told()).toBeUndefined();
});

test('the wait dialog stays until the last of its calls has ended, and a cancelled one says nothing', async () => {
  const covers = () => store.getState().loaderState.calls > 0;
  // Keeps the first call open by hand, so that the second can end before it.
  const { promise, resolve } = Promise.withResolvers<Answer>();
  const deletion = blockingCall(promise);
  expect(await blockingCall(Promise.resolve({ ok: false, isCancelReq: true }))).toMatchObject({
    success: false,
    isCancelReq: true,
    message: undefined,
  });
  expect(told()).toBeUndefined();
  // One call has ended and one is still open, so the dialog must not close with the first that
  // ends.
  expect(covers()).toBe(true);
  resolve(await answered({}));
  expect((await deletion).success).toBe(true);
  expect(covers()).toBe(false);
});

test('why a call has failed and what the screen says to it stand together; without words nothing shows', () => {
  const say = (message?: string) => showSnackbarMessage({ message, isError: true, isInfinite: true });
  // Of these five, two lines remain: undefined and the empty text add nothing, and the second 'No
  // connection' is already there.
  for (const message of ['No connection', undefined, '', 'Try again later!', 'No connection']) say(message);
  const { id = 0, message } = floating.get().snackbar ?? {};
  expect(message).toBe('No connection\nTry again later!');
  // `beforeEach` doesn't touch the snackbar, so the next test would find this one.
  closeSnackbar(id);
});

test('an old error goes when a step that was taken after it goes well, not before', async () => {
  jest.useFakeTimers();
  // Moves the time without running timers, so a message that goes does so because of a step and
  // not because its time is up.
  const later = () => jest.setSystemTime(Date.now() + 1000);
  const shown = () => floating.get().snackbar?.message;
  const goesWell = () => backgroundCall(answered({}));

  showSnackbarMessage({ message: 'Refused', isError: true, isInfinite: true });
  later();
  await goesWell();
  // Time and a success are not enough: without a press, this is still the step that failed.
  expect(shown()).toBe('Refused');
  notePress();
  await goesWell();
  expect(shown()).toBeUndefined();

  // So does one about a list, as soon as that comes by itself.
  showSnackbarMessage({ message: 'No connection', isError: true, isInfinite: true, list: '/list' });
  noteMissing('/list');
  // Another list says nothing about the missing one, so the error has to stay.
  noteCame('/other');
  expect(shown()).toBe('No connection');
  noteCame('/list');
  expect(shown()).toBeUndefined();

  // It stands for every list of that step, until all have come or the user has left them.
  const loseTwo = () => {
    for (const list of ['/list', '/other']) showSnackbarMessage({ message: 'No connection', isError: true, isInfinite: true, list });
  };
  loseTwo();
  noteCame('/list');
  noteScreen();
  // The app may change the screen by itself. Without a press, that doesn't release the list that
  // is still missing.
  expect(shown()).toBe('No connection');
  noteCame('/other');
  expect(shown()).toBeUndefined();
  loseTwo();
  later();
  notePress();
  noteScreen();
  // Neither list has come, but the user has pressed something and left, so the error has nothing
  // more to say here.
  expect(shown()).toBeUndefined();

  // A success goes once the user goes on to another screen, not with the form that the app closes after it.
  showSnackbarMessage({ message: 'Saved', isInfinite: true });
  showToast('Delivered');
  noteScreen();
  expect(floating.get().toast).toBeDefined();
  later();
  notePress();
  await goesWell();
  // A request that goes well clears errors, not the news of an earlier success.
  expect(shown()).toBe('Saved');
  noteScreen();
  expect(floating.get()).toMatchObject({ snackbar: undefined, toast: undefined });
  jest.useRealTimers();
});

// The failure comes at 200 ms. With a delay of 500 the success is still waiting then; with 0 it
// was told first. Both orders must end with the two side by side.
test.each([
  ['before', 500],
  ['after', 0],
])('what has failed %s a success was told does not hide it, nor outlasts it, unless it comes from the next step', (_, delay) => {
  jest.useFakeTimers();
  const shown = () => [floating.get().toast?.message, floating.get().snackbar?.message];
  const fail = () => showSnackbarMessage({ message: 'Refused', isError: true, isInfinite: true });
  notePress();
  showSnackbarMessage({ message: 'Saved', delay });
  jest.advanceTimersByTime(200);
  fail();
  jest.advanceTimersByTime(10_000);
  expect(shown()).toEqual(['Saved', 'Refused']);
  notePress();
  showSnackbarMessage({ message: 'Saved', delay });
  jest.advanceTimersByTime(500);
  // The new step has cleared the old pair, so its success gets the snackbar and the toast is
  // empty.
  expect(shown()).toEqual([undefined, 'Saved']);
  notePress();
  showToast('Please choose a day');
  // A toast of the next step also removes a snackbar, though the two have separate places.
  expect(shown()).toEqual(['Please choose a day', undefined]);
  jest.advanceTimersByTime(500);
  notePress();
  fail();
  expect(shown()).toEqual([undefined, 'Refused']);
  showSnackbarMessage({ message: 'Saved' });
  // Lets the pending timers finish on the fake clock before the real one returns.
  jest.runAllTimers();
  jest.useRealTimers();
});
