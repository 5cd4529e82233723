/*
 * Tests sellers and their products, who has access to them, and the dashboard that adds up
 * purchases. The clock stands at 06:30 on 14 January in India, which fixes the days and months
 * that the dashboard covers. Tests start a service of their own and rely on its sample data, such
 * as Bhau Gaikwad as seller 1. Wrong input is recognised by its message and missing access by its
 * status.
 */
import { start } from '../testService.ts';

const now = () => new Date('2027-01-14T01:00:00Z');
const SELLERS = '/api/v1/milk_collection/seller_customers';
const PURCHASES = '/api/v1/milk_collection/milk_collections';

interface Seller {
  id: number;
  code: number;
  name: string;
  position: number;
  products: Record<string, unknown>[];
}

async function startWithOwner() {
  const service = start({ now });
  const owner = await service.signIn();
  const list = async () => (await owner('GET', SELLERS)).data as unknown as { sellers: Seller[]; positions: number[] };
  return { ...service, owner, list };
}
const cowMilk = { buy_type: 'fix_rate', milkman_product_id: 1, fix_rate: '36.5' };
/**
 * A valid new seller, of which the refusals below change one field at a time. The empty code asks
 * for the next free one.
 */
const fresh = { name: 'Asha Patil', mobile_no: '0000000000', address: '', code: '', seller_customer_products_attributes: [cowMilk] };

test('a seller has a unique code and own products, and purchases keep the name after deletion', async () => {
  const { owner, list, db } = await startWithOwner();
  const refusals = [
    [{ ...fresh, code: '3' }, 'Code 3 belongs to Radha Bai'],
    [{ ...fresh, code: '1.5' }, 'Code must be a number from 1 to 999999'],
    [{ ...fresh, mobile_no: '12345' }, 'Mobile number must have 10 digits'],
  ] as const;
  for (const [seller_customer, reason] of refusals)
    expect((await owner('POST', SELLERS, { seller_customer })).data).toEqual({ error: true, message: [reason] });
  // The new seller's code and position are both expected to be this count plus 1, which holds as
  // long as the sample sellers use the codes and positions from 1 without a gap.
  const before = (await list()).sellers.length;

  await owner('POST', SELLERS, { seller_customer: fresh });
  const made = (await list()).sellers.at(-1) as Seller;
  expect(made).toMatchObject({ code: before + 1, position: before + 1, active: true, due_adv_amount: 0 });
  expect(made.products).toMatchObject([{ product_name: 'Cow Milk', buy_type: 'fix_rate', fix_rate: 36.5 }]);

  // The second request is a retry after a lost response.
  const change = { 1: { id: made.products[0]?.id, _destroy: true }, 2: { buy_type: 'fat_only', milkman_product_id: 2 } };
  const path = `${SELLERS}/${made.id}`;
  // The first round removes cow milk and adds buffalo milk. The second must neither fail on the
  // removed product nor add buffalo milk twice, and code 3000 must not count as taken when it is
  // the seller's own. The name isn't sent and has to stay.
  for (const _ of [1, 2]) {
    const { data } = await owner('PUT', path, { seller_customer: { code: '3000', seller_customer_products_attributes: change } });
    expect(data).toMatchObject({
      seller_customer: { name: 'Asha Patil', code: 3000, products: [{ product_name: 'Buffalo Milk', fix_rate: null }] },
    });
  }
  // Moving the last seller to position 1 pushes Bhau Gaikwad from the first place to the second.
  await owner('PUT', path, { seller_customer: { position: 1 } });
  expect((await list()).sellers.map(({ name }) => name).slice(0, 2)).toEqual(['Asha Patil', 'Bhau Gaikwad']);

  await owner('DELETE', `${SELLERS}/1`);
  const { sellers, positions } = await list();
  // positions counts from 1 to the number of sellers, so this shows that the others closed the gap
  // left by the deleted one.
  expect(sellers.map(({ position }) => position)).toEqual(positions);
  expect(sellers.some(({ name }) => name === 'Bhau Gaikwad')).toBe(false);
  // The seller is gone from the list, but the purchases still show the name.
  expect(db.get('SELECT DISTINCT name FROM purchase_record WHERE seller_id = 1')).toEqual({ name: 'Bhau Gaikwad' });
});

