/*
 * Tests staff and groups through requests to a running service, as the owner, as the delivery
 * person with id 2 and, in one test, as the owner of another dairy. Each test starts its own
 * service with begin, so changes do not carry over between tests. The ids, names and orders
 * expected below rely on the data that the service starts with. Some tests look into the database
 * where the API does not show enough.
 */
import { start } from '../testService.ts';

const persons = '/api/v1/delivery_boys';
const groups = '/api/v2/mm_sales_groups';
/**
 * Stands for any message, so the wording can change without breaking the tests.
 */
const text = expect.any(String);

async function begin(options?: Parameters<typeof start>[0]) {
  const service = start(options);
  const owner = await service.signIn();
  /** The delivery person Suresh, on another phone. */
  const person = await service.signIn('9000000011');
  // Tells whether a phone is signed in, by calling a route that needs a session. It also gives
  // false after a failed sign-in, because signIn returns a phone in either case.
  const works = async (phone: typeof person) => (await phone('GET', '/api/v1/milkman_products')).status === 200;
  return { ...service, owner, person, works };
}

/**
 * The ids in the order of the round, so comparing the arrays checks the order as well as the
 * membership.
 */
const members = async (owner: Awaited<ReturnType<typeof begin>>['owner'], group: number) =>
  ((await owner('GET', `${groups}/${group}/sales_group_assigned_customers`)).data.assigned_customers as { id: number }[]).map(
    ({ id }) => id,
  );

test('only the owner can add a delivery person, with the code sent to their phone', async () => {
  const { owner, person, call, signIn, works, lastCode, outbox, db } = await begin();
  // Without otpStep this is the first step, which only sends the code.
  const form = { name: 'Vikram Shinde', mobile_no: '9876543210', password: 'secret1', role: 'delivery_boy', otp: '' };
  const add = (by: typeof owner, change?: object) => by('POST', '/api/v1/auth', { ...form, ...change });
  // No session gives 401, while a signed-in delivery person gets 411, the refusal for something
  // not allowed.
  expect((await call('POST', '/api/v1/auth', form)).status).toBe(401);
  expect((await add(person)).status).toBe(411);
  expect((await add(owner, { mobile_no: '9000000012' })).data).toEqual({ errors: [text] });
  // Neither refused attempt above may send a code, so the permission and number checks have to
  // come first.
  expect(outbox).toEqual([]);

  expect((await add(owner)).status).toBe(200);
  const code = lastCode();
  // Two failures with 422: a wrong code, and the right code for another number. Neither may use up
  // the code, since it still has to work below.
  expect((await add(owner, { otpStep: true, otp: '00000' })).status).toBe(422);
  expect((await add(owner, { otpStep: true, otp: code, mobile_no: '9876543211' })).status).toBe(422);
  // No account may exist until the code has been accepted.
  expect(await works(await signIn('9876543210', 'secret1'))).toBe(false);
  expect((await add(owner, { otpStep: true, otp: code })).status).toBe(200);
  const phone = await signIn('9876543210', 'secret1');
  // Counts Suresh and the new person, and shows that delivery persons can read the list too.
  expect((await phone('GET', `${persons}/list`)).data.delivery_boys).toHaveLength(2);
  // Adding products is not among the default permissions.
  expect((await phone('POST', '/api/v1/milkman_products', {})).data).toEqual({ error: true, errors: ['You are not allowed to do this'] });
  // The first permissions are enough for a round.
  const newId = db.get<{ id: number }>("SELECT id FROM user WHERE mobile_no = '9876543210'")?.id;
  const { delivery } = (await owner('GET', `${persons}/${newId}/db_permissions`)).data.group_permissions as Record<string, object>;
  expect(delivery).toMatchObject({ can_add_delivery: true, can_delete_delivery: false });
});

