// Measures for how long one request blocks all others, in a dairy with 5,000 customers and a year of data.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import dayjs from 'dayjs';
import { plan } from '../../service/schedules/plan.ts';
import { createService, type Service } from '../../service/service.ts';
import { tokensOf } from '../../service/testService.ts';

const CUSTOMERS = 5000;
const WANTED = 200;

const now = new Date('2027-01-01T06:00:00Z');
const day = (ago: number) => dayjs('2027-01-01').subtract(ago, 'day').format('YYYY-MM-DD');
const year = `start_date=${day(364)}&end_date=${day(0)}`;
const reports = '/api/v1/buyer_customer_orders';

const requests: [name: string, path: string, body?: object][] = [
  ['Customers', '/api/v1/customers/active_customers'],
  ['A round', `/api/v2/customers/product_deliveries?order_date=${day(0)}&shift=m`],
  ['Unpaid invoices', '/api/v2/invoices?invoice_status=unpaid'],
  ['Total of all invoices', '/api/v2/invoices/invoices_total'],
  ['Invoices to send', `/api/v2/invoices/invoices_for_selection_and_sending?${year}`],
  ['Dues', '/api/v1/due_list_reports', { till_date: day(0) }],
  ['Accounts of a year', `${reports}/monthly_order_history?${year}`],
  ['Sales of a year, by day', `${reports}/monthly_product_history?${year}&detail=true`],
  ['Days without milk', `/api/v1/customers/buyer_customer_holidays/leave_report?${year}`],
  ['Bottles of a year', `/api/v1/bottle_managements/list?${year}`],
];

/** Adds ten months to the demo's two, with deliveries by schedule and a monthly payment by each customer. */
function addYear(db: Service['db']) {
  // The inserts change the indexes in thousands of places, which is much faster in a large cache.
  db.run('PRAGMA cache_size = -400000');
  db.run('UPDATE schedule SET start_date = ? WHERE customer_id <= ?', day(364), CUSTOMERS);
  for (let ago = 364; ago > 60; ago--)
    db.transaction(() => {
      db.run(
        `INSERT INTO delivery (customer_id, product_id, date, shift, quantity, rate)
         SELECT customer_id, product_id, date, shift, quantity, rate FROM (${plan}) WHERE NOT on_leave`,
        JSON.stringify([day(ago)]),
        1,
      );
      db.run(
        "INSERT INTO payment (customer_id, date, amount, mode) SELECT id, ?, 1800, 'ca' FROM customer WHERE dairy_id = 1 AND id % 30 = ?",
        day(ago),
        ago % 30,
      );
    });
}

/** The CPU time of this thread in milliseconds, which doesn't depend on other load on the machine. */
const cpuTime = () => {
  const { user, system } = process.threadCpuUsage();
  return (user + system) / 1000;
};

/** Returns the longest time for which no other request got a turn. */
async function longestBlock(work: () => Promise<unknown>) {
  let [last, longest, isOver] = [cpuTime(), 0, false];
  const look = () => {
    const time = cpuTime();
    longest = Math.max(longest, time - last);
    last = time;
    if (!isOver) setImmediate(look);
  };
  setImmediate(look);
  await work();
  isOver = true;
  look();
  return longest;
}

export async function benchLargeDairy() {
  const folder = mkdtempSync(join(tmpdir(), 'dairy-'));
  // In a file, as with `npm start`, since other threads can't query a database in memory.
  const service = createService({ file: join(folder, 'service.db'), customers: CUSTOMERS, now: () => now });
  addYear(service.db);
  const signIn = { mobile_no: '9000000001', password: 'dairy-demo' };
  const { headers } = await service.request('/api/v1/auth/sign_in', { method: 'POST', body: JSON.stringify(signIn) });
  const tokens = tokensOf(headers);

  console.log(`\nA year of ${CUSTOMERS} customers: how long a request blocks the others (wanted: ${WANTED} ms)`);
  for (const [name, path, body] of requests) {
    const send = async () => {
      const response = await service.request(path, { method: body ? 'POST' : 'GET', headers: tokens, body: body && JSON.stringify(body) });
      if (!response.ok) throw new Error(`${name}: ${response.status}`);
      await response.text();
    };
    const times = [await longestBlock(send), await longestBlock(send)];
    console.log(
      `${name.padEnd(28)}${Math.min(...times)
        .toFixed(0)
        .padStart(6)} ms`,
    );
  }
  service.close();
  rmSync(folder, { recursive: true });
}
