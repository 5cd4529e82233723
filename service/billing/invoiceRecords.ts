import type { Database } from '../database.ts';
import { day } from '../input.ts';
import { limitNames } from '../reports/reports.ts';
import type { Bill, Invoice, InvoiceLine, Sale } from './invoice.ts';

/** Which invoices are meant; an empty text or 0 leaves none out. */
export interface InvoiceFilter {
  dairy: number;
  from: string;
  to: string;
  customer: string;
  person: string;
  group: string;
  status: string;
  maxDue: number;
}

/** The filter as a call brings it: missing and empty values leave none out. */
type Named = Partial<Record<Exclude<keyof InvoiceFilter, 'dairy'>, unknown>>;

export const readInvoiceFilter = (dairy: number, { from, to, maxDue, ...ids }: Named): InvoiceFilter => ({
  dairy,
  from: from ? day(from, 'Start date') : '',
  to: to ? day(to, 'End date') : '',
  customer: String(ids.customer ?? ''),
  person: String(ids.person ?? ''),
  group: String(ids.group ?? ''),
  status: String(ids.status ?? ''),
  maxDue: Number(maxDue) || 0,
});

/** A file names its days: without any, from the first invoice to the last. */
export function withDays(db: Database, filter: InvoiceFilter): InvoiceFilter {
  const all = db.get<{ from: string; to: string }>(
    `SELECT coalesce(min(start_date), '') AS "from", coalesce(max(end_date), '') AS "to" FROM invoice WHERE dairy_id = ?`,
    filter.dairy,
  );
  return { ...filter, from: filter.from || (all?.from ?? ''), to: filter.to || (all?.to ?? '') };
}

/** In words what a file of them is limited to, beside its days, as the list's filter bar says it. */
export const invoiceLimits = (db: Database, filter: InvoiceFilter): string[] => [
  ...limitNames(db, filter),
  ...(filter.status ? [filter.status] : []),
  ...(filter.maxDue ? [`Due <= ${filter.maxDue}`] : []),
];

/** An invoice belongs to a period as soon as they share a day. */
const chosen = `JOIN customer ON customer.id = invoice.customer_id
  WHERE invoice.dairy_id = :dairy AND end_date >= :from AND (:to = '' OR start_date <= :to)
    AND (:customer = '' OR invoice.customer_id = :customer)
    AND (:person = '' OR invoice.customer_id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))
    AND (:group = '' OR invoice.customer_id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group))`;
const filtered = `FROM invoice_account AS invoice ${chosen} AND (:status = '' OR status = :status) AND (:maxDue = 0 OR amount_to_pay <= :maxDue)`;

/** The same without the accounts, which take long for thousands: for a page whose filter needs none. */
export const drawnInvoices = `SELECT invoice.id FROM invoice ${chosen}
  AND EXISTS (SELECT 1 FROM billed_day WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
  ORDER BY start_date DESC, customer.position, invoice.id`;

const select = `SELECT invoice.id AS invoice_id, CAST(number AS TEXT) AS invoice_number, invoice.customer_id, known_as AS customer_name,
    mobile_no, address, start_date, end_date, sub_total_without_gst, total_gst_amount, delivery_charges, invoice.opening_balance,
    paid_amount, past_due_invoices, amount_to_pay, (SELECT due FROM balance WHERE customer_id = invoice.customer_id) AS customer_total_due`;

/** The rest of the customer's invoices comes as a JSON list. */
export type InvoiceRow = Omit<Invoice, 'past_due_invoices' | 'is_it_opening_balance'> & { past_due_invoices: string };

export const toInvoice = (row: InvoiceRow): Invoice => ({
  ...row,
  is_it_opening_balance: row.opening_balance > 0,
  past_due_invoices: JSON.parse(row.past_due_invoices),
});

/** The newest days first; `toInvoice` makes invoices of its rows. */
export const invoiceList = `${select} ${filtered} ORDER BY start_date DESC, customer.position, invoice.id`;

/** The customers in the order of the round, each one's oldest first. */
export const invoicesByCustomer = (db: Database, filter: InvoiceFilter) =>
  db.all<InvoiceRow>(`${select} ${filtered} ORDER BY customer.position, start_date`, filter).map(toInvoice);

/** Those that can be sent: nothing goes to a customer who was deleted. */
export async function invoicesToSend(db: Database, filter: InvoiceFilter) {
  const sql = `${select} ${filtered} AND deleted_at IS NULL ORDER BY start_date DESC, customer.position`;
  return (await db.allApart<InvoiceRow>(sql, filter)).map(toInvoice);
}

export function findInvoice(db: Database, id: number): Invoice | undefined {
  // Asked for by its customer too: else the accounts of all would be worked out.
  const customer = db.get<{ customer_id: number }>('SELECT customer_id FROM invoice WHERE id = ?', id)?.customer_id;
  const sql = `${select} FROM invoice_account AS invoice JOIN customer ON customer.id = invoice.customer_id
    WHERE invoice.customer_id = ? AND invoice.id = ?`;
  return db.all<InvoiceRow>(sql, customer ?? 0, id).map(toInvoice)[0];
}

/** What they ask for by themselves, without the earlier ones. */
export async function invoiceTotals(db: Database, filter: InvoiceFilter) {
  const sql = `SELECT round(total(amount), 2) AS total_amounts, round(total(rest), 2) AS total_remaining_amounts ${filtered}`;
  const [totals] = await db.allApart<object>(sql, filter);
  return totals ?? {};
}

export const invoiceLines = (db: Database, filter: InvoiceFilter) =>
  db.all<InvoiceLine>(
    `SELECT CAST(number AS TEXT) AS number, known_as AS customer, start_date, end_date, amount, paid_amount AS paid, rest AS open
     ${filtered} ORDER BY customer.position, start_date`,
    filter,
  );

/** Invoices with all that was brought in their days, product by product in the dairy's own order, as the screen has them. */
export function billsOf(db: Database, invoices: Invoice[]): Bill[] {
  const sales = db.all<Sale & { invoice_id: number }>(
    `SELECT invoice.id AS invoice_id, date, product_name AS product, rate, round(sum(amount), 2) AS amount,
       total(CASE shift WHEN 'morning' THEN quantity END) AS morning, total(CASE shift WHEN 'evening' THEN quantity END) AS evening
     FROM json_each(?) JOIN invoice ON invoice.id = value
     JOIN delivery ON delivery.customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date
     JOIN product ON product.id = product_id
     GROUP BY invoice.id, product.position, product.id, rate, date`,
    JSON.stringify(invoices.map(({ invoice_id }) => invoice_id)),
  );
  const byInvoice = Map.groupBy(sales, ({ invoice_id }) => invoice_id);
  return invoices.map((invoice) => ({ invoice, sales: byInvoice.get(invoice.invoice_id) ?? [] }));
}
