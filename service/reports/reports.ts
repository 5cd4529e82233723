import type { Database } from '../database.ts';

/** The word for the code under which a payment's mode is kept. */
export const paymentMode = "CASE mode WHEN 'ca' THEN 'cash' WHEN 'onl' THEN 'online' WHEN 'chq' THEN 'cheque' ELSE 'payment_gateway' END";
/** The same on paper. */
export const modeOnPaper = `replace(${paymentMode}, '_', ' ')`;

export const dairyName = (db: Database, id: number) => db.get<{ name: string }>('SELECT name FROM dairy WHERE id = ?', id)?.name ?? '';

/** Whether somebody may read the customers' mobile numbers. */
export interface Sees {
  numbers: boolean;
}

/** On paper, a number that is missing or not to be seen is left out rather than shown as zeros. */
export const withNumber =
  ({ numbers }: Sees) =>
  <Row extends { mobile_no: string }>(row: Row): Row =>
    numbers && Number(row.mobile_no) ? row : { ...row, mobile_no: '' };
