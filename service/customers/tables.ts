/**
 * Defines the tables and views for customers, their delivery people, special rates and delivery
 * charges. Deleting a customer in the app only sets deleted_at, so the row and its references
 * stay; removing the row itself would cascade to assignments, rates, unit charges and recurring
 * charges, but not to delivery_charge. The view special_price calculates prices on reading, so a
 * variable rate follows the product: a value of -2.5 gives 53.5 at a price of 56. If the product
 * later becomes cheaper than the reduction, the view returns 0 and not a negative price. A fixed
 * rate ignores the product's price.
 */
export const tables = `
CREATE TABLE customer (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  address TEXT NOT NULL DEFAULT '',
  latitude REAL,
  longitude REAL,
  description TEXT NOT NULL DEFAULT '',
  avatar TEXT NOT NULL DEFAULT '',
  position INTEGER NOT NULL,
  token TEXT NOT NULL,
  joined INTEGER NOT NULL DEFAULT 0,
  billing_period TEXT NOT NULL DEFAULT 'monthly',
  account_type TEXT NOT NULL DEFAULT 'postpaid',
  opening_balance REAL NOT NULL DEFAULT 0, -- what the customer owed on the day they were added
  created_on TEXT NOT NULL,
  min_balance REAL,
  warning_min_balance REAL,
  per_delivery_charge REAL,
  sms_on_delivery INTEGER NOT NULL DEFAULT 0, -- whether the customer gets an SMS for each delivery
  deleted_at TEXT,
  -- For reports, invoices and dues, which still include deleted customers.
  known_as TEXT AS (iif(deleted_at IS NULL, name, name || ' (deleted)'))
);
CREATE INDEX customer_dairy ON customer (dairy_id, position);

-- All customers, including deleted ones: their accounts can still be viewed and paid, but nothing else is entered for them.
CREATE VIEW account_holder AS SELECT id, dairy_id FROM customer;

CREATE TABLE customer_delivery_person (
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (customer_id, user_id)
);

-- A customer's special price for a product: a price of its own, or a difference to the normal one.
CREATE TABLE special_rate (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  rate_type TEXT NOT NULL CHECK (rate_type IN ('vr', 'fr')),
  value REAL NOT NULL,
  UNIQUE (customer_id, product_id)
);

CREATE VIEW special_price AS
  SELECT special_rate.id, customer_id, product_id, rate_type, product_name, product.price AS original_price,
    CASE rate_type WHEN 'fr' THEN value ELSE max(0, round(product.price + value, 2)) END AS price,
    CASE rate_type WHEN 'vr' THEN value ELSE 0 END AS var_price
  FROM special_rate JOIN product ON product.id = product_id;

CREATE TABLE delivery_charge (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  date TEXT NOT NULL,
  shift TEXT, -- set for a per-delivery charge, which belongs to the deliveries of that shift
  amount REAL NOT NULL
);
CREATE INDEX delivery_charge_customer ON delivery_charge (customer_id, date, amount);

CREATE TABLE unit_charge (
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  amount REAL NOT NULL,
  PRIMARY KEY (customer_id, product_id)
);

-- Charged on the 15th, at the month's end, or both.
CREATE TABLE recurring_charge (
  customer_id INTEGER PRIMARY KEY REFERENCES customer ON DELETE CASCADE,
  amount REAL NOT NULL,
  mid_of_month INTEGER NOT NULL,
  end_of_month INTEGER NOT NULL,
  booked_until TEXT NOT NULL
);
`;
