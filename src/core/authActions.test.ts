/*
 * Runs the account actions against the real store while the API client is mocked, so what is
 * checked is the state the dispatches leave behind. A test queues a server answer, awaits the
 * action, then reads its result, the store and sometimes the request body. The store is one shared
 * object, so errors and the signed-in user are cleared before each test, and the count of loader
 * calls must be back at zero after it.
 */
import { changeLanguage, changeMode, logout, userAuth, userRegistration } from './authActions';
import { apiDeleteNoErrorHandle, apiRequest, apiSet } from './server/apiClient';
import type { SignInRecord } from './slices/user';
import { dispatch, store } from './store';

jest.mock('./server/apiClient');
/**
 * Status 0 stands for no response at all. Statuses 201 and 202 count as `ok` here, so a failure
 * with them comes from the action's own demand for 200. An answer serves one call and must be
 * queued before the action runs.
 */
const answer = (call: unknown, status: number, data: object = {}) =>
  (call as jest.Mock).mockResolvedValueOnce(status ? { ok: status < 300, status, data } : { ok: false, isCancelReq: false });

const owner = { role: 'milkman', name: 'Asha', customise_mob_dashboard: false } as SignInRecord;
const signIn = () => userAuth({ mobileNo: '9000000001', password: 'secret' });
const state = () => store.getState();
const firstTile = () => state().dashboardItems.dashboardItems[0]?.title;

beforeEach(() => {
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  dispatch({ type: 'LOGOUT' });
});
// A call that starts the wait dialog without ending it leaves the count above zero, which fails
// the test that made it.
afterEach(() => expect(state().loaderState.calls).toBe(0));

test.each([
  [false, 'label.deliverySale'],
  [true, 'label.myProducts'],
])('a sign-in puts the tiles in the order of the account (customised: %s)', async (customise_mob_dashboard, first) => {
  answer(apiRequest, 200, { data: { ...owner, customise_mob_dashboard } });
  expect(await signIn()).toEqual({ success: true });
  expect(state().user.user).toMatchObject({ loggedIn: true, name: 'Asha', v2: false });
  // Position 1 belongs to `label.deliverySale` in the standard order and to `label.myProducts` in
  // the customised one.
  expect(firstTile()).toBe(first);
});

test('a sign-in or registration succeeds only with status 200', async () => {
  answer(apiRequest, 202, { errors: ['Account closed', 'Call us'] });
  expect(await signIn()).toEqual({ success: false });
  expect(state().user.user.loggedIn).toBe(false);
  expect(state().errorState.message).toBe('Account closed, Call us');

  answer(apiRequest, 201, { errors: ['Number taken'] });
  expect(await userRegistration({ name: 'Asha', mobile_no: '9000000001', password: 'secret', location: null })).toMatchObject({
    success: false,
  });
  expect(state().errorState.message).toBe('Number taken');
  // The input has no `otpStep`, so the call goes through `apiRequest` rather than `apiPost`. The
  // role comes from the default, and `location` is sent as `address`.
  expect(apiRequest).toHaveBeenLastCalledWith('/api/v1/auth', expect.objectContaining({ role: 'milkman', address: null }));
});

test('a sign-out works on this device without a connection, and keeps the language', async () => {
  answer(apiRequest, 200, { data: owner });
  await signIn();
  dispatch({ type: 'CHANGE LANGUAGE', language: 'hi' });
  // Gives the sign-out a header to clear; otherwise the check for empty headers could pass without
  // proving anything.
  dispatch({ type: 'SET_HEADER', headers: { uid: 'U' } });
  answer(apiDeleteNoErrorHandle, 0);
  expect(await logout()).toEqual({ success: false });
  expect(state().user).toMatchObject({ user: { loggedIn: false }, lang: { locale: 'hi' } });
  expect(state().headers).toEqual({});
});

test.each([
  ['accepted', 200, {}, true, 'tamil', undefined],
  ['refused', 200, { error: true, messages: ['Not', 'now'] }, false, 'tamil', 'Not, now'],
  ['not answered', 0, {}, false, 'en', undefined],
])('the language changes unless there is no response: the change is %s', async (_, status, data, success, locale, message) => {
  // The language outlives a sign-out, so every case sets its own start. In the unanswered case,
  // `en` must still be there at the end.
  dispatch({ type: 'CHANGE LANGUAGE', language: 'en' });
  answer(apiSet, status, data);
  expect(await changeLanguage('tamil')).toEqual({ success });
  expect(state().user.lang.locale).toBe(locale);
  expect(state().errorState).toMatchObject(message ? { message, typeOf: 'toast' } : { error: false });
});

test('switching sides twice leads back', () => {
  changeMode();
  // The action negates the stored mode, so false here also shows that the delivery side was the
  // starting point.
  expect(state().user.mode.isDeliveryMode).toBe(false);
  changeMode();
  expect(state().user.mode.isDeliveryMode).toBe(true);
});
