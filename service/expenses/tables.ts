export const tables = `
CREATE TABLE expense_category (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  name TEXT NOT NULL
);

CREATE TABLE expense (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  expense_category_id INTEGER NOT NULL REFERENCES expense_category,
  user_id INTEGER REFERENCES user ON DELETE SET NULL,
  date TEXT NOT NULL,
  amount REAL NOT NULL,
  payment_mode TEXT NOT NULL,
  status TEXT NOT NULL,
  detail TEXT NOT NULL DEFAULT ''
);
`;
