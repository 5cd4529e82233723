import type { Database } from '../database.ts';
import { saveDemoPicture } from '../demoPictures.ts';

/** Payment receipts uploaded by customers. `customer` is the position in the dairy's list, `ago` is the age in days. */
const receipts = [
  { customer: 2, ago: 0, amount: 560, note: 'Paid by UPI', hasPicture: true },
  { customer: 5, ago: 0, amount: 1200.5, note: '', hasPicture: true },
  { customer: 3, ago: 0, amount: 300, note: 'Money for the last week of the month, please add it to my account', hasPicture: false },
  { customer: 14, ago: 2, amount: 1200, note: '', hasPicture: true },
  { customer: 7, ago: 3, amount: 840, note: '', hasPicture: true, status: 'rejected' },
];

export function seedBilling(db: Database, now: Date, day: (ago: number) => string) {
  seedPayments(db, day);
  seedReceipts(db, now);
}

/** Most people pay last month's milk in full, some in part, some ahead, a few not at all. */
function seedPayments(db: Database, day: (ago: number) => string) {
  const accounts = db.all<{ customer_id: number; first_month: number; total: number }>(
    'SELECT customer_id, total(CASE WHEN date < ? THEN amount END) AS first_month, total(amount) AS total FROM account GROUP BY customer_id',
    day(30),
  );
  for (const { customer_id, first_month, total } of accounts) {
    const habit = customer_id % 10;
    const paid =
      habit < 5 ? first_month : habit === 5 ? total : habit < 8 ? Math.ceil(total / 500) * 500 : habit === 8 ? first_month / 2 : 0;
    if (paid <= 0) continue;
    const mode = habit === 5 ? 'pg' : ['ca', 'onl', 'ca', 'chq'][customer_id % 4];
    db.insert('payment', { customer_id, date: day(habit < 5 || habit === 8 ? 25 - habit : 2), amount: Math.round(paid * 100) / 100, mode });
  }
  // The money goes to the customer's delivery person, or to the owner without one, each payment at a different time.
  db.run(
    `UPDATE payment SET upto_date = date(date, 'start of month', '-1 day'),
       received_at = printf('%sT%02d:%02d:30.500Z', date, 1 + id % 4, id * 7 % 60),
       received_by = coalesce(
         (SELECT user_id FROM customer_delivery_person AS person WHERE person.customer_id = payment.customer_id),
         (SELECT user.id FROM user JOIN customer ON customer.dairy_id = user.dairy_id WHERE role = 'milkman' AND customer.id = payment.customer_id)
       )`,
  );
}

function seedReceipts(db: Database, now: Date) {
  for (const { id: dairyId } of db.all<{ id: number }>('SELECT id FROM dairy'))
    for (const { customer, ago, hasPicture, ...receipt } of receipts) {
      const found = db.get<{ id: number }>('SELECT id FROM customer WHERE dairy_id = ? AND position = ?', dairyId, customer);
      if (!found) continue;
      const picture = hasPicture ? saveDemoPicture(db, `payment-${receipt.amount}`) : '';
      const created_at = new Date(now.getTime() - ago * 86_400_000 - customer).toISOString();
      db.insert('payment_receipt', { ...receipt, customer_id: found.id, picture, created_at });
    }
}
