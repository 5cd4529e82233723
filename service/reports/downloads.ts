import type { Context as Call } from 'hono';
import { invoiceFiles } from '../billing/invoiceFiles.ts';
import { readInvoiceFilter, withDays } from '../billing/invoiceRecords.ts';
import { type Context, type Env, routes, type User } from '../context.ts';
import type { Database } from '../database.ts';
import { fileAddress, saveFile } from '../files.ts';
import { type Body, day, readBody } from '../input.ts';
import { pageOf } from '../paging.ts';
import { excelType } from '../papers/excel.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { may } from '../session.ts';
import { dayOf } from '../time.ts';
import { writeDues } from './dues.ts';
import { type ReportFilter, reportKinds, rightFor, writeReport } from './reports.ts';
import { readSalesFilter } from './sales.ts';
import { salesFiles } from './salesFiles.ts';

const types = { pdf: 'application/pdf', xlsx: excelType };

interface DownloadRow {
  id: number;
  file: string | null;
  status: keyof typeof statusText;
}

/** Empty texts and missing fields all mean that nothing is left out. */
const chosen = (value: unknown) => (value === undefined || value === '' || value === null ? null : String(value));
const chosenNumber = (value: unknown) => (chosen(value) === null ? null : Number(value));

/** Without dates a report covers everything. */
export function readReportFilter(db: Database, body: Body, { dairy_id }: User, today: string): ReportFilter {
  const other = (body.other ?? {}) as Body;
  const firstDay = () => db.get<{ day: string }>('SELECT min(created_on) AS day FROM customer WHERE dairy_id = ?', dairy_id)?.day ?? today;
  return {
    dairy: dairy_id,
    from: day(body.start_date || firstDay(), 'Start date'),
    to: day(body.end_date || today, 'End date'),
    deliveryPerson: chosenNumber(body.db_id ?? other.expense_by_id),
    customer: chosenNumber(body.c_id),
    group: chosenNumber(body.sales_group_id),
    product: chosenNumber(other.milkman_product_id),
    shift: chosen(other.shift),
    mode: chosen(other.pay_mode),
    remark: chosen(other.remark),
    status: chosen(other.status ?? other.invoice_status),
    category: chosenNumber(other.expense_category_id),
    maxDue: chosenNumber(other.max_due_amount),
  };
}

type File = { filter: Pick<ReportFilter, 'from' | 'to' | 'customer'>; ending: keyof typeof types; write: () => Promise<Buffer> };

/** Checks what a request asks for before anything is drawn. */
function readRequest(db: Database, c: Call<Env>, body: Body, today: string): File {
  const type = String(body.req_type);
  const { user } = c.var;
  const check = (right: string) => {
    if (!may(user, right)) throw new Refusal('You are not allowed to see this report');
  };
  const sales = salesFiles.get(type);
  if (sales) {
    check('can_see_delivery_report');
    const other = (body.other ?? {}) as Body;
    const filter = readSalesFilter(db, c, {
      from: body.start_date,
      to: body.end_date,
      customer: body.c_id,
      group: body.sales_group_id,
      person: body.db_id,
      product: other.milkman_product_id,
      shift: other.shift,
      himself: other.show_record_deliveryed_by_db,
    });
    return { filter, ending: sales.ending, write: () => sales.write(db, filter) };
  }
  const invoices = invoiceFiles.get(type);
  if (invoices) {
    const other = (body.other ?? {}) as Body;
    const filter = withDays(
      db,
      readInvoiceFilter(user.dairy_id, {
        from: body.start_date,
        to: body.end_date,
        customer: body.c_id,
        deliveryPerson: body.db_id,
        group: body.sales_group_id,
        status: other.invoice_status,
        maxDue: other.max_due_amount,
      }),
    );
    return {
      filter: { ...filter, customer: Number(filter.customer) || null },
      ending: invoices.ending,
      write: () => invoices.write(db, filter, today),
    };
  }
  if (type === 'due_list_report_file') {
    check('can_see_payment_details');
    const lastDay = day(body.end_date, 'Till date');
    return { filter: { from: lastDay, to: lastDay, customer: null }, ending: 'pdf', write: () => writeDues(db, user, lastDay) };
  }
  const kind = reportKinds.get(type);
  if (!kind) throw new Refusal('This kind of file is unknown');
  check(rightFor(kind.report));
  const filter = readReportFilter(db, body, user, today);
  return { filter, ending: kind.ending, write: () => writeReport(db, kind, filter) };
}

const listed = `
  SELECT id, customer_name, req_type, created_at, start_date, end_date, file,
    CASE WHEN file = '' THEN 'failed' WHEN file IS NULL OR created_at > :ready THEN 'pending' ELSE 'completed' END AS status
  FROM download_file WHERE user_id = :user`;

const statusText = { pending: 'Being prepared', completed: 'Ready', failed: 'Could not be prepared' };

/** Report files: asked for here, fetched from the list of downloads. */
export const downloads = ({ db, now, pageSize, preparation }: Context) => {
  // Whatever was being drawn when the service ended will not come any more.
  db.run("UPDATE download_file SET file = '' WHERE file IS NULL");

  const customerName = (id: number | null, dairy: number) =>
    db.get<{ name: string }>('SELECT name FROM customer WHERE id = ? AND dairy_id = ?', id, dairy)?.name;

  async function prepare(id: number, { ending, write }: File) {
    try {
      db.update('download_file', id, { file: saveFile(db, await write(), types[ending], ending) });
    } catch (error) {
      if (!db.isOpen) return;
      console.error('A report file could not be drawn', error);
      db.update('download_file', id, { file: '' });
    }
  }

  return routes()
    .post('/api/v1/download_files/download_req', refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const file = readRequest(db, c, body, dayOf(now()));
      const { from, to, customer } = file.filter;
      const id = db.insert('download_file', {
        user_id: c.var.user.id,
        req_type: body.req_type,
        customer_name: customerName(customer, c.var.user.dairy_id) ?? 'All customers',
        start_date: from,
        end_date: to,
        created_at: now().toISOString(),
      });
      void prepare(id, file);
      return c.json({ error: false });
    })
    .get('/api/v1/download_files', (c) => {
      const mine = { user: c.var.user.id, ready: new Date(now().getTime() - preparation).toISOString() };
      const { rows, meta } = pageOf<DownloadRow>({ db, pageSize }, c, `${listed} ORDER BY id DESC`, mine);
      const counts = db.get<object>(
        `SELECT count(*) FILTER (WHERE status = 'pending') AS pending, count(*) FILTER (WHERE status = 'completed') AS completed FROM (${listed})`,
        mine,
      );
      return c.json({
        download_files: rows.map(({ file, status, ...row }) => ({
          ...row,
          completed: status === 'completed',
          download_url: status === 'completed' ? fileAddress(c, file) : '',
          status_text: statusText[status],
        })),
        meta,
        ...counts,
      });
    });
};
