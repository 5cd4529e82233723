/**
 * Days are texts such as '2027-01-31' in the dairy's time zone, moments are UTC date-times, flags are 0 and 1.
 * Positions are 1..n within a dairy; deleted records have position 0.
 * What a customer owes is never stored: `balance` works it out each time.
 */
export const schema = `
CREATE TABLE dairy (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  about TEXT NOT NULL DEFAULT '',
  address TEXT NOT NULL DEFAULT '',
  latitude REAL,
  longitude REAL,
  logo TEXT NOT NULL DEFAULT '',
  referral_code TEXT NOT NULL,
  invoice_feature INTEGER NOT NULL DEFAULT 1,
  estore INTEGER NOT NULL DEFAULT 0,
  allow_past_limit INTEGER NOT NULL DEFAULT 0, -- delivers also to customers who owe more than they may
  sms_balance INTEGER NOT NULL DEFAULT 0,
  sms_expires_on TEXT,
  sms_active INTEGER NOT NULL DEFAULT 0, -- whether deliveries are told by SMS
  sms_header TEXT NOT NULL DEFAULT '',
  sms_footer TEXT NOT NULL DEFAULT '',
  sms_with_name INTEGER NOT NULL DEFAULT 0,
  sms_with_due INTEGER NOT NULL DEFAULT 0
);

CREATE TABLE user (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  role TEXT NOT NULL CHECK (role IN ('milkman', 'delivery_boy')),
  name TEXT NOT NULL,
  mobile_no TEXT UNIQUE, -- free again for others once its user is deleted
  another_mobile_number TEXT NOT NULL DEFAULT '',
  email TEXT NOT NULL DEFAULT '',
  password TEXT NOT NULL,
  locale TEXT NOT NULL DEFAULT 'en',
  permissions TEXT NOT NULL DEFAULT '[]',
  customise_dashboard INTEGER NOT NULL DEFAULT 0,
  active INTEGER NOT NULL DEFAULT 1,
  deleted_at TEXT
);
CREATE INDEX user_dairy ON user (dairy_id);

-- Those whom pickers and filters offer. Past deliveries and payments keep the name of a deleted one.
CREATE VIEW delivery_person AS
  SELECT id, dairy_id, name, mobile_no, active FROM user WHERE role = 'delivery_boy' AND deleted_at IS NULL;

CREATE TABLE session (
  client TEXT PRIMARY KEY,
  token TEXT NOT NULL,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE
);

-- What a call was answered that may come again, since the phone got no answer. Its user may be gone by then.
CREATE TABLE answer (
  user_id INTEGER NOT NULL,
  key TEXT NOT NULL,
  body TEXT NOT NULL,
  created_at TEXT NOT NULL,
  PRIMARY KEY (user_id, key)
);
CREATE INDEX answer_age ON answer (created_at);

CREATE TABLE push_token (
  token TEXT PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE
);

CREATE TABLE one_time_code (
  purpose TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  code TEXT NOT NULL,
  expires_at TEXT NOT NULL,
  tries_left INTEGER NOT NULL DEFAULT 5,
  PRIMARY KEY (purpose, mobile_no)
);

CREATE TABLE file (
  name TEXT PRIMARY KEY,
  type TEXT NOT NULL,
  content BLOB NOT NULL
);

CREATE TABLE product_category (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  name TEXT NOT NULL,
  position INTEGER NOT NULL,
  image TEXT NOT NULL DEFAULT '',
  show_on_cust_app INTEGER NOT NULL DEFAULT 1
);

CREATE TABLE product (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  product_category_id INTEGER REFERENCES product_category ON DELETE SET NULL,
  product_name TEXT NOT NULL,
  price REAL NOT NULL,
  product_mrp REAL,
  gst_percentage REAL,
  unit TEXT NOT NULL,
  pic TEXT NOT NULL DEFAULT '',
  detail TEXT NOT NULL DEFAULT '',
  position INTEGER NOT NULL,
  in_stock INTEGER NOT NULL DEFAULT 1,
  empty_returnable INTEGER NOT NULL DEFAULT 0,
  is_public INTEGER NOT NULL DEFAULT 1,
  m_cut_off_day INTEGER NOT NULL DEFAULT -1,
  m_cut_off_time TEXT NOT NULL DEFAULT '',
  e_cut_off_day INTEGER NOT NULL DEFAULT -1,
  e_cut_off_time TEXT NOT NULL DEFAULT '',
  cust_can_subscribe INTEGER NOT NULL DEFAULT 0,
  cust_can_chg_subscribe INTEGER NOT NULL DEFAULT 0,
  m_subs_cut_off_day INTEGER NOT NULL DEFAULT -1,
  m_subs_cut_off_time TEXT NOT NULL DEFAULT '',
  e_subs_cut_off_day INTEGER NOT NULL DEFAULT -1,
  e_subs_cut_off_time TEXT NOT NULL DEFAULT '',
  deleted_at TEXT
);
CREATE INDEX product_dairy ON product (dairy_id);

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
  opening_balance REAL NOT NULL DEFAULT 0, -- owed on the day on which the customer was made
  created_on TEXT NOT NULL,
  min_balance REAL,
  warning_min_balance REAL,
  per_delivery_charge REAL,
  hears_of_deliveries INTEGER NOT NULL DEFAULT 0, -- by SMS
  deleted_at TEXT
);
CREATE INDEX customer_dairy ON customer (dairy_id, position);

CREATE TABLE customer_delivery_person (
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (customer_id, user_id)
);

CREATE TABLE sales_group (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  group_name TEXT NOT NULL,
  group_description TEXT NOT NULL DEFAULT ''
);

-- Its position only orders a group; who leaves or is deleted may leave a gap.
CREATE TABLE sales_group_customer (
  sales_group_id INTEGER NOT NULL REFERENCES sales_group ON DELETE CASCADE,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  position INTEGER NOT NULL,
  PRIMARY KEY (sales_group_id, customer_id)
);
CREATE INDEX sales_group_of_customer ON sales_group_customer (customer_id);

CREATE TABLE sales_group_person (
  sales_group_id INTEGER NOT NULL REFERENCES sales_group ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (sales_group_id, user_id)
);

-- Whom a delivery person goes to: the own customers and those of the own groups.
CREATE VIEW person_customer AS
  SELECT user_id, customer_id FROM customer_delivery_person
  UNION SELECT user_id, customer_id FROM sales_group_person JOIN sales_group_customer USING (sales_group_id);

-- What one customer pays for a product: its own price, or the product's and a difference.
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

-- A standing order. Which days it falls on: plan.ts.
CREATE TABLE schedule (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  quantity REAL NOT NULL,
  start_date TEXT NOT NULL,
  end_date TEXT,
  recurring_type TEXT NOT NULL DEFAULT 'daily' CHECK (recurring_type IN ('daily', 'alternate_days', 'every_trd_day', 'week_days')),
  week_days TEXT NOT NULL DEFAULT '' -- such as '135', 0 being Sunday
);
CREATE INDEX schedule_customer ON schedule (customer_id);

CREATE TABLE schedule_pause (
  id INTEGER PRIMARY KEY,
  schedule_id INTEGER NOT NULL REFERENCES schedule ON DELETE CASCADE,
  start_date TEXT NOT NULL,
  resume_date TEXT
);
CREATE INDEX schedule_pause_schedule ON schedule_pause (schedule_id);

-- A day on which a customer wants nothing; longer leaves have a row for each day.
CREATE TABLE customer_leave (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  date TEXT NOT NULL,
  remark TEXT NOT NULL DEFAULT '',
  created_at TEXT NOT NULL,
  UNIQUE (customer_id, date)
);

-- One product for one day and shift, ordered ahead. Once approved it takes the place of what the schedules bring then.
CREATE TABLE booking (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  date TEXT NOT NULL,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  quantity REAL NOT NULL,
  rate REAL NOT NULL,
  status TEXT NOT NULL DEFAULT 'approved' CHECK (status IN ('pending', 'approved', 'rejected')),
  by_customer INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL
);
CREATE INDEX booking_date ON booking (date);
CREATE INDEX booking_customer ON booking (customer_id, date);

-- One delivered line: a customer gets a product once a shift. It keeps the rate and the GST of its day, and whether its bottle is to
-- come back. A line may be changed or deleted as it stands: charges, bottles and the due follow. Half a paisa counts up, as on the
-- phone: 0.25 × 10.1 is 2.53, though the product of the two binary numbers lies a trace below 2.525.
CREATE TABLE delivery (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  product_id INTEGER NOT NULL REFERENCES product,
  date TEXT NOT NULL,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  quantity REAL NOT NULL,
  rate REAL NOT NULL,
  amount REAL NOT NULL GENERATED ALWAYS AS (round(quantity * rate + 1e-9, 2)) STORED,
  gst_percentage REAL NOT NULL DEFAULT 0, -- the rate includes it
  gst REAL NOT NULL GENERATED ALWAYS AS (round(amount * gst_percentage / (100 + gst_percentage), 2)) STORED,
  empty_returnable INTEGER NOT NULL DEFAULT 0,
  delivered_by INTEGER REFERENCES user ON DELETE SET NULL, -- in whose name; null is the owner
  recorded_by INTEGER REFERENCES user ON DELETE SET NULL, -- who entered it
  unit_charge REAL NOT NULL DEFAULT 0,
  charge REAL NOT NULL GENERATED ALWAYS AS (round(quantity * unit_charge + 1e-9, 2)) STORED,
  UNIQUE (customer_id, date, shift, product_id)
);
CREATE INDEX delivery_customer ON delivery (customer_id, date, amount, charge, gst);
CREATE INDEX delivery_date ON delivery (date);

CREATE TABLE delivery_charge (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  date TEXT NOT NULL,
  shift TEXT, -- set when it was charged for the deliveries of that shift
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

-- The bottle, the GST and the charges that go with deliveries hold whichever way a delivery is entered. A shift is charged once, however many lines it has.
CREATE TRIGGER delivery_product AFTER INSERT ON delivery
WHEN EXISTS (SELECT 1 FROM product WHERE id = NEW.product_id AND (empty_returnable OR gst_percentage))
BEGIN
  UPDATE delivery SET (empty_returnable, gst_percentage) =
    (SELECT empty_returnable, coalesce(gst_percentage, 0) FROM product WHERE id = NEW.product_id)
  WHERE id = NEW.id;
END;
CREATE TRIGGER delivery_unit_charge AFTER INSERT ON delivery
WHEN EXISTS (SELECT 1 FROM unit_charge WHERE customer_id = NEW.customer_id AND product_id = NEW.product_id)
BEGIN
  UPDATE delivery SET unit_charge = (SELECT amount FROM unit_charge WHERE customer_id = NEW.customer_id AND product_id = NEW.product_id)
  WHERE id = NEW.id;
END;
CREATE TRIGGER delivery_made AFTER INSERT ON delivery
WHEN (SELECT per_delivery_charge FROM customer WHERE id = NEW.customer_id) > 0
  AND NOT EXISTS (SELECT 1 FROM delivery_charge WHERE customer_id = NEW.customer_id AND date = NEW.date AND shift = NEW.shift)
BEGIN
  INSERT INTO delivery_charge (customer_id, date, shift, amount)
  SELECT id, NEW.date, NEW.shift, per_delivery_charge FROM customer WHERE id = NEW.customer_id;
END;
CREATE TRIGGER delivery_withdrawn AFTER DELETE ON delivery
WHEN NOT EXISTS (SELECT 1 FROM delivery WHERE customer_id = OLD.customer_id AND date = OLD.date AND shift = OLD.shift)
BEGIN
  DELETE FROM delivery_charge WHERE customer_id = OLD.customer_id AND date = OLD.date AND shift = OLD.shift;
END;

CREATE TABLE payment (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  date TEXT NOT NULL,
  amount REAL NOT NULL,
  mode TEXT NOT NULL CHECK (mode IN ('ca', 'onl', 'chq', 'pg')),
  upto_date TEXT, -- the invoice month that it was meant for; it settles the oldest invoice all the same
  detail TEXT NOT NULL DEFAULT '',
  received_by INTEGER REFERENCES user ON DELETE SET NULL,
  received_at TEXT -- to the millisecond, when the phone tells it: that moment names the payment
);
CREATE INDEX payment_customer ON payment (customer_id, date, amount);

-- What a customer has uploaded as a proof of payment. Approving it makes a payment of it.
CREATE TABLE payment_receipt (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  status TEXT NOT NULL DEFAULT 'under_review' CHECK (status IN ('under_review', 'approved', 'rejected')),
  created_at TEXT NOT NULL,
  amount REAL NOT NULL,
  note TEXT NOT NULL DEFAULT '',
  picture TEXT NOT NULL DEFAULT ''
);
CREATE INDEX payment_receipt_customer ON payment_receipt (customer_id);

-- What the invoices of the dairy with the same id show, and how its customers can pay.
CREATE TABLE invoice_setting (
  id INTEGER PRIMARY KEY REFERENCES dairy,
  show_name INTEGER NOT NULL DEFAULT 1,
  show_mobile_no INTEGER NOT NULL DEFAULT 1,
  show_dairy_name INTEGER NOT NULL DEFAULT 1,
  show_leave_date_in_invoice INTEGER NOT NULL DEFAULT 1, -- an empty row for a day without delivery
  send_notification INTEGER NOT NULL DEFAULT 1,
  table_font_size INTEGER NOT NULL DEFAULT 14,
  detail_invoice_format TEXT NOT NULL DEFAULT 'pc2', -- products in rows (pc1) or in columns
  gstin TEXT NOT NULL DEFAULT '',
  fssai_num TEXT NOT NULL DEFAULT '',
  delivery_report_invoice_message TEXT NOT NULL DEFAULT '',
  paytm_mobile TEXT NOT NULL DEFAULT '',
  google_pay TEXT NOT NULL DEFAULT '',
  phonepe TEXT NOT NULL DEFAULT '',
  upi_id TEXT NOT NULL DEFAULT '',
  neft_bank_name TEXT NOT NULL DEFAULT '',
  neft_ac_number TEXT NOT NULL DEFAULT '',
  neft_ifsc TEXT NOT NULL DEFAULT '',
  neft_ac_holder_name TEXT NOT NULL DEFAULT '',
  qr_code TEXT NOT NULL DEFAULT '', -- what was scanned: papers draw it anew
  qr_picture TEXT NOT NULL DEFAULT ''
);
CREATE TRIGGER dairy_invoices AFTER INSERT ON dairy BEGIN INSERT INTO invoice_setting (id) VALUES (NEW.id); END;

-- The days for which a customer gets one bill. They never change once they are drawn, whatever becomes of the billing period, and no
-- two invoices of a customer share a day.
CREATE TABLE invoice (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  number INTEGER NOT NULL,
  customer_id INTEGER NOT NULL REFERENCES customer,
  start_date TEXT NOT NULL,
  end_date TEXT NOT NULL,
  link TEXT UNIQUE, -- under which the customer can open it, once it was sent
  UNIQUE (dairy_id, number)
);
CREATE INDEX invoice_customer ON invoice (customer_id, start_date, end_date);

-- The days on which something is to be paid for. Naming one draws an invoice unless another covers it:
-- for the customer's billing period, less the days of the invoices before and after.
CREATE VIEW billed_day AS
  SELECT customer_id, date FROM delivery
  UNION ALL SELECT customer_id, date FROM delivery_charge
  UNION ALL SELECT id, created_on FROM customer WHERE opening_balance;
CREATE TRIGGER invoice_drawn INSTEAD OF INSERT ON billed_day
WHEN NOT EXISTS (SELECT 1 FROM invoice WHERE customer_id = NEW.customer_id AND NEW.date BETWEEN start_date AND end_date)
BEGIN
  INSERT INTO invoice (dairy_id, number, customer_id, start_date, end_date)
  SELECT dairy_id, (SELECT coalesce(max(number), 0) + 1 FROM invoice WHERE dairy_id = customer.dairy_id), id,
    max(
      substr(NEW.date, 1, 8) || iif(billing_period = 'halfmonthly' AND substr(NEW.date, 9) > '15', '16', '01'),
      (SELECT coalesce(date(max(end_date), '+1 day'), '') FROM invoice WHERE customer_id = customer.id AND end_date < NEW.date)
    ),
    min(
      iif(billing_period = 'halfmonthly' AND substr(NEW.date, 9) < '16', substr(NEW.date, 1, 8) || '15', date(NEW.date, 'start of month', '+1 month', '-1 day')),
      (SELECT coalesce(date(min(start_date), '-1 day'), '9999') FROM invoice WHERE customer_id = customer.id AND start_date > NEW.date)
    )
  FROM customer WHERE id = NEW.customer_id;
END;
CREATE TRIGGER delivery_billed AFTER INSERT ON delivery BEGIN INSERT INTO billed_day VALUES (NEW.customer_id, NEW.date); END;
CREATE TRIGGER charge_billed AFTER INSERT ON delivery_charge BEGIN INSERT INTO billed_day VALUES (NEW.customer_id, NEW.date); END;
CREATE TRIGGER charge_moved AFTER UPDATE OF date ON delivery_charge BEGIN INSERT INTO billed_day VALUES (NEW.customer_id, NEW.date); END;
CREATE TRIGGER opening_billed AFTER INSERT ON customer WHEN NEW.opening_balance
BEGIN
  INSERT INTO billed_day VALUES (NEW.id, NEW.created_on);
END;
CREATE TRIGGER opening_changed AFTER UPDATE OF opening_balance ON customer WHEN NEW.opening_balance
BEGIN
  INSERT INTO billed_day VALUES (NEW.id, NEW.created_on);
END;

-- What the invoices ask for, under the names that the app reads. An invoice whose entries were all taken back doesn't show.
-- Payments settle the oldest first, whatever day they came. So "amount" is an invoice's own, "rest" what is open of it,
-- and "amount_to_pay" the rest together with those of the earlier ones.
CREATE VIEW invoice_account AS
  WITH entered AS (
    SELECT invoice.*, iif(created_on BETWEEN start_date AND end_date, opening_balance, 0) AS opening_balance,
      (SELECT total(amount) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date) AS sales,
      (SELECT total(gst) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date) AS gst,
      (SELECT total(charge) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
        + (SELECT total(amount) FROM delivery_charge WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
        AS charges,
      max(0, (SELECT total(amount) FROM payment WHERE customer_id = invoice.customer_id)) AS received
    FROM invoice JOIN customer ON customer.id = customer_id
    WHERE EXISTS (SELECT 1 FROM billed_day WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
  ), summed AS (
    SELECT *, round(sales + charges + opening_balance, 2) AS amount,
      round(sum(sales + charges + opening_balance) OVER (PARTITION BY dairy_id, customer_id ORDER BY start_date), 2) AS amount_until
    FROM entered
  ), settled AS (
    SELECT *, round(min(amount, max(0, amount_until - received)), 2) AS rest FROM summed
  )
  SELECT id, dairy_id, number, customer_id, start_date, end_date,
    round(sales - gst, 2) AS sub_total_without_gst, round(gst, 2) AS total_gst_amount, round(charges, 2) AS delivery_charges, opening_balance,
    amount, amount_until, round(amount - rest, 2) AS paid_amount, rest, round(max(0, amount_until - received), 2) AS amount_to_pay,
    CASE rest WHEN 0 THEN 'paid' WHEN amount THEN 'unpaid' ELSE 'partial' END AS status,
    json_group_array(json_object('invoice_number', CAST(number AS TEXT), 'start_date', start_date, 'end_date', end_date, 'due_amount', rest))
      FILTER (WHERE rest) OVER (
        PARTITION BY dairy_id, customer_id ORDER BY start_date ROWS BETWEEN UNBOUNDED PRECEDING AND 1 PRECEDING
      ) AS past_due_invoices
  FROM settled;

-- Which payment settled how much of which invoice. What was paid back later, as a payment below 0, settles nothing.
CREATE VIEW settlement AS
  WITH received AS (
    SELECT *, sum(amount) OVER (PARTITION BY customer_id ORDER BY date, id) AS paid_until FROM payment
  ), kept AS (
    SELECT id, customer_id, paid_until - amount AS low,
      min(paid_until) OVER (PARTITION BY customer_id ORDER BY date, id ROWS BETWEEN CURRENT ROW AND UNBOUNDED FOLLOWING) AS high
    FROM received
  )
  SELECT kept.customer_id, kept.id AS payment_id, invoice.id AS invoice_id, round(min(high, amount_until) - max(low, amount_until - amount), 2) AS amount
  FROM kept JOIN invoice_account AS invoice ON invoice.customer_id = kept.customer_id
  WHERE round(min(high, amount_until) - max(low, amount_until - amount), 2) > 0;

-- Everything that changes what a customer owes; what was paid counts below 0.
CREATE VIEW account AS
  SELECT id AS customer_id, created_on AS date, 'opening' AS kind, opening_balance AS amount FROM customer
  UNION ALL SELECT customer_id, date, 'delivery', amount FROM delivery
  UNION ALL SELECT customer_id, date, 'charge', charge FROM delivery WHERE charge
  UNION ALL SELECT customer_id, date, 'charge', amount FROM delivery_charge
  UNION ALL SELECT customer_id, date, 'payment', -amount FROM payment;

-- The sum of each customer's account, written so that thousands of customers take no time.
CREATE VIEW balance AS
  SELECT id AS customer_id, round(opening_balance
    + (SELECT total(amount + charge) FROM delivery WHERE customer_id = customer.id)
    + (SELECT total(amount) FROM delivery_charge WHERE customer_id = customer.id)
    - (SELECT total(amount) FROM payment WHERE customer_id = customer.id), 2) AS due
  FROM customer;

-- Who owed what at the end of a day, as it was when somebody asked for it.
CREATE TABLE due_list (
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  till_date TEXT NOT NULL,
  created_at TEXT NOT NULL,
  data TEXT NOT NULL,
  PRIMARY KEY (dairy_id, till_date)
);

-- Empty bottles that a customer held at the start, with the date '', and those taken back later.
CREATE TABLE bottle (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  product_id INTEGER NOT NULL REFERENCES product,
  date TEXT NOT NULL,
  opening INTEGER NOT NULL DEFAULT 0,
  taken INTEGER NOT NULL DEFAULT 0,
  taken_by INTEGER REFERENCES user ON DELETE SET NULL
);
CREATE INDEX bottle_customer ON bottle (customer_id, product_id);

-- Everything that changes how many bottles a customer holds: opening + given - taken.
CREATE VIEW bottle_account AS
  SELECT customer_id, product_id, date, opening, 0 AS given, taken, taken_by AS user_id FROM bottle
  UNION ALL SELECT customer_id, product_id, date, 0, quantity, 0, delivered_by FROM delivery WHERE empty_returnable;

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

CREATE TABLE notification (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  tab TEXT NOT NULL,
  noti_type TEXT NOT NULL,
  title TEXT NOT NULL,
  message TEXT NOT NULL,
  created_at TEXT NOT NULL,
  read INTEGER NOT NULL DEFAULT 0,
  external_url TEXT NOT NULL DEFAULT '',
  link_title TEXT NOT NULL DEFAULT '',
  other_date TEXT NOT NULL DEFAULT ''
);
CREATE INDEX notification_user ON notification (user_id, tab);

-- Every SMS that was asked for. It went to a customer or to a seller.
CREATE TABLE sms (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  customer_id INTEGER REFERENCES customer,
  seller_id INTEGER REFERENCES seller,
  message TEXT NOT NULL,
  sms_count INTEGER NOT NULL,
  status TEXT NOT NULL CHECK (status IN ('sent', 'delivered', 'pending', 'failed')),
  status_remark TEXT NOT NULL DEFAULT '',
  is_web_sms_invoice INTEGER NOT NULL DEFAULT 0,
  read INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL,
  sent_at TEXT
);
CREATE INDEX sms_dairy ON sms (dairy_id, created_at);

CREATE TABLE online_order (
  order_id TEXT PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  type TEXT NOT NULL,
  item_id INTEGER NOT NULL,
  amount REAL NOT NULL,
  token TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'pending',
  credited INTEGER NOT NULL DEFAULT 0
);

-- A report file that a user asked for.
CREATE TABLE download_file (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  req_type TEXT NOT NULL,
  customer_name TEXT NOT NULL DEFAULT '',
  start_date TEXT,
  end_date TEXT,
  created_at TEXT NOT NULL,
  file TEXT -- null while it is being drawn, '' when that failed
);
`;
