/*
 * Checks how deliveries are recorded, corrected, undone and summed up through the API. Each test
 * calls `begin`, which clears the records that affect plans and dues, gives two customers the same
 * schedule and returns helpers for the usual requests. Most amounts follow from those two litres
 * at 56, which make 112. Many tests send a request twice, because a client that lost the answer
 * will do so and must neither count twice nor get an error.
 */
import { start } from '../testService.ts';
import { orderId, parseOrderId } from './deliveries.ts';

const orders = '/api/v1/buyer_customer_orders';
/** A Tuesday, during the morning round. */
const now = new Date('2027-01-05T00:30:00Z');
const today = '2027-01-05';
const text = expect.any(String);
/**
 * Fits any refusal that has exactly one message, whatever its words.
 */
const refused = { error: true, message: [text] };

type Row = Record<string, unknown> & { id: number; ordered_products: { order_id: number; quantity: number }[] };

/** Two customers who get two litres of the first product each morning, and owe nothing yet. */
async function begin() {
  const service = start({ now: () => now });
  const { db } = service;
  for (const table of ['schedule', 'booking', 'customer_leave', 'bottle', 'delivery', 'delivery_charge', 'payment'])
    db.run(`DELETE FROM ${table}`);
  // Amounts due in the tests then come only from what they add themselves.
  db.run('UPDATE customer SET opening_balance = 0');
  // Customer 3 is left without a schedule, which the test for many customers needs.
  for (const customer_id of [1, 2])
    db.insert('schedule', { customer_id, product_id: 1, shift: 'morning', quantity: 2, start_date: '2027-01-01' });
  const owner = await service.signIn();
  const [helper] = db.all<{ id: number }>("SELECT id FROM user WHERE dairy_id = 1 AND role = 'delivery_boy'");
  // Replaces the whole list of permissions, so a call without arguments takes all of them away.
  const allow = (...keys: string[]) => db.run('UPDATE user SET permissions = ? WHERE id = ?', JSON.stringify(keys), helper?.id);
  const list = async (caller = owner, query = '') =>
    (await caller('GET', `/api/v2/customers/product_deliveries?order_date=${today}&shift=m${query}`)).data.delivery_list as Row[];
  // `change` replaces whole top-level fields of the request. A test that passes its own
  // buyer_customer_order therefore makes `quantity` meaningless.
  const deliver = async (quantity: unknown = 2, change: object = {}, caller = owner) => {
    // The empty entry and the total that is not a number must not disturb the request.
    const lines = [null, { milkman_product_id: 1, price: 56, quantity, total: 'not read' }];
    const order = { buyer_customer_order_products_attributes: lines, order_date: 'Tue Jan 05 2027', day_time: 'morning' };
    return (await caller('POST', orders, { customer_id: 1, delivery_boy_id: null, send_msg: true, buyer_customer_order: order, ...change }))
      .data;
  };
  const correct = async (orderNumber: unknown, lines: object[], caller = owner) =>
    (
      await caller('PUT', `${orders}/${orderNumber}/add_more_order_product`, {
        buyer_customer_order: { buyer_customer_order_products_attributes: lines },
        delivery_boy_id: null,
      })
    ).data;
  const lines = () => db.all('SELECT product_id, quantity, rate, delivered_by, recorded_by FROM delivery');
  return { ...service, owner, helper: helper?.id, allow, list, deliver, correct, lines };
}

test('a delivery counts once, however often it is sent', async () => {
  const { db, list, deliver, lines, owner } = await begin();
  db.update('customer', 1, { per_delivery_charge: 5 });
  const first = await deliver();
  // Two litres at 56 and the charge of 5 make 117.
  expect(first).toMatchObject({ error: false, total_due: 117, sms_message: text, open_rec_btl_page: false });
  // "2." is read as 2, so this is the same delivery and gets the same answer. A quantity of 3 is a
  // different delivery for the same shift, which is refused.
  expect(await deliver('2.')).toEqual(first);
  expect(lines()).toHaveLength(1);
  expect(await deliver(3)).toEqual(refused);
  expect(
    (await list()).map(({ order_placed, delivered_qty_changed, total_due }) => [order_placed, delivered_qty_changed, total_due]),
  ).toEqual([
    [true, false, 117],
    [false, false, 0],
  ]);

  const undo = async () =>
    (await owner('POST', `${orders}/undo_order`, { customer_id: 1, morning: true, order_date: 'Tue Jan 05 2027' })).data;
  // Undoing takes the charge away too, so nothing is due. The second call finds nothing to delete
  // and gives the same answer.
  expect([await undo(), await undo()]).toEqual([
    { success: true, total_due: 0 },
    { success: true, total_due: 0 },
  ]);
});

