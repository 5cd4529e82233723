/*
 * Checks that a service with a database file gives the same answers as one started without a file.
 * Both get the same clock and their own signed-in owner, and each path is requested from both and
 * compared. After that, a payment must show in the very next total of the service with the file,
 * and a failing query must reject.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { start } from './testService.ts';

/**
 * Both services see the same fixed moment, so results that depend on today's date can be compared.
 */
const now = () => new Date('2027-01-05T08:00:00Z');
const days = 'start_date=2026-12-01&end_date=2027-01-05';

test('queries in worker threads return the same results, including data that was just saved', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'dairy-'));
  const [inFile, inMemory] = [start({ now, file: join(folder, 'service.db') }), start({ now })];
  const owners = [await inFile.signIn(), await inMemory.signIn()];
  const responses = (path: string) => Promise.all(owners.map(async (owner) => (await owner('GET', path)).data));
  try {
    const paths = [
      '/api/v2/invoices?invoice_status=unpaid',
      '/api/v2/invoices/invoices_total',
      `/api/v2/invoices/invoices_for_selection_and_sending?${days}`,
      `/api/v1/customers/buyer_customer_holidays/leave_report?${days}`,
      `/api/v1/buyer_customer_orders/monthly_order_history?${days}`,
      `/api/v1/bottle_managements/list?${days}`,
    ];
    // All at once, which is more than there are threads.
    for (const [found, expected] of await Promise.all(paths.map(responses))) expect(found).toEqual(expected);

    const total = async () => (await responses('/api/v2/invoices/invoices_total'))[0]?.total_remaining_amounts as number;
    const before = await total();
    // Only the service with the file gets the payment. `total` reads index 0, the same service, so
    // the difference is exactly this payment.
    await owners[0]?.('POST', '/api/v1/customers/4/payments', { paid: '20.25' });
    expect(before - (await total())).toBeCloseTo(20.25);
    await expect(inFile.db.allInWorker('SELECT 1 FROM nowhere')).rejects.toThrow('no such table');
  } finally {
    // The database closes before its folder is removed, because some systems refuse to delete an
    // open file.
    inFile.close();
    rmSync(folder, { recursive: true });
  }
});
