/*
 * Serves invoices to the app as lists, totals, messages, receipts and files, and to customers
 * through a link. Routes that name an invoice go through `own` or `ownIds`, which tie it to the
 * caller's dairy, and those that send something also check the customer with `toSend`. Invoices
 * returned as JSON pass `forUser`, which handles the mobile number. PDF files and sheets are drawn
 * in a worker from ids and plain values, and long loops pause so that other requests get their
 * turn.
 */
import { setImmediate } from 'node:timers/promises';
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import { paperUrl, sendPaper } from '../files.ts';
import { oneOf, readBody } from '../input.ts';
import { sendSms } from '../messaging/smsSending.ts';
import { pageInWorker, pageOf } from '../paging.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { ownId, ownIds } from '../records.ts';
import { notFound, Refusal, refusesWith } from '../refusal.ts';
import { randomToken } from '../secrets.ts';
import { seesNumbers } from '../session.ts';
import { dayOf, dayText } from '../time.ts';
import type { Invoice, InvoiceType } from './invoice.ts';
import { invoiceHead } from './invoiceHead.ts';
import {
  billsOf,
  findInvoice,
  type InvoiceRow,
  invoiceIdList,
  invoiceList,
  invoicesToSend,
  invoiceTotals,
  readInvoiceFilter,
  toInvoice,
} from './invoiceRecords.ts';
import { invoiceMessage, invoiceReceipt } from './invoiceTexts.ts';
import type * as papers from './papers.ts';

const draw = drawInWorker<typeof papers>('billing');

const readType = (value: unknown): InvoiceType => oneOf(value, ['summary', 'detailed'], 'Invoice type');

function readFilter(c: Call<Env>) {
  const query = c.req.query();
  return readInvoiceFilter(c.var.user.dairy_id, {
    from: query.start_date,
    to: query.end_date,
    customer: query.customer_id,
    person: query.delivery_boy_id,
    group: query.sales_group_id,
    status: query.invoice_status,
    maxDue: query.max_due,
  });
}

/**
 * Takes the request first and the invoice second, so that the result can be handed straight to
 * `map`.
 */
const forUser = (c: Call<Env>) => (invoice: Invoice) => hideNumber(c.var.user, invoice);

