/*
 * Checks how the flags of a customer's row decide the card's look, its notice, the filters that
 * find it and its share in the report. The same named rows go through all of these, so a change to
 * one rule shows up wherever the rule is used.
 */
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { reportRows } from './deliveryReport';
import { balanceAmount, type DeliveryStatus, deliveryStatuses, filterRecords, noticeOf, stateOf } from './deliveryRow';

/**
 * The defaults describe a planned delivery that nothing prevents. Flags that are left out are
 * undefined and count as false.
 */
const row = (change: Partial<DeliveryListRow>) =>
  ({ name: 'Asha', mobile_no: '9811111111', min_balance: 0, scheduled: true, customer_products: [], ...change }) as DeliveryListRow;

/**
 * Some rows set several flags to test which one wins: `away` is also below the minimum balance,
 * and `done` has both obstacles but was delivered to.
 */
const rows = {
  open: row({}),
  warned: row({ warning_min_balance_reached: true }),
  away: row({ is_on_holiday: true, min_balance_reached: true }),
  stopped: row({ min_balance_reached: true, min_balance: -500 }),
  unpaid: row({ min_balance_reached: true, min_balance: null }),
  free: row({ scheduled: false, warning_min_balance_reached: true }),
  done: row({ order_placed: true, is_on_holiday: true, min_balance_reached: true }),
  extra: row({ order_placed: true, scheduled: false }),
};
type Name = keyof typeof rows;
const names = Object.keys(rows) as Name[];

test('each kind of customer has its look and its notice', () => {
  const expected: Record<Name, [string, string | undefined]> = {
    open: ['open', undefined],
    warned: ['open', 'Crossed Warning Limit Amount'],
    away: ['skipped', 'On Leave'],
    stopped: ['skipped', 'Minimum balance ₹ -500 is exhausted.'],
    unpaid: ['skipped', 'Minimum balance ₹ 0 is exhausted.'],
    free: ['skipped', "It's not the day of product delivery"],
    done: ['done', undefined],
    extra: ['done', undefined],
  };
  for (const name of names) expect([name, stateOf(rows[name]), noticeOf(rows[name])?.text]).toEqual([name, ...expected[name]]);
});

test('each status filter finds its customers', () => {
  // The filters overlap, unlike the notices. `away` is found by leave and by balance, though its
  // notice names only the leave, and `extra` counts as delivered and as not scheduled.
  const expected: Record<DeliveryStatus, string> = {
    scheduled: 'open warned',
    delivered: 'done extra',
    notDelivered: 'open warned',
    onLeave: 'away',
    notScheduled: 'free extra',
    minBalanceExhausted: 'away stopped unpaid',
    notScheduledButDelivered: 'extra',
    crossedWarningLimit: 'warned free',
  };
  for (const status of Object.keys(deliveryStatuses) as DeliveryStatus[]) {
    // Every row is named Asha, so the search must ignore case and outer spaces, and leaves the
    // choice to the status.
    const found = filterRecords(Object.values(rows), status, ' ASHA ');
    // Going through `names` lists the matches in the order of `rows`, whatever order the filter
    // returns.
    expect([status, names.filter((name) => found.includes(rows[name])).join(' ')]).toEqual([status, expected[status]]);
  }
  expect(filterRecords(Object.values(rows), undefined, '98112')).toEqual([]);
});

test('a balance shows without its sign', () => {
  expect([0, -150, 120.456, -0.1].map(balanceAmount)).toEqual(['₹ 0', '₹ 150', '₹ 120.46', '₹ 0.1']);
});

test('the report compares planned and delivered quantities', () => {
  const milk = { milkman_product_id: 1, product_name: 'Milk', unit: 'liter', quantity: 0.1, price: 60 };
  // Two products with different ids share the name Milk, so their 0.1 and 0.2 have to end up in
  // one row.
  const planned = (name: Name) => ({ ...rows[name], customer_products: [milk, { ...milk, milkman_product_id: 2, quantity: 0.2 }] });
  // Ghee is in no plan, so it remains at -1. Its numbers are text, and the report has to return
  // them as numbers.
  const sums = [
    { product_name: 'Milk', unit: 'liter', total_quantity: 0.3, total_product_price: 18.1 },
    { product_name: 'Ghee', unit: 'kg', total_quantity: '1.0', total_product_price: '640.0' },
  ];
  // Each customer adds 0.3 l. Those on leave or below the minimum balance count only if they were delivered to.
  expect(reportRows([planned('open'), planned('done'), planned('away'), planned('stopped')], sums)).toEqual([
    { name: 'Milk', unit: 'liter', qty: 0.6, deliveredQty: 0.3, remainingQty: 0.3, soldProductPrice: 18.1 },
    { name: 'Ghee', unit: 'kg', qty: 0, deliveredQty: 1, remainingQty: -1, soldProductPrice: 640 },
  ]);
});
