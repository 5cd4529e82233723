/*
 * Tests SMS credit, sending, the log and permissions, mostly through the HTTP routes, and calls
 * the length count and the delivery message directly. Tests that need a service share one setup,
 * which starts it with a fixed clock, empties the log and gives dairy 1 a small credit. They then
 * change database rows to reach an edge case, and read the effect back through the log and
 * settings routes.
 */
import { start } from '../testService.ts';
import { sendDeliverySms, smsLength } from './smsSending.ts';

/**
 * Falls on the last day of the credit set below, and within the only day that the log is asked
 * for.
 */
const now = () => new Date('2027-01-20T08:00:00Z');

async function begin() {
  const service = start({ now });
  const owner = await service.signIn();
  const { db } = service;
  const set = (values: object) => db.update('dairy', 1, values);
  // Rows already in the log would otherwise count in the expected lists and totals.
  db.run('DELETE FROM sms');
  set({ sms_balance: 5, sms_expires_on: '2027-01-20', sms_header: 'Dairy', sms_footer: 'Thanks', sms_with_name: true });
  const setting = async () => (await owner('GET', '/api/v1/sms_settings')).data.sms_setting as Record<string, unknown>;
  // The extra query is appended as it is, so it has to start with "&".
  const log = async (query = '') =>
    (await owner('GET', `/api/v1/sms_logs?start_date=2027-01-20&end_date=2027-01-20${query}`)).data as {
      sms_logs: { id: number; message: string; status: string }[];
      total_used: number;
    };
  const bill = (ids: number[]) =>
    owner('POST', '/api/v1/web_sms_invoices', {
      web_sms_invoice: { milkman_buyer_customer_ids: ids, start_date: '2027-01-01', end_date: '2027-01-31' },
    });
  return { ...service, owner, set, setting, log, bill };
}

// Longer GSM texts hold 153 characters a part, so 307 needs a third after 2 × 153 = 306. The four
// brackets count double: 157 + 4 = 161, which is over 160. The backtick is outside the alphabet,
// so the limit falls to 70.
test.each([
  ['a'.repeat(160), 1],
  ['a'.repeat(161), 2],
  ['a'.repeat(307), 3],
  ['José'.padEnd(160, ' '), 1],
  ['[]{}'.padEnd(157, ' '), 2],
  ['`'.padEnd(71, ' '), 2],
  ['दूध'.padEnd(70, ' '), 1],
  ['दूध'.padEnd(71, ' '), 2],
])('counts how many SMS a text takes (case %#)', (text, parts) => expect(smsLength(text)).toBe(parts));

test('invoices are sent to all chosen customers or none, and only sent ones use credit', async () => {
  const { db, set, setting, log, bill } = await begin();
  set({ sms_balance: 2 });
  // Three customers need at least three SMS, more than the credit of 2, so not even the first two
  // are logged.
  expect((await bill([1, 2, 3])).data).toEqual({ error: true, errors: ['Insufficient SMS balance'] });
  expect((await log()).sms_logs).toEqual([]);

  // A number that starts with 0 is not valid and costs nothing, so a credit of 1 is enough for
  // both customers.
  db.update('customer', 2, { mobile_no: '0000000000' });
  set({ sms_balance: 1 });
  expect((await bill([1, 2])).data.error).toBe(false);
  const { sms_logs, total_used } = await log();
  // The clock stands still, so the higher id decides the order: customer 2, logged last, comes
  // first.
  expect(sms_logs.map(({ status }) => status)).toEqual(['failed', 'sent']);
  expect(sms_logs[1]?.message).toMatch(/^Dairy Ramesh Kumar Sharma\nBill from 01 Jan, 2027 to 31 Jan, 2027: Rs\. [\d.]+\n.+\nThanks$/);
  expect([total_used, (await setting()).remaining_sms]).toEqual([1, 0]);
});

test('credit cannot be used after its last day', async () => {
  const { set, setting, bill } = await begin();
  expect(await setting()).toMatchObject({ has_active_plan: true, has_sufficient_balance: true });
  // The balance is still 5, but the plan ended the day before, so none of it can be used.
  set({ sms_expires_on: '2027-01-19' });
  expect(await setting()).toMatchObject({ has_active_plan: false, has_sufficient_balance: false, active: false });
  expect((await bill([1])).data.error).toBe(true);
});

test('only a failed SMS can be sent again, once there is a number, and it uses credit', async () => {
  const { db, owner, setting, log, bill } = await begin();
  db.update('customer', 1, { mobile_no: '0000000000' });
  // With nobody reachable the request is refused and nothing is logged. Customer 2 is added next
  // so that the failed row gets written.
  expect((await bill([1])).data.error).toBe(true);
  await bill([1, 2]);
  const id = (await log('&status=failed')).sms_logs[0]?.id;
  const resend = async () => (await owner('POST', `/api/v1/sms_logs/${id}/resend_sms`)).data.error;
  expect(await resend()).toBe(true);
  db.update('customer', 1, { mobile_no: '9876543210' });
  // The first call turns the status to sent, so the second is refused.
  expect([await resend(), await resend()]).toEqual([false, true]);
  // Of 5 SMS, one went to customer 2 and one to the repeat, which leaves 3.
  expect([(await log('&status=failed')).sms_logs.length, (await setting()).remaining_sms]).toEqual([0, 3]);
});

test('chosen customers get an SMS for a delivery, while this is switched on and there is credit', async () => {
  const { db, owner, set, log } = await begin();
  const choose = (buyer_customer_ids: number[]) =>
    owner('PUT', '/api/v1/send_sms_to_buyer_customers', { send_sms_to_buyer_customer: { buyer_customer_ids } });
  const told = async () => {
    db.run('DELETE FROM sms');
    for (const id of [1, 2]) sendDeliverySms({ db, now }, 1, id, '2 liter Cow Milk');
    return (await log()).sms_logs.map(({ message }) => message);
  };
  // Without payments and deliveries, the opening balance of 120.5 is the whole due.
  db.run('DELETE FROM payment');
  db.run('DELETE FROM delivery');
  db.update('customer', 2, { opening_balance: 120.5 });
  set({ sms_with_name: false, sms_with_due: true });
  expect((await choose([2])).data.selected_customers).toEqual({ buyer_customer_ids: [2] });
  expect(await told()).toEqual(['Dairy\n2 liter Cow Milk\nDue: Rs. 120.5\nThanks']);
  set({ sms_active: false });
  expect(await told()).toEqual([]);
  // Too little credit leaves no row at all here, not even a failed one.
  set({ sms_active: true, sms_balance: 0 });
  expect(await told()).toEqual([]);
});

test('delivery persons can read the SMS settings, but not change them', async () => {
  const { signIn, db } = await begin();
  const person = await signIn('9000000011');
  expect((await person('GET', '/api/v1/sms_settings')).status).toBe(200);
  // The owner check runs before the handler reads the body, so an empty object will do.
  for (const [method, path, key] of [
    ['PATCH', '/api/v1/sms_settings', 'sms_setting'],
    ['PUT', '/api/v1/send_sms_to_buyer_customers', 'send_sms_to_buyer_customer'],
  ] as const)
    expect((await person(method, path, { [key]: {} })).status).toBe(411);
  // Sending bills is part of a report, and needs its permission.
  db.run("UPDATE user SET permissions = '[]'");
  expect((await person('POST', '/api/v1/web_sms_invoices', { web_sms_invoice: {} })).status).toBe(411);
});
