/*
 * Checks the purchase reports against a small set of purchases whose sums can be worked out by
 * hand. Each test calls begin for a fresh service with those seven purchases, and then reads the
 * reports through the API, apart from the single page accounts, which are computed directly. The
 * same figures are expected in the summary, the files' source data and the prints, so a change to
 * a purchase in begin alters the numbers in several tests.
 */
import type { MilkPurchase } from '../../src/core/slices/milkCollection/buyMilkDetailReport.ts';
import type { SellerPurchaseSummary } from '../../src/core/slices/milkCollection/buyMilkReport.ts';
import { start } from '../testService.ts';
import { allAccounts } from './purchaseReports.ts';

const P = '/api/v1/milk_collection/milk_collections';
const prints = '/api/v1/milk_collection/print_reports';
/**
 * The start is a moment in UTC that is midnight of 1 January at five and a half hours ahead. The
 * purchase of 31 December must therefore fall before the period.
 */
const january = 'start_date=2026-12-31T18:30:00.000Z&end_date=2027-01-31';

interface Details {
  milk_collections: MilkPurchase[];
  meta: Record<string, number | null>;
}

/** The first seller brings cow's milk, the fourth that of cows and buffaloes; the third is paid a fixed price. */
async function begin() {
  // The service reads this variable through its now function, so wait can move its clock while it
  // runs.
  let time = new Date('2027-01-20T06:00:00Z');
  // With three to a page, the six purchases of January fill two pages of the detail report.
  const service = start({ pageSize: 3, now: () => time });
  const { db } = service;
  for (const table of ['milk_purchase', 'seller_payment']) db.run(`DELETE FROM ${table}`);
  // The fields in milk are spread last, so they replace the fixed price type and, where given, the
  // calculated amount.
  const buy = (seller_id: number, product: string, date: string, shift: string, quantity: number, rate: number, milk: object = {}) =>
    db.insert('milk_purchase', {
      seller_id,
      seller_product_id: db.get<{ id: number }>(
        'SELECT seller_product.id FROM seller_product JOIN product ON product.id = product_id WHERE seller_id = ? AND product_name = ?',
        seller_id,
        product,
      )?.id,
      buy_type: 'fix_rate',
      ...{ date, shift, quantity, rate, amount: quantity * rate, ...milk },
    });
  // Lies one day before the period, so its 99 shows up as past due and not among the purchases.
  buy(1, 'Cow Milk', '2026-12-31', 'evening', 1, 99);
  buy(1, 'Cow Milk', '2027-01-01', 'morning', 10, 40, { fat: 4, snf: 8.5, milk_type: 'cow', buy_type: 'fat_snf' });
  buy(1, 'Cow Milk', '2027-01-31', 'evening', 30, 42, { fat: 4.4, snf: 8.7, milk_type: 'cow', buy_type: 'fat_snf' });
  buy(3, 'Cow Milk', '2027-01-05', 'morning', 5, 36);
  buy(4, 'Cow Milk', '2027-01-05', 'evening', 2, 38, { fat: 4, snf: 8.5, milk_type: 'cow', buy_type: 'fat_snf' });
  buy(4, 'Buffalo Milk', '2027-01-05', 'evening', 4, 52, { fat: 6.5, snf: 9, milk_type: 'buffalo', buy_type: 'fat_snf' });
  // 3 * 48.7512 is 146.2536, so the rounded amount is given. It has no milk_type, which keeps it
  // out of both chart filters.
  buy(4, 'Buffalo Milk', '2027-01-06', 'morning', 3, 48.7512, { fat: 6.5, buy_type: 'fat_only', amount: 146.25 });
  const owner = await service.signIn();
  const read = async <Answer>(path: string) => (await owner('GET', path)).data as unknown as Answer;
  return { ...service, owner, read, wait: (minutes: number) => (time = new Date(time.getTime() + minutes * 60_000)) };
}

