/*
 * Tests the customer routes through HTTP calls to a service that each test starts for itself with
 * begin(). The tests act mostly as the owner of the first dairy, whose list starts with eight
 * customers, and compare the replies with what the list, the due or the database shows afterwards.
 * Some write to the database directly, to create deliveries or permissions without their own
 * routes. Tests about dues pass in a clock and move it forward, since invoices and recurring
 * charges depend on the date.
 */
import { inflateRawSync } from 'node:zlib';
import { start } from '../testService.ts';
import { dayOf } from '../time.ts';

interface Customer {
  id: number;
  name: string;
  position: number;
  due: number;
  token: string;
  joined: boolean;
}

const active = '/api/v1/customers/active_customers';
/**
 * Matches whatever string comes back, so the tests check that there is a message without depending
 * on its wording.
 */
const text = expect.any(String);

/**
 * Starts a service, signs in the owner and adds helpers bound to that session. The options go to
 * start() unchanged; a test passes `now` there to control the date.
 */
async function begin(options?: Parameters<typeof start>[0]) {
  const service = start(options);
  const owner = await service.signIn();
  const list = async (query = '') => (await owner('GET', active + query)).data.customers as Customer[];
  // Reads the due from the list of active customers, so it is undefined for a deleted customer.
  const due = async (id: number) => (await list()).find((customer) => customer.id === id)?.due;
  /** A new customer who owes nothing yet. */
  async function add(name = 'Asha Rao') {
    const { data } = await owner('POST', '/api/v2/customers', { customer: { name, mobile_no: '9876543210', avatar: '' } });
    return (data.customer as Customer).id;
  }
  return { ...service, owner, list, due, add };
}

test('the positions of customers have no gap after adding, deleting, restoring and moving', async () => {
  const { owner, list, add } = await begin();
  const before = (await list()).map(({ id }) => id);
  const [first, second, third, ...rest] = before;
  const added = await add();
  await owner('DELETE', `/api/v1/milkman/customers/${second}/delete`);
  // At this point the second customer is gone and the new one is last. Moving it to position 1
  // pushes the remaining ones down by one place.
  await owner('PATCH', `/api/v2/customers/${added}`, { customer: { position: 1 } });
  expect((await owner('GET', '/api/v1/customers/del_customers')).data).toEqual([
    expect.objectContaining({ id: second, deleted_at_with_time: text }),
  ]);
  // A restored customer does not get the old place back but goes to the end of the list.
  await owner('PATCH', `/api/v1/customers/${second}/restore`);
  const after = await list();
  expect(after.map(({ id }) => id)).toEqual([added, first, third, ...rest, second]);
  // Compares the positions with 1, 2, 3 and so on, so both a gap and a duplicate would fail.
  expect(after.map(({ position }) => position)).toEqual(after.map((_, i) => i + 1));
  // Eight customers at the start and one added make nine, as the deleted one is back.
  expect((await owner('GET', active)).data.positions).toHaveLength(9);
});

test('an update only changes the fields it contains; the past due balance is fixed after the first invoice', async () => {
  // The service gets a function that reads this variable, so assigning a new date moves the clock
  // of the running service.
  let now = new Date('2027-01-20T08:00:00Z');
  const { db, owner, due, add } = await begin({ now: () => now });
  const id = await add();
  const update = async (customer: object) => (await owner('PATCH', `/api/v2/customers/${id}`, { customer })).data;
  // Amounts are sent as strings, as from a form, and must come back as numbers.
  const terms = { account_type: 'prepaid', min_balance: '-2000', warning_min_balance: '', opening_balance: '120.5' };
  expect(await update(terms)).toMatchObject({
    error: false,
    customer: { id, name: 'Asha Rao', mobile_no: '9876543210', due: 120.5, min_balance: -2000, warning_min_balance: null, joined: false },
  });
  // One delivery of 50 in January gives the first invoice something to charge.
  db.insert('delivery', { customer_id: id, product_id: 1, date: '2027-01-20', shift: 'morning', quantity: 1, rate: 50 });
  // It is still January and the customer is billed monthly, so the past due balance can go from
  // 120.5 to 100.
  expect((await update({ opening_balance: '100' })).error).toBe(false);
  // With the start of February the January period is over, and from here on another past due
  // balance is refused.
  now = new Date('2027-02-01T08:00:00Z');
  expect(await update({ opening_balance: '90' })).toEqual({ error: true, errors: [text] });
  // Sending the stored balance again is accepted, so a form may return all its fields when only
  // the description has changed.
  expect((await update({ opening_balance: '100', description: 'Ring twice' })).error).toBe(false);
  // The balance of 100 plus the delivery of 50. Had the refused 90 been stored, this would be 140.
  expect(await due(id)).toBe(150);
});