test('a correction keeps the charge, the delivery person and deleted products, and can be retried', async () => {
  const { db, helper, deliver, correct, lines, list } = await begin();
  db.update('customer', 1, { per_delivery_charge: 5 });
  const { ordered_products } = (await deliver(2, { delivery_boy_id: helper })) as unknown as Row;
  const order = ordered_products[0]?.order_id;
  // Half a litre at 70 is 35, and with the charge of 5 that stays, 40 are due.
  const other = [{ milkman_product_id: 2, price: '70', quantity: '.5', total: '' }];
  const corrected = await correct(order, other);
  expect(corrected).toMatchObject({
    error: false,
    total_due: 40,
    ordered_products: [{ order_id: order, quantity: 0.5, is_order_changed: true }],
  });
  expect(await correct(order, other)).toEqual(corrected);
  // The correction was sent by the owner without a delivery person, but the line that replaces the
  // old one still has the helper's name.
  expect(lines()).toEqual([{ product_id: 2, quantity: 0.5, rate: 70, delivered_by: helper, recorded_by: 1 }]);
  expect((await list())[0]).toMatchObject({ delivered_qty_changed: true });

  // The correction names only product 1. The line of product 2 would normally be deleted, but it
  // stays because the dairy no longer has that product, which makes two lines.
  db.run("UPDATE product SET deleted_at = '2027-01-05' WHERE id = 2");
  await correct(order, [{ milkman_product_id: 1, price: 56, quantity: 1 }]);
  expect(lines()).toHaveLength(2);
  // The bad value is part of both sides, so that a failure shows which one it was.
  for (const bad of [-5, 'two', ''])
    expect([bad, await correct(order, [{ milkman_product_id: 1, price: 56, quantity: bad }])]).toEqual([bad, refused]);
  expect(await correct(order, [])).toEqual(refused);
});

test('the delivery charge is added once, and does not come back after somebody has deleted it', async () => {
  const { db, owner, deliver, correct } = await begin();
  db.update('customer', 1, { per_delivery_charge: 5 });
  const lines = [1, 2].map((id) => ({ milkman_product_id: id, price: 10, quantity: 1 }));
  const order = { buyer_customer_order_products_attributes: lines, order_date: 'Tue Jan 05 2027', day_time: 'morning' };
  // Two products at 10 and one charge of 5 make 25.
  const delivered = (await deliver(0, { buyer_customer_order: order })) as unknown as Row;
  expect(delivered).toMatchObject({ total_due: 25 });
  await owner('DELETE', `/api/v1/customers/delete_delivery_charge/${db.get<{ id: number }>('SELECT id FROM delivery_charge')?.id}`);
  // The third product makes the correction insert a new line, which must not bring the deleted
  // charge back: 3 times 10 is 30.
  const more = [...lines, { milkman_product_id: 3, price: 10, quantity: 1 }];
  expect(await correct(delivered.ordered_products[0]?.order_id, more)).toMatchObject({ total_due: 30 });
});

test('a leave or the due limit stops a delivery, unless the dairy ignores the limit', async () => {
  const { db, owner, deliver, list } = await begin();
  // In this order: on leave, limit reached, warning shown.
  const state = async () => {
    const [row] = await list();
    return [row?.is_on_holiday, row?.min_balance_reached, row?.warning_min_balance_reached];
  };
  const leave = db.insert('customer_leave', { customer_id: 1, date: today, created_at: '2027-01-04T08:00:00Z' });
  expect([await state(), await deliver()]).toEqual([[true, false, false], refused]);
  db.run('DELETE FROM customer_leave WHERE id = ?', leave);

  // Up to 100 may be owed, and from 50 on a warning shows.
  db.update('customer', 1, { opening_balance: 100, min_balance: -100, warning_min_balance: -50 });
  // Owing exactly 100 is still within the limit, so only the warning shows.
  expect(await state()).toEqual([false, false, true]);
  const first = await deliver();
  // The 100 owed before and 112 for the milk. A delivery may go past the limit, as long as the
  // customer was within it before.
  expect(first).toMatchObject({ error: false, total_due: 212 });
  // The first delivery used up the limit, but its retry is not another delivery.
  expect(await deliver()).toEqual(first);
  db.run('DELETE FROM delivery');
  // Half a rupee more than the limit is enough to stop the next delivery, both alone and in a
  // request for many customers.
  db.update('customer', 1, { opening_balance: 100.5 });
  expect([await state(), await deliver()]).toEqual([[false, true, true], refused]);
  const all = { day_time: 'morning', order_date: now.toISOString(), customer_ids: [1], delivery_boy_id: null };
  expect((await owner('POST', `${orders}/delivery_to_all`, all)).data).toEqual(refused);
  db.update('dairy', 1, { allow_past_limit: true });
  expect(await deliver()).toMatchObject({ error: false });
});