test('the summary has a row for each product, and totals of all pages', async () => {
  const { db, read } = await begin();
  db.insert('seller_payment', { seller_id: 1, pay_type: 'pay', date: '2027-01-10', bill_date: '2027-01-31', amount: 500 });
  const { records } = await read<{ records: { milk_collections: SellerPurchaseSummary[]; meta: object } }>(
    `${P}/milk_collection_summary_with_pagination?${january}&filter=&page=1`,
  );
  // The averages are weighted by quantity. Fat is 225.5 / 49 = 4.6, without the 5 litres that have
  // none, and SNF is 399 / 46 = 8.67, also without the 3 litres bought by fat only. The quantity
  // still counts all 54 litres.
  expect(records.meta).toEqual({
    current_page: 1,
    next_page: null,
    // Averages leave out milk that was not measured.
    overall_avg_fat: 4.6,
    overall_avg_snf: 8.67,
    overall_total_quantity: 54,
    overall_total_amount: 2270.25,
  });
  // The balance is 99 + 1660 - 500 = 1259. The fourth seller has two products, and their 4 and 3
  // litres of buffalo milk make one row of 7.
  expect(records.milk_collections).toEqual([
    {
      seller_customer_id: 1,
      name: 'Bhau Gaikwad',
      mobile_no: '9000900001',
      products: [{ product_name: 'Cow Milk', unit: 'liter', fat_avg: 4.3, snf_avg: 8.65, total_quantity: 40, total_amount: 1660 }],
      past_due_amount: 99,
      month_paid: 500,
      grand_total_amount: 1259,
    },
    expect.objectContaining({ seller_customer_id: 3, products: [expect.objectContaining({ fat_avg: null, snf_avg: null })] }),
    expect.objectContaining({ seller_customer_id: 4, products: [expect.anything(), expect.objectContaining({ total_quantity: 7 })] }),
  ]);
});

test.each([
  ['', [6, 3, 2]],
  ['shift-morning', [3, 3, 2]],
  ['shift-evening', [3, 2, 2]],
  ['cow-chart-morning', [1, 1, 1]],
  ['cow-chart-evening', [2, 2, 1]],
  ['buffalo-chart-evening', [1, 1, 1]],
  ['buffalo-chart-morning', [0, 0, 0]],
  ['product-2', [2, 1, 1]],
])('the filter "%s" leaves %j purchases, sellers and products', async (filter, counts) => {
  const { read } = await begin();
  // Here the period starts with a plain date, so the reports have to accept that form as well as a
  // moment in time.
  const query = `${january.replace('2026-12-31T18:30:00.000Z', '2027-01-01')}&filter=${filter}`;
  const first = await read<Details>(`${P}/detail_report?${query}`);
  // One further page is enough, as no case expects more than six purchases.
  const next = first.meta.next_page ? await read<Details>(`${P}/detail_report?${query}&page=${first.meta.next_page}`) : undefined;
  const purchases = [...first.milk_collections, ...(next?.milk_collections ?? [])];
  const { records } = await read<{ records: { milk_collections: SellerPurchaseSummary[] } }>(
    `${P}/milk_collection_summary_with_pagination?${query}`,
  );
  const { quantity_details } = await read<{ quantity_details: unknown[] }>(`${P}/milk_collection_quantity_details?${query}`);
  expect([purchases.length, records.milk_collections.length, quantity_details.length]).toEqual(counts);
  // The added letter puts an evening after the morning of its day, as in 2027-01-05a and
  // 2027-01-05b. Reversed, the order has the newest purchase first.
  const days = purchases.map(({ purchase_date, day_shift }) => purchase_date + (day_shift === 'evening' ? 'b' : 'a'));
  expect(days).toEqual(days.toSorted().reverse());
});

test('a deleted seller stays in the reports, and no other dairy can see them', async () => {
  const { db, signIn, owner, read } = await begin();
  // Position 0 would put this seller at the top, yet the list below expects him last, since
  // deleted sellers follow the others.
  db.run("UPDATE seller SET deleted_at = '2027-01-20', position = 0 WHERE id = 1");
  const summary = `${P}/milk_collection_summary_with_pagination?${january}`;
  const { records } = await read<{ records: { milk_collections: SellerPurchaseSummary[] } }>(summary);
  expect(records.milk_collections.map(({ name }) => name)).toEqual(['Radha Bai', 'Vitthal More', 'Bhau Gaikwad']);
  expect((await read<Details>(`${P}/detail_report?${january}&seller_id=1`)).milk_collections).toHaveLength(2);
  // The last purchases can still be paid.
  const mc_payment = { amount: '100', payment_date: '2027-01-20', pay_type: 'pay', pay_invoice_date: null };
  // The balance afterwards is 99 + 1660 - 100 = 1659.
  const { data } = await owner('POST', '/api/v1/milk_collection/seller_customers/1/seller_payments', { mc_payment });
  expect(data).toMatchObject({ error: false, seller_customer: { id: 1, due_adv_amount: 1659 } });

  const [other, person] = [await signIn('9000000002'), await signIn('9000000011')];
  for (const path of [summary, `${P}/detail_report?${january}`, `/public/download_mc_details?${january}`]) {
    expect((await other('GET', `${path}&seller_id=1`)).status).toBe(404);
    expect((await person('GET', path)).status).toBe(411);
  }
  expect((await owner('GET', `${summary}&filter=shift-noon`)).data).toEqual({ errors: ['Filter is not valid'] });
});

