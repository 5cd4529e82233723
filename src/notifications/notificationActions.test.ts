/*
 * Checks the actions against the real store, with only the API client mocked. The first test
 * follows the list through several loads, and the second checks how an answer to a custom message
 * becomes a result.
 */
import { apiGet, apiPost } from '../core/server/apiClient';
import { store } from '../core/store';
import { getNotifications, sendCustomMessageToCustomers } from './notificationActions';

jest.mock('../core/server/apiClient');
const state = () => store.getState().notifications;
/**
 * Builds a successful answer with one notification, or with none if the title is empty.
 */
const page = (title: string, next_page: number | null, current_page = 1) =>
  ({ ok: true, status: 200, data: { notifications: title ? [{ title }] : [], meta: { next_page, current_page } } }) as never;

// The steps share one store, so their order matters: each expects what the previous one left. The
// failed request for page 3 keeps `nextPage` at 3, so the same page can be requested again, and
// its empty answer then ends the list with null.
test('the first page replaces the previous tab, later pages are added, and a failed one changes nothing', async () => {
  const steps = [
    { answer: page('App', 2), tab: 'a', asked: 1, titles: ['App'], nextPage: 2 },
    { answer: page('Older', 3, 2), tab: 'a', asked: 2, titles: ['App', 'Older'], nextPage: 3 },
    { answer: { ok: false, isCancelReq: true } as never, tab: 'a', asked: 3, titles: ['App', 'Older'], nextPage: 3 },
    { answer: page('', null, 3), tab: 'a', asked: 3, titles: ['App', 'Older'], nextPage: null },
    { answer: page('Order', null), tab: 'o', asked: 1, titles: ['Order'], nextPage: null },
  ] as const;
  for (const { answer, tab, asked, titles, nextPage } of steps) {
    jest.mocked(apiGet).mockResolvedValueOnce(answer);
    // The store changes only when `show` is called. A failed result may have none.
    (await getNotifications({ tab, page: asked })).show?.();
    expect(state().notifications.map(({ title }) => title)).toEqual(titles);
    expect(state().meta.nextPage).toBe(nextPage);
  }
});

// The refused message also has status 200, so the body has to decide about success, not the
// status.
test.each([
  ['sent', { ok: true, status: 200, data: { success: true } }, { success: true }],
  ['refused', { ok: true, status: 200, data: { error: 'No customer' } }, { success: false, message: 'No customer' }],
  ['not answered', { ok: false, isCancelReq: false }, { success: false }],
])('returns the result of a message to customers that is %s', async (_, answer, result) => {
  jest.mocked(apiPost).mockResolvedValueOnce(answer as never);
  expect(await sendCustomMessageToCustomers({ message: 'Closed on Sunday', customerIds: [1, 2] })).toMatchObject(result);
  // The service expects `customer_ids`, while the app uses `customerIds`.
  expect(apiPost).toHaveBeenLastCalledWith(expect.any(String), { message: 'Closed on Sunday', customer_ids: [1, 2] });
});
