import type { InvoiceTotals } from '../../src/billing/invoices/invoiceActions.ts';
import type { Database } from '../database.ts';
import { day } from '../input.ts';
import { filterNames } from '../reports/reports.ts';
import type { Bill, Invoice, InvoiceLine, Sale } from './invoice.ts';

/** A filter for invoices. An empty string or 0 means "all". */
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

/** The filter as sent in a request, where values may be missing. */
type RequestedFilter = Partial<Record<Exclude<keyof InvoiceFilter, 'dairy'>, unknown>>;

export const readInvoiceFilter = (dairy: number, { from, to, maxDue, ...ids }: RequestedFilter): InvoiceFilter => ({
  dairy,
  from: from ? day(from, 'Start date') : '',
  to: to ? day(to, 'End date') : '',
  customer: String(ids.customer ?? ''),
  person: String(ids.person ?? ''),
  group: String(ids.group ?? ''),
  status: String(ids.status ?? ''),
  maxDue: Number(maxDue) || 0,
});

/** Fills in missing dates, since files show their period: it reaches from the first invoice to the last. */
export function withDays(db: Database, filter: InvoiceFilter): InvoiceFilter {
  const all = db.get<{ from: string; to: string }>(
    `SELECT coalesce(min(start_date), '') AS "from", coalesce(max(end_date), '') AS "to" FROM invoice WHERE dairy_id = ?`,
    filter.dairy,
  );
  return { ...filter, from: filter.from || (all?.from ?? ''), to: filter.to || (all?.to ?? '') };
}

/** Describes a filter without its dates, in the same words as the filter bar of the app. */
export const describeInvoiceFilter = (db: Database, filter: InvoiceFilter): string[] => [
  ...filterNames(db, filter),
  ...(filter.status ? [filter.status] : []),
  ...(filter.maxDue ? [`Due <= ${filter.maxDue}`] : []),
];

/** Selects all invoices that share at least one day with the period. */
const chosen = `JOIN customer ON customer.id = invoice.customer_id
  WHERE invoice.dairy_id = :dairy AND end_date >= :from AND (:to = '' OR start_date <= :to)
    AND (:customer = '' OR invoice.customer_id = :customer)
    AND (:person = '' OR invoice.customer_id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))
    AND (:group = '' OR invoice.customer_id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group))`;
const filtered = `FROM invoice_account AS invoice ${chosen} AND (:status = '' OR status = :status) AND (:maxDue = 0 OR amount_to_pay <= :maxDue)`;

/**
 * Selects only the ids, for filters without a status or an amount: these would need the accounts of all invoices, which are slow
 * for thousands.
 */
export const invoiceIdList = `SELECT invoice.id FROM invoice ${chosen}
  AND EXISTS (SELECT 1 FROM billed_day WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
  ORDER BY start_date DESC, customer.position, invoice.id`;

const select = `SELECT invoice.id AS invoice_id, CAST(number AS TEXT) AS invoice_number, invoice.customer_id, known_as AS customer_name,
    mobile_no, address, start_date, end_date, sub_total_without_gst, total_gst_amount, delivery_charges, invoice.opening_balance,
    paid_amount, past_due_invoices, amount_to_pay, (SELECT due FROM balance WHERE customer_id = invoice.customer_id) AS customer_total_due`;

/** The past due invoices are a JSON string. */
export type InvoiceRow = Omit<Invoice, 'past_due_invoices' | 'is_it_opening_balance'> & { past_due_invoices: string };

export const toInvoice = (row: InvoiceRow): Invoice => ({
  ...row,
  is_it_opening_balance: row.opening_balance > 0,
  past_due_invoices: JSON.parse(row.past_due_invoices),
});

/** SQL for the filtered invoices, newest first. Use `toInvoice` to convert the rows. */
export const invoiceList = `${select} ${filtered} ORDER BY start_date DESC, customer.position, invoice.id`;

/** Sorted by the dairy's order of customers, then oldest first. */
export const invoicesByCustomer = (db: Database, filter: InvoiceFilter) =>
  db.all<InvoiceRow>(`${select} ${filtered} ORDER BY customer.position, start_date`, filter).map(toInvoice);

/** Only invoices that can be sent: deleted customers get no messages. */
export async function invoicesToSend(db: Database, filter: InvoiceFilter) {
  const sql = `${select} ${filtered} AND deleted_at IS NULL ORDER BY start_date DESC, customer.position`;
  return (await db.allInWorker<InvoiceRow>(sql, filter)).map(toInvoice);
}

export function findInvoice(db: Database, id: number): Invoice | undefined {
  // Filter by customer too, or the view calculates the accounts of all customers.
  const customer = db.get<{ customer_id: number }>('SELECT customer_id FROM invoice WHERE id = ?', id)?.customer_id;
  const sql = `${select} FROM invoice_account AS invoice JOIN customer ON customer.id = invoice.customer_id
    WHERE invoice.customer_id = ? AND invoice.id = ?`;
  return db.all<InvoiceRow>(sql, customer ?? 0, id).map(toInvoice)[0];
}

/** Totals of the filtered invoices. Their amounts don't include earlier invoices. */
export async function invoiceTotals(db: Database, filter: InvoiceFilter) {
  const sql = `SELECT round(total(amount), 2) AS total_amounts, round(total(rest), 2) AS total_remaining_amounts ${filtered}`;
  const [totals] = await db.allInWorker<InvoiceTotals>(sql, filter);
  return totals ?? {};
}

export const invoiceLines = (db: Database, filter: InvoiceFilter) =>
  db.all<InvoiceLine>(
    `SELECT CAST(number AS TEXT) AS number, known_as AS customer, start_date, end_date, amount, paid_amount AS paid, rest AS open
     ${filtered} ORDER BY customer.position, start_date`,
    filter,
  );

/** Adds the deliveries to each invoice, sorted by product in the dairy's order, as on the screen. */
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
  // Bills go to the customers, who need not read that the dairy has deleted them.
  const addressed = (invoice: Invoice) => ({ ...invoice, customer_name: invoice.customer_name.replace(/ \(deleted\)$/, '') });
  return invoices.map((invoice) => ({ invoice: addressed(invoice), sales: byInvoice.get(invoice.invoice_id) ?? [] }));
}
