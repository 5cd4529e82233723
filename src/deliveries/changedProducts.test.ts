/*
 * Checks `changedProducts` by writing each change as "name planned/delivered", with "-" for a
 * missing side, so that one comparison covers both the order and the quantities.
 */
import { changedProducts } from './changedProducts';

/**
 * The length of the name serves as the id, so different products in a case need names of different
 * lengths: Milk is 4, Curd1 is 5.
 */
const lines = (quantities: Record<string, number>) =>
  Object.entries(quantities).map(([name, quantity]) => ({ milkman_product_id: name.length, product_name: name, quantity }));

test.each([
  ['as planned', { Milk: 2, Curd1: 1 }, { Curd1: 1, Milk: 2 }, []],
  [
    'missing ones first, then unplanned ones, then other quantities',
    { Milk: 2, Ghee12: 1 },
    { Butter3: 1, Milk: 1.5 },
    ['Ghee12 1/-', 'Butter3 -/1', 'Milk 2/1.5'],
  ],
  ['nothing delivered', { Milk: 2 }, { Milk: 0 }, ['Milk 2/0']],
  ['swapped', { Milk: 1, Curd1: 2 }, { Milk: 2, Curd1: 1 }, ['Milk 1/2', 'Curd1 2/1']],
])('lists the changed products of a delivery: %s', (_, planned, delivered, expected) => {
  const changes = changedProducts(lines(planned), lines(delivered));
  expect(changes.map((one) => `${one.name} ${one.planned ?? '-'}/${one.delivered ?? '-'}`)).toEqual(expected);
});
