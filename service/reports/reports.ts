import type { Database } from '../database.ts';

/** The word for the code under which a payment's mode is kept. */
export const paymentMode = "CASE mode WHEN 'ca' THEN 'cash' WHEN 'onl' THEN 'online' WHEN 'chq' THEN 'cheque' ELSE 'payment_gateway' END";
/** The same on paper. */
export const modeOnPaper = `replace(${paymentMode}, '_', ' ')`;

export const dairyName = (db: Database, id: number) => db.get<{ name: string }>('SELECT name FROM dairy WHERE id = ?', id)?.name ?? '';
