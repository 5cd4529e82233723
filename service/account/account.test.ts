/*
 * Exercises the account routes through real requests, with a fresh service from `start` in every
 * test. `signIn` returns a function that sends requests as that user, and `outbox` and `lastCode`
 * give access to the codes that were sent. Closing an account and changing a number take two
 * requests to the same path: the first sends a code, the second carries it with `otp_step`.
 * Several tests keep a user of another dairy at hand to show that codes, sessions and tickets
 * don't cross over.
 */
import { start } from '../testService.ts';

const closing = '/api/v1/users/close_user_account';
const numberChange = '/api/v1/users/update_mobile_no';

test('closing an account needs a code sent for it, and closing that of the owner closes those of the staff', async () => {
  // The service gets a function that reads this variable, so assigning a new date later moves its
  // clock.
  let now = new Date('2027-01-05T08:00:00Z');
  const { call, signIn, outbox, lastCode } = start({ now: () => now });
  const [owner, stranger] = [await signIn(), await signIn('9000000002')];
  const close = (user: typeof owner, otp: string) => user('POST', closing, { otp_step: true, otp });

  const asked = await owner('POST', closing, { otp_step: false });
  const code = lastCode();
  expect([asked.data, outbox.at(-1)?.mobileNo]).toEqual([{ success: true }, '9000000001']);
  // The code is not valid for another user or another purpose.
  expect((await close(stranger, code)).data).toMatchObject({ success: false, messages: ['The code is wrong or has expired'] });
  // Tries the closing code on the other route that takes codes, for the very number it was sent
  // to.
  const change = { mobile_no: '9000000001', password: 'dairy-demo', otp_step: true, otp: code };
  expect((await stranger('PATCH', numberChange, change)).data.error).toBe(true);
  expect((await close(owner, '')).data.success).toBe(false);
  // Eleven minutes later the right code is refused too, so from here on a closing needs a new one.
  now = new Date(now.getTime() + 11 * 60_000);
  expect((await close(owner, code)).data.success).toBe(false);

  // Delivery persons only close their own account.
  const mohan = await signIn('9000000012');
  await mohan('POST', closing, { otp_step: false });
  expect((await close(mohan, lastCode())).data.success).toBe(true);

  await owner('POST', closing, { otp_step: false });
  expect((await close(owner, lastCode())).data.success).toBe(true);
  // The session that asked for the closing ends with the account: its next request gets 401.
  expect((await owner('GET', '/api/v1/milkman_products')).status).toBe(401);
  // The third number closed its own account above. The second did nothing itself, so its 401 comes
  // from the owner's closing.
  for (const mobile_no of ['9000000001', '9000000011', '9000000012'])
    expect((await call('POST', '/api/v1/auth/sign_in', { mobile_no, password: 'dairy-demo' })).status).toBe(401);
  // The other dairy keeps working, so the deletion stayed within one dairy.
  expect((await stranger('GET', '/api/v1/milkman_products')).status).toBe(200);
});

test('a new mobile number needs the password in both steps, and the code sent to the same user', async () => {
  const { signIn, outbox, lastCode } = start();
  const [owner, stranger] = [await signIn(), await signIn('9000000002')];
  const password = 'dairy-demo';
  // Returns the `error` field: true means the request was refused, false that it was accepted.
  const change = async (user: typeof owner, body: object) => (await user('PATCH', numberChange, body)).data.error;
  const sent = outbox.length;
  // A wrong password, an invalid number and a number that another user already has. The length of
  // the outbox afterwards shows that no code went out for them.
  for (const body of [
    { mobile_no: '9111111111', password: 'wrong' },
    { mobile_no: '0', password },
    { mobile_no: '9000000002', password },
  ])
    expect(await change(owner, body)).toBe(true);
  expect(outbox).toHaveLength(sent);

  expect(await change(owner, { mobile_no: '9111111111', password })).toBe(false);
  // The code goes to the new number, not the present one, because it has to prove that the user
  // can read messages there.
  expect(outbox.at(-1)?.mobileNo).toBe('9111111111');
  const last = { mobile_no: '9111111111', otp_step: true, otp: lastCode() };
  // Another user can't use the code, use up its guesses or replace it.
  for (let i = 0; i < 5; i++) expect(await change(stranger, { ...last, password })).toBe(true);
  // The stranger may ask for a code for the same number. It is kept apart by user, so the owner's
  // earlier code in `last` still works below.
  expect(await change(stranger, { mobile_no: '9111111111', password })).toBe(false);
  expect(await change(owner, { ...last, password: 'wrong' })).toBe(true);
  // A code counts just for the number it was sent to. This failure and the one before leave it
  // usable for the right request.
  expect(await change(owner, { ...last, mobile_no: '9222222222', password })).toBe(true);
  // The second request is a retry after a lost response.
  for (let i = 0; i < 2; i++) expect(await change(owner, { ...last, password })).toBe(false);
  expect((await (await signIn('9111111111'))('GET', '/api/v1/milkman_products')).status).toBe(200);
});

