import type { Invoice as AppInvoice } from '../../src/core/slices/v2Invoices.ts';
import { sum } from '../figures.ts';
import { dayText } from '../time.ts';

export type InvoiceType = 'summary' | 'detailed';

/** An invoice as the app gets it. This service always sends the optional fields too. */
export type Invoice = { [Field in keyof AppInvoice]-?: NonNullable<AppInvoice[Field]> };

/** A row of the invoice list. Its amounts don't include earlier invoices, so that columns can be added up. */
export interface InvoiceLine {
  number: string;
  customer: string;
  start_date: string;
  end_date: string;
  amount: number;
  paid: number;
  open: number;
}

/** One product that a customer got on one day, at one rate. */
export interface Sale {
  date: string;
  product: string;
  morning: number;
  evening: number;
  rate: number;
  /** The sum of the stored amounts, which were rounded line by line. */
  amount: number;
}

/** An invoice with its deliveries. */
export interface Bill {
  invoice: Invoice;
  sales: Sale[];
}

/** "01 Dec – 31 Dec, 2026" */
export const periodText = ({ start_date, end_date }: Pick<Invoice, 'start_date' | 'end_date'>) =>
  `${dayText(start_date).slice(0, 6)} – ${dayText(end_date)}`;

type AmountLine = [label: string, amount: number];

/** All amounts apart from the products. Payments are negative, and amounts of 0 are left out. */
export const otherAmounts = (invoice: Invoice) =>
  [
    ['Delivery Charges', invoice.delivery_charges] as AmountLine,
    ['Opening Balance', invoice.opening_balance] as AmountLine,
    [invoice.paid_amount < 0 ? 'Paid back' : 'Paid', -invoice.paid_amount] as AmountLine,
    ...invoice.past_due_invoices.map((past): AmountLine => [`Past due #${past.invoice_number} (${periodText(past)})`, past.due_amount]),
  ].filter(([, amount]) => amount);

/** All amounts that add up to the amount to pay. */
export function amountLines(invoice: Invoice): AmountLine[] {
  const { total_gst_amount: gst, sub_total_without_gst } = invoice;
  const products: AmountLine[] = gst
    ? [
        ['Sub Total without GST', sub_total_without_gst],
        ['GST', gst],
      ]
    : [['Sub Total', sub_total_without_gst]];
  return [...products, ...otherAmounts(invoice)];
}

/** Adds up sales by product and rate. */
export const soldProducts = (sales: Sale[]) =>
  [...Map.groupBy(sales, ({ product, rate }) => `${rate} ${product}`).values()].map((own) => ({
    product: own[0]?.product ?? '',
    rate: own[0]?.rate ?? 0,
    quantity: Number(own.reduce((total, { morning, evening }) => total + morning + evening, 0).toFixed(3)),
    amount: sum(own, ({ amount }) => amount),
  }));
