/*
 * Lays out rows that are already loaded as PDF papers: sales by customer or by day, a summary and
 * a list of products to load. The two detailed papers share groupedSales and differ in the
 * Grouping they pass, apart from the payments that only the one by date accepts. Money totals are
 * added up here from the rows received. Customers and days appear in the order in which they first
 * occur, so the caller decides the sorting.
 */
import type { Content } from 'pdfmake/interfaces';
import { type Sale as BilledSale, soldProducts } from '../billing/invoice.ts';
import { counted, figure, quantity, sum } from '../figures.ts';
import { grid, head, NOTHING, pale, text, toPdf } from '../papers/pdf.ts';
import { type Scope, scopedPdf } from '../papers/scopedPdf.ts';
import { dayText } from '../time.ts';
import type { CustomerPayment } from './customerAccount.ts';
import type { Need } from './salesRequirements.ts';

/** One product that a customer got on one day, at one rate. */
export interface Sale extends BilledSale {
  /**
   * Sales are grouped by this id and not by name, so two customers with the same name get separate
   * tables.
   */
  customer_id: number;
  customer: string;
}

export interface CustomerProduct {
  customer_id: number;
  customer: string;
  product: string;
  quantity: number;
  rate: number;
  amount: number;
}

const totalOf = (rows: readonly { amount: number }[]) => sum(rows, ({ amount }) => amount);

/** A row for each product and rate, with the totals of all sales. */
function allProducts(sales: Sale[]): Content {
  const lines = soldProducts(sales).map((sold) => [sold.product, quantity(sold.quantity), figure(sold.rate), figure(sold.amount)]);
  const table = grid({
    textColumns: 1,
    widths: ['*', 'auto', 'auto', 'auto'],
    headings: [['All products', 'Qty', 'Rate', 'Amount']],
    rows: lines,
    foot: [['Total', '', '', `₹ ${figure(totalOf(sales))}`]],
  });
  // A table of up to 29 lines moves to the next page as a whole if it does not fit. From 30 lines
  // on it may be split between pages.
  return { stack: [table], unbreakable: lines.length < 30 };
}

const paymentTable = (payments: CustomerPayment[]) =>
  grid({
    textColumns: 3,
    widths: [64, '*', 'auto', 'auto'],
    headings: [['Payments', '', 'Mode', 'Amount']],
    rows: payments.map(({ date, customer, mode, amount }) => [dayText(date), customer, mode, figure(amount)]),
    foot: [['Total', '', '', figure(totalOf(payments))]],
  });

interface Grouping {
  title: string;
  /** Sales with the same key are in the same table. */
  key: (sale: Sale) => string | number;
  /**
   * Read from the first sale of a group only, so it must give the same text for all sales with the
   * same key.
   */
  heading: (sale: Sale) => string;
  /** The text in the first column. */
  first: (sale: Sale) => string;
  firstWidth: number;
  /**
   * Gets the number of groups and returns the text for the paper's head.
   */
  whom: (groups: number) => string;
}

/** A table for each group. The name of the group is in the heading, so it is repeated on each page. */
function groupedSales(
  { title, key, heading, first, firstWidth, whom }: Grouping,
  dairy: string,
  scope: Scope,
  sales: Sale[],
  payments: CustomerPayment[] = [],
) {
  // Sales of one group need not be next to each other, as the map collects them by key. Groups
  // keep the order of their first sale.
  const groups = [...Map.groupBy(sales, key).values()];
  const table = (own: Sale[]) =>
    grid({
      textColumns: 2,
      widths: [firstWidth, '*', 38, 38, 44, 70],
      headings: [[own[0] ? heading(own[0]) : '', '', 'Morning', 'Evening', 'Rate', 'Amount']],
      rows: own.map((sale, i) => {
        const name = first(sale);
        // Undefined for the first row, which therefore always shows its name in the normal colour.
        // Only the row directly above is compared: for A, A, B, A the second A is pale, but the
        // last one is not.
        const before = own[i - 1];
        // Only the first product of a day or customer shows its name in black.
        return [
          before && first(before) === name ? text(name, { color: pale }) : name,
          sale.product,
          ...[quantity(sale.morning), quantity(sale.evening), figure(sale.rate), figure(sale.amount)],
        ];
      }),
      foot: [['Total', '', '', '', '', figure(totalOf(own))]],
    });
  // The amount in the head covers sales only; payments are not subtracted and have a table with
  // their own total. Without sales, the paper says so and still lists any payments.
  return scopedPdf({ dairy, title, scope, whom: whom(groups.length), label: 'Total sales', amount: totalOf(sales) }, [
    ...(groups.length ? [...groups.map(table), allProducts(sales)] : [text(NOTHING)]),
    ...(payments.length ? [paymentTable(payments)] : []),
  ]);
}

