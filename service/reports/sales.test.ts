/*
 * Checks that reports, files, dues and permissions agree on the same few deliveries. The setup
 * clears the old deliveries and adds six with known amounts, and most tests compare what several
 * routes make of them. Files are captured as content in one shared variable instead of being
 * written, so a test must clear it before a request for a download and wait until it is filled
 * again. Later tests cover corrections, deleted customers, bulk entry and the load for the van.
 */
import type { Table } from '../papers/table.ts';
import { start } from '../testService.ts';

/**
 * The content of the last file. The mocks below draw files in the test instead of a worker thread, and keep their content before
 * it becomes a PDF or Excel file.
 */
let drawn: unknown;
/**
 * The name has to start with "mock", because Jest moves the jest.mock calls to the top and only
 * lets their factories refer to outer variables named like this. The result has the fields of a
 * finished file, with no content.
 */
const mockKeep = async (content: unknown) => {
  drawn = content;
  return { title: 'Drawn', type: 'application/pdf', extension: 'pdf', content: new Uint8Array() };
};
// Draws in the same thread, since mocks of this test wouldn't reach the modules of a worker. The
// papers are only required when a file is drawn, and the function gets the database before the
// other values.
jest.mock('../papers/drawing.ts', () => ({
  drawInWorker:
    (feature: string) =>
    async (db: object, name: string, ...values: unknown[]) =>
      require(`../${feature}/papers.ts`)[name](db, ...values),
}));
// Only toExcel is replaced, and the other exports stay real. Tables are kept as objects, so that
// tests can read their rows and totals.
jest.mock('../papers/excel.ts', () => ({ ...jest.requireActual('../papers/excel.ts'), toExcel: (table: Table) => mockKeep(table) }));
jest.mock('../papers/tablePaper.ts', () => ({ tablePdf: (table: Table) => mockKeep(table) }));
// The layout is kept as JSON text, so a test can search it for names and amounts without knowing
// where they stand. The title isn't part of that text.
jest.mock('../papers/pdf.ts', () => ({
  ...jest.requireActual('../papers/pdf.ts'),
  toPdf: (_: string, content: object[]) => mockKeep(JSON.stringify(content)),
  papersToPdf: (_: string, papers: object[]) => mockKeep(JSON.stringify(papers)),
}));

const V1 = '/api/v1/buyer_customer_orders';
const V2 = '/api/v2/buyer_customer_orders';
/**
 * 18:30 UTC is midnight in India, so both ends of this range fall on 5 January and the delivery of
 * 4 January stays out.
 */
const days = 'start_date=2027-01-04T18:30:00Z&end_date=2027-01-05T10:00:00Z';
const suresh = 2;

/** Two days of a small dairy, with amounts that end on half a paisa. Customers 1 and 2 are in a group. */
async function begin() {
  // A page size of 2 spreads even these few rows over several pages. The clock makes 5 January
  // today, which matters for the permissions to edit deliveries.
  const service = start({ pageSize: 2, now: () => new Date('2027-01-05T08:00:00Z') });
  const { db, signIn } = service;
  for (const table of ['delivery', 'delivery_charge', 'sales_group_customer']) db.run(`DELETE FROM ${table}`);
  const line = { date: '2027-01-05', shift: 'morning', recorded_by: 1 };
  const lines = [
    { ...line, customer_id: 1, product_id: 1, quantity: 0.25, rate: 10.1 },
    { ...line, customer_id: 1, product_id: 2, quantity: 1, rate: 70, shift: 'evening' },
    { ...line, customer_id: 2, product_id: 1, quantity: 3, rate: 56.35, delivered_by: suresh, recorded_by: suresh },
    { ...line, customer_id: 3, product_id: 1, quantity: 2, rate: 56, delivered_by: suresh },
    // The day before, and the other dairy.
    { ...line, customer_id: 1, product_id: 1, quantity: 5, rate: 56, date: '2027-01-04' },
    { ...line, customer_id: 9, product_id: 9, quantity: 7, rate: 56 },
  ];
  // The ids have the order of the lines above, and the test of corrections picks them by position.
  const ids = lines.map((row) => db.insert('delivery', row));
  for (const customer_id of [1, 2]) db.insert('sales_group_customer', { sales_group_id: 1, customer_id, position: customer_id });
  const owner = await signIn();
  return { ...service, ids, owner };
}
type Call = Awaited<ReturnType<typeof begin>>['owner'];