/** Invoices for a month or half a month. */
export const invoices = ({ db, now, pageSize }: Context) => {
  // The id is checked against the caller's dairy before the invoice is loaded, and a missing
  // invoice ends the request, so callers can use the result without testing it.
  function own(c: Call<Env>, named: unknown): Invoice {
    const invoice = findInvoice(db, ownId(db, 'invoice', c, named));
    if (!invoice) throw notFound('invoice');
    return invoice;
  }
  /** Like `own`, but refuses deleted customers, who get no more messages. */
  function toSend(c: Call<Env>, named: unknown): Invoice {
    const invoice = own(c, named);
    ownId(db, 'customer', c, invoice.customer_id);
    return invoice;
  }
  // Falls back to the invoice without sales if `billsOf` returns nothing for it, so messages and
  // receipts still show its amounts.
  const billOf = (invoice: Invoice) => billsOf(db, [invoice])[0] ?? { invoice, sales: [] };

  /** Returns a link that always shows the current state of the invoice. */
  function linkTo(c: Call<Env>, id: number) {
    // SMS apps leave out a hyphen at the end of a link.
    db.run('UPDATE invoice SET link = ? WHERE id = ? AND link IS NULL', randomToken().replace(/-$/, '_'), id);
    // Reads the link back instead of using the new token, because the update above changes nothing
    // when the invoice already has one. A link sent earlier therefore keeps working, and sending
    // again repeats it.
    const { link } = db.get<{ link: string }>('SELECT link FROM invoice WHERE id = ?', id) ?? {};
    return new URL(`/invoice/${link}`, c.req.url).href;
  }

  return routes()
    .get('/api/v2/invoices', async (c) => {
      const filter = readFilter(c);
      // With a status or a highest due, a worker searches and pages whole invoice rows. Otherwise
      // a page of ids is enough, and each invoice on it is looked up by itself.
      if (filter.status || filter.maxDue) {
        const { rows, meta } = await pageInWorker<InvoiceRow>({ db, pageSize }, c, invoiceList, filter);
        return c.json({ invoices: rows.map(toInvoice).map(forUser(c)), meta });
      }
      const { rows, meta } = pageOf<{ id: number }>({ db, pageSize }, c, invoiceIdList, filter);
      // `?? []` together with `flatMap` drops an id whose invoice isn't found, instead of putting
      // undefined into the list.
      return c.json({ invoices: rows.flatMap(({ id }) => findInvoice(db, id) ?? []).map(forUser(c)), meta });
    })
    .get('/api/v2/invoices/invoices_total', async (c) => c.json(await invoiceTotals(db, readFilter(c))))
    .get('/api/v2/invoices/invoices_for_selection_and_sending', refusesWith('failedError'), async (c) => {
      const found = (await invoicesToSend(db, readFilter(c))).map(forUser(c));
      // Let other requests run before a whole year of invoices is converted to JSON.
      await setImmediate();
      return c.json({ success: true, invoices: found });
    })
    .get('/api/v2/invoices/:id', (c) => c.json({ invoice: forUser(c)(own(c, c.req.param('id'))) }))
    .get('/api/v2/invoices/:id/text_invoice_message', (c) =>
      c.json({ message: invoiceMessage(invoiceHead(db, c.var.user.dairy_id), billOf(toSend(c, c.req.param('id')))) }),
    )
    .post('/api/v2/invoices/:id/for_thermal_print', async (c) => {
      const type = readType((await readBody(c.req)).invoice_type);
      return c.json({ print_data: invoiceReceipt(invoiceHead(db, c.var.user.dairy_id), billOf(own(c, c.req.param('id'))), type) });
    })
    .get('/api/v1/download_files/download_invoice', async (c) => {
      const { invoice_id, invoice_type, invoice_format } = c.req.query();
      // `own` has to come before both kinds of drawing. The sheet gets just the invoice id and no
      // dairy, so this is where the dairy is checked.
      const { invoice } = billOf(own(c, invoice_id));
      const type = readType(invoice_type);
      const filename = (extension: string) => `Invoice ${invoice.invoice_number} ${invoice.customer_name}.${extension}`;
      if (oneOf(invoice_format, ['pdf', 'excel'], 'Invoice format') === 'excel') {
        const sheet = await draw(db, 'invoiceSheet', invoice.invoice_id, type);
        return c.json({ file_url: paperUrl({ db, now }, c, sheet), filename: filename('xlsx') });
      }
      const { user } = c.var;
      // Worked out here because the worker receives plain values and not the request or its user.
      const withNumbers = seesNumbers(user);
      const paper = await draw(db, 'invoice', user.dairy_id, invoice.invoice_id, type, dayOf(now()), withNumbers);
      return c.json({ file_url: paperUrl({ db, now }, c, paper), filename: filename('pdf') });
    })
    .post('/api/v2/web_sms_invoices', refusesWith('errors'), async (c) => {
      const chosen = ownIds(db, 'invoice', c, (await readBody(c.req, 'web_sms_invoice')).invoice_ids);
      if (!chosen.length) throw new Refusal('Please choose an invoice');
      // The invoices are gathered before the first link or message is written. One deleted
      // customer among them refuses the whole request, and nobody gets an SMS.
      const found: Invoice[] = [];
      for (const id of chosen) {
        found.push(toSend(c, id));
        // There may be thousands, so let other requests run in between.
        await setImmediate();
      }
      // Nothing is awaited in here, so no other request can run in the middle of the transaction.
      // The pauses belong to the loop above for the same reason. Links and messages are stored
      // together, so a message can't be kept without the link it contains.
      db.transaction(() => {
        const messages = found.map(({ invoice_id, customer_id, invoice_number, end_date, amount_to_pay }) => {
          const text = `Invoice #${invoice_number} until ${dayText(end_date)}: Rs. ${amount_to_pay} to pay. ${linkTo(c, invoice_id)}`;
          return { customer_id, text, isInvoice: true };
        });
        sendSms({ db, now }, c.var.user.dairy_id, messages);
      });
      return c.json({ error: false });
    })
    .get('/invoice/:link', async (c) => {
      // There is no signed-in user on this route. The token picks the invoice, and the dairy comes
      // from the row found with it.
      const found = db.get<{ id: number; dairy_id: number }>('SELECT id, dairy_id FROM invoice WHERE link = ?', c.req.param('link'));
      if (!found) return c.notFound();
      // Without the customer's number, since delivery persons who may not see numbers can open this link from the SMS log.
      return sendPaper(c, await draw(db, 'invoice', found.dairy_id, found.id, 'detailed', dayOf(now()), false));
    });
};