test('delivery persons who are deactivated or deleted are signed out at once', async () => {
  const { owner, person, signIn, works, db } = await begin();
  // Sends the name each time, because the route requires it and saves it along with the state.
  const setActive = (active: boolean) =>
    owner('PATCH', `${persons}/2`, { user: { name: 'Suresh J', delivery_boy_attributes: { active } } });
  expect((await setActive(false)).data).toMatchObject({ error: false, delivery_boy: { id: 2, name: 'Suresh J', active: false } });
  // The first is the session that was already open, the second a new sign-in; deactivating has to
  // stop both.
  expect([await works(person), await works(await signIn('9000000011'))]).toEqual([false, false]);
  expect((await owner('GET', `${persons}/list?active_db=true`)).data.delivery_boys).toEqual([]);
  await setActive(true);
  const phone = await signIn('9000000011');
  // The old session stays ended after the person is activated again; only the new sign-in works.
  expect([await works(person), await works(phone)]).toEqual([false, true]);

  expect((await owner('DELETE', `${persons}/2`)).data).toEqual({ error: false });
  expect([await works(phone), await works(await signIn('9000000011'))]).toEqual([false, false]);
  expect((await owner('GET', `${persons}/list`)).data.delivery_boys).toEqual([]);
  // A deleted person can no longer be addressed by id.
  expect((await owner('GET', `${persons}/2/db_permissions`)).status).toBe(404);
  // The user row outlives the deletion, so past deliveries still show who made them, under the
  // name saved above.
  expect(db.get('SELECT DISTINCT user.name FROM delivery JOIN user ON user.id = delivered_by WHERE user.dairy_id = 1')).toEqual({
    name: 'Suresh J',
  });
  // The number is free again after the deletion. This is only the first step, so 200 means that
  // the code was sent.
  expect(
    (await owner('POST', '/api/v1/auth', { name: 'New', mobile_no: '9000000011', password: 'secret1', role: 'delivery_boy' })).status,
  ).toBe(200);
});

test("a new mobile number needs the code from the new phone and the owner's password", async () => {
  const { owner, signIn, works, lastCode } = await begin();
  // By default this is the second step with the correct password; each call overrides just the
  // field it is about.
  const change = async (fields: object) =>
    (
      await owner('PATCH', `${persons}/2/update_mobile_no`, {
        new_mobile_no: '9876543210',
        is_otp_step: true,
        password: 'dairy-demo',
        ...fields,
      })
    ).data;
  const refused = { success: false, errors: [text] };
  // A number that is already in use is refused in the first step.
  expect(await change({ new_mobile_no: '9000000001', is_otp_step: false })).toEqual(refused);
  expect(await change({ is_otp_step: false })).toEqual({ success: true });
  const otp = lastCode();
  // The code is right and only the password is wrong. The same code succeeds later, so this
  // attempt must not spend it.
  expect(await change({ otp, password: 'guessed' })).toEqual(refused);
  expect(await change({ otp: '00000' })).toEqual(refused);
  // After the refused attempts the old number still signs in.
  expect(await works(await signIn('9000000011'))).toBe(true);
  // The second request is a retry after a lost response.
  for (let i = 0; i < 2; i++) expect(await change({ otp })).toEqual({ success: true });
  // The change moves the sign-in to the new number and closes the old one.
  expect([await works(await signIn('9000000011')), await works(await signIn('9876543210'))]).toEqual([false, true]);
});

test('saving permissions replaces the previous ones', async () => {
  const { owner, signIn } = await begin();
  const save = async (permissions: string[]) => (await owner('PATCH', `${persons}/2/update_permissions`, { permissions })).data;
  // One unknown key is enough to refuse the list.
  expect(await save(['can_fly'])).toEqual({ error: true, message: [text] });
  await save(['can_delete_product', 'can_add_leave']);
  const { group_permissions } = (await owner('GET', `${persons}/2/db_permissions`)).data as { group_permissions: Record<string, object> };
  // The groups hold 6, 2, 1, 4, 3, 4, 2, 2 and 3 keys, 27 in all. Every key has to be reported,
  // granted or not, so a new permission changes this number.
  expect(Object.values(group_permissions).flatMap(Object.keys)).toHaveLength(27);
  expect(group_permissions).toMatchObject({
    product: { can_add_product: false, can_edit_product: false, can_delete_product: true },
    vacation: { can_add_leave: true, can_delete_leave: false },
  });
  // Signed in once and used before and after the last save, which shows that taking a permission
  // away works without a new sign-in.
  const phone = await signIn('9000000011');
  expect((await phone('DELETE', '/api/v1/milkman_products/8')).data.error).toBe(false);
  await save([]);
  // Uses another product, because 8 is already deleted and would not show that the permission is
  // the reason.
  expect((await phone('DELETE', '/api/v1/milkman_products/7')).data.error).toBe(true);
});

