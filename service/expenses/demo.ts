import type { Database } from '../database.ts';
import { addDefaultCategory } from './expenseCategories.ts';

interface Cost {
  category: string;
  is_salary?: boolean;
  amount: number;
  payment_mode: 'cash' | 'online' | 'cheque';
  remark?: string;
  /** The number of days between two such expenses. */
  every: number;
  /** The number of days since the latest one. */
  last: number;
  /** Paid by the delivery person, so the owner has to approve it. */
  onTheRound?: boolean;
}

/** Typical costs of a small dairy. */
const costs: Cost[] = [
  { category: 'Petrol', amount: 180, payment_mode: 'cash', every: 2, last: 0, remark: 'Scooter, morning round', onTheRound: true },
  { category: 'Cattle Feed', amount: 1450, payment_mode: 'online', every: 9, last: 3, remark: '4 bags' },
  { category: 'Ice', amount: 60, payment_mode: 'cash', every: 3, last: 0 },
  { category: 'Packing Material', amount: 640, payment_mode: 'cash', every: 20, last: 5, remark: 'Milk pouches, half litre' },
  { category: 'Electricity', amount: 2140, payment_mode: 'online', every: 30, last: 12 },
  { category: 'Salary', is_salary: true, amount: 9000, payment_mode: 'cheque', every: 30, last: 26 },
  { category: 'Repairs', amount: 750, payment_mode: 'cash', every: 25, last: 4, remark: 'Puncture and new brake shoes', onTheRound: true },
];

const DAY = 86_400_000;
const DAYS = 60;

interface People {
  owner: number;
  deliveryPerson: number;
  now: Date;
  day: (ago: number) => string;
}

/** Adds two months of expenses. The latest ones of the delivery person are still pending, and one repair was rejected. */
export function seedExpenses(db: Database, dairy_id: number, { owner, deliveryPerson, now, day }: People) {
  const since = new Date(now.getTime() - DAYS * DAY);
  const ids = new Map(
    costs.map(({ category: name, is_salary }) => [
      name,
      db.insert('expense_category', { dairy_id, name, is_salary, created_at: since.toISOString() }),
    ]),
  );
  addDefaultCategory(db, dairy_id, since);

  for (let ago = DAYS; ago >= 0; ago--)
    for (const [i, { category, is_salary, every, last, onTheRound = false, ...expense }] of costs.entries()) {
      if (ago < last || (ago - last) % every) continue;
      const status = !onTheRound ? 'approved' : ago < 4 ? 'pending' : category === 'Repairs' && ago === last ? 'rejected' : 'approved';
      const person = onTheRound ? deliveryPerson : owner;
      db.insert('expense', {
        ...expense,
        dairy_id,
        status,
        expense_category_id: ids.get(category),
        user_id: person,
        recorded_by: person,
        date: day(ago),
        created_at: new Date(now.getTime() - ago * DAY - (i + 1) * 600_000).toISOString(),
      });
    }
}
