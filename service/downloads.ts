/*
 * Creates report files on request and lists them for the user who asked. A request passes through
 * the kind of report, the user's right to it and the filter before the report is written, saved
 * and recorded in `download_file`. The response to the request doesn't contain the file; the
 * client finds its address in the list. Both routes share that table, where a row without a file
 * counts as pending.
 */
import { type Context, routes, type User } from './context.ts';
import { excelType } from './excel.ts';
import { fileAddress, saveFile } from './files.ts';
import { type Body, day, readBody } from './input.ts';
import { pageOf } from './paging.ts';
import { Refusal, refusesWith } from './refusal.ts';
import { type ReportFilter, reportKinds, rightFor, writeReport } from './reports.ts';
import { may } from './session.ts';
import { dayOf } from './time.ts';

/**
 * The keys are the values of a report kind's `ending`, which serves both to look up the content
 * type and as the ending of the saved file. A new ending needs an entry here.
 */
const types = { pdf: 'application/pdf', xlsx: excelType };

interface DownloadRow {
  id: number;
  /**
   * Null means that there is no file yet: the list then shows the row as "Being prepared" and not
   * completed.
   */
  file: string | null;
  [field: string]: unknown;
}

/** Empty texts and missing fields all mean that nothing is left out. */
const chosen = (value: unknown) => (value === undefined || value === '' || value === null ? null : String(value));
/**
 * Tests for a missing value before converting, because `Number('')` and `Number(null)` are both 0.
 * A real 0 is kept, so a `max_due_amount` of 0 stays a limit and isn't taken for "no limit".
 */
const chosenNumber = (value: unknown) => (chosen(value) === null ? null : Number(value));

/**
 * The dairy comes from the signed-in user and never from the body, so a request can't name another
 * one. Missing or empty dates become `today`, which makes a request without dates a report on one
 * day.
 */
export function readReportFilter(body: Body, { dairy_id }: User, today: string): ReportFilter {
  const other = (body.other ?? {}) as Body;
  // `db_id` wins over `expense_by_id` unless it is null or missing. An empty `db_id` still wins,
  // and then means every delivery person.
  return {
    dairy: dairy_id,
    from: day(body.start_date || today, 'Start date'),
    to: day(body.end_date || today, 'End date'),
    deliveryPerson: chosenNumber(body.db_id ?? other.expense_by_id),
    customer: chosenNumber(body.c_id),
    group: chosenNumber(body.sales_group_id),
    product: chosenNumber(other.milkman_product_id),
    shift: chosen(other.shift),
    mode: chosen(other.pay_mode),
    remark: chosen(other.remark),
    status: chosen(other.status),
    category: chosenNumber(other.expense_category_id),
    maxDue: chosenNumber(other.max_due_amount),
  };
}

/** Report files: asked for here, fetched from the list of downloads. */
export const downloads = ({ db, now, pageSize }: Context) =>
  routes()
    .post('/api/v1/download_files/download_req', refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const kind = reportKinds.get(String(body.req_type));
      if (!kind) throw new Refusal('This kind of file is unknown');
      // The right depends on the kind of report, so this can't be checked before the kind is
      // known. It comes before anything is read for the report.
      if (!may(c.var.user, rightFor(kind.report))) throw new Refusal('You are not allowed to see this report');
      const filter = readReportFilter(body, c.var.user, dayOf(now()));
      // Needed just for the name in the list. Without a chosen customer the parameter is null, `id
      // = NULL` matches no row, and the name becomes "All customers".
      const customer = db.get<{ name: string }>('SELECT name FROM customer WHERE id = ? AND dairy_id = ?', filter.customer, filter.dairy);
      const content = await writeReport(db, kind, filter);
      // `saveFile` runs while the values are being put together, so the file is stored before the
      // row that refers to it exists.
      db.insert('download_file', {
        user_id: c.var.user.id,
        req_type: body.req_type,
        customer_name: customer?.name ?? 'All customers',
        start_date: filter.from,
        end_date: filter.to,
        created_at: now().toISOString(),
        file: saveFile(db, content, types[kind.ending], kind.ending),
      });
      return c.json({ error: false });
    })
    .get('/api/v1/download_files', (c) => {
      const { rows, meta } = pageOf<DownloadRow>(
        { db, pageSize },
        c,
        'SELECT id, customer_name, req_type, file, created_at, start_date, end_date FROM download_file WHERE user_id = ? ORDER BY id DESC',
        c.var.user.id,
      );
      // `count(file)` skips nulls. With 3 rows of which 1 has no file, this gives 1 pending and 2
      // completed. It covers all of the user's rows, not just the current page.
      const counts = db.get<object>(
        'SELECT count(*) - count(file) AS pending, count(file) AS completed FROM download_file WHERE user_id = ?',
        c.var.user.id,
      );
      return c.json({
        download_files: rows.map(({ file, ...row }) => ({
          ...row,
          completed: Boolean(file),
          download_url: fileAddress(c, file),
          status_text: file ? 'Ready' : 'Being prepared',
        })),
        meta,
        ...counts,
      });
    });
