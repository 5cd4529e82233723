/*
 * Answers read-only requests about stored invoices: a page of them, their totals, the whole
 * filtered list or a single one. The query string becomes the named parameters of one shared FROM
 * and WHERE text, so the page, the totals and the selection list agree on which invoices are
 * meant. Invoice rows pass through one mapper on their way out. The single invoice uses the same
 * columns, but its own condition.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from './context.ts';
import type { Database } from './database.ts';
import { day } from './input.ts';
import { pageOf } from './paging.ts';
import { pathId } from './records.ts';
import { refusesWith } from './refusal.ts';

interface InvoiceRow {
  invoice_id: number;
  opening_balance: number;
  /** A JSON list. */
  past_due_invoices: string;
  /**
   * Lets the other selected columns reach the response without being declared.
   */
  [field: string]: unknown;
}

/** Which invoices are meant; an empty text or 0 leaves none out. */
interface InvoiceFilter {
  dairy: number;
  from: string;
  to: string;
  customer: string;
  deliveryPerson: string;
  group: string;
  status: string;
  maxDue: number;
}

/** An invoice belongs to a period as soon as they share a day. */
const filteredInvoices = `FROM invoice_account AS invoice JOIN customer ON customer.id = invoice.customer_id AND deleted_at IS NULL
  WHERE invoice.dairy_id = :dairy AND end_date >= :from AND (:to = '' OR start_date <= :to)
    AND (:customer = '' OR invoice.customer_id = :customer)
    AND (:deliveryPerson = '' OR invoice.customer_id IN (SELECT customer_id FROM customer_delivery_person WHERE user_id = :deliveryPerson))
    AND (:group = '' OR invoice.customer_id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group))
    AND (:status = '' OR status = :status) AND (:maxDue = 0 OR amount_to_pay <= :maxDue)`;

const selectInvoices = `SELECT invoice.id AS invoice_id, CAST(number AS TEXT) AS invoice_number, invoice.customer_id, name AS customer_name,
    mobile_no, address, start_date, end_date, sub_total_without_gst, total_gst_amount, delivery_charges, invoice.opening_balance,
    paid_amount, past_due_invoices, amount_to_pay, (SELECT due FROM balance WHERE customer_id = invoice.customer_id) AS customer_total_due`;

/**
 * The later keys replace those of the spread, so the app gets a real list and not JSON text. An
 * opening balance of 0 or less gives false.
 */
const toInvoice = (row: InvoiceRow) => ({
  ...row,
  is_it_opening_balance: row.opening_balance > 0,
  past_due_invoices: JSON.parse(row.past_due_invoices),
});

/**
 * Missing values become '' or 0, which switch their conditions off. Without a start date,
 * `end_date >= ''` holds for any date text; a `max_due` of "abc" gives NaN, then 0, so there is no
 * limit.
 */
function readInvoiceFilter(c: Call<Env>): InvoiceFilter {
  const { start_date, end_date, customer_id = '', delivery_boy_id = '', sales_group_id = '', invoice_status = '', max_due } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    from: start_date ? day(start_date, 'Start date') : '',
    to: end_date ? day(end_date, 'End date') : '',
    customer: customer_id,
    deliveryPerson: delivery_boy_id,
    group: sales_group_id,
    status: invoice_status,
    maxDue: Number(max_due) || 0,
  };
}

const list = `${selectInvoices} ${filteredInvoices} ORDER BY start_date DESC, customer.position`;

/**
 * Unlike the filtered list, this query doesn't itself leave out deleted customers. If no row
 * matches, the result is undefined, and the JSON answer has no `invoice` key.
 */
const findInvoice = (db: Database, c: Call<Env>) =>
  db
    .all<InvoiceRow>(
      `${selectInvoices} FROM invoice_account AS invoice JOIN customer ON customer.id = invoice.customer_id
    WHERE invoice.customer_id = (SELECT customer_id FROM invoice WHERE id = ?1) AND invoice.id = ?1`,
      pathId(db, 'invoice', c),
    )
    .map(toInvoice)[0];

/** What customers are asked to pay for a month or half of one. */
export const invoices = ({ db, pageSize }: Context) =>
  routes()
    .get('/api/v2/invoices', (c) => {
      // Mapping comes after paging, so only this page's JSON lists are parsed.
      const { rows, meta } = pageOf<InvoiceRow>({ db, pageSize }, c, list, readInvoiceFilter(c));
      return c.json({ invoices: rows.map(toInvoice), meta });
    })
    .get('/api/v2/invoices/invoices_total', (c) =>
      c.json(
        db.get<object>(
          `SELECT round(total(amount), 2) AS total_amounts, round(total(rest), 2) AS total_remaining_amounts ${filteredInvoices}`,
          readInvoiceFilter(c),
        ),
      ),
    )
    .get('/api/v2/invoices/invoices_for_selection_and_sending', refusesWith('failedError'), (c) =>
      c.json({ success: true, invoices: db.all<InvoiceRow>(list, readInvoiceFilter(c)).map(toInvoice) }),
    )
    .get('/api/v2/invoices/:id', (c) => c.json({ invoice: findInvoice(db, c) }));
