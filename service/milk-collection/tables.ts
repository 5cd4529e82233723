/**
 * Creates the tables for buying milk: sellers with their products, the purchases and payments that
 * make up an account, and one row of prices per dairy, which a trigger adds with the dairy. A
 * purchase keeps its own buy_type, rate and amount, so it stays as it was when a product or chart
 * changes. No balance is stored: the view computes it on each read, so purchases of 500.50, 300
 * paid and 50 received give 500.50 - (300 - 50) = 250.50 due. In billed_on, a payment of 10
 * January for a bill up to 5 January counts from 5 January; without a bill_date, its own date
 * counts.
 */
export const tables = `
-- A person the dairy buys from. Deleted sellers stay for their purchases and payments, with position 0. Their codes are free again.
CREATE TABLE seller (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL DEFAULT '0000000000', -- means "none"
  address TEXT NOT NULL DEFAULT '',
  position INTEGER NOT NULL,
  active INTEGER NOT NULL DEFAULT 1,
  deleted_at TEXT
);
CREATE UNIQUE INDEX seller_code ON seller (dairy_id, code) WHERE deleted_at IS NULL;

-- All sellers, including deleted ones: their purchases can still be viewed and paid, but nothing new is bought.
CREATE VIEW known_seller AS SELECT id, dairy_id FROM seller;

-- A product that a seller brings, and how its price is found. Removed ones stay for their purchases.
CREATE TABLE seller_product (
  id INTEGER PRIMARY KEY,
  seller_id INTEGER NOT NULL REFERENCES seller,
  product_id INTEGER NOT NULL REFERENCES product,
  buy_type TEXT NOT NULL CHECK (buy_type IN ('fix_rate', 'fat_only', 'fat_snf')),
  fix_rate REAL,
  deleted_at TEXT
);
CREATE UNIQUE INDEX seller_product_once ON seller_product (seller_id, product_id) WHERE deleted_at IS NULL;

CREATE TABLE milk_purchase (
  id INTEGER PRIMARY KEY,
  seller_id INTEGER NOT NULL REFERENCES seller,
  seller_product_id INTEGER NOT NULL REFERENCES seller_product,
  date TEXT NOT NULL,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  buy_type TEXT NOT NULL CHECK (buy_type IN ('fix_rate', 'fat_only', 'fat_snf')),
  milk_type TEXT CHECK (milk_type IN ('cow', 'buffalo')), -- whose chart gave the price
  fat REAL,
  snf REAL,
  quantity REAL NOT NULL,
  rate REAL NOT NULL, -- per unit; with four decimals if it depends on the fat alone
  amount REAL NOT NULL, -- as the seller was told, to the paisa
  note TEXT NOT NULL DEFAULT ''
);
CREATE INDEX milk_purchase_seller ON milk_purchase (seller_id, date, amount);
CREATE INDEX milk_purchase_day ON milk_purchase (date);

-- Purchases with their sellers and products, including deleted ones.
CREATE VIEW purchase_record AS
  SELECT milk_purchase.*, seller.dairy_id, seller.code, seller.name, seller.mobile_no, product.id AS product_id, product_name, unit
  FROM milk_purchase JOIN seller ON seller.id = milk_purchase.seller_id
    JOIN seller_product ON seller_product.id = seller_product_id JOIN product ON product.id = product_id;

CREATE TABLE seller_payment (
  id INTEGER PRIMARY KEY,
  seller_id INTEGER NOT NULL REFERENCES seller,
  pay_type TEXT NOT NULL CHECK (pay_type IN ('pay', 'receive')), -- to the seller, or back to the dairy
  date TEXT NOT NULL,
  bill_date TEXT, -- the last day of the purchases that it pays
  amount REAL NOT NULL, -- as typed; a negative amount reverses the direction
  notes TEXT NOT NULL DEFAULT '',
  -- The day from which it counts: the end of its bill, or the payment date if that is earlier.
  billed_on TEXT AS (min(date, coalesce(bill_date, date)))
);
CREATE INDEX seller_payment_seller ON seller_payment (seller_id, date, amount);
CREATE INDEX seller_payment_day ON seller_payment (date);

-- The sum of each seller's account: above 0 the dairy owes it, below 0 it is an advance.
CREATE VIEW seller_balance AS
  SELECT id AS seller_id, round((SELECT total(amount) FROM milk_purchase WHERE seller_id = seller.id)
    - (SELECT total(iif(pay_type = 'pay', amount, -amount)) FROM seller_payment WHERE seller_id = seller.id), 2) AS due
  FROM seller;

-- The milk prices of a dairy. The id is that of the dairy. A chart is a JSON list of {fat, snf, rate}, with the texts and the order
-- that were sent.
CREATE TABLE milk_rate (
  id INTEGER PRIMARY KEY REFERENCES dairy,
  fat_only_rate REAL NOT NULL DEFAULT 0, -- for a kilogram of fat
  cow_chart TEXT NOT NULL DEFAULT '[]',
  buffalo_chart TEXT NOT NULL DEFAULT '[]'
);
CREATE TRIGGER dairy_milk_rate AFTER INSERT ON dairy BEGIN INSERT INTO milk_rate (id) VALUES (NEW.id); END;
`;
