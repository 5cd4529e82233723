/*
 * Tests the rules of the purchase form on the reducers alone, without rendering. The first two
 * tests call `buyingReducer` directly, with a context that changes between the events. The table
 * plays scripts of input through `typingAheadReducer`, including input that arrives while a
 * purchase is still being sent, and compares a short description of the resulting form.
 */
import type { Seller, SellerProduct } from '../../core/slices/milkCollection/sellers';
import { type BuyingEvent, buyingReducer, type Context, initialForm } from './buying';
import { initialState, typingAheadReducer } from './typingAhead';

/**
 * One number serves as the code and as the ids of seller and product. With a single product there
 * is nothing to choose, so a code leads straight to the first figure. The cast allows the other
 * fields of a seller to be left out.
 */
const seller = (code: number, buy_type: SellerProduct['buy_type']) =>
  ({ id: code, code, name: `No. ${code}`, products: [{ id: code, product_name: 'Milk', buy_type, fix_rate: 36 }] }) as Seller;
/**
 * One seller for each buy type, and 11 as a second one with a fixed rate. Its code begins like
 * that of seller 1, so '1…' followed by '11' shows that an unfinished code is not looked up too
 * early.
 */
const sellers = [seller(1, 'fat_snf'), seller(2, 'fat_only'), seller(3, 'fix_rate'), seller(11, 'fix_rate')];
/**
 * The chart holds a single rate, for fat 4.0 and snf 8.5, so other figures have no price. Ten
 * units at 36.80 make 368.00. For fat only, 10 with 6.5 percent fat contain 0.65 of fat, and 0.65
 * x 750 = 487.50.
 */
const context: Context = {
  sellers,
  queue: sellers,
  isLoading: false,
  rates: { fatOnly: 750, cmFatSnfRates: [{ fat: '4.0', snf: '8.5', rate: '36.80' }], bmFatSnfRates: [] },
  date: new Date(2027, 0, 1),
  shift: 'morning',
};

/** Types each number into the field with the focus, and presses Enter unless the number ends with "…". Other words are events. */
function play(script: string) {
  return script.split(' ').reduce((state, word) => {
    // Words such as 'saved', 'refused', 'skip' and 'focused' become events without further data.
    if (/^[a-z]/.test(word)) return typingAheadReducer(state, { type: word } as BuyingEvent, context);
    // While there is input typed ahead, it is reported from the code field, where the focus waits
    // after a submit. Otherwise it comes from the field that the form has given the focus.
    const field = state.typedAhead ? 'code' : state.form.focus.field;
    // The text replaces the whole field, as in a real input: '6…' and then '6.5' means that '.5'
    // was added. A lone '⏎' leaves an empty text, which stands for a repeated Enter.
    const typed = typingAheadReducer(state, { type: 'typed', field, text: word.replace(/[…⏎]/, '') }, context);
    return word.endsWith('…') ? typed : typingAheadReducer(typed, { type: 'enter', field }, context);
  }, initialState());
}

test('buys at the current rate, even if it has changed since the seller was selected', () => {
  const of3 = seller(3, 'fix_rate');
  // A copy with a new rate, so that the seller in the form still has 36. The price has to be 2 x
  // 40 = 80.00; the old rate would give 72.00.
  const dearer = { ...of3, products: of3.products.map((product) => ({ ...product, fix_rate: 40 })) };
  const chosen = buyingReducer(initialForm(of3), { type: 'typed', field: 'quantity', text: '2' }, context);
  const { sent } = buyingReducer(chosen, { type: 'enter', field: 'quantity' }, { ...context, sellers: [dearer] });
  expect(sent?.purchase).toMatchObject({ rate: '40', total_amount: '80.00' });
});

test('looks up a code again after the queue has changed', () => {
  const typed = buyingReducer(initialForm(), { type: 'typed', field: 'code', text: '3' }, context);
  // With an empty queue the code 3 finds nobody, but its text stays in the form. Enter with the
  // full queue then finds the seller. The focus goes to the quantity, because a fixed rate needs
  // neither fat nor snf.
  const missed = buyingReducer(typed, { type: 'paused' }, { ...context, queue: [] });
  expect(missed.entry.seller).toBeUndefined();
  expect(buyingReducer(missed, { type: 'enter', field: 'code' }, context)).toMatchObject({
    entry: { seller: { code: 3 } },
    focus: { field: 'quantity' },
  });
});

// Each row has a name, a script and the expected result. In '3 2 11 5 2 saved saved', seller 3
// with quantity 2 is submitted, and '11 5 2' is typed ahead. The first 'saved' uses 11 and 5 for
// the next purchase, and the second one uses 2 as a code, which ends at the fat of seller 2.
test.each([
  ['a code moves on to the first figure', '1', 'fat of 1'],
  ['an unknown code has to be typed again', '99', 'code of nobody'],
  ['the last figure submits the purchase', '1 4 8.5 10', 'code of 1, buys 10 for 368.00'],
  ['after a seller selected by code comes another code', '3 2 saved', 'code of 3'],
  ['a repeated Enter does not go back to the last seller', '3 2 saved ⏎', 'code of 3'],
  ['a repeated Enter does not skip a figure', '1 4 ⏎ 8.5 10', 'code of 1, buys 10 for 368.00'],
  ['after a seller from the queue comes the next one', 'skip 4 8.5 10 saved', 'fat of 2'],
  ['a price that is missing in the chart has to be typed', '1 9 8.5 10', 'rate of 1'],
  ['a wrong figure has to be corrected', '1 45 8.5 10 40', 'fat of 1'],
  ['a refused purchase stays, without the input typed ahead', '3 2 11 5 refused', 'code of 3'],

  ['a code typed partly before and partly after the response is complete', '3 2 1… saved 11', 'quantity of 11'],
  ['a purchase typed ahead is submitted, and the next one started', '3 2 11 5 2 saved saved', 'fat of 2'],
  ['a figure typed ahead can be continued', '3 2 2 6… saved 6.5 10', 'code of 2, buys 10 for 487.50'],
  ['a figure typed ahead can be changed once its field has the focus', '3 2 2 6… saved focused 6.6 10', 'code of 2, buys 10 for 495.00'],
  ['a repeated Enter does not skip the figure after those typed ahead', '3 2 1 9 8.5 saved ⏎', 'quantity of 1'],
  ['input typed ahead ends at an unknown code', '3 2 99 5 11 saved', 'code of nobody'],
  ['input typed ahead ends at a missing price', '3 2 1 9 8.5 10 11 saved', 'rate of 1'],
  ['figures typed ahead after the last seller in the queue are no code', '3 skip 5 3 1 saved', 'code of 11'],
  ['input typed ahead ends at a wrong figure', '3 2 11 1000000 2 saved', 'quantity of 11'],
])('%s: %s', (_, script, result) => {
  const { focus, entry, sent } = play(script).form;
  // `sent` is set while a purchase waits for its response. A result without 'buys' therefore means
  // that nothing is being sent at the end of the script.
  const buys = sent ? `, buys ${sent.purchase.quantity} for ${sent.purchase.total_amount}` : '';
  expect(`${focus.field} of ${entry.seller?.code ?? 'nobody'}${buys}`).toBe(result);
});
