/*
 * Turns a request into a payment filter, describes that filter in words, and holds the SQL that
 * applies it. The fields of the filter are the named parameters of the query, so renaming one
 * means changing the other. The payment reports and the payment history download both read their
 * filter here, which gives them the same defaults.
 */
import type { Context as Call } from 'hono';
import type { Env } from '../context.ts';
import type { Database } from '../database.ts';
import { day } from '../input.ts';
import { ownIdOrNull } from '../records.ts';
import { filterNames, modeOnPaper, paymentMode } from '../reports/reports.ts';

/**
 * Null means no restriction for the customer, group and person, and an empty string means the same
 * for the mode and remark. The two days must be set, because the query compares them with BETWEEN.
 */
export interface PaymentFilter {
  dairy: number;
  from: string;
  to: string;
  customer: number | null;
  group: number | null;
  person: number | null;
  mode: string;
  remark: string;
}

/** Without dates, the filter covers everything until today. */
export function readPaymentFilter(db: Database, c: Call<Env>, asked: Record<string, unknown>, today: string): PaymentFilter {
  const dairy = c.var.user.dairy_id;
  // A function, so that the query runs only if no start date was sent. For a dairy without
  // customers, min returns null and the period starts today.
  const firstDay = () => db.get<{ day: string }>('SELECT min(created_on) AS day FROM customer WHERE dairy_id = ?', dairy)?.day ?? today;
  // An empty date counts as missing because of the || operator. The keys c_id, db_id and
  // sales_group_id are the names that the requests use.
  return {
    dairy,
    from: day(asked.start_date || firstDay(), 'Start date'),
    to: day(asked.end_date || today, 'End date'),
    customer: ownIdOrNull(db, 'account_holder', c, asked.c_id),
    group: ownIdOrNull(db, 'sales_group', c, asked.sales_group_id),
    person: ownIdOrNull(db, 'user', c, asked.db_id),
    mode: String(asked.pay_mode ?? ''),
    remark: String(asked.remark ?? ''),
  };
}

/** Describes a filter without its dates. */
export const describePaymentFilter = (db: Database, filter: PaymentFilter): string[] =>
  [...filterNames(db, filter), filter.mode.replace('_', ' '), filter.remark].filter(Boolean);

/** SQL for the rows of a payment file. */
export const paymentLines = `SELECT date AS Date, known_as AS Customer, user.name AS "Received by", ${modeOnPaper} AS Mode,
    payment.detail AS Remark, amount AS Amount
  FROM payment JOIN customer ON customer.id = customer_id LEFT JOIN user ON user.id = received_by
  WHERE customer.dairy_id = :dairy AND (:customer IS NULL OR customer.id = :customer)
    AND (:group IS NULL OR customer.id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group))
    AND date BETWEEN :from AND :to AND (:person IS NULL OR received_by = :person)
    AND (:mode = '' OR :mode = ${paymentMode}) AND (:remark = '' OR instr(lower(payment.detail), lower(:remark)))
  ORDER BY date DESC, received_at DESC, payment.id DESC`;
