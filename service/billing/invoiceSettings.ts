/*
 * Reads and changes the row of `invoice_setting` that has the id of the user's dairy. Saving first
 * turns the request body into columns with `readSetting`, and a QR code into its text plus a
 * stored picture with `readCode`, before one update writes them together. Reading goes the other
 * way: flags become booleans and the picture becomes a link. The sample formats are drawn in a
 * worker, on a route of their own.
 */
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl, saveFile, sendPaper } from '../files.ts';
import { type Body, flag, ifGiven, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { flags, type InvoiceSetting, texts } from './invoiceHead.ts';
import type * as papers from './papers.ts';

const draw = drawInWorker<typeof papers>('billing');

/** Fields that a request leaves out stay as they are. */
function readSetting(body: Body) {
  const size = ifGiven(body.table_font_size, (value) => requiredAmount(value, 'Table font size', { min: 8, decimals: 0 }));
  // `size` is undefined when the field is left out, so the upper bound matters just for a given
  // number: 30 passes, 31 is refused.
  if (size && size > 30) throw new Refusal('Table font size must be 30 or less');
  return {
    ...Object.fromEntries(flags.map((name) => [name, ifGiven(body[name], flag)])),
    ...Object.fromEntries(
      Object.entries(texts).map(([name, max]) => [name, ifGiven(body[name], (value) => text(value ?? '', name, { max }))]),
    ),
    table_font_size: size,
    detail_invoice_format: ifGiven(body.detail_invoice_format, (value) => oneOf(value, ['pc1', 'pc2'], 'Detail invoice format')),
  };
}

/** Also stores the code as a picture, for the app and the invoices. */
async function readCode(db: Database, code: unknown) {
  const qr_code = text(code, 'QR code', { min: 1, max: 1000 });
  const { default: qr } = await import('qrcode');
  const picture = await qr.toBuffer(qr_code, { width: 400, margin: 2 }).catch(() => {
    // For example half an emoji, or too many Indian letters.
    throw new Refusal('This text cannot be a QR code');
  });
  return { qr_code, qr_picture: saveFile(db, picture, 'image/png', 'png') };
}

/** Settings for the content of invoices and for payment methods. Only the owner has access. */
export const invoiceSettings = ({ db }: Context) => {
  const path = '/api/v1/invoice_settings';
  return routes()
    .get('/invoice-formats.pdf', async (c) => sendPaper(c, await draw(db, 'invoiceFormats')))
    .get(path, ownerOnly, (c) => {
      // `id` and `qr_code` are taken out of the answer, and `qr_picture` leaves as `qr_code_url`.
      const { id, qr_code, qr_picture, ...setting } = db.get(
        'SELECT * FROM invoice_setting WHERE id = ?',
        c.var.user.dairy_id,
      ) as InvoiceSetting;
      return c.json({
        ...setting,
        ...Object.fromEntries(flags.map((name) => [name, Boolean(setting[name])])),
        qr_code_url: fileUrl(c, qr_picture),
        sample_format: new URL('/invoice-formats.pdf', c.req.url).href,
      });
    })
    .put(path, refusesWith('message'), ownerOnly, async (c) => {
      const { qr_code, ...body } = await readBody(c.req, 'invoice_settings');
      // `readCode` is awaited while the new values are still being built, so a refused code stops
      // the request before the update, and the other fields stay unchanged too. Without a
      // `qr_code` in the body, both of its columns are left alone.
      db.update('invoice_setting', c.var.user.dairy_id, {
        ...readSetting(body),
        ...(qr_code === undefined ? {} : await readCode(db, qr_code)),
      });
      return c.json({ error: false });
    })
    .delete(`${path}/remove_qrcode`, refusesWith('messages'), ownerOnly, (c) => {
      // The text and its picture are cleared together, so neither outlives the other.
      db.update('invoice_setting', c.var.user.dairy_id, { qr_code: '', qr_picture: '' });
      return c.json({ error: false });
    });
};