test('delivering to many customers records their planned products, and can be retried', async () => {
  const { db, owner, lines } = await begin();
  // Customer 2 gets this booking in addition to the schedule, at the rate stored with the booking.
  db.insert('booking', {
    customer_id: 2,
    product_id: 2,
    date: today,
    shift: 'morning',
    quantity: 1,
    rate: 70,
    created_at: '2027-01-04T08:00:00Z',
  });
  const deliverAll = async (customer_ids: number[]) =>
    (
      await owner('POST', `${orders}/delivery_to_all`, {
        day_time: 'morning',
        order_date: now.toISOString(),
        customer_ids,
        delivery_boy_id: null,
      })
    ).data;
  // Nothing is planned for customer 3, so a request for that customer alone is refused. Together
  // with others, the customer doesn't stop their deliveries.
  expect(await deliverAll([3])).toEqual(refused);
  // The second request must add no lines: there are still three below.
  const responses = [await deliverAll([1, 2, 3]), await deliverAll([1, 2, 3])];
  expect(responses).toEqual([{ error: false, sms_message: text }, responses[0]]);
  expect(lines()).toMatchObject([
    { product_id: 1, quantity: 2, rate: 56 },
    { product_id: 1, quantity: 2, rate: 56 },
    { product_id: 2, quantity: 1, rate: 70 },
  ]);
  // Both customers' two litres add up to 4, and 4 times 56 is 224.
  const sums = await owner('GET', `${orders}/delivered_products_sum?date=${today}&is_morning=true`);
  expect(sums.data.sum_products).toEqual([
    { product_name: 'Cow Milk', unit: 'liter', total_quantity: 4, total_product_price: 224 },
    { product_name: 'Buffalo Milk', unit: 'liter', total_quantity: 1, total_product_price: 70 },
  ]);
});

test('delivery persons deliver in their own name, at existing rates and to their own customers', async () => {
  const { db, signIn, helper, allow, list, deliver, correct, lines } = await begin();
  const person = await signIn('9000000011');
  allow();
  expect(await deliver(2, {}, person)).toEqual(refused);
  allow('can_add_delivery');
  // The person sends a price of 56 below, but the customer's own rate of 50 is what gets stored.
  db.insert('special_rate', { customer_id: 1, product_id: 1, rate_type: 'fr', value: 50 });
  // The request names user 1 as the delivery person. The line must still carry the name of the
  // person who is signed in.
  const { ordered_products } = (await deliver(2, { delivery_boy_id: 1 }, person)) as unknown as Row;
  expect(lines()).toEqual([{ product_id: 1, quantity: 2, rate: 50, delivered_by: helper, recorded_by: helper }]);

  const order = ordered_products[0]?.order_id;
  // Permission to add deliveries doesn't include changing them.
  expect(await correct(order, [{ milkman_product_id: 1, price: 1, quantity: 3 }], person)).toEqual(refused);
  allow('can_edit_delivery');
  // The delivery keeps its rate, although the customer has a different one by now.
  db.run('UPDATE special_rate SET value = 40');
  await correct(order, [{ milkman_product_id: 1, price: 1, quantity: 3 }], person);
  expect(lines()).toMatchObject([{ quantity: 3, rate: 50 }]);
  // An order id contains the customer, the date and the shift, so the id for another day can be
  // made from it.
  const yesterday = orderId({ ...parseOrderId(Number(order)), date: '2027-01-04' });
  expect(await correct(yesterday, [{ milkman_product_id: 1, price: 1, quantity: 3 }], person)).toEqual(refused);

  // Without these, the person is assigned to no customer, and the next insert leaves exactly
  // customer 2.
  for (const table of ['customer_delivery_person', 'sales_group_person']) db.run(`DELETE FROM ${table}`);
  db.insert('customer_delivery_person', { customer_id: 2, user_id: helper });
  expect((await list(person)).map(({ id, mobile_no }) => [id, mobile_no])).toEqual([[2, '']]);
  // The owner sees the same customers when filtering by that person. Passing undefined selects the
  // owner as the caller.
  expect((await list(undefined, `&delivery_boy_id=${helper}`)).map(({ id }) => id)).toEqual([2]);
});

// The second delivery has a long customer number, a late date and the other shift, to show that
// the parts of the id don't run into each other.
test('an order id can be converted back to its delivery', () => {
  for (const delivery of [
    { customer_id: 1, date: '2027-01-05', shift: 'morning' },
    { customer_id: 987654, date: '2099-12-31', shift: 'evening' },
  ] as const)
    expect(parseOrderId(orderId(delivery))).toEqual(delivery);
});
