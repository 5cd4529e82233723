/*
 * Lays out customer accounts, sold products and dues as PDF papers. The rows arrive already chosen
 * and in order, so the functions here only add them up and arrange them in a grid. Accounts rely
 * on the order of partsOfDue, which is past due, sales, charges and payments, with payments
 * negative so that the four add up to the due. A list with exactly one account becomes a detailed
 * bill instead of a table.
 */
import type { Due } from '../../src/reports/dues/dueActions.ts';
import { counted, figure, money, quantity, sum } from '../figures.ts';
import { grey, grid, head, NOTHING, text, toPdf } from '../papers/pdf.ts';
import { type Scope, scopedPdf } from '../papers/scopedPdf.ts';
import { daysText, dayText } from '../time.ts';
import { type CustomerAccount, type CustomerPayment, partsOfDue } from './customerAccount.ts';
import type { ShiftSales } from './salesRecords.ts';

const small = (words: string) => text(words, { fontSize: 8, color: grey, margin: [0, 2, 0, 0] });

/** One customer's bill. The amount to pay is at the top, and the rows below add up to it. */
function billPdf(dairy: string, days: string, account: CustomerAccount, payments?: CustomerPayment[]) {
  const { name, mobile_no, due, products } = account;
  // The second part, the sales, is skipped because the product rows already show it. With 250 from
  // before, 66.3 for products, 21.7 for charges and -30 paid, the rows add up to a due of 308.
  const [pastDue, , charges, paidInAll] = partsOfDue(account);
  // Returns a list with one foot row of four cells, or an empty list if the amount has nothing to
  // print. Spreading it into the foot leaves out charges, past dues or payments that don't exist.
  const line = (label: string, amount: number) => (money(amount) ? [[label, '', '', money(amount)]] : []);
  // Single payments are positive and are negated here, while paidInAll is negative already.
  // Without a payment list this stays undefined, and the foot falls back to one row with the sum.
  // An empty list doesn't fall back and adds no row.
  const paid = payments?.flatMap(({ date, mode, amount }) => line(`Paid on ${dayText(date)}, ${mode}`, -amount));
  // A negative due is money paid ahead. The label tells the two cases apart, since the amount is
  // printed without its sign.
  const label = due < 0 ? 'Total advance' : 'Total due';
  return toPdf(`Bill, ${name}, ${days}`, [
    ...head({ from: [dairy], about: ['Bill', days], whom: [name, mobile_no], label, amount: Math.abs(due) }),
    grid({
      textColumns: 1,
      widths: ['*', 'auto', 'auto', 'auto'],
      headings: [['Product', 'Qty', 'Price', 'Total']],
      rows: products.map(({ product_name, total_quantity, price, total_product_price }) => [
        product_name,
        quantity(total_quantity),
        figure(price),
        figure(total_product_price),
      ]),
      foot: [
        ...line('Delivery charges', charges),
        ...line(pastDue < 0 ? 'Advance from before' : 'Past due', pastDue),
        ...(paid ?? line('Paid', paidInAll)),
        [label, '', '', `₹ ${figure(Math.abs(due))}`],
      ],
    }),
  ]);
}

/** A row for each customer, since there may be thousands. A single customer gets a bill. */
export function customerAccountsPdf(dairy: string, scope: Scope, accounts: CustomerAccount[], payments?: CustomerPayment[]) {
  const [only] = accounts;
  if (accounts.length === 1 && only) return billPdf(dairy, daysText(scope), only, payments);

  // Grouped once, so that the payments aren't searched again for each customer. A customer without
  // payments has no entry, which the rows below treat as an empty list.
  const paidBy = Map.groupBy(payments ?? [], ({ customer_id }) => customer_id);
  const whom = counted(accounts.length, 'customer');
  // Index 1 holds the sales of the period, without past dues, charges or payments.
  const amount = sum(accounts, (account) => partsOfDue(account)[1]);
  return scopedPdf({ dairy, title: 'Customer accounts', scope, whom, label: 'Total sales', amount }, [
    grid({
      emptyText: NOTHING,
      textColumns: 1,
      widths: ['*', 'auto', 'auto', 'auto', 'auto', 'auto'],
      headings: [['Customer', 'Past due', 'Sales', 'Charges', 'Paid', 'Total due']],
      rows: accounts.map((account) => [
        {
          stack: [
            text(account.name, { bold: true }),
            small(account.products.map((line) => `${line.product_name} ${quantity(line.total_quantity)} × ${line.price}`).join(', ')),
            ...(paidBy.get(account.customer_id) ?? []).map(({ date, mode, amount }) =>
              small(`${figure(amount)} paid on ${dayText(date)}, ${mode}`),
            ),
          ],
        },
        ...partsOfDue(account).map(money),
        figure(account.due),
      ]),
      foot: [
        [
          'Total',
          ...[0, 1, 2, 3].map((column) => figure(sum(accounts, (account) => partsOfDue(account)[column] ?? 0))),
          figure(sum(accounts, ({ due }) => due)),
        ],
      ],
    }),
  ]);
}

