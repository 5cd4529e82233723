/**
 * Defines the billing tables, triggers and views. Only invoice periods are stored; amounts,
 * settlements and dues are calculated from deliveries, charges, opening balances and payments. New
 * billable entries reach billed_day through triggers, and its own trigger creates an invoice if
 * none covers the day: 10 January gives 1 to 15 January for a half-monthly customer, shortened
 * where neighbouring invoices exist. Both payments and invoices are placed on one running total
 * per customer, and their overlap is what a payment settled. With invoices of 100.1 each, a first
 * payment of 150 covers 100.1 and then 49.9.
 */
export const tables = `
CREATE TABLE payment (
  id INTEGER PRIMARY KEY,
  customer_id INTEGER NOT NULL REFERENCES customer,
  date TEXT NOT NULL,
  amount REAL NOT NULL,
  mode TEXT NOT NULL CHECK (mode IN ('ca', 'onl', 'chq', 'pg')),
  upto_date TEXT, -- the end of the invoice period it was meant for; it still settles the oldest invoice first
  detail TEXT NOT NULL DEFAULT '',
  received_by INTEGER REFERENCES user ON DELETE SET NULL,
  received_at TEXT -- to the millisecond, if the phone sent a time; it identifies a retry of the same payment
);
CREATE INDEX payment_customer ON payment (customer_id, date, amount);

-- A proof of payment that a customer uploaded. Approving it records a payment.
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

-- Settings for invoices and payment methods. The id is that of the dairy.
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
  qr_code TEXT NOT NULL DEFAULT '', -- what was scanned
  qr_picture TEXT NOT NULL DEFAULT '' -- the same as a picture, for the app and the invoices
);
CREATE TRIGGER dairy_invoices AFTER INSERT ON dairy BEGIN INSERT INTO invoice_setting (id) VALUES (NEW.id); END;

-- The period of one bill. It never changes once the invoice exists, even if the customer's billing period does. The periods of a
-- customer never overlap.
CREATE TABLE invoice (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  number INTEGER NOT NULL,
  customer_id INTEGER NOT NULL REFERENCES customer,
  start_date TEXT NOT NULL,
  end_date TEXT NOT NULL,
  link TEXT UNIQUE, -- the last part of the URL for the customer, set when it is first sent
  UNIQUE (dairy_id, number)
);
CREATE INDEX invoice_customer ON invoice (customer_id, start_date, end_date);
-- Finds the newest invoices without reading all of them.
CREATE INDEX invoice_start ON invoice (dairy_id, start_date);

-- The days with something to pay. Inserting a day creates an invoice, unless one already covers it. The invoice is for the customer's
-- billing period, without the days of the invoices before and after it.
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

-- The amounts of each invoice, named as the app reads them. An invoice without any entries left is hidden. Payments settle the oldest
-- invoice first, whatever their date. "amount" is the total of one invoice, "rest" is its unpaid part, and "amount_to_pay" also
-- includes the unpaid parts of earlier invoices. If more was paid back than received, the difference is added to the oldest invoice.
CREATE VIEW invoice_account AS
  WITH entered AS (
    SELECT invoice.*, iif(created_on BETWEEN start_date AND end_date, opening_balance, 0) AS opening_balance,
      (SELECT total(amount) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date) AS sales,
      (SELECT total(gst) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date) AS gst,
      (SELECT total(charge) FROM delivery WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
        + (SELECT total(amount) FROM delivery_charge WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
        AS charges,
      (SELECT total(amount) FROM payment WHERE customer_id = invoice.customer_id) AS received
    FROM invoice JOIN customer ON customer.id = customer_id
    WHERE EXISTS (SELECT 1 FROM billed_day WHERE customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date)
  ), summed AS (
    SELECT *, round(sales + charges + opening_balance, 2) AS amount,
      round(sum(sales + charges + opening_balance) OVER until_here, 2) AS amount_until, row_number() OVER until_here = 1 AS is_oldest
    FROM entered WINDOW until_here AS (PARTITION BY dairy_id, customer_id ORDER BY start_date ROWS UNBOUNDED PRECEDING)
  ), settled AS (
    SELECT *, round(min(amount, max(0, amount_until - received)) + iif(is_oldest, max(0, -received), 0), 2) AS rest FROM summed
  )
  SELECT id, dairy_id, number, customer_id, start_date, end_date,
    round(sales - gst, 2) AS sub_total_without_gst, round(gst, 2) AS total_gst_amount, round(charges, 2) AS delivery_charges, opening_balance,
    amount, amount_until, round(amount - rest, 2) AS paid_amount, rest, round(max(0, amount_until - received), 2) AS amount_to_pay,
    CASE WHEN rest = 0 THEN 'paid' WHEN rest < amount THEN 'partial' ELSE 'unpaid' END AS status,
    json_group_array(json_object('invoice_number', CAST(number AS TEXT), 'start_date', start_date, 'end_date', end_date, 'due_amount', rest))
      FILTER (WHERE rest) OVER (
        PARTITION BY dairy_id, customer_id ORDER BY start_date ROWS BETWEEN UNBOUNDED PRECEDING AND 1 PRECEDING
      ) AS past_due_invoices
  FROM settled;

-- How much each payment contributed to each invoice. Money that was paid back later, as a negative payment, settles nothing.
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

-- Everything that changes a customer's due. Payments are negative.
CREATE VIEW account AS
  SELECT id AS customer_id, created_on AS date, 'opening' AS kind, opening_balance AS amount FROM customer
  UNION ALL SELECT customer_id, date, 'delivery', amount FROM delivery
  UNION ALL SELECT customer_id, date, 'charge', charge FROM delivery WHERE charge
  UNION ALL SELECT customer_id, date, 'charge', amount FROM delivery_charge
  UNION ALL SELECT customer_id, date, 'payment', -amount FROM payment;

-- The sum of each customer's account, written to be fast for thousands of customers.
CREATE VIEW balance AS
  SELECT id AS customer_id, round(opening_balance
    + (SELECT total(amount + charge) FROM delivery WHERE customer_id = customer.id)
    + (SELECT total(amount) FROM delivery_charge WHERE customer_id = customer.id)
    - (SELECT total(amount) FROM payment WHERE customer_id = customer.id), 2) AS due
  FROM customer;
`;
