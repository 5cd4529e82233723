/*
 * Builds the purchase summary and the purchase details as plain text with bold tags, one line of
 * the receipt per line of text. Both start with the same heading, add lines for sellers or
 * purchases, and end in a line break. The helpers return arrays of lines, since a long name or
 * label may take more than one.
 */
import type { MilkPurchase } from '../../src/core/slices/milkCollection/buyMilkDetailReport.ts';
import type { SellerPurchaseSummary } from '../../src/core/slices/milkCollection/buyMilkReport.ts';
import { centred, pair, rule, wrapped } from '../papers/receiptLines.ts';
import { daysText, dayText } from '../time.ts';
import type { Sums } from './purchaseReports.ts';
import { measured } from './receipts.ts';

/** Reports on the narrow paper of a thermal printer. */

interface Period {
  from: string;
  to: string;
}

/**
 * Each line gets its own pair of bold tags, so a name that is wrapped never leaves a tag open
 * across a line break.
 */
const top = (dairy: string, title: string, period: Period) => [
  ...centred(dairy).map((line) => `<b>${line}</b>`),
  ...centred(title),
  ...centred(daysText(period)),
  rule,
];

/**
 * The test in money.test.ts finds the balance by its bold Total line, so that label and its tags
 * must stay as they are.
 */
const account = ({ past_due_amount, month_paid, grand_total_amount }: SellerPurchaseSummary) => [
  ...pair('Past due', past_due_amount.toFixed(2)),
  ...pair('Paid', month_paid.toFixed(2)),
  ...pair('Total', grand_total_amount.toFixed(2)).map((line) => `<b>${line}</b>`),
];

const ofAll = ({ total_quantity, total_amount }: Sums) => [
  ...pair('Quantity', String(total_quantity)),
  ...pair('Bought', total_amount.toFixed(2)).map((line) => `<b>${line}</b>`),
];

export function printSummary(dairy: string, period: Period, sellers: SellerPurchaseSummary[], all: Sums) {
  const lines = sellers.flatMap((seller) => [
    ...wrapped(seller.name).map((line) => `<b>${line}</b>`),
    ...seller.products.flatMap(({ product_name, total_quantity, unit, total_amount, fat_avg, snf_avg }) => [
      ...pair(`${product_name} ${total_quantity} ${unit}`, total_amount.toFixed(2)),
      ...wrapped(measured({ fat: fat_avg, snf: snf_avg })),
    ]),
    ...account(seller),
    rule,
  ]);
  // The totals of all sellers follow only if there are at least two.
  const foot = sellers.length > 1 ? [...ofAll(all), rule] : [];
  return [...top(dairy, 'Purchase summary', period), ...(lines.length ? lines : ['Nothing was bought', rule]), ...foot, ''].join('\n');
}

/** Lists every purchase, so that sellers can compare them with their own notes. */
export function printDetails(dairy: string, period: Period, seller: string, rows: MilkPurchase[], all: Sums) {
  // A purchase takes a line like "05 Jan E Buffalo Milk" with its amount, then one like "4 x 52,
  // FAT 6.5, SNF 9". Milk that wasn't measured leaves no comma behind.
  const lines = rows.flatMap((row) => [
    ...pair(
      `${dayText(row.purchase_date).slice(0, 6)} ${row.day_shift === 'morning' ? 'M' : 'E'} ${row.product_name}`,
      row.total_amount.toFixed(2),
    ),
    ...wrapped([`${row.quantity} x ${row.rate}`, measured(row)].filter(Boolean).join(', ')),
  ]);
  return [
    ...top(dairy, 'Purchase details', period),
    ...wrapped(seller).map((line) => `<b>${line}</b>`),
    ...(lines.length ? lines : ['Nothing was bought']),
    rule,
    ...ofAll(all),
    rule,
    '',
  ].join('\n');
}
