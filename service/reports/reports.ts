import type { Database } from '../database.ts';

/** SQL: the name of a payment mode, which is stored as a code. */
export const paymentMode = "CASE mode WHEN 'ca' THEN 'cash' WHEN 'onl' THEN 'online' WHEN 'chq' THEN 'cheque' ELSE 'payment_gateway' END";
/** The same for files, without the underscore. */
export const modeOnPaper = `replace(${paymentMode}, '_', ' ')`;

export const dairyName = (db: Database, id: number) => db.get<{ name: string }>('SELECT name FROM dairy WHERE id = ?', id)?.name ?? '';

const named = {
  customer: 'SELECT known_as AS name FROM customer WHERE id = ? AND dairy_id = ?',
  group: 'SELECT group_name AS name FROM sales_group WHERE id = ? AND dairy_id = ?',
  product: 'SELECT product_name AS name FROM product WHERE id = ? AND dairy_id = ?',
  person: 'SELECT name FROM user WHERE id = ? AND dairy_id = ?',
};

/** Returns the names behind the ids in a filter, for the heading of a file and the list of downloads. */
export const filterNames = (db: Database, { dairy, ...ids }: { dairy: number } & Partial<Record<keyof typeof named, unknown>>): string[] =>
  (Object.keys(named) as (keyof typeof named)[])
    .flatMap((limit) => db.get<{ name: string }>(named[limit], ids[limit] ?? null, dairy) ?? [])
    .map(({ name }) => name);

/** Removes a mobile number that is missing or hidden, since files shouldn't show it as zeros. */
export const numberOnPaper =
  (withNumbers: boolean) =>
  <Row extends { mobile_no: string }>(row: Row): Row =>
    withNumbers && Number(row.mobile_no) ? row : { ...row, mobile_no: '' };
