/*
 * Takes requests for report files, draws the files in the background and lists them for the user
 * who asked. A request becomes a row in download_file without a file, and `prepare` fills it in
 * later. The list derives its status from that column and from the age of the row, so nothing else
 * has to record the progress.
 */
import { invoiceFiles } from '../billing/invoiceFiles.ts';
import { paymentFiles } from '../billing/paymentFiles.ts';
import { type Context, routes } from '../context.ts';
import { expenseFiles } from '../expenses/expenseFiles.ts';
import { fileUrl, savePaper } from '../files.ts';
import { type Body, readBody } from '../input.ts';
import { pageOf } from '../paging.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { dayOf } from '../time.ts';
import { dueFiles } from './dues.ts';
import type { ReportFile } from './reportFile.ts';
import { salesFiles } from './salesFiles.ts';

interface DownloadRow {
  id: number;
  /**
   * Null until `prepare` is done, empty after a failure, otherwise what `savePaper` returned.
   */
  file: string | null;
  status: keyof typeof statusText;
}

/** Every report file that the app can request. Each is defined in the feature that has its data. */
const reportFiles = new Map(Object.entries({ ...salesFiles, ...invoiceFiles, ...paymentFiles, ...dueFiles, ...expenseFiles }));

/**
 * The failed case comes first, so a failure shows at once. A finished file stays pending until it
 * is old enough: with a `preparation` of 60000 ms, one requested at 10:04:30 is still pending at
 * 10:05:00. ISO times in UTC sort correctly as text.
 */
const listed = `
  SELECT id, customer_name, req_type, created_at, start_date, end_date, file,
    CASE WHEN file = '' THEN 'failed' WHEN file IS NULL OR created_at > :ready THEN 'pending' ELSE 'completed' END AS status
  FROM download_file WHERE user_id = :user`;

const statusText = { pending: 'Being prepared', completed: 'Ready', failed: 'Could not be prepared' };

/** Report files. They are requested here, prepared in the background and listed as downloads. */
export const downloads = ({ db, now, pageSize, preparation }: Context) => {
  // Files that were being drawn when the service stopped will never be finished.
  db.run("UPDATE download_file SET file = '' WHERE file IS NULL");

  const customerName = (id: number | null, dairy: number) =>
    db.get<{ name: string }>('SELECT name FROM customer WHERE id = ? AND dairy_id = ?', id, dairy)?.name;

  // Catches errors of drawing and saving, because a rejected `lastPrepared` would make the files
  // of all later requests be skipped.
  async function prepare(id: number, { write }: ReportFile) {
    try {
      db.update('download_file', id, { file: savePaper(db, await write()) });
    } catch (error) {
      // A closed database cannot store the failure. The row keeps its null, which the next start
      // turns into a failure.
      if (!db.isOpen) return;
      console.error('A report file could not be drawn', error);
      db.update('download_file', id, { file: '' });
    }
  }

  // Prepare one file after the other, to keep threads free for files that a user is waiting for.
  let lastPrepared = Promise.resolve();

  return routes()
    .post('/api/v1/download_files/download_req', refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const read = reportFiles.get(String(body.req_type));
      if (!read) throw new Refusal('This kind of file does not exist');
      // Runs before the row is inserted, so a refused filter or permission reaches the user and
      // leaves no entry in the list. Only `write` is put off.
      const file = read({ db, c, body, other: (body.other ?? {}) as Body, today: dayOf(now()) });
      const { from, to, customer } = file.filter;
      const id = db.insert('download_file', {
        user_id: c.var.user.id,
        req_type: body.req_type,
        customer_name: file.about || customerName(customer, c.var.user.dairy_id) || 'All customers',
        start_date: from,
        end_date: to,
        created_at: now().toISOString(),
      });
      // Not awaited, so the answer does not wait for the drawing.
      lastPrepared = lastPrepared.then(() => prepare(id, file));
      return c.json({ error: false });
    })
    .get('/api/v1/download_files', (c) => {
      const mine = { user: c.var.user.id, ready: new Date(now().getTime() - preparation).toISOString() };
      const { rows, meta } = pageOf<DownloadRow>({ db, pageSize }, c, `${listed} ORDER BY id DESC`, mine);
      // Counts the rows of all pages, not just the current one. Failed files are in neither count.
      const counts = db.get<object>(
        `SELECT count(*) FILTER (WHERE status = 'pending') AS pending, count(*) FILTER (WHERE status = 'completed') AS completed FROM (${listed})`,
        mine,
      );
      return c.json({
        download_files: rows.map(({ file, status, ...row }) => ({
          ...row,
          completed: status === 'completed',
          download_url: status === 'completed' ? fileUrl(c, file) : '',
          status_text: statusText[status],
        })),
        meta,
        ...counts,
      });
    });
};
