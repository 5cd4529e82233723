/*
 * Sends requests to a service from `start` and compares the answers. The first test follows the
 * order of products and categories through adding, moving and deleting; the second sends values,
 * ids and users that have to be refused. Both work through `signIn`, which gives a function that
 * sends requests as that user.
 */
import { start } from '../testService.ts';

interface Placed {
  id: number;
  name: string;
  position: number;
}

const milk = { product_name: 'Toned Milk', price: '48.5', measure_unit: 'liter', product_mrp: '', gst_percentage: '', pic: '' };
const products = '/api/v1/milkman_products';
const categories = '/api/v1/product_categories';

test('positions of products and categories never have a gap', async () => {
  const { signIn } = start();
  const owner = await signIn();
  const list = async () => (await owner('GET', products)).data as unknown as (Placed & { product_name: string; in_stock: boolean })[];
  const before = (await list()).map(({ id }) => id);
  const [first = 0, second = 0, third = 0, ...rest] = before;

  expect((await owner('POST', products, milk)).data).toEqual({ error: false });
  const added = (await list()).at(-1);
  // The price sent as '48.5' comes back as a number and the empty MRP as null. A new product goes
  // to the end.
  expect(added).toMatchObject({ product_name: 'Toned Milk', price: 48.5, product_mrp: null, in_stock: true, position: before.length + 1 });

  // With A, B, C, the rest and the new N, the three requests give B, C, A, rest, N, then C, A,
  // rest, N, and finally N, C, A, rest.
  await owner('POST', `${products}/${first}/update_product`, { position: 3 });
  await owner('DELETE', `${products}/${second}`);
  await owner('POST', `${products}/${added?.id}/update_product`, { position: 1 });
  const after = await list();
  expect(after.map(({ id }) => id)).toEqual([added?.id, third, first, ...rest]);
  expect(after.map(({ position }) => position)).toEqual(after.map((_, i) => i + 1));

  const names = async () =>
    ((await owner('GET', categories)).data.product_categories as Placed[]).map((row) => `${row.position} ${row.name}`);
  const { product_category } = (await owner('POST', categories, { name: 'Sweets', avatar: null })).data as { product_category: Placed };
  await owner('PATCH', `${categories}/${product_category.id}`, { position: 2 });
  const [milkCategory] = (await owner('GET', categories)).data.product_categories as Placed[];
  await owner('DELETE', `${categories}/${milkCategory?.id}`);
  expect(await names()).toEqual(['1 Sweets', '2 Fresh', '3 Ghee And Butter', '4 Drinks']);
  // Deleting a category keeps its products and only empties their category.
  expect((await list()).find(({ id }) => id === third)).toMatchObject({ product_category_id: null, product_category_name: null });
});

test('products need valid values, the permission and the right dairy', async () => {
  const { signIn } = start();
  const [owner, otherOwner, deliveryPerson] = [await signIn(), await signIn('9000000002'), await signIn('9000000012')];
  const refused = { error: true, errors: [expect.any(String)] };
  const [category] = (await otherOwner('GET', categories)).data.product_categories as Placed[];
  // Each entry spoils one field of a valid product. 'M' is one letter short of the minimum, and
  // 101 is just above the highest GST.
  const mistakes = [
    { product_name: 'M' },
    { price: 'much' },
    { price: '' },
    { measure_unit: 'barrel' },
    { gst_percentage: '101' },
    { pic: 'data:text/html;base64,PGI+' },
    { m_cut_off_day: 5 },
  ];
  for (const mistake of mistakes) expect((await owner('POST', products, { ...milk, ...mistake })).data).toEqual(refused);

  // A category of another dairy counts as one that does not exist.
  expect((await owner('POST', products, { ...milk, product_category_id: category?.id })).status).toBe(404);
  const [own] = (await owner('GET', products)).data as unknown as Placed[];
  const path = `${products}/${own?.id}`;
  expect((await otherOwner('POST', `${path}/update_product`, { in_stock: false })).status).toBe(404);
  expect((await otherOwner('DELETE', path)).status).toBe(404);
  expect((await deliveryPerson('POST', products, milk)).data).toEqual(refused);
  expect((await deliveryPerson('POST', categories, { name: 'Sweets' })).data).toEqual(refused);
  // A 404 has no `error` field, so this body shows that the user was refused and not the id.
  for (const method of ['PATCH', 'DELETE'])
    expect((await deliveryPerson(method, `${categories}/${category?.id}`, { name: 'Sweets' })).data).toEqual(refused);
  // None of the refused requests may add or remove a product.
  expect((await owner('GET', products)).data).toHaveLength(8);
});