test('a variable special rate moves with the price of the product, a fixed one stays', async () => {
  const { db, owner, add } = await begin();
  const id = await add();
  const path = `/api/v2/customers/${id}/buyer_customer_product_rates`;
  const set = async (product_id: number, rate_type: string, new_rate: unknown) =>
    (await owner('POST', path, { buyer_customer_product_rate: { product_id, rate_type, new_rate } })).data;
  const rates = async () =>
    ((await owner('GET', path)).data.buyer_customer_product_rates as { id: number; price: number; var_price: number }[]).map(
      ({ price }) => price,
    );

  // Cow milk costs 56, buffalo milk 72.
  expect(await set(1, 'vr', -2.5)).toMatchObject({
    success: true,
    buyer_customer_product_rate: { price: 53.5, var_price: -2.5, original_price: 56 },
  });
  await set(2, 'fr', '70');
  // The first is refused because product 1 already has a rate, the second because it would take
  // the price below 0, and the last because a fixed rate may not be negative.
  for (const refused of [await set(1, 'fr', 50), await set(3, 'vr', -100), await set(3, 'fr', ''), await set(3, 'fr', -1)])
    expect(refused).toEqual({ success: false, errors: [text] });

  // Both products now cost 80: the variable rate gives 80 - 2.5 = 77.5, while the fixed one stays
  // at 70.
  for (const product of [1, 2]) await owner('POST', `/api/v1/milkman_products/${product}/update_product`, { price: '80' });
  expect(await rates()).toEqual([77.5, 70]);
  const { products } = (await owner('GET', '/api/v1/customers/buyer_customers_products')).data;
  expect(products).toEqual({
    [id]: [
      { milkman_product_id: 1, price: 77.5 },
      { milkman_product_id: 2, price: 70 },
    ],
  });
  // Counts the rows of the whole table, so it also shows that none of the four refused requests
  // stored anything.
  expect(db.all('SELECT 1 FROM special_rate')).toHaveLength(2);
});