test('a hidden mobile number is neither shown nor overwritten', async () => {
  const { owner, signIn, db } = await begin();
  // Reads the table directly, since the API may hide the number.
  const stored = () => db.get<{ mobile_no: string }>('SELECT mobile_no FROM customer WHERE id = 1')?.mobile_no;
  const number = stored();
  // Replaces the defaults, so the person can edit customers but no longer has show_cust_mob_no.
  await owner('PATCH', `${persons}/2/update_permissions`, { permissions: ['can_edit_buyer_customer'] });
  const phone = await signIn('9000000011');
  // The path is part of the compared value, so a failure names the route that showed the number.
  for (const path of ['/api/v1/customers/active_customers', '/api/v1/customers/list', '/api/v2/customers/1'])
    expect([path, JSON.stringify((await phone('GET', path)).data).includes(String(number))]).toEqual([path, false]);
  const save = (mobile_no: string) => phone('PATCH', '/api/v2/customers/1', { customer: { name: 'Asha Rao', mobile_no } });
  // Saving the form with this number must keep the stored one, while the different number saved
  // below does replace it.
  await save('0000000000');
  expect(stored()).toBe(number);
  await save('9876543210');
  expect(stored()).toBe('9876543210');
});

test('a customer who is unassigned from a person only leaves the groups of that person', async () => {
  const { owner, db } = await begin();
  // Customers 1, 3, 5 and 7 are assigned to this person. 1 and 5 are in the person's group, 2 and 6 in another one.
  db.insert('sales_group_customer', { sales_group_id: 1, customer_id: 2, position: 9 });
  // Together with the row above this adds the two cases that must survive: customer 2 is in the
  // person's group without being assigned to them, and customer 1 is also in a group of someone
  // else.
  db.insert('sales_group_customer', { sales_group_id: 2, customer_id: 1, position: 9 });
  const assign = (assign_customer_ids: number[], unassign_customer_ids: number[]) =>
    owner('PUT', `${persons}/2/assign_customers`, { assign_customer_ids, unassign_customer_ids });
  // Customer 4 is new and 5 already assigned; 1 is really unassigned, while 2 never was assigned.
  // From 1, 3, 5, 7 this leaves 3, 4, 5, 7.
  expect((await assign([4, 5], [1, 2])).data).toEqual({ success: true, message: text });
  const listed = async (filter: string) =>
    ((await owner('GET', `${persons}/2/db_customers?filter_status=${filter}`)).data.customers as { id: number }[]).map(({ id }) => id);
  expect([await listed('assigned_customers'), await listed('unassign_customers'), await listed('')]).toEqual([
    [3, 4, 5, 7],
    [1, 2, 6, 8],
    [1, 2, 3, 4, 5, 6, 7, 8],
  ]);
  // Only customer 1 leaves, and only group 1. Customer 2 stays there, and 1 stays at the end of
  // group 2.
  expect([await members(owner, 1), await members(owner, 2)]).toEqual([
    [5, 2],
    [2, 6, 1],
  ]);
});

test('a group keeps its order when customers join, move, leave or are deleted', async () => {
  const { owner, person } = await begin();
  const assign = (assign_customer_ids: number[], unassign_customer_ids: number[]) =>
    owner('PUT', `${groups}/1/sales_group_customers`, { assign_customer_ids, unassign_customer_ids });
  // Sent by the delivery person, who may change the order but not the membership.
  const move = (id: number, position: number) =>
    person('PUT', `${groups}/1/sales_group_customers/${id}/update_position`, { customer: { position } });
  await assign([1, 2, 3, 4, 5], []);
  // Customers 1 and 5 were members already and keep their places; 2, 3 and 4 follow in the order
  // they were sent.
  expect(await members(owner, 1)).toEqual([1, 5, 2, 3, 4]);
  await owner('DELETE', '/api/v1/milkman/customers/5/delete');
  // Each step starts from the order that the one before it left, beginning with 1, 2, 3, 4 now
  // that 5 is deleted. The third moves a customer to the place it already has, and the last asks
  // for a place past the end.
  const steps: [id: number, position: number, order: number[]][] = [
    [1, 3, [2, 3, 1, 4]],
    [4, 1, [4, 2, 3, 1]],
    [3, 3, [4, 2, 3, 1]],
    [4, 9, [2, 3, 1, 4]],
  ];
  for (const [id, position, order] of steps) {
    expect((await move(id, position)).data).toEqual({ success: true });
    expect([id, position, await members(owner, 1)]).toEqual([id, position, order]);
  }
  await assign([6, 1], [3]);
  // Customer 3 has left, 1 was already a member and keeps its place, and 6 joins at the end.
  expect(await members(owner, 1)).toEqual([2, 1, 4, 6]);
  // Customer 8 belongs to the dairy but not to this group.
  expect((await move(8, 1)).status).toBe(404);
});

