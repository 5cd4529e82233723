import type { Context as Call } from 'hono';
import type { Env } from '../context.ts';
import type { Database } from '../database.ts';
import { day } from '../input.ts';
import { drawingOf } from '../papers/drawing.ts';
import { ownId } from '../records.ts';
import { checkRight, type FileRequest, type ReportFile, type ReportFiles } from '../reports/reportFile.ts';
import type * as papers from './papers.ts';

const draw = drawingOf<typeof papers>('billing');

export interface PaymentFilter {
  dairy: number;
  from: string;
  to: string;
  customer: number | null;
  group: number | null;
  deliveryPerson: number | null;
  mode: string;
  remark: string;
}

/** Without dates it covers everything. */
export function readPaymentFilter(db: Database, c: Call<Env>, asked: Record<string, unknown>, today: string): PaymentFilter {
  const dairy = c.var.user.dairy_id;
  const firstDay = () => db.get<{ day: string }>('SELECT min(created_on) AS day FROM customer WHERE dairy_id = ?', dairy)?.day ?? today;
  const id = (table: 'account_holder' | 'sales_group' | 'user', named: unknown) => (named ? ownId(db, table, c, named) : null);
  return {
    dairy,
    from: day(asked.start_date || firstDay(), 'Start date'),
    to: day(asked.end_date || today, 'End date'),
    customer: id('account_holder', asked.c_id),
    group: id('sales_group', asked.sales_group_id),
    deliveryPerson: id('user', asked.db_id),
    mode: String(asked.pay_mode ?? ''),
    remark: String(asked.remark ?? ''),
  };
}

const file =
  (ending: 'pdf' | 'xlsx') =>
  (request: FileRequest): ReportFile => {
    checkRight(request, 'can_see_payment_details');
    const { db, c, body, other, today } = request;
    const filter = readPaymentFilter(db, c, { ...body, ...other }, today);
    return { filter, write: () => draw(db, 'payments', filter, ending) };
  };

export const paymentFiles: ReportFiles = { v2_payments_report_pdf: file('pdf'), v2_payments_report_excel: file('xlsx') };