/**
 * Rounded to two decimals, because adding fractions like 2.53 and 169.05 can leave a tiny
 * remainder that would break an exact comparison.
 */
const sum = (amounts: number[]) => Number(amounts.reduce((total, amount) => total + amount, 0).toFixed(2));

/** Loads all pages of a list. */
async function all<Row>(call: Call, path: string, list: string) {
  const rows: Row[] = [];
  // Follows next_page until it is null, so a row that is missing or repeated at the border of two
  // pages changes the sum.
  for (let page: number | null = 1; page; ) {
    const { data } = await call('GET', `${path}&page=${page}`);
    rows.push(...(data[list] as Row[]));
    page = (data.meta as { next_page: number | null }).next_page;
  }
  return rows;
}

type Summary = { products: { total_product_price: number }[] };
/**
 * Gets the same sum in three ways: from single deliveries, from the products of each customer, and
 * from the total that the server calculates.
 */
const amountsOf = async (call: Call, filter: string) => ({
  detail: sum((await all<{ total_price: number }>(call, `${V1}?${filter}`, 'orders')).map(({ total_price }) => total_price)),
  summary: sum(
    (await all<Summary>(call, `${V2}/summary_sales_report?${filter}`, 'summaries')).flatMap(({ products }) =>
      products.map(({ total_product_price }) => total_product_price),
    ),
  ),
  total: (await call('GET', `${V2}/order_detail_total_and_summarize_product?${filter}`)).data.total_price,
});

test('the same deliveries give the same figures on the dashboard, in each report and in each file', async () => {
  const { owner } = await begin();
  // Each delivery is rounded before adding: 0.25 × 10.1 = 2.525 counts as 2.53. A report that
  // rounded differently could be off by a paisa.
  const amount = 353.58; // 2.53 + 70 + 169.05 + 112
  expect(await amountsOf(owner, days)).toEqual({ detail: amount, summary: amount, total: amount });

  const { sells } = (await owner('GET', '/api/v2/analysis/mob_app_dashboard_data')).data as { sells: Record<string, number> };
  expect(sum(Object.values(sells))).toBe(amount);
  type Sold = { m_price: number; e_price: number }[];
  const products = (await owner('GET', `${V1}/monthly_product_history?${days}`)).data.summary as Sold;
  expect(sum(products.flatMap(({ m_price, e_price }) => [m_price, e_price]))).toBe(amount);
  const customers = (await owner('GET', `${V1}/monthly_order_history?${days}`)).data as unknown as Summary[];
  expect(sum(customers.flatMap((customer) => customer.products.map((product) => product.total_product_price)))).toBe(amount);

  const files = [
    'v2_sales_summary_report',
    'v2_sales_customerwise_detail_report_pdf',
    'v2_sales_datewise_detail_report_pdf',
    'v2_sales_customerwise_detail_report_excel',
    'v2_sales_datewise_detail_report_excel',
    'detail_pdf_customerwise_file',
  ];
  const [start_date, end_date] = ['2027-01-04T18:30:00Z', '2027-01-05T10:00:00Z'];
  for (const req_type of files) {
    // Cleared for each file, or the loop below would stop at once and the check would look at the
    // file before.
    drawn = undefined;
    await owner('POST', '/api/v1/download_files/download_req', { req_type, start_date, end_date, c_id: '', db_id: null });
    // The answer to the request doesn't contain the file, so the test looks for the drawn content
    // every 5 milliseconds.
    while (!drawn) await new Promise((soon) => setTimeout(soon, 5));
    // The name of the file is compared along with the amount, only so that a failure tells which
    // file is wrong. Without payments, Amount is the last column of the sheet.
    if (req_type.endsWith('excel')) expect([req_type, (drawn as Table).total?.at(-1)]).toEqual([req_type, amount]);
    else expect([req_type, drawn]).toEqual([req_type, expect.stringContaining(`"${amount}"`)]);
  }
});

