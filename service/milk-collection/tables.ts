export const tables = `
-- Somebody from whom the dairy buys. A deleted one stays for what was bought and paid, at position 0; its code is free again.
CREATE TABLE seller (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL DEFAULT '0000000000', -- which stands for none
  address TEXT NOT NULL DEFAULT '',
  position INTEGER NOT NULL,
  active INTEGER NOT NULL DEFAULT 1,
  deleted_at TEXT
);
CREATE UNIQUE INDEX seller_code ON seller (dairy_id, code) WHERE deleted_at IS NULL;

-- Also who was deleted: what was bought from him can be seen and paid, while nothing new is bought.
CREATE VIEW known_seller AS SELECT id, dairy_id FROM seller;

-- What a seller brings and how its price is found. One that was taken back stays for what was bought of it.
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
  rate REAL NOT NULL, -- for one unit, by fat alone with four decimals
  amount REAL NOT NULL, -- as the seller was told, to the paisa
  note TEXT NOT NULL DEFAULT ''
);
CREATE INDEX milk_purchase_seller ON milk_purchase (seller_id, date, amount);
CREATE INDEX milk_purchase_day ON milk_purchase (date);

-- Purchases with what lists and papers show of them, also of sellers and products that are gone.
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
  amount REAL NOT NULL, -- as typed; what is below 0 works the other way round
  notes TEXT NOT NULL DEFAULT '',
  -- From when on it settles the bill: one made from last month's summary counts there, and one made ahead of the bill at once.
  billed_on TEXT AS (min(date, coalesce(bill_date, date)))
);
CREATE INDEX seller_payment_seller ON seller_payment (seller_id, date, amount);
CREATE INDEX seller_payment_day ON seller_payment (date);

-- The sum of each seller's account: above 0 the dairy owes it, below 0 it is an advance.
CREATE VIEW seller_balance AS
  SELECT id AS seller_id, round((SELECT total(amount) FROM milk_purchase WHERE seller_id = seller.id)
    - (SELECT total(iif(pay_type = 'pay', amount, -amount)) FROM seller_payment WHERE seller_id = seller.id), 2) AS due
  FROM seller;

-- What the dairy with the same id pays for milk. A chart keeps its rows {fat, snf, rate} in the order and as the texts that came.
CREATE TABLE milk_rate (
  id INTEGER PRIMARY KEY REFERENCES dairy,
  fat_only_rate REAL NOT NULL DEFAULT 0, -- for a kilogram of fat
  cow_chart TEXT NOT NULL DEFAULT '[]',
  buffalo_chart TEXT NOT NULL DEFAULT '[]'
);
CREATE TRIGGER dairy_milk_rate AFTER INSERT ON dairy BEGIN INSERT INTO milk_rate (id) VALUES (NEW.id); END;
`;