test('a deleted product stays with the seller who brings it, but cannot be added to another one', async () => {
  const { owner, list } = await startWithOwner();
  await owner('DELETE', '/api/v1/milkman_products/1');
  const [bhau] = (await list()).sellers;
  const attributes = { 1: { id: bhau?.products[0]?.id, buy_type: 'fix_rate', milkman_product_id: 1, fix_rate: '40' } };
  // Both sellers get the same attributes. The id in them doesn't matter without _destroy, since
  // the product is looked up by seller and milkman_product_id.
  const change = (id: number) => owner('PUT', `${SELLERS}/${id}`, { seller_customer: { seller_customer_products_attributes: attributes } });
  expect((await change(1)).data).toMatchObject({ seller_customer: { products: [{ product_name: 'Cow Milk', fix_rate: 40 }] } });
  // Seller 2 doesn't bring cow milk yet, so it would have to be added, and a deleted product can't
  // be found for that.
  expect((await change(2)).status).toBe(404);
});

test('only the owner of a dairy has access to its sellers and purchases', async () => {
  const { owner, signIn } = await startWithOwner();
  const foreign = await signIn('9000000002');
  expect((await foreign('PUT', `${SELLERS}/1`, { seller_customer: { active: false } })).status).toBe(404);
  expect((await foreign('DELETE', `${SELLERS}/1`)).status).toBe(404);
  expect((await foreign('GET', `${PURCHASES}/analysis?day=1-day&product_id=1`)).status).toBe(404);

  const person = await signIn('9000000011');
  const calls = [SELLERS, `${PURCHASES}/attendance_list?date=2027-01-14`, '/api/v1/milk_collection/mc_fat_rates'];
  for (const path of calls) {
    // Shows that the path works for the owner, so that the status on the next line comes from the
    // access check and not from a wrong path.
    expect((await owner('GET', path)).data.errors).toBeUndefined();
    expect((await person('GET', path)).status).toBe(411);
  }
});

test('the dashboard adds up purchases by shift, day or month', async () => {
  const { owner, db } = await startWithOwner();
  db.run('DELETE FROM milk_purchase');
  const entry = { seller_id: 1, seller_product_id: 1, buy_type: 'fix_rate', rate: 30, amount: 30 };
  // 0.1 + 0.2 gives 0.30000000000000004 in floating point, so the expected 0.3 shows that sums are
  // rounded. The two entries of 100 lie one day before the start of the periods of three days and
  // six months.
  const bought = [
    ['2027-01-14', 'morning', 0.1],
    ['2027-01-14', 'morning', 0.2],
    ['2027-01-12', 'evening', 7],
    ['2027-01-11', 'evening', 100],
    ['2026-08-01', 'morning', 5],
    ['2026-07-31', 'morning', 100],
  ] as const;
  for (const [date, shift, quantity] of bought) db.insert('milk_purchase', { ...entry, date, shift, quantity });
  const points = async (day: string) =>
    ((await owner('GET', `${PURCHASES}/analysis?day=${day}&product_id=1`)).data as unknown as { data: { x: string; y: number }[] }).data;

  expect(await points('1-day')).toEqual([
    { x: 'Morning', y: 0.3 },
    { x: 'Evening', y: 0 },
  ]);
  // Three days include today, so they begin on the 12th and leave out the 100 of the 11th. A day
  // without purchases still gets a point with 0.
  expect(await points('3-day')).toEqual([
    { x: '12 Jan', y: 7 },
    { x: '13 Jan', y: 0 },
    { x: '14 Jan', y: 0.3 },
  ]);
  // January adds up to 0.3 + 7 + 100 = 107.3. The six months include the current one, so they
  // begin in August and leave out 31 July.
  expect((await points('6-month')).map(({ x, y }) => `${x}: ${y}`)).toEqual([
    'Aug 2026: 5',
    'Sep 2026: 0',
    'Oct 2026: 0',
    'Nov 2026: 0',
    'Dec 2026: 0',
    'Jan 2027: 107.3',
  ]);

  // 18:30 UTC on the 13th is midnight at the start of the 14th in India. Seller 1 has two
  // purchases that morning but is counted once.
  const { data } = await owner('GET', `${PURCHASES}/attendance_list?date=2027-01-13T18:30:00.000Z`);
  expect(data).toMatchObject({ morning_present_sellers_count: 1, evening_present_sellers_count: 0 });
  // The twelfth seller is not active, and so not absent.
  expect(data.morning_absent_sellers).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
});