test.each([
  ['v2_sales_summary_report', { shift: 'evening' }, 'Evening'],
  ['v2_sales_datewise_detail_report_excel', { shift: 'evening' }, 'Evening'],
  ['v2_invoices_short_report_pdf', { invoice_status: 'unpaid', max_due_amount: 500 }, 'unpaid, Due <= 500'],
  ['v2_payments_report_excel', { pay_mode: 'payment_gateway' }, 'payment gateway'],
])('%s and the list of downloads show the filters of the file', async (req_type, other, limits) => {
  const { owner } = await begin();
  const ask = async (c_id: number) => {
    drawn = undefined;
    const request = { req_type, start_date: '2027-01-05', end_date: '2027-01-05', c_id, db_id: suresh, other };
    const { status } = await owner('POST', '/api/v1/download_files/download_req', request);
    // Only waits if the request was accepted. After a refusal nothing would be drawn, and the loop
    // would never end.
    while (status === 200 && !drawn) await new Promise((soon) => setTimeout(soon, 5));
    return JSON.stringify(drawn);
  };
  // The limits are split at the comma, since a paper may show them in separate places, but their
  // order has to stay the same.
  expect(await ask(1)).toMatch(new RegExp(`Ramesh Kumar Sharma.*Suresh Jadhav.*${limits.replace(', ', '.*')}`));
  // The name of another dairy's customer is never shown.
  await ask(9);
  const { download_files } = (await owner('GET', '/api/v1/download_files')).data as { download_files: { customer_name: string }[] };
  const names = download_files.map(({ customer_name }) => customer_name);
  expect(names.at(-1)).toBe(`Ramesh Kumar Sharma, Suresh Jadhav, ${limits}`);
  // The request for customer 1 is the last entry. If the one for customer 9 is listed at all, it
  // may only show the delivery person and the limits.
  expect(names.slice(0, -1).filter((name) => name !== `Suresh Jadhav, ${limits}`)).toEqual([]);
});

test('invoices and due lists have no mobile numbers for users who may not see them', async () => {
  const { db, signIn } = await begin();
  // A high opening balance makes sure that the customers owe something and so appear in the due
  // lists.
  db.run('UPDATE customer SET opening_balance = 90000');
  const { name = '', mobile_no = '' } =
    db.get<{ name: string; mobile_no: string }>(
      'SELECT name, mobile_no FROM customer JOIN person_customer ON customer_id = id WHERE user_id = ?',
      suresh,
    ) ?? {};
  const rights = ['can_see_payment_details', 'can_see_delivery_report'];
  const papers = async () => {
    // The list of rights is read anew on each call, so the push further down applies to the second
    // round.
    db.run('UPDATE user SET permissions = ? WHERE id = ?', JSON.stringify(rights), suresh);
    const person = await signIn('9000000011');
    const found: Record<string, boolean> = {};
    for (const req_type of ['due_list_report_file', 'v2_invoices_due_list_report_pdf', 'v2_invoices_report_pdf']) {
      drawn = undefined;
      await person('POST', '/api/v1/download_files/download_req', { req_type, start_date: '2026-12-01', end_date: '2027-01-05' });
      while (!drawn) await new Promise((soon) => setTimeout(soon, 5));
      // Finding the name shows that the customer is in the file. Only then does a missing number
      // prove that it was left out.
      expect(drawn).toContain(name);
      // Hidden numbers are zeros elsewhere in the app, but on paper they have to be blank.
      expect(drawn).not.toContain('0000000000');
      found[req_type] = String(drawn).includes(mobile_no);
    }
    return Object.values(found);
  };
  expect(await papers()).toEqual([false, false, false]);
  rights.push('show_cust_mob_no');
  expect(await papers()).toEqual([true, true, true]);
});