test('every kind of delivery charge is part of the due', async () => {
  let now = new Date('2027-01-10T08:00:00Z');
  const { db, owner, due, add } = await begin({ now: () => now });
  const id = await add();
  // The rate is 0, so the deliveries themselves cost nothing and the due consists of delivery
  // charges alone.
  const line = { customer_id: id, date: '2027-01-10', shift: 'morning', quantity: 2, rate: 0 };
  const path = `/api/v1/customers/${id}`;
  const detail = async () => (await owner('GET', `${path}/recurring_charge_detail`)).data;

  await owner('POST', `${path}/add_more_delivery_charge`, { order_date: now.toISOString(), amount: '20' });
  expect(await due(id)).toBe(20);
  // The id of the charge is looked up in the database, as the test needs it for the path of the
  // DELETE call.
  const charge = db.get<{ id: number }>('SELECT id FROM delivery_charge WHERE customer_id = ?', id)?.id;
  await owner('DELETE', `/api/v1/customers/delete_delivery_charge/${charge}`);
  expect(await due(id)).toBe(0);

  // Ten for the shift, however many lines, and 1.5 for each litre of the first product.
  await owner('PATCH', `${path}/schedule_per_delivery_charge`, { per_delivery_charge: '10' });
  const charges = [
    { milkman_product_id: '1', delivery_charge: '1.5' },
    { milkman_product_id: '2', delivery_charge: '' },
  ];
  await owner('POST', `/api/v2/customers/${id}/customer_product_delivery_charges/create_per_unit_delivery_charges`, {
    customer_product_delivery_charge: charges,
  });
  // Both lines belong to the same shift, so the due is 10 once plus 2 × 1.5 for the first product,
  // which makes 13.
  const lines = [1, 2].map((product_id) => db.insert('delivery', { ...line, product_id }));
  expect(await due(id)).toBe(13);
  // Removes the line of the first product and with it the 3 for its two litres. The charge for the
  // shift stays, since the other line is still there.
  db.run('DELETE FROM delivery WHERE id = ?', lines[0]);
  expect(await due(id)).toBe(10);
  // Without a line left in the shift, its charge of 10 must go too. Both lines are deleted in the
  // database and not through a route, so the charges have to follow the stored deliveries.
  db.run('DELETE FROM delivery WHERE id = ?', lines[1]);
  expect(await due(id)).toBe(0);

  const recurring = { mid_of_month: true, end_of_month: true, amount: '30' };
  await owner('PATCH', `${path}/schedule_recurring_charge`, { delivery_charge_recurring: recurring });
  // Setting a recurring charge also clears the charge per delivery: a customer has one or the
  // other.
  expect(await detail()).toEqual({ recurring: { ...recurring, amount: 30 }, per_delivery_charge: null });
  now = new Date('2027-01-15T08:00:00Z');
  // Asks twice on the 15th, since a second look at the due must not book the same charge again.
  expect([await due(id), await due(id)]).toEqual([30, 30]);
  now = new Date('2027-03-14T08:00:00Z');
  // Four charges have fallen due by now: 15 and 31 January, 15 and 28 February. That makes 4 × 30
  // = 120; the one for 15 March is still a day away.
  expect(await due(id)).toBe(120);
  // Setting the charge per delivery ends the recurring one, even when the new value is null.
  await owner('PATCH', `${path}/schedule_per_delivery_charge`, { per_delivery_charge: null });
  expect(await detail()).toEqual({ recurring: null, per_delivery_charge: null });
  now = new Date('2027-04-14T08:00:00Z');
  // Had the recurring charge gone on, 15 and 31 March would have raised the due to 180.
  expect(await due(id)).toBe(120);
});

test('customers from contacts are created all together or not at all', async () => {
  const { db, owner, list } = await begin();
  const contact = {
    name: 'Meena Shah',
    mobile_no: '9876543210',
    start_date: '2027-01-05T08:00:00.000Z',
    product_name: 'Whatever',
    product_id: 2,
    quantity: ' 1.5 ',
    recurring_type: 'week_days',
    display_shift: 'Morning',
    shift: 'morning',
    custom_days: [1, 5],
  };
  const create = async (...customers: object[]) => (await owner('POST', '/api/v2/customers/bulk_create_customers', { customers })).data;
  // Each call starts with a correct contact, followed by one with a mistake. The list still having
  // eight customers shows that the correct one was not kept either.
  for (const mistake of [{ mobile_no: '12345' }, { quantity: '0' }, { shift: 'night' }]) {
    expect(await create(contact, { ...contact, ...mistake })).toEqual({ success: false, messages: [text] });
    expect(await list()).toHaveLength(8);
  }
  // A product of the other dairy.
  expect(await create(contact, { ...contact, product_id: 9 })).toEqual({ errors: [text] });
  // A mobile number of '0' stands for a contact without one and is stored as the placeholder of
  // ten zeros.
  const { customers, message } = await create(contact, { ...contact, name: 'Ravi', mobile_no: '0' });
  expect(message).toEqual(text);
  // The reply has the same format as the customer list, where the new customers come last and in
  // the order they were sent.
  expect(customers).toEqual((await list()).slice(-2));
  expect(customers).toMatchObject([{ position: 9, due: 0, joined: false }, { mobile_no: '0000000000' }]);
  // The schedule takes the product from product_id and ignores the name. The quantity ' 1.5 '
  // becomes a number, the days [1, 5] become '15' and the start loses its time of day.
  expect(db.all('SELECT product_id, quantity, week_days, start_date FROM schedule ORDER BY id DESC LIMIT 1')).toEqual([
    { product_id: 2, quantity: 1.5, week_days: '15', start_date: '2027-01-05' },
  ]);
});

