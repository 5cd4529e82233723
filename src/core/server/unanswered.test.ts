/*
 * Sends payments through `apiPost` to a fake service that remembers idempotency keys, and checks
 * how often an entry gets recorded when responses are lost. `lose` lets the service record an
 * entry but drops its response; `answering` sends the next attempt and replies to the question, if
 * one appears. The size of `books` then tells how many entries exist, and `got` what was sent.
 * Both are new for each test, while the list of unanswered entries in the app is not reset.
 */
import type { GestureResponderEvent } from 'react-native';
import { floating } from '../messages';
import { dispatch } from '../store';
import { acceptPress, noteTyping } from '../taps';
import { apiPost } from './apiClient';

/** The requests that the service has received, the newest last. */
let got: { key: string | undefined; body: unknown }[];
/** The keys of the entries that it has recorded. */
let books: Set<string | undefined>;
/**
 * Whether the response gets back to the phone. The service records the entry either way.
 */
let isReached = true;
let isRefused = false;

beforeEach(() => {
  got = [];
  books = new Set();
  isReached = true;
  dispatch({ type: 'SET_HEADER', headers: { uid: '1', client: 'phone' } });
  globalThis.fetch = (async (_: string, { headers, body }: { headers: Record<string, string>; body: string }) => {
    const key = headers['Idempotency-Key'];
    // A `Map` has the `get` of real response headers. The key is looked up before it is added
    // below, so a first attempt isn't marked as replayed.
    const answer = new Map(books.has(key) ? [['Idempotent-Replayed', 'true']] : []);
    got.push({ key, body: JSON.parse(body) });
    if (isRefused) return { ok: false, status: 422, headers: answer, text: async () => '{}' };
    books.add(key);
    // Comes after the key is recorded: this is the case in which the app can't know that the entry
    // exists.
    if (!isReached) throw new TypeError('Network request failed');
    return { ok: true, status: 200, headers: answer, text: async () => '{}' };
  }) as never;
});

async function lose(call: () => Promise<unknown>) {
  isReached = false;
  await call();
  isReached = true;
}
const at = (hour: number, minute = 0) => new Date(2027, 0, 14, hour, minute);
const press = (id: string) => acceptPress({ nativeEvent: {} } as GestureResponderEvent, { id, appearedAt: 0 });
/** Each time a form opens, it has a new button. */
let forms = 0;
/**
 * The default is evaluated at each call, so leaving out `button` means a new form. A test that
 * passes 'Save' twice presses the same button again.
 */
function pay(paid_date: Date, paid = '100', customer = 1, button = `Save ${++forms}`) {
  press(button);
  return apiPost(`/customers/${customer}/payments`, { paid, paid_date });
}

/** Answers the question whether to record an entry again. Returns whether the question appeared. */
async function answering(call: Promise<unknown>, answer: 'No' | 'Yes', isLost = false) {
  // The call can't be awaited yet, since it may itself be waiting for the answer. A timer gives it
  // time to reach the question.
  await new Promise((asked) => setTimeout(asked));
  const [question] = floating.get().alerts;
  floating.set({ alerts: [] });
  isReached = !isLost;
  question?.buttons?.find(({ text }) => text === answer)?.onPress?.();
  expect(await call).toMatchObject({ ok: !isLost });
  isReached = true;
  return question !== undefined;
}

test('an entry without a response is sent again unchanged, even from a new form, and the user decides whether it is a second one', async () => {
  // In India, the UTC date changes between these times.
  await lose(() => pay(at(5, 20)));
  await lose(() => pay(at(5, 21), '20', 2));
  expect(await answering(pay(at(5, 40)), 'No')).toBe(true);
  // The retry carries 5:20, the time of the first attempt, though its form had 5:40.
  expect(got[2]).toEqual(got[0]);
  expect(books.size).toBe(2);

  // "Yes" sends the form's own body under a new key, hence 5:50 and a third entry.
  expect(await answering(pay(at(5, 50), '20', 2), 'Yes')).toBe(true);
  expect(got.at(-1)?.body).toMatchObject({ paid: '20', paid_date: at(5, 50).toISOString() });
  expect(books.size).toBe(3);
});

test.each(['050', '50.0'])('asks about a payment of "50" after the response to one of "%s" was lost', async (typed) => {
  await lose(() => pay(at(9), typed));
  expect(await answering(pay(at(10), '50'), 'No')).toBe(true);
  expect(books.size).toBe(1);
});

test('does not ask if the first attempt never arrived, nor after a response', async () => {
  await lose(() => pay(at(9)));
  // As if the request had been lost on its way: the retry gets no replay header and is simply
  // recorded. The third payment then finds nothing unanswered and gets a key of its own.
  books.clear();
  expect(await answering(pay(at(10)), 'No')).toBe(false);
  expect(await answering(pay(at(10)), 'No')).toBe(false);
  expect(books.size).toBe(2);
});

test('does not ask when the same button is pressed again, unless the user has typed in between', async () => {
  const again = () => pay(new Date(), '100', 1, 'Save');
  await lose(again);
  press('Close');
  expect(await answering(again(), 'No')).toBe(false);
  expect(books.size).toBe(1);

  await lose(again);
  noteTyping();
  // The entries add up to three: one from the first pair, one from the second loss, and the one
  // confirmed here. That one loses its response too, but its retry comes from the same step and
  // raises no question.
  expect(await answering(again(), 'Yes', true)).toBe(true);
  expect(await answering(again(), 'Yes')).toBe(false);
  expect(books.size).toBe(3);
});

test.each([
  ['sends the next date', () => new Date()],
  ['keeps its date', () => at(23, 58)],
])('an entry that is lost just before midnight is recorded once if the form then %s', async (_, date) => {
  const again = () => pay(date(), '100', 1, 'Save');
  // `setTimeout` stays real because `answering` waits for it.
  jest.useFakeTimers({ doNotFake: ['setTimeout'], now: at(23, 59) });
  await lose(again);
  jest.setSystemTime(new Date(2027, 0, 15, 0, 1));
  expect(await answering(again(), 'No')).toBe(false);
  expect(books.size).toBe(1);
  jest.useRealTimers();
});

test('does not count a refused entry as recorded when a new form sends the same', async () => {
  isRefused = true;
  await pay(at(9));
  isRefused = false;
  // If the refused entry were still listed, this would pass for its repeat from a new form, and
  // the retry below would ask.
  const again = () => pay(at(10), '100', 1, 'Save');
  await lose(again);
  expect(await answering(again(), 'No')).toBe(false);
  expect(books.size).toBe(1);
});

test('two simultaneous requests create one entry', async () => {
  expect(
    await answering(
      Promise.all([pay(at(9)), pay(at(9))]).then(([, second]) => second),
      'No',
    ),
  ).toBe(false);
  // The second request finds the first among the unanswered entries while it is in flight, and
  // shares its key.
  expect(books.size).toBe(1);
});

test('a request that the phone itself sends again does not count as a repeat', async () => {
  const send = globalThis.fetch;
  globalThis.fetch = (...request) => send(...request).then(() => send(...request));
  // The response that arrives is the second one, with the replay header, so that header alone must
  // not make it a repeat.
  expect(await pay(at(9))).toMatchObject({ ok: true, isRepeat: false });
  expect(books.size).toBe(1);
});