// The numbers are the past due, the purchases of the period and the balance. On 7 and 8 January
// nobody brought milk, but all three sellers are still owed money: the first one 99 + 400 = 499.
// By 4 January the other two have brought nothing, so they are missing, and a period that ends
// before it starts gives no rows.
test.each([
  ['2027-01-01', '2027-01-31', ['Bhau Gaikwad 99 1660 1759', 'Radha Bai 0 180 180', 'Vitthal More 0 430.25 430.25']],
  ['2027-01-01', '2027-01-04', ['Bhau Gaikwad 99 400 499']],
  ['2027-01-07', '2027-01-08', ['Bhau Gaikwad 499 0 499', 'Radha Bai 180 0 180', 'Vitthal More 430.25 0 430.25']],
  ['2027-01-31', '2027-01-07', []],
])('the single page report from %s to %s lists every seller with a due', async (from, to, expected) => {
  const { db } = await begin();
  // Calls the function without the API, so the filter is written out in full; null sets no limit.
  const accounts = allAccounts(db, { dairy: 1, from, to, seller: null, shift: null, chart: null, product: null });
  const lines = accounts.map(({ name, past_due_amount, brought, grand_total_amount }) =>
    [name, past_due_amount, brought?.total_amount ?? 0, grand_total_amount].join(' '),
  );
  expect(lines).toEqual(expected);
});

test('files have the right format, and their URLs expire', async () => {
  const { read, request, call, wait } = await begin();
  const heads: Record<string, string> = {};
  const addresses: string[] = [];
  // Each name ends in ? or &, so that the period can be appended to it directly.
  for (const name of ['summary?', 'details?format=pdf&', 'details?format=excel&', 'single_page?']) {
    const { file_url } = await read<{ file_url: string }>(`/public/download_mc_${name}${january}`);
    addresses.push(new URL(file_url).pathname);
    // The first four bytes show the format: PDF files start with %PDF, and an Excel workbook is a
    // ZIP archive, which starts with PK.
    heads[name] = Buffer.from(await (await request(addresses.at(-1) ?? '')).arrayBuffer()).toString('latin1', 0, 4);
  }
  expect(heads).toEqual({
    'summary?': '%PDF',
    'details?format=pdf&': '%PDF',
    'details?format=excel&': 'PK\x03\x04',
    'single_page?': '%PDF',
  });
  expect((await call('GET', `/public/download_mc_summary?${january}`)).status).toBe(401);
  // Moves the clock for the whole service, so the files have to be fetched before this.
  wait(61);
  expect((await request(addresses[0] ?? '')).status).toBe(404);
});

test('prints fit on narrow paper and have the same figures', async () => {
  const { owner } = await begin();
  const period = { start_date: '2027-01-01', end_date: '2027-01-31' };
  const print = async (path: string, body: object) =>
    String((await owner('POST', `${prints}/${path}`, { ...period, ...body })).data.print_data);
  const summary = await print('summary_report', {});
  expect(summary).toMatch(/Bhau Gaikwad.*\nCow Milk 40 liter +1660\.00\nFAT 4\.3, SNF 8\.65\nPast due +99\.00\n/);
  expect(summary).toMatch(/Quantity +54\n<b>Bought +2270\.25</);
  const details = await print('detail_report_thermal_print', { seller_id: 4, filter: 'product-2' });
  expect(details).toMatch(
    /05 Jan E Buffalo Milk +208\.00\n4 x 52, FAT 6\.5, SNF 9\n06 Jan M Buffalo Milk +146\.25\n3 x 48\.7512, FAT 6\.5\n/,
  );
  expect(details).toMatch('Vitthal More, Buffalo Milk');
  // Adds up the two purchases of buffalo milk, 208 + 146.25, without the cow's milk of the same
  // evening.
  expect(details).toMatch(/Bought +354\.25/);
  // Tags take no room on the paper, so they are removed before a line is held to 32 characters.
  for (const line of `${summary}\n${details}`.split('\n')) expect(line.replace(/<[^>]*>/g, '').length).toBeLessThanOrEqual(32);
});