/** Rows with a date are shown day by day. */
export function soldProductsPdf(dairy: string, scope: Scope, rows: (ShiftSales & { order_date?: string })[]) {
  // The first row decides for the whole table, so the rows must either all have a date or all lack
  // one. An empty list gets the layout without dates.
  const isByDay = rows[0]?.order_date !== undefined;
  const amount = sum(rows, ({ m_price, e_price }) => m_price + e_price);
  const whom = isByDay ? 'Day by day' : counted(rows.length, 'product');
  // Yields one cell or none. Headings, rows and foot all use it, which keeps them at seven columns
  // with dates and six without, the same number as the widths.
  const dayColumn = (cell: string) => (isByDay ? [cell] : []);
  return scopedPdf({ dairy, title: 'Sales by product', scope, whom, label: 'Total sales', amount }, [
    grid({
      emptyText: NOTHING,
      textColumns: isByDay ? 2 : 1,
      widths: [...(isByDay ? [58] : []), '*', 'auto', 'auto', 'auto', 'auto', 'auto'],
      headings: [
        [...dayColumn(' '), ' ', 'Morning', '', 'Evening', '', ' '],
        [...dayColumn('Date'), 'Product', 'Qty', 'Price', 'Qty', 'Price', 'Total'],
      ],
      rows: rows.map(({ order_date = '', product_name, m_quantity, m_price, e_quantity, e_price }) => [
        ...dayColumn(order_date && dayText(order_date)),
        product_name,
        ...[quantity(m_quantity), money(m_price), quantity(e_quantity), money(e_price), figure(m_price + e_price)],
      ]),
      foot: [
        [
          'Total',
          ...dayColumn(''),
          '',
          figure(sum(rows, ({ m_price }) => m_price)),
          ' ',
          figure(sum(rows, ({ e_price }) => e_price)),
          `₹ ${figure(amount)}`,
        ],
      ],
    }),
  ]);
}

/** The last column is empty, to be filled in by hand on the round. */
export function duesPdf(dairy: string, lastDay: string, filters: string[], dues: Due[]) {
  // Used both at the top and in the foot, so the two totals can't differ.
  const amount = sum(dues, ({ due }) => due);
  return toPdf(['Due list', dayText(lastDay), ...filters].join(', '), [
    ...head({
      from: [dairy],
      about: ['Due list', `until ${dayText(lastDay)}`],
      whom: [counted(dues.length, 'customer'), ...filters],
      label: 'Total due',
      amount,
    }),
    grid({
      emptyText: 'Nobody owes anything.',
      textColumns: 3,
      widths: ['*', 'auto', 'auto', 'auto', 80],
      headings: [['Customer', 'Mobile', 'Last delivery', 'Due', 'Received']],
      rows: dues.map(({ name, address, mobile_no, last_order_date, due }) => [
        { stack: [text(name, { bold: true }), small(address)] },
        mobile_no,
        text(last_order_date ? dayText(last_order_date) : '', { noWrap: true }),
        text(figure(due), { bold: true, alignment: 'right' }),
        '',
      ]),
      foot: [['Total', '', '', figure(amount), ' ']],
    }),
  ]);
}