test('the file of the older screens includes payments, if they are requested and the user may see them', async () => {
  const { db, owner, signIn } = await begin();
  db.run('DELETE FROM payment');
  db.insert('payment', { customer_id: 1, date: '2027-01-05', amount: 500, mode: 'pg' });
  const file = async (query: string) => {
    // The answer comes after the drawing, so unlike the requests for downloads this needs no
    // waiting.
    expect((await owner('GET', `/public/download_order_report?${days}&${query}`)).data).toMatchObject({ error: false });
    return drawn;
  };
  expect(await file('with_pay_details=true')).toMatch(/05 Jan, 2027.*payment gateway.*500\.00/);
  expect(await file('with_pay_details=false')).not.toContain('payment gateway');
  // The last two columns are Amount and Paid. Payments have their own total and don't reduce the
  // sales.
  expect(((await file('with_pay_details=true&format=excel')) as Table).total?.slice(-2)).toEqual([353.58, 500]);

  // The right to see the delivery report is kept and the one for payment details is missing, so
  // the refusal can only come from with_pay_details.
  db.run('UPDATE user SET permissions = \'["can_see_delivery_report"]\' WHERE id = ?', suresh);
  const person = await signIn('9000000011');
  const refused = await person('GET', `/public/download_order_report?${days}&with_pay_details=true`);
  expect(refused.status).toBe(411);
});

test.each(['pdf', 'excel'])('each row of the single page report (%s) adds up to the due, and so does its total', async (format) => {
  const { db, owner } = await begin();
  db.run('DELETE FROM payment');
  db.run('UPDATE customer SET opening_balance = 0');
  db.insert('payment', { customer_id: 1, date: '2027-01-05', amount: 500, mode: 'ca' });
  db.insert('delivery_charge', { customer_id: 2, date: '2027-01-05', amount: 10 });
  // Nothing was delivered to this customer.
  db.update('customer', 4, { opening_balance: 90 });
  // This customer got a free sample.
  db.insert('delivery', { customer_id: 5, product_id: 1, date: '2027-01-05', shift: 'morning', quantity: 1, rate: 0 });
  await owner('GET', `/public/download_single_page_monthly_order_report?${days}&format=${format}`);
  const { rows, total } = drawn as Table;
  // The name and the products are cut off, which leaves past due, sales, charges, paid and total
  // due. In the first row, 280 is the delivery of 4 January, 5 × 56, and 280 + 72.53 - 500 =
  // -147.47.
  expect(rows.map((row) => row.slice(2))).toEqual([
    [280, 72.53, 0, -500, -147.47],
    [0, 169.05, 10, 0, 179.05],
    [0, 112, 0, 0, 112],
    [90, 0, 0, 0, 90],
    [0, 0, 0, 0, 0],
  ]);
  // Adding up the columns has to give the same as adding up the rows: 370 + 353.58 + 10 - 500 =
  // 233.58.
  expect(total?.slice(2)).toEqual([370, 353.58, 10, -500, 233.58]);
});

test('the receipt for loading the van only has Latin letters, and no product name is read as a layout command', async () => {
  const { db, owner } = await begin();
  db.update('product', 1, { product_name: 'गाय का दूध <b>[R] 🐄' });
  const { print_data } = (await owner('GET', `${V1}/sales_forecast_report_thermal_print?date=2027-01-05&is_morning=true`)).data;
  // The Hindi name is written in Latin letters, the brackets and the emoji are dropped, and the
  // letters between the brackets stay as plain text.
  expect(print_data).toMatch(/^Gay Ka Dudh bR +\d+(\.\d+)? liter$/m);
  // Covers the whole text, which may only have line breaks and the characters from space to tilde.
  expect(print_data).toMatch(/^[\n -~]*$/);
});

