import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import { type BuyingEvent, begin, type Known, step } from './buying';

const seller = (code: number, buy_type: SellerProduct['buy_type']) =>
  ({ id: code, code, name: `No. ${code}`, products: [{ id: code, product_name: 'Milk', buy_type, fix_rate: 36 }] }) as Seller;
const sellers = [seller(1, 'fat_snf'), seller(2, 'fat_only'), seller(3, 'fix_rate'), seller(11, 'fix_rate')];
const known: Known = {
  sellers,
  queue: sellers,
  isWaiting: false,
  rates: { fatOnly: 750, cmFatSnfRates: [{ fat: '4.0', snf: '8.5', rate: '36.80' }], bmFatSnfRates: [] },
  date: new Date(2027, 0, 1),
  shift: 'morning',
};

/** Words are typed where the cursor is and ended by the keypad's own key, but for one with "…". The others are events. */
function play(script: string) {
  return script.split(' ').reduce((state, word) => {
    if (/^[a-z]/.test(word)) return step(state, { type: word } as BuyingEvent, known);
    const place = state.ahead ? 'code' : state.cursor.place;
    const typed = step(state, { type: 'typed', place, text: word.replace(/[…⏎]/, '') }, known);
    return word.endsWith('…') ? typed : step(typed, { type: 'key', place }, known);
  }, begin());
}

test('what was changed about the seller meanwhile counts', () => {
  const of3 = seller(3, 'fix_rate');
  const dearer = { ...of3, products: of3.products.map((product) => ({ ...product, fix_rate: 40 })) };
  const chosen = step(begin(of3), { type: 'typed', place: 'quantity', text: '2' }, known);
  const { sent } = step(chosen, { type: 'key', place: 'quantity' }, { ...known, sellers: [dearer] });
  expect(sent?.purchase).toMatchObject({ rate: '40', total_amount: '80.00' });
});

test('a code that found nobody finds who is waited for by now', () => {
  const typed = step(begin(), { type: 'typed', place: 'code', text: '3' }, known);
  const missed = step(typed, { type: 'rested' }, { ...known, queue: [] });
  expect(missed.entry.seller).toBeUndefined();
  expect(step(missed, { type: 'key', place: 'code' }, known)).toMatchObject({
    entry: { seller: { code: 3 } },
    cursor: { place: 'quantity' },
  });
});

test.each([
  ['a code leads to what is measured first', '1', 'fat of 1'],
  ['an unknown one to the next code', '99', 'code of nobody'],
  ['the last figure buys', '1 4 8.5 10', 'code of 1, buys 10 for 368.00'],
  ['after a code comes a code', '3 2 saved', 'code of 3'],
  ['impatience does not lead back to the one before', '3 2 saved ⏎', 'code of 3'],
  ['nor does it skip what is to be measured', '1 4 ⏎ 8.5 10', 'code of 1, buys 10 for 368.00'],
  ['in turn comes the next', 'skip 4 8.5 10 saved', 'fat of 2'],
  ['a price that no chart has is asked for', '1 9 8.5 10', 'rate of 1'],
  ['what is wrong has to be put right', '1 45 8.5 10 40', 'fat of 1'],
  ['a refused can stays, and what was typed meanwhile is gone', '3 2 11 5 refused', 'code of 3'],

  ['a code typed across the answer is whole', '3 2 1… saved 11', 'quantity of 11'],
  ['a can typed ahead is bought, and the next one begun', '3 2 11 5 2 saved saved', 'fat of 2'],
  ['a figure typed ahead is gone on with', '3 2 2 6… saved 6.5 10', 'code of 2, buys 10 for 487.50'],
  ['once the cursor is there, it has a field of its own', '3 2 2 6… saved came 6.6 10', 'code of 2, buys 10 for 495.00'],
  ['nothing is typed after an unknown code', '3 2 99 5 11 saved', 'code of nobody'],
  ['nor for a price that is missing', '3 2 1 9 8.5 10 11 saved', 'rate of 1'],
  ['nor is the milk for whoever would come after the last one a code', '3 skip 5 3 1 saved', 'code of 11'],
  ['nor after a wrong figure', '3 2 11 1000000 2 saved', 'quantity of 11'],
])('%s: %s', (_, script, result) => {
  const { cursor, entry, sent } = play(script);
  const buys = sent ? `, buys ${sent.purchase.quantity} for ${sent.purchase.total_amount}` : '';
  expect(`${cursor.place} of ${entry.seller?.code ?? 'nobody'}${buys}`).toBe(result);
});
