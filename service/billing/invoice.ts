import { sum } from '../figures.ts';
import { dayText } from '../time.ts';

export type InvoiceType = 'summary' | 'detailed';

interface Period {
  invoice_number: string;
  start_date: string;
  end_date: string;
}

/** An invoice as the app gets it. */
export interface Invoice extends Period {
  invoice_id: number;
  customer_id: number;
  customer_name: string;
  mobile_no: string;
  address: string;
  sub_total_without_gst: number;
  total_gst_amount: number;
  delivery_charges: number;
  is_it_opening_balance: boolean;
  opening_balance: number;
  paid_amount: number;
  past_due_invoices: (Period & { due_amount: number })[];
  amount_to_pay: number;
  customer_total_due: number;
}

/** One line of a list that can be added up: what an invoice asks for by itself. */
export interface InvoiceLine {
  number: string;
  customer: string;
  start_date: string;
  end_date: string;
  amount: number;
  paid: number;
  open: number;
}

/** What a customer got of a product on one day at one rate. */
export interface Sale {
  date: string;
  product: string;
  morning: number;
  evening: number;
  rate: number;
  /** As stored: each line was rounded when it was delivered. */
  amount: number;
}

/** An invoice with what it is for. */
export interface Bill {
  invoice: Invoice;
  sales: Sale[];
}

/** "01 Dec – 31 Dec, 2026" */
export const periodText = ({ start_date, end_date }: Pick<Period, 'start_date' | 'end_date'>) =>
  `${dayText(start_date).slice(0, 6)} – ${dayText(end_date)}`;

type AmountLine = [label: string, amount: number];

/** What comes to the products. What was paid stands below 0; an invoice has no line for what it doesn't have. */
export const otherAmounts = (invoice: Invoice) =>
  [
    ['Delivery Charges', invoice.delivery_charges] as AmountLine,
    ['Opening Balance', invoice.opening_balance] as AmountLine,
    [invoice.paid_amount < 0 ? 'Paid back' : 'Paid', -invoice.paid_amount] as AmountLine,
    ...invoice.past_due_invoices.map((past): AmountLine => [`Past due #${past.invoice_number} (${periodText(past)})`, past.due_amount]),
  ].filter(([, amount]) => amount);

/** How the amount to pay comes about. */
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

/** A line for each product and rate. */
export const soldProducts = (sales: Sale[]) =>
  [...Map.groupBy(sales, ({ product, rate }) => `${rate} ${product}`).values()].map((own) => ({
    product: own[0]?.product ?? '',
    rate: own[0]?.rate ?? 0,
    quantity: Number(own.reduce((total, { morning, evening }) => total + morning + evening, 0).toFixed(3)),
    amount: sum(own, ({ amount }) => amount),
  }));