test('a deleted customer stays in reports, invoices and dues, marked as deleted, and can pay but gets no messages', async () => {
  const { db, owner } = await begin();
  const [{ name, due }] = db.all<{ name: string; due: number }>(
    'SELECT name, due FROM customer JOIN balance ON customer_id = id WHERE id = 3',
  ) as [{ name: string; due: number }];
  // Collects sales, invoices and dues in one object, so that a single comparison before and after
  // the deletion covers all three. The due list is requested again each time, since it is stored
  // with its figures.
  const figures = async () => {
    await owner('POST', '/api/v1/due_list_reports', { till_date: '2027-01-31' });
    const [list] = db.all<{ data: string }>('SELECT data FROM due_list') as [{ data: string }];
    return {
      sales: await amountsOf(owner, `${days}&customer_id=3`),
      invoices: (await owner('GET', '/api/v2/invoices/invoices_total')).data,
      dues: (JSON.parse(list.data) as { due: number }[]).map((row) => row.due).sort(),
    };
  };
  const before = await figures();
  expect((await owner('DELETE', '/api/v1/milkman/customers/3/delete')).data).toEqual({ error: false });
  expect(await figures()).toEqual(before);

  const { invoices } = (await owner('GET', '/api/v2/invoices?customer_id=3')).data as { invoices: { invoice_id: number }[] };
  // The due is the one read before the deletion, so the invoice still shows what the customer
  // owes.
  expect(invoices[0]).toMatchObject({ customer_name: `${name} (deleted)`, customer_total_due: due });
  const summary = (await owner('GET', `/api/v2/buyer_customer_orders/summary_sales_report?${days}&customer_id=3`)).data;
  expect(summary.summaries).toEqual([expect.objectContaining({ name: `${name} (deleted)` })]);
  // Their last bill doesn't call them deleted.
  const file = `/api/v1/download_files/download_invoice?invoice_id=${invoices[0]?.invoice_id}&invoice_type=summary&invoice_format=excel`;
  expect((await owner('GET', file)).data.filename).toMatch(new RegExp(`^Invoice \\d+ ${name}.xlsx$`));
  expect((await owner('GET', `${V1}/monthly_order_history?${days}&customer_id=3`)).data).toMatchObject([{ name }]);
  const toSend = await owner('GET', '/api/v2/invoices/invoices_for_selection_and_sending?customer_id=3');
  expect(toSend.data.invoices).toEqual([]);
  // The customer's own page and the texts for messages are gone, although the reports above still
  // include the customer.
  for (const path of [
    '/api/v2/customers/3',
    `/api/v2/invoices/${invoices[0]?.invoice_id}/text_invoice_message`,
    `${V1}/customer_due_msg?customer_id=3`,
  ])
    expect([path, (await owner('GET', path)).status]).toEqual([path, 404]);

  // Paying exactly the due read at the start has to bring the balance to 0, which also shows that
  // the deletion itself booked nothing.
  expect((await owner('POST', '/api/v1/customers/3/payments', { paid: due })).data.error).toBe(false);
  expect(db.get('SELECT due FROM balance WHERE customer_id = 3')).toEqual({ due: 0 });
});

test('each filter finds the same deliveries in every report', async () => {
  const { owner, signIn } = await begin();
  // The sums follow from the setup: customer 1 has 2.53 + 70, the group adds 169.05 of customer 2,
  // and the delivery person brought 169.05 + 112. Empty values count as no filter.
  const filters: [filter: string, amount: number][] = [
    ['customer_id=1', 72.53],
    ['sales_group_id=1', 241.58],
    ['shift=evening', 70],
    ['shift=&customer_id=&sales_group_id=&delivery_boy_id=', 353.58],
    // All deliveries of this person, then only those the person also entered.
    [`delivery_boy_id=${suresh}`, 281.05],
    [`delivery_boy_id=${suresh}&show_record_deliveryed_by_db=true`, 169.05],
    // Without a person, this filter has no effect.
    ['show_record_deliveryed_by_db=true', 353.58],
  ];
  for (const [filter, amount] of filters)
    expect([filter, await amountsOf(owner, `${days}&${filter}`)]).toEqual([filter, { detail: amount, summary: amount, total: amount }]);

  // The totals include all products, whichever one is listed.
  expect(await amountsOf(owner, `${days}&milkman_product_id=2`)).toEqual({ detail: 70, summary: 70, total: 353.58 });
  expect((await owner('GET', `${V1}?${days}&customer_id=9`)).status).toBe(404);

  // Delivery persons see their own deliveries, but all those of an invoice.
  const person = await signIn('9000000011');
  const own = 281.05;
  // The query asks for the deliveries of user 1, but a delivery person gets their own all the
  // same.
  expect(await amountsOf(person, `${days}&delivery_boy_id=1`)).toEqual({ detail: own, summary: own, total: own });
  // Customer 1 has no delivery by this person on that day. With for_invoice_page both lines are
  // still shown, because an invoice has to be complete.
  const invoice = await person('GET', `${V2}/summary_sales_report?${days}&customer_id=1&for_invoice_page=true`);
  expect(invoice.data.summaries).toMatchObject([{ products: [{ total_product_price: 2.53 }, { total_product_price: 70 }] }]);
});

