export const tables = `
CREATE TABLE seller (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  code TEXT NOT NULL,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  address TEXT NOT NULL DEFAULT '',
  position INTEGER NOT NULL,
  active INTEGER NOT NULL DEFAULT 1
);

CREATE TABLE milk_purchase (
  id INTEGER PRIMARY KEY,
  seller_id INTEGER NOT NULL REFERENCES seller,
  date TEXT NOT NULL,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  quantity REAL NOT NULL,
  rate REAL NOT NULL,
  amount REAL NOT NULL GENERATED ALWAYS AS (round(quantity * rate, 2)) STORED
);
CREATE INDEX milk_purchase_seller ON milk_purchase (seller_id, date);
`;