test('opening bottles can be set only once; assignments are replaced as a whole', async () => {
  const { owner, add } = await begin();
  const id = await add();
  const bottles = `/api/v2/customers/${id}/opening_balance_bottles`;
  const save = (opening_qty: number) =>
    owner('POST', bottles, { opening_balance_bottles: [{ milkman_product_id: 3, opening_qty, can_edit: true }] });
  // Each entry is a quantity to save and what must be stored after it. Saving 0 leaves the bottles
  // open for editing, 4 settles them, and the later 9 is answered with success but changes
  // nothing.
  const expected = [
    [0, { opening_qty: 0, can_edit: true }],
    [4, { opening_qty: 4, can_edit: false }],
    [9, { opening_qty: 4, can_edit: false }],
  ] as const;
  for (const [quantity, entry] of expected) {
    expect((await save(quantity)).data).toEqual({ success: true });
    expect((await owner('GET', bottles)).data.opening_balance_bottles).toEqual([
      { milkman_product_id: 3, product_name: 'Cow Milk Bottle', ...entry },
    ]);
  }

  const assigned = async () => (await owner('GET', `/api/v2/customers/${id}/delivery_boys`)).data.assigned_delivery_boys;
  // The empty list comes second, so it has to remove the delivery person assigned in the first
  // round.
  for (const delivery_boy_ids of [[2], []]) {
    expect((await owner('POST', `/api/v2/customers/${id}/assign_delivery_boys`, { delivery_boy_ids })).data.success).toBe(true);
    expect(await assigned()).toEqual(delivery_boy_ids.map((delivery_boy_id) => ({ delivery_boy_id })));
  }
  const assign = (assign_group_ids: number[], unassign_group_ids: number[]) =>
    owner('PUT', `/api/v2/mm_sales_groups/sales_group_customers/${id}/assign_sales_groups_to_customer`, {
      assign_group_ids,
      unassign_group_ids,
    });
  await assign([1], [2]);
  // Repeats the same call: assigning a group that is already assigned, or removing one that is
  // not, must be accepted and change nothing.
  await assign([1], [2]);
  expect((await owner('GET', `/api/v2/customers/${id}/customer_sales_groups_with_assign_status`)).data.sales_groups).toEqual([
    { id: 2, group_name: 'Market Shops', is_cust_assigned: false },
    { id: 1, group_name: 'Morning Round', is_cust_assigned: true },
  ]);
  // Group 3 is not among the groups listed for this customer, so it is answered as not found.
  expect((await assign([3], [])).status).toBe(404);
});

