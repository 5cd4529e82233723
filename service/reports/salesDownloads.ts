import { type Context, routes } from '../context.ts';
import { fileAddress, saveFile } from '../files.ts';
import { flag } from '../input.ts';
import { draw } from '../papers/drawing.ts';
import { excelType, type Table } from '../papers/excel.ts';
import { notAllowed, refusesWith } from '../refusal.ts';
import { may } from '../session.ts';
import { dayText } from '../time.ts';
import { type CustomerAccount, partsOfDue } from './customerAccount.ts';
import { customerAccounts, customerPayments } from './historyReports.ts';
import { dairyName } from './reports.ts';
import { filterOfQuery, seesReports } from './sales.ts';
import { datewisePdf, datewiseSheet } from './salesFiles.ts';

/** A line for each customer, so that a dairy's month fits on one page. */
function onePage(accounts: CustomerAccount[]): Table {
  const figures = accounts.map((account) => [...partsOfDue(account), account.due]);
  return {
    title: 'Single page report',
    headings: ['Customer', 'Products', 'Past due', 'Sales', 'Charges', 'Paid', 'Total due'],
    rows: accounts.map(({ name, products }, i) => [
      name,
      products.map(({ product_name, total_quantity, price }) => `${product_name} ${total_quantity} × ${price}`).join(', '),
      ...(figures[i] ?? []),
    ]),
    total: ['Total', '', ...[0, 1, 2, 3, 4].map((column) => Number(figures.reduce((sum, row) => sum + (row[column] ?? 0), 0).toFixed(2)))],
  };
}

/** Sales files of the older screens, which are there with the answer. */
export const salesDownloads = ({ db }: Context) =>
  routes()
    .get('/public/download_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const withPayments = flag(c.req.query('with_pay_details'));
      if (withPayments && !may(c.var.user, 'can_see_payment_details')) throw notAllowed();
      const payments = withPayments ? customerPayments(db, filter) : undefined;
      const file =
        c.req.query('format') === 'excel'
          ? saveFile(db, await datewiseSheet(db, filter, payments), excelType, 'xlsx')
          : saveFile(db, await datewisePdf(db, filter, payments), 'application/pdf', 'pdf');
      return c.json({ error: false, file_url: fileAddress(c, file) });
    })
    .get('/public/download_single_page_monthly_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const table = onePage(customerAccounts(db, filter));
      const look = { whom: `${table.rows.length} customers`, widths: [96, '*' as const, 42, 42, 36, 42, 46], size: 6.5 };
      const period = `${dayText(filter.from)} – ${dayText(filter.to)}`;
      const file =
        c.req.query('format') === 'excel'
          ? saveFile(db, await draw('toExcel', table), excelType, 'xlsx')
          : saveFile(db, await draw('tablePdf', table, dairyName(db, filter.dairy), period, look), 'application/pdf', 'pdf');
      return c.json({ error: false, file_url: fileAddress(c, file) });
    });