test('correcting or deleting a delivery changes the due, including its charges', async () => {
  const { db, owner, signIn, ids } = await begin();
  // Takes the first, second and fifth id: the morning and the evening of customer 1, and the
  // delivery of 4 January.
  const [line, evening, , , older] = ids;
  const due = () => db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 1')?.due ?? 0;
  // Adds 0.25 × 2 = 0.5 to the due, a charge that has to follow the quantity when it is corrected.
  db.run('UPDATE delivery SET unit_charge = 2 WHERE id = ?', line);
  db.insert('delivery_charge', { customer_id: 1, date: '2027-01-05', shift: 'evening', amount: 5 });
  const before = due();

  const change = (id?: number, quantity = '0.5', price = '10.1') =>
    ({ path: `${V1}/update_order_product/${id}`, body: { quantity, price, total: '5.05' } }) as const;
  const { path, body } = change(line);
  expect((await owner('PUT', path, body)).data).toEqual({ error: false });
  // Twice the milk and twice its charge: 5.05 + 1 in place of 2.53 + 0.5.
  expect(due() - before).toBeCloseTo(3.02);
  expect((await owner('PUT', path, { ...body, quantity: '-1' })).data).toEqual({ error: true, message: ['Quantity must be 0 or more'] });

  expect((await owner('DELETE', `${V1}/destroy_order_product/${line}`)).data).toEqual({ error: false });
  expect((await owner('DELETE', `${V1}/destroy_order_product/${evening}`)).data).toEqual({ error: false });
  // Compared with the time before the correction, both deliveries and their charges are gone: 2.53
  // + 0.5 + 70 + 5 = 78.03. The 5 was charged for the evening and goes with the evening's only
  // delivery.
  expect(due() - before).toBeCloseTo(-78.03);

  // Today's deliveries and older ones need different permissions.
  const person = await signIn('9000000011');
  const rights = (...keys: string[]) => db.run('UPDATE user SET permissions = ? WHERE id = ?', JSON.stringify(keys), suresh);
  const refused = { error: true, message: ['You are not allowed to do this'] };
  rights('can_edit_delivery');
  // The delivery is from 4 January and today is the 5th, so the right for today's deliveries isn't
  // enough to change or delete it.
  expect((await person('PUT', change(older).path, body)).data).toEqual(refused);
  expect((await person('DELETE', `${V1}/destroy_order_product/${older}`)).data).toEqual(refused);
  expect((await person('GET', `${V1}?${days}`)).status).toBe(411);
  rights('can_edit_old_delivery');
  expect((await person('PUT', change(older).path, body)).data).toEqual({ error: false });
  // Without the permission to change rates, the rate stays.
  expect(db.get('SELECT quantity, rate FROM delivery WHERE id = ?', older)).toEqual({ quantity: 0.5, rate: 56 });
});