test('groups are filtered by members and by size', async () => {
  // With two groups to a page, the three groups of this test need a second page.
  const { owner } = await begin({ pageSize: 2 });
  await owner('POST', groups, { group_name: 'Evening', group_description: '' });
  const found = async (query: string) => {
    const { sales_groups, meta } = (await owner('GET', `${groups}?${query}`)).data as { sales_groups: { id: number }[]; meta: object };
    // The ids are joined into one string, which keeps the expected table below short and still
    // checks the order.
    return [sales_groups.map(({ id }) => id).join(), meta] as const;
  };
  const last = { current_page: 1, next_page: null };
  expect(await found('page=1')).toEqual(['5,2', { current_page: 1, next_page: 2 }]);
  expect(await found('page=2')).toEqual(['1', { current_page: 2, next_page: null }]);
  // A limit of one customer finds only the new, empty group 5, as the others have two each. A
  // limit of 0 persons filters nothing, so customer 1 alone decides. In the last query both
  // filters apply, and no group meets both.
  const expected = {
    'customer_id=2': '2',
    'db_id=2': '1',
    'num_of_cust=1': '5',
    'num_of_db=0&customer_id=1': '1',
    'customer_id=1&db_id=9': '',
  };
  for (const [query, ids] of Object.entries(expected)) expect([query, ...(await found(query))]).toEqual([query, ids, last]);
});

test('only the owner of a dairy can manage its staff and groups', async () => {
  const { owner, person, signIn } = await begin();
  // An owner too, but of another dairy, so the ids below do not exist for this user and give 404.
  const other = await signIn('9000000002');
  // The last object is the refusal for the delivery person. Its shape differs between routes,
  // because each sets its own format and the app reads different fields.
  const calls: [method: string, path: string, body: object, refusal: object][] = [
    ['PATCH', `${persons}/2`, { user: { name: 'Me' } }, { error: true, message: [text] }],
    ['DELETE', `${persons}/2`, {}, { error: true, message: [text] }],
    ['PATCH', `${persons}/2/update_mobile_no`, { new_mobile_no: '9876543210' }, { success: false, errors: [text] }],
    ['GET', `${persons}/2/db_permissions`, {}, { error: true, message: [text] }],
    ['PATCH', `${persons}/2/update_permissions`, { permissions: ['can_delete_product'] }, { error: true, message: [text] }],
    ['GET', `${persons}/2/db_customers`, {}, { success: false, messages: [text] }],
    ['PUT', `${persons}/2/assign_customers`, { assign_customer_ids: [], unassign_customer_ids: [] }, { success: false, messages: [text] }],
    ['PUT', `${groups}/1`, { group_name: 'Mine' }, { success: false, messages: [text] }],
    ['DELETE', `${groups}/1`, {}, { success: false, message: text }],
    ['PUT', `${groups}/1/sales_group_delivery_boys`, { db_ids: [] }, { success: false, messages: [text] }],
    [
      'PUT',
      `${groups}/1/sales_group_customers`,
      { assign_customer_ids: [], unassign_customer_ids: [] },
      { success: false, messages: [text] },
    ],
  ];
  for (const [method, path, body, refusal] of calls) {
    // A GET request is sent without a body.
    const given = method === 'GET' ? undefined : body;
    expect([path, (await person(method, path, given)).data]).toEqual([path, refusal]);
    expect([path, (await other(method, path, given)).status]).toEqual([path, 404]);
  }
  // Person 4 is not in this dairy. The refusal has to come before the old persons are removed, and
  // the next check still finds Suresh in the group.
  expect((await owner('PUT', `${groups}/1/sales_group_delivery_boys`, { db_ids: [4] })).status).toBe(404);
  // Also shows that none of the refused calls above changed the name, customers or persons of the
  // group.
  expect((await owner('GET', `${groups}/1`)).data).toMatchObject({
    group: { group_name: 'Morning Round' },
    num_of_assigned_customers: 2,
    assigned_delivery_boys: [{ id: 2, name: 'Suresh Jadhav' }],
  });
});