test('neither another dairy nor a delivery person without permission can change a customer', async () => {
  const { db, signIn, list } = await begin();
  const [otherOwner, deliveryPerson] = [await signIn('9000000002'), await signIn('9000000012')];
  const before = await list();
  const own = before[0]?.id;
  // A customer of the second dairy, for which both the other owner and the delivery person work.
  const others = db.get<{ id: number }>('SELECT min(id) AS id FROM customer WHERE dairy_id = 2')?.id;
  // Builds the same calls for a given customer, each with the refusal its route must send. The
  // forms differ, as the routes report errors under `errors`, `message` or `messages`, and with
  // `error` or `success`.
  const calls = (id: unknown): [method: string, path: string, body: object, form: object][] => {
    const [errors, message, messages] = [{ errors: [text] }, { message: [text] }, { messages: [text] }];
    return [
      ['PATCH', `/api/v2/customers/${id}`, { customer: { name: 'Changed' } }, { error: true, ...errors }],
      ['DELETE', `/api/v1/milkman/customers/${id}/delete`, {}, { error: true, ...message }],
      ['PATCH', `/api/v1/customers/${id}/regenerate_token`, {}, { error: true, ...message }],
      ['POST', `/api/v1/customers/${id}/add_more_delivery_charge`, { order_date: '2027-01-05', amount: 1 }, { error: true, ...message }],
      ['POST', `/api/v2/customers/${id}/assign_delivery_boys`, { delivery_boy_ids: [] }, { success: false, ...errors }],
      [
        'PUT',
        `/api/v2/mm_sales_groups/sales_group_customers/${id}/assign_sales_groups_to_customer`,
        { assign_group_ids: [], unassign_group_ids: [] },
        { success: false, ...messages },
      ],
    ];
  };
  // To the other owner the customer does not exist, so the answer is 404. The path is compared as
  // well, so that a failure names the call.
  for (const [method, path, body] of calls(own)) expect([path, (await otherOwner(method, path, body)).status]).toEqual([path, 404]);
  // The delivery person belongs to the customer's dairy, so these calls fail for lack of
  // permission and not because the customer is unknown.
  for (const [method, path, body, refused] of calls(others)) expect((await deliveryPerson(method, path, body)).data).toEqual(refused);
  expect((await otherOwner('GET', `/api/v2/customers/${own}`)).status).toBe(404);
  expect(await list()).toEqual(before);

  // Adding a customer includes the last steps of the form.
  db.run(`UPDATE user SET permissions = '["can_add_buyer_customer"]' WHERE mobile_no = '9000000012'`);
  const finish = { customer: { billing_period: 'halfmonthly', min_balance: '-500', for_new_cust: true } };
  // Returns the error flag together with the stored values, since a reply without an error does
  // not prove that every field was saved.
  const change = async () => {
    const { error } = (await deliveryPerson('PATCH', `/api/v2/customers/${others}`, finish)).data;
    return [error, db.get('SELECT billing_period AS period, min_balance AS least FROM customer WHERE id = ?', others)];
  };
  // The permission to add is not enough here, because the customer was created before today.
  expect(await change()).toEqual([true, { period: 'monthly', least: null }]);
  // Only the owner can change the limits of an existing customer.
  db.run(`UPDATE user SET permissions = '["can_edit_buyer_customer"]' WHERE mobile_no = '9000000012'`);
  // With the permission to edit, the billing period is saved. The minimum balance is left out
  // without an error.
  expect(await change()).toEqual([false, { period: 'halfmonthly', least: null }]);
  db.run(`UPDATE user SET permissions = '["can_add_buyer_customer"]' WHERE mobile_no = '9000000012'`);
  // Makes the customer one that was added today. The real date is right here, since this test does
  // not set a clock.
  db.run('UPDATE customer SET created_on = ? WHERE id = ?', dayOf(new Date()), others);
  expect(await change()).toEqual([false, { period: 'halfmonthly', least: -500 }]);
});

test('the export is an Excel file with the requested customers', async () => {
  const { owner, list, call, request, signIn } = await begin();
  const [first, second] = await list();
  // A name that a spreadsheet would calculate if it were written as a formula. It must arrive as
  // plain text.
  await owner('PATCH', `/api/v2/customers/${second?.id}`, { customer: { name: '=1+1' } });
  await owner('DELETE', `/api/v1/milkman/customers/${first?.id}/delete`);
  // Requests the export, downloads the file from the URL in the reply and returns its shared
  // strings, which hold the text of the cells.
  async function exported(query: string) {
    const { file_url } = (await owner('GET', `/public/download_mbc_details?${query}`)).data as { file_url: string };
    const file = Buffer.from(await (await request(file_url)).arrayBuffer());
    // Reads one file out of the zip archive without a library. The first match of the name is in
    // the entry's own header, and the compressed data follows directly as long as the header has
    // no extra field. Inflating stops where that data ends, so the rest of the archive does not
    // matter.
    const part = (name: string) => inflateRawSync(file.subarray(file.indexOf(name) + name.length)).toString();
    // `<f` opens a formula in the sheet, so none of the cells may contain one.
    expect(part('xl/worksheets/sheet1.xml')).not.toContain('<f');
    return part('xl/sharedStrings.xml');
  }
  const activeOnly = await exported('delivery_boy_id=&active=true');
  // The first customer was deleted above and must be missing; the changed name must be there
  // exactly as entered.
  expect([activeOnly.includes(String(first?.name)), activeOnly.includes('<t>=1+1</t>')]).toEqual([false, true]);
  expect(await exported('delivery_boy_id=&active=false')).toContain(first?.name);
  expect((await call('GET', '/public/download_mbc_details')).status).toBe(401);
  // Being signed in is not enough: this user gets a refusal instead of a file.
  expect((await (await signIn('9000000011'))('GET', '/public/download_mbc_details')).data).toEqual({ success: false, message: text });
});
