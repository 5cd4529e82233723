/*
 * Runs the expense and category routes as three signed-in users: the owner of a dairy, its
 * delivery person, and a stranger who sees none of that dairy's data. Each test gets a fresh setup
 * from signedIn, with a fixed clock and no expenses, and then records what it needs. The expected
 * totals therefore come from the test's own records, while income still comes from the data the
 * service starts with.
 */
import type { ExpenseCategory } from '../../src/core/slices/expCategoryReducer.ts';
import type { Expense } from '../../src/core/slices/expensesReducer.ts';
import { start } from '../testService.ts';

const path = '/api/v1/expenses';
const categoryPath = '/api/v1/expense_categories';
/**
 * A refusal carries exactly one message, whose wording is left open. It is compared with toEqual,
 * so an additional field with a value would fail.
 */
const refused = { success: false, errors: [expect.any(String)] };
/**
 * The amount is sent as text, as a form does, but comes back as the number 120.5.
 */
const petrol = { date: '2027-03-10', amount: '120.5', remark: '', expense_category_id: 1, pay_mode: 'cash' };
/**
 * These must be the ids of the users behind signIn() and signIn('9000000011'), or the delivery
 * person's records would be refused as somebody else's.
 */
const [ownerId, personId] = [1, 2];
const byOwner = { expense_by_id: ownerId, expense_by_type: 'milkman' };
const byPerson = { expense_by_id: personId, expense_by_type: 'delivery_boy' };
const march = 'start_date=2027-03-01&end_date=2027-03-31';

async function signedIn() {
  // The clock stands still, so expenses recorded in one test share the same created_at and their
  // order falls back to the id.
  const service = start({ now: () => new Date('2027-03-15T06:00:00Z') });
  // Removes the expenses the service starts with, which would otherwise add to the totals.
  service.db.run('DELETE FROM expense');
  const [owner, person, stranger] = [await service.signIn(), await service.signIn('9000000011'), await service.signIn('9000000002')];
  // Overrides single fields of petrol and returns the stored expense. It doesn't check for a
  // refusal, in which case the result is undefined.
  const record = async (user: typeof owner, expense: object) =>
    (await user('POST', path, { expense: { ...petrol, ...expense } })).data.expense as Expense;
  return { ...service, owner, person, stranger, record };
}

test('delivery persons only see their own expenses, and can change them until the owner has decided', async () => {
  const { db, owner, person, stranger, record } = await signedIn();
  // With all three permissions granted, the refusals below can only come from the expense's owner
  // or its status.
  db.update('user', personId, { permissions: JSON.stringify(['can_add_expense', 'can_edit_expense', 'can_delete_expense']) });
  const rent = await record(owner, { ...byOwner, amount: '1000' });
  const own = await record(person, byPerson);
  expect([rent.status, own.status]).toEqual(['approved', 'pending']);

  // Compares the recent expenses with the list as well. They agree here because there are fewer
  // than ten and they share one date, though the list sorts by date first and the recent ones by
  // time of recording.
  const seen = async (user: typeof owner) => {
    const { expenses, meta } = (await user('GET', `${path}?${march}`)).data as { expenses: Expense[]; meta: { total_expenses: number } };
    const { recent_expenses } = (await user('GET', `${path}/recent_expenses`)).data as { recent_expenses: Expense[] };
    expect(recent_expenses.map(({ id }) => id)).toEqual(expenses.map(({ id }) => id));
    return [expenses.map(({ id }) => id), meta.total_expenses];
  };
  // The later id comes first, and 1000 + 120.5 makes 1120.5. The pending expense counts, since the
  // list's total isn't limited to approved ones.
  expect(await seen(owner)).toEqual([[own.id, rent.id], 1120.5]);
  expect(await seen(person)).toEqual([[own.id], 120.5]);
  expect(await seen(stranger)).toEqual([[], 0]);
  const offered = (await person('GET', '/api/v2/filters/expense_filters')).data.users;
  expect(offered).toEqual([{ id: personId, name: 'Suresh Jadhav', role: 'delivery_boy' }]);

  expect((await person('POST', path, { expense: { ...petrol, ...byOwner } })).data).toEqual(refused);
  // Both get 404 instead of a refusal, because the lookup applies the visibility condition before
  // anything else about the expense is checked.
  for (const user of [person, stranger]) {
    expect((await user('DELETE', `${path}/${rent.id}`)).status).toBe(404);
    expect((await user('GET', `${path}/form_detail?expense_id=${rent.id}`)).status).toBe(404);
  }
  expect((await person('PUT', `${path}/${own.id}/update_status`, { expense: { status: 'approved' } })).data).toEqual(refused);
  // The same body serves both users: its status is ignored when the delivery person sends it and
  // applied when the owner does.
  const change = { expense: { ...petrol, ...byPerson, amount: '130', status: 'approved' } };
  expect((await person('PUT', `${path}/${own.id}`, change)).data.expense).toMatchObject({ amount: 130, status: 'pending' });

  await owner('PUT', `${path}/${own.id}/update_status`, { expense: { status: 'rejected' } });
  expect((await person('PUT', `${path}/${own.id}`, change)).data).toEqual(refused);
  expect((await person('DELETE', `${path}/${own.id}`)).data).toEqual(refused);
  // The owner may still change a rejected expense. Its created_by stays the delivery person, since
  // a change doesn't touch recorded_by.
  expect((await owner('PUT', `${path}/${own.id}`, change)).data.expense).toMatchObject({ status: 'approved', created_by: 'Suresh Jadhav' });
});

