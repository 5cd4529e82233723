import type { Content } from 'pdfmake/interfaces';
import type { MilkPurchase } from '../../src/core/slices/milkCollection/buyMilkDetailReport.ts';
import type { SellerPurchaseSummary } from '../../src/core/slices/milkCollection/buyMilkReport.ts';
import { counted, figure } from '../figures.ts';
import { grid, pale, text } from '../papers/pdf.ts';
import { type Scope, scopedPdf } from '../papers/scopedPdf.ts';
import { dayText, shiftText } from '../time.ts';
import type { Sums } from './purchaseReports.ts';

const nothing = 'Nothing was bought in these days.';
const orEmpty = (value: number | null) => (value === null ? '' : String(value));

/** One seller's purchases and balance. They stay together on one page, unless there are too many. */
function sellerTable({ name, products, past_due_amount, month_paid, grand_total_amount }: SellerPurchaseSummary): Content {
  const account = grid({
    textColumns: 1,
    widths: ['*', 40, 40, 80, 70],
    headings: [[name, 'FAT', 'SNF', 'Quantity', 'Amount']],
    rows: products.map(({ product_name, fat_avg, snf_avg, total_quantity, unit, total_amount }) => [
      product_name,
      orEmpty(fat_avg),
      orEmpty(snf_avg),
      `${figure(total_quantity, 0)} ${unit}`,
      figure(total_amount),
    ]),
    foot: [
      ['Past due', '', '', '', figure(past_due_amount)],
      ['Paid', '', '', '', figure(month_paid)],
      ['Total', '', '', '', figure(grand_total_amount)],
    ],
  });
  return { stack: [account], unbreakable: products.length < 30 };
}

/** If the report is about one seller, its heading is written for them, else for the dairy. */
export function purchaseSummaryPdf(dairy: string, scope: Scope, sellers: SellerPurchaseSummary[], { total_amount }: Sums) {
  const [only, ...others] = sellers;
  const isOne = only && others.length === 0;
  const about = isOne
    ? {
        whom: [only.name, Number(only.mobile_no) ? only.mobile_no : ''],
        label: only.grand_total_amount < 0 ? 'Advance' : 'To be paid',
        amount: Math.abs(only.grand_total_amount),
      }
    : { whom: counted(sellers.length, 'seller'), label: 'Bought', amount: total_amount };
  return scopedPdf({ title: 'Purchase summary', dairy, scope, ...about }, sellers.length ? sellers.map(sellerTable) : [text(nothing)]);
}

const timeOf = ({ purchase_date, day_shift }: MilkPurchase) => `${dayText(purchase_date).slice(0, 6)}, ${shiftText(day_shift)}`;

/** All purchases, day by day. A report about one seller has no column for the name. */
export function purchaseDetailsPdf(dairy: string, scope: Scope, seller: string | undefined, rows: MilkPurchase[], all: Sums) {
  const own = <Cell>(cell: Cell) => (seller === undefined ? [cell] : []);
  const about = {
    title: 'Purchase details',
    whom: seller ?? 'All sellers',
    label: 'Total',
    amount: all.total_amount,
    notes: [`${figure(all.total_quantity, 0)} in all`, all.fat_avg === null ? '' : `Average FAT ${all.fat_avg}`],
  };
  return scopedPdf({ dairy, scope, ...about }, [
    grid({
      emptyText: nothing,
      size: 8,
      textColumns: seller === undefined ? 3 : 2,
      widths: [64, ...own('*' as const), '*', 'auto', 'auto', 'auto', 'auto', 'auto'],
      headings: [['Date', ...own('Seller'), 'Product', 'FAT', 'SNF', 'Quantity', 'Rate', 'Amount']],
      rows: rows.map((row, i) => [
        // Only the first purchase of a shift has its time in black.
        text(timeOf(row), rows[i - 1] && timeOf(rows[i - 1] as MilkPurchase) === timeOf(row) ? { color: pale } : {}),
        ...own(`#${row.code} ${row.name}`),
        row.product_name,
        orEmpty(row.fat),
        orEmpty(row.snf),
        `${figure(row.quantity, 0)} ${row.unit}`,
        // As the seller was told, with up to four decimals.
        String(row.rate),
        figure(row.total_amount),
      ]),
      foot: [['Total', ...own(''), '', '', '', '', '', `₹ ${figure(all.total_amount)}`]],
    }),
  ]);
}