export const salesByCustomerPdf = (dairy: string, scope: Scope, sales: Sale[]) =>
  groupedSales(
    {
      title: 'Sales by customer',
      key: ({ customer_id }) => customer_id,
      heading: ({ customer }) => customer,
      // Only the first six characters of the day go into this column, which is just 34 points
      // wide.
      first: ({ date }) => dayText(date).slice(0, 6),
      firstWidth: 34,
      whom: (customers) => counted(customers, 'customer'),
    },
    dairy,
    scope,
    sales,
  );

/**
 * When payments are left out, groupedSales falls back to an empty list and adds no payment table.
 */
export const salesByDatePdf = (dairy: string, scope: Scope, sales: Sale[], payments?: CustomerPayment[]) =>
  groupedSales(
    {
      title: 'Sales by date',
      key: ({ date }) => date,
      heading: ({ date }) => dayText(date),
      first: ({ customer }) => customer,
      firstWidth: 150,
      whom: (dates) => counted(dates, 'day'),
    },
    dairy,
    scope,
    sales,
    payments,
  );

/** The products of each customer in total. The customer's sum is shown next to the last product. */
export function salesSummaryPdf(dairy: string, scope: Scope, rows: CustomerProduct[]) {
  // Each customer fills one row per product and rate. With products of 100 and 50, the first row
  // has the name and an empty total, and the second has an empty name and the total 150. A
  // customer with a single product gets both in the same row.
  const customers = [...Map.groupBy(rows, ({ customer_id }) => customer_id).values()];
  const whom = counted(customers.length, 'customer');
  // The head and the foot of the table both take their total from the full list of rows, so they
  // show the same sum.
  return scopedPdf({ dairy, title: 'Sales summary', scope, whom, label: 'Total sales', amount: totalOf(rows) }, [
    grid({
      emptyText: NOTHING,
      textColumns: 2,
      widths: ['*', '*', 'auto', 'auto', 'auto', 'auto'],
      headings: [['Customer', 'Product', 'Qty', 'Price', 'Amount', 'Total']],
      rows: customers.flatMap((own) =>
        own.map(({ customer, product, quantity: sold, rate, amount }, i) => [
          i ? '' : text(customer, { bold: true }),
          product,
          ...[quantity(sold), figure(rate), figure(amount)],
          i === own.length - 1 ? text(figure(totalOf(own)), { bold: true, alignment: 'right' }) : '',
        ]),
      ),
      foot: [['Total', '', '', '', '', `₹ ${figure(totalOf(rows))}`]],
    }),
  ]);
}

/** The products to load for a round, in large type. */
export const requirementPdf = (dairy: string, about: string[], needs: Need[]) =>
  toPdf(`Sales requirements, ${about.join(', ')}`, [
    ...head({ from: [dairy], about: ['Sales requirements'], whom: about }),
    grid({
      emptyText: 'Nothing is to be delivered.',
      size: 12,
      textColumns: 1,
      widths: ['*', 80, 60],
      headings: [['Product', 'Quantity', ' ']],
      rows: needs.map(({ product_name, quantity: amount, unit }) => [
        product_name,
        text(figure(amount, 0), { bold: true, alignment: 'right' }),
        unit,
      ]),
    }),
  ]);