test('adding, changing and deleting expenses without permission is refused', async () => {
  const { db, person, record } = await signedIn();
  // Recorded while the permission is still there, so that changing and deleting have an existing
  // expense to be refused for.
  const own = await record(person, byPerson);
  db.update('user', personId, { permissions: '[]' });
  const expense = { ...petrol, ...byPerson };
  expect((await person('POST', path, { expense })).data).toEqual(refused);
  expect((await person('PUT', `${path}/${own.id}`, { expense })).data).toEqual(refused);
  expect((await person('DELETE', `${path}/${own.id}`)).data).toEqual(refused);
  // This route doesn't use refusesWith, so the missing permission shows as an HTTP status instead
  // of an error list.
  expect((await person('GET', `${path}/form_detail`)).status).toBe(411);
});

test("a month's income is the dashboard's earnings, and only approved expenses lower it", async () => {
  const { owner, person, record } = await signedIn();
  // The user and the period are optional because most calls ask for the owner's March.
  const overview = async (user = owner, days = march) => (await user('GET', `${path}/income_expense_sum_report?${days}`)).data;
  const earned = async () => {
    const { earnings } = (await owner('GET', '/api/v2/analysis/mob_app_dashboard_data')).data as { earnings: Record<string, number> };
    return earnings['Mar 2027'];
  };
  const before = await overview();
  expect(before).toEqual({ income: await earned(), total_expenses: 0 });

  // The first and the last day of March check that both ends of the period are included, and 28
  // February that the day before is not.
  const { id } = await record(person, { ...byPerson, date: '2027-03-31' });
  await record(owner, { ...byOwner, amount: '200', date: '2027-03-01' });
  await record(owner, { ...byOwner, amount: '5000', date: '2027-02-28' });
  // Only the 200 counts so far: the 120.5 is still pending and the 5000 belongs to February.
  const income = Number(before.income) - 200;
  expect(await overview()).toEqual({ income, total_expenses: 200 });
  await owner('PUT', `${path}/${id}/update_status`, { expense: { status: 'approved' } });
  // Approval brings the expenses to 200 + 120.5 = 320.5 and lowers the income by the same 120.5,
  // here and on the dashboard.
  expect(await overview()).toEqual({ income: income - 120.5, total_expenses: 320.5 });
  expect(await earned()).toBe(income - 120.5);
  // A delivery person gets an income of 0 and only their own approved expenses.
  expect(await overview(person)).toEqual({ income: 0, total_expenses: 120.5 });
});

test('"Other" is the last category of every dairy, cannot be changed, and takes over expenses of deleted ones', async () => {
  const { owner, person, stranger, record, call, signIn, lastCode } = await signedIn();
  const list = async (user = owner) => (await user('GET', categoryPath)).data.expense_categories as ExpenseCategory[];
  const tea = { expense_category: { name: 'Tea', is_salary: false } };
  const { expense_category } = (await person('POST', categoryPath, tea)).data as { expense_category: ExpenseCategory };
  const other = (await list()).at(-1);
  // The new category has a higher id than "Other", yet it is listed before it.
  expect([(await list()).at(-2)?.name, other?.name, other?.is_default]).toEqual(['Tea', 'Other', true]);

  const spent = await record(person, { ...byPerson, expense_category_id: expense_category.id });
  // Delivery persons may add a category but not delete one, not even their own. The stranger
  // passes the owner check and fails because the category belongs to another dairy.
  expect((await person('DELETE', `${categoryPath}/${expense_category.id}`)).data).toEqual(refused);
  expect((await stranger('DELETE', `${categoryPath}/${expense_category.id}`)).status).toBe(404);
  expect((await owner('DELETE', `${categoryPath}/${expense_category.id}`)).data).toEqual({ success: true });
  // Reading the expense again proves that it was moved and not deleted along with its category.
  const { expense } = (await owner('GET', `${path}/form_detail?expense_id=${spent.id}`)).data as { expense: Expense };
  expect(expense.expense_category_name).toBe('Other');
  expect((await owner('DELETE', `${categoryPath}/${other?.id}`)).data).toEqual(refused);
  expect((await owner('PUT', `${categoryPath}/${other?.id}`, tea)).data).toEqual(refused);
  // These lie just outside the allowed 1 to 50 characters, as a lone space counts as empty.
  for (const name of [' ', 'x'.repeat(51)])
    expect((await owner('POST', categoryPath, { expense_category: { name } })).data).toEqual(refused);

  const dairy = { role: 'milkman', name: 'Asha', dairy_name: 'Asha Milk', mobile_no: '9123456789', password: 'fresh milk' };
  // Registration takes two calls: the first makes the service issue a code, the second repeats the
  // data with that code.
  await call('POST', '/api/v1/auth', dairy);
  await call('POST', '/api/v1/auth', { ...dairy, otpStep: true, otp: lastCode() });
  // Arrays must match in length here too, so a new dairy starts with "Other" and nothing else.
  expect(await list(await signIn(dairy.mobile_no, dairy.password))).toMatchObject([{ name: 'Other', is_default: true }]);
});
