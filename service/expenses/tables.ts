/**
 * The SQL for the expense categories and the expenses filed under them. Deleting a user clears
 * user_id and recorded_by but keeps the expense, so the amounts of a period don't change. The
 * index serves lookups of one dairy by date, as in `incomeOf`.
 */
export const tables = `
CREATE TABLE expense_category (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  name TEXT NOT NULL,
  is_salary INTEGER NOT NULL DEFAULT 0,
  is_default INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL
);

-- user_id is the person who spent it, if known, and recorded_by the one who entered it.
CREATE TABLE expense (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  expense_category_id INTEGER NOT NULL REFERENCES expense_category,
  user_id INTEGER REFERENCES user ON DELETE SET NULL,
  date TEXT NOT NULL,
  amount REAL NOT NULL,
  payment_mode TEXT NOT NULL,
  status TEXT NOT NULL CHECK (status IN ('pending', 'approved', 'rejected')),
  remark TEXT NOT NULL DEFAULT '',
  recorded_by INTEGER REFERENCES user ON DELETE SET NULL,
  created_at TEXT NOT NULL
);
CREATE INDEX expense_date ON expense (dairy_id, date);
`;
