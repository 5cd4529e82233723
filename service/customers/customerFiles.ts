/*
 * Has a sheet drawn for the request and answers with an address to download it from, not with the
 * file itself.
 */
import { type Context, routes } from '../context.ts';
import { paperUrl } from '../files.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import type * as papers from './papers.ts';

const draw = drawInWorker<typeof papers>('customers');

/** Excel files: the list of customers, and a template for uploading new ones. */
export const customerFiles = ({ db, now }: Context) =>
  routes()
    .get('/public/download_mbc_details', refusesWith('failedMessage'), ownerOnly, async (c) => {
      // Only the exact text 'false' switches from active customers to the others. A missing
      // parameter counts as active, and a missing delivery person is passed on as ''.
      const { active, delivery_boy_id = '' } = c.req.query();
      const sheet = await draw(db, 'customers', c.var.user.dairy_id, active !== 'false', delivery_boy_id);
      return c.json({ success: true, file_url: paperUrl({ db, now }, c, sheet) });
    })
    .post('/api/v1/customers/export_customer_upload_template', refusesWith('failedErrors'), ownerOnly, async (c) =>
      c.json({ success: true, download_file_url: paperUrl({ db, now }, c, await draw(db, 'uploadTemplate')) }),
    );