test('a month of deliveries is recorded at once, and a second save changes nothing', async () => {
  const { db, owner, signIn } = await begin();
  // New deliveries have to take this rate of 50, while those already booked keep their own.
  db.insert('special_rate', { customer_id: 1, product_id: 1, rate_type: 'fr', value: 50 });
  const day = (displayDate: string, quantity?: string) => ({ displayDate, quantity, canEdit: true });
  // The first two days already have a delivery, which stays as it is. An empty or missing quantity
  // records nothing, but "0" is a quantity and gets a row.
  const delivery_products = [
    day('2027-01-04', '9'),
    day('2027-01-05', '9'),
    day('2027-01-06', '1.5'),
    day('2027-01-07', ''),
    day('2027-01-08'),
    day('2027-01-09', '0'),
  ];
  const body = { customer_id: 1, product_id: 1, shift: 'm', delivery_products };
  const path = `${V1}/create_bulk_deliveries`;
  const booked = () => db.all('SELECT date, quantity, rate FROM delivery WHERE customer_id = 1 AND product_id = 1 ORDER BY date');
  // The second round sends the same request and expects the same rows, so saving twice doesn't add
  // or change deliveries.
  for (const _ of ['first save', 'second save']) {
    expect((await owner('POST', path, body)).data).toEqual({ success: true });
    expect(booked()).toEqual([
      { date: '2027-01-04', quantity: 5, rate: 56 },
      { date: '2027-01-05', quantity: 0.25, rate: 10.1 },
      { date: '2027-01-06', quantity: 1.5, rate: 50 },
      { date: '2027-01-09', quantity: 0, rate: 50 },
    ]);
  }
  // One invalid day, and none is recorded.
  const bad = { ...body, delivery_products: [day('2027-01-10', '2'), day('2027-01-11', '-5')] };
  expect((await owner('POST', path, bad)).data).toEqual({ success: false, message: 'Quantity must be 0 or more' });
  // The valid day came first in the list, so this also shows that nothing is kept from before the
  // error.
  expect(booked()).toHaveLength(4);
  expect((await (await signIn('9000000011'))('POST', path, body)).data.success).toBe(false);
});

test('the load only includes customers who can get their delivery', async () => {
  const { db, owner } = await begin();
  // Without other schedules, leaves and payments, the load depends only on the two customers below
  // and their opening balances.
  for (const table of ['schedule', 'customer_leave', 'payment']) db.run(`DELETE FROM ${table}`);
  const line = { product_id: 1, shift: 'morning', quantity: 2 };
  for (const customer_id of [4, 5]) db.insert('schedule', { ...line, customer_id, start_date: '2027-01-01' });
  db.run('DELETE FROM customer_delivery_person WHERE customer_id IN (4, 5)');
  const load = async (query = '') => {
    const { products, delivery_boys } = (await owner('GET', `${V1}/sales_requirements?date=2027-01-05&morning=true${query}`)).data;
    return [(products as { quantity: number }[]).map(({ quantity }) => quantity), delivery_boys];
  };
  // Two customers with 2 each. Neither has a delivery person, so that list is empty.
  expect(await load()).toEqual([[4], []]);
  // A chosen delivery person is listed even with nothing to load.
  expect(await load(`&delivery_boy_id=${suresh}`)).toEqual([[], [{ id: suresh, name: 'Suresh Jadhav' }]]);

  db.run('UPDATE customer SET opening_balance = 150, min_balance = -200 WHERE id = 4');
  db.run('UPDATE customer SET opening_balance = 250, min_balance = -200 WHERE id = 5');
  // A limit of -200 allows a debt of up to 200. Customer 4 owes 150 and stays in the load, while
  // customer 5 owes 250 and drops out.
  expect(await load()).toEqual([[2], []]);
  // This delivery takes the customer past the limit, but the load stays the same.
  db.insert('delivery', { ...line, customer_id: 4, date: '2027-01-05', rate: 56 });
  expect(await load()).toEqual([[2], []]);
  // With this setting the limit no longer keeps anybody out, and both customers count again.
  db.update('dairy', 1, { allow_past_limit: true });
  expect(await load()).toEqual([[4], []]);
});
