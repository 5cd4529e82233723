import type { Database } from '../database.ts';
import { draw } from '../papers/drawing.ts';
import type { Cell } from '../papers/excel.ts';
import { dayText } from '../time.ts';

/** What a report leaves out; null means: nothing. */
export interface ReportFilter {
  dairy: number;
  from: string;
  to: string;
  deliveryPerson: number | null;
  customer: number | null;
  group: number | null;
  product: number | null;
  shift: string | null;
  mode: string | null;
  remark: string | null;
  status: string | null;
  category: number | null;
  maxDue: number | null;
}

const customers = `customer.dairy_id = :dairy AND (:customer IS NULL OR customer.id = :customer)
  AND (:group IS NULL OR customer.id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group))`;

/** The word for the code under which a payment's mode is kept. */
export const paymentMode = "CASE mode WHEN 'ca' THEN 'cash' WHEN 'onl' THEN 'online' WHEN 'chq' THEN 'cheque' ELSE 'payment_gateway' END";
/** The same on paper. */
export const modeOnPaper = `replace(${paymentMode}, '_', ' ')`;

const reports = {
  payments: {
    title: 'Received payments',
    right: 'can_see_payment_details',
    sql: `SELECT date AS Date, customer.name AS Customer, user.name AS "Received by", ${modeOnPaper} AS Mode, payment.detail AS Remark, amount AS Amount
      FROM payment JOIN customer ON customer.id = customer_id LEFT JOIN user ON user.id = received_by
      WHERE ${customers} AND date BETWEEN :from AND :to AND (:deliveryPerson IS NULL OR received_by = :deliveryPerson)
        AND (:mode IS NULL OR :mode = ${paymentMode}) AND (:remark IS NULL OR instr(lower(payment.detail), lower(:remark)))
      ORDER BY date DESC`,
  },
  expenses: {
    title: 'Expenses',
    right: 'can_add_expense',
    sql: `SELECT date AS Date, expense_category.name AS Category, user.name AS "Spent by", payment_mode AS Mode, status AS Status, amount AS Amount
      FROM expense JOIN expense_category ON expense_category.id = expense_category_id LEFT JOIN user ON user.id = user_id
      WHERE expense.dairy_id = :dairy AND date BETWEEN :from AND :to AND (:category IS NULL OR expense_category_id = :category)
        AND (:mode IS NULL OR payment_mode = :mode) AND (:status IS NULL OR status = :status)
        AND (:deliveryPerson IS NULL OR user_id = :deliveryPerson)
      ORDER BY date DESC`,
  },
};
type Report = keyof typeof reports;

interface ReportKind {
  report: Report;
  ending: 'pdf' | 'xlsx';
}

/** The kinds of file that the app asks for; those about sales stand in salesFiles.ts. */
export const reportKinds = new Map<string, ReportKind>([
  ['expense_report_excel', { report: 'expenses', ending: 'xlsx' }],
  ['v2_payments_report_pdf', { report: 'payments', ending: 'pdf' }],
  ['v2_payments_report_excel', { report: 'payments', ending: 'xlsx' }],
]);

export const rightFor = (report: Report) => reports[report].right;

export const dairyName = (db: Database, id: number) => db.get<{ name: string }>('SELECT name FROM dairy WHERE id = ?', id)?.name ?? '';

/** The content of a report file. */
export function writeReport(db: Database, { report, ending }: ReportKind, filter: ReportFilter): Promise<Buffer> {
  const { title, sql } = reports[report];
  const records = db.all<Record<string, Cell>>(sql, filter);
  const table = { title, headings: db.columns(sql), rows: records.map((record) => Object.values(record)) };
  if (ending === 'xlsx') return draw('toExcel', table);
  return draw('tablePdf', table, dairyName(db, filter.dairy), `${dayText(filter.from)} – ${dayText(filter.to)}`);
}