test('a new password signs out every other phone, and works even if it ends with a blank', async () => {
  const { call, signIn } = start();
  // Two sessions of the owner and one of a delivery person. `works` reports on them in this order.
  const [phone, other, staff] = [await signIn(), await signIn(), await signIn('9000000011')];
  const save = (password: string) => phone('POST', '/api/v1/users/update_detail', { name: 'Ramesh', dairy_name: 'Nandini', password });
  const works = () => Promise.all([phone, other, staff].map(async (who) => (await who('GET', '/api/v1/milkman_products')).status === 200));
  await save('');
  expect(await works()).toEqual([true, true, true]);
  // If the blank were trimmed when saving but not at sign-in, or the other way round, the sign-in
  // at the end would fail.
  await save('fresh milk ');
  // The phone that changed the password stays signed in, the owner's other phone is signed out,
  // and the delivery person isn't affected.
  expect(await works()).toEqual([true, false, true]);
  expect((await call('POST', '/api/v1/auth/sign_in', { mobile_no: '9000000001', password: 'fresh milk ' })).status).toBe(200);
});

test('a dairy earns points when another one registers with its code, and unknown codes are refused', async () => {
  const { signIn, call, lastCode } = start();
  const owner = await signIn('9000000002');
  const points = async () => (await owner('GET', '/api/v2/refer_and_earns')).data.available_redeem_points;
  const form = { role: 'milkman', name: 'Asha Rao', dairy_name: 'Asha Dairy', mobile_no: '9876543210', password: 'secret1' };
  // An unknown code is refused in the first step, before any code is sent to the new number.
  expect((await call('POST', '/api/v1/auth', { ...form, referral_code: 'NOBODY' })).status).toBe(422);
  expect(await points()).toBe(0);

  const referred = { ...form, referral_code: 'sundar' };
  await call('POST', '/api/v1/auth', referred);
  // The first request merely sends a code. The points come with the second one, when the
  // registration is complete, so abandoned attempts earn nothing.
  expect(await points()).toBe(0);
  expect((await call('POST', '/api/v1/auth', { ...referred, otpStep: true, otp: lastCode() })).status).toBe(200);
  expect(await points()).toBe(500);
  const { refer_and_earns } = (await owner('GET', '/api/v2/refer_and_earns/rewards_redeem_history?page=1&t_type=reward')).data;
  expect(refer_and_earns).toMatchObject([{ earn_point: 500, referral_name: 'Asha Rao' }]);
});

// With a time but no day, the day becomes 1. A day that was sent is kept, here 2, and midnight
// counts as a time like any other.
test.each([
  // sent, kept
  [
    { vacation_for_day: null, vacation_for_time: '07:05 PM' },
    { vacation_for_day: 1, vacation_for_time: '07:05 PM' },
  ],
  [
    { vacation_for_day: null, vacation_for_time: '' },
    { vacation_for_day: null, vacation_for_time: '' },
  ],
  [
    { vacation_for_day: 2, vacation_for_time: '12:00 AM' },
    { vacation_for_day: 2, vacation_for_time: '12:00 AM' },
  ],
])('the number of days before a vacation needs a time, and is 1 by default: %j', async (sent, kept) => {
  const owner = await start().signIn();
  const path = '/api/v1/customer_app_settings';
  const setting = { auto_approve_order_booking: true, accept_order_in_shift: 'evening', support_number: 'sec' };
  expect((await owner('PUT', path, { customer_app_settings: { ...setting, ...sent } })).data).toEqual({ success: true });
  // Compares the whole setting, so a field that is lost or added on the way also fails.
  expect((await owner('GET', path)).data).toEqual({ setting: { ...setting, ...kept } });
});

test('only the owner sees support tickets, and only those of their own dairy', async () => {
  const { signIn } = start();
  const [owner, staff, stranger] = [await signIn(), await signIn('9000000011'), await signIn('9000000002')];
  const path = '/api/v1/ridaruduze/support_tickets';
  const tickets = async (filter: string) => (await owner('GET', `${path}?page=1&filter=${filter}`)).data.tickets as { id: number }[];
  const [ticket] = await tickets('snew');
  // A delivery person is turned away from the route as such. The owner of another dairy may use
  // it, but is told that this ticket doesn't exist.
  expect((await staff('GET', `${path}?filter=snew`)).status).toBe(411);
  expect((await stranger('GET', `${path}/${ticket?.id}/support_ticket_comments`)).status).toBe(404);
  expect((await stranger('PATCH', `${path}/${ticket?.id}/close_ticket`)).status).toBe(404);

  // A first comment moves the ticket from 'snew' to 'sopen'. That it turns up there also shows
  // that the stranger's attempt to close it had no effect.
  await owner('POST', `${path}/${ticket?.id}/support_ticket_comments`, { support_ticket_comment: { message: 'Tomorrow at six' } });
  expect((await tickets('snew')).map(({ id }) => id)).not.toContain(ticket?.id);
  expect(await tickets('sopen')).toContainEqual(expect.objectContaining({ id: ticket?.id, comments_count: 1 }));
});
