/**
 * Creates the tables, triggers and view for deliveries and returnable bottles. Code writes
 * quantity and rate; SQLite calculates amount, GST and charge from them, again after each update.
 * At 5% GST, an amount of 105 contains 105 × 5 / 105 = 5. The insert triggers copy the product's
 * and customer's settings into the new line, so later changes to those settings leave it alone.
 * The unique key on customer, day, shift and product lets `addLines` skip existing products. Since
 * `bottle_account` is a view, deleting a delivery also takes back the bottles it gave.
 */
export const tables = `
-- One product that a customer got in a shift. It keeps the rate and GST of that day, and whether the bottle is returnable. Lines can
-- be changed or deleted directly: charges, bottles and the due follow. Half a paisa is rounded up, as in the app: 0.25 × 10.1 is 2.53,
-- although its binary value is slightly less than 2.525.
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
  gst REAL NOT NULL GENERATED ALWAYS AS (round(amount * gst_percentage / (100 + gst_percentage) + 1e-9, 2)) STORED,
  empty_returnable INTEGER NOT NULL DEFAULT 0,
  delivered_by INTEGER REFERENCES user ON DELETE SET NULL, -- null for the owner
  recorded_by INTEGER REFERENCES user ON DELETE SET NULL, -- who entered it
  unit_charge REAL NOT NULL DEFAULT 0,
  charge REAL NOT NULL GENERATED ALWAYS AS (round(quantity * unit_charge + 1e-9, 2)) STORED,
  UNIQUE (customer_id, date, shift, product_id)
);
CREATE INDEX delivery_customer ON delivery (customer_id, date, amount, charge, gst);
CREATE INDEX delivery_date ON delivery (date);
-- Contains all columns that the bottle balances need.
CREATE INDEX delivery_bottles ON delivery (customer_id, product_id, date, quantity) WHERE empty_returnable;

-- These triggers set the bottle flag, the GST and the charges, however a delivery is entered. The per-delivery charge comes with the
-- first product of a shift. If somebody deletes it, later products don't bring it back.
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
  AND NOT EXISTS (SELECT 1 FROM delivery WHERE customer_id = NEW.customer_id AND date = NEW.date AND shift = NEW.shift AND id <> NEW.id)
BEGIN
  INSERT INTO delivery_charge (customer_id, date, shift, amount)
  SELECT id, NEW.date, NEW.shift, per_delivery_charge FROM customer WHERE id = NEW.customer_id;
END;
CREATE TRIGGER delivery_withdrawn AFTER DELETE ON delivery
WHEN NOT EXISTS (SELECT 1 FROM delivery WHERE customer_id = OLD.customer_id AND date = OLD.date AND shift = OLD.shift)
BEGIN
  DELETE FROM delivery_charge WHERE customer_id = OLD.customer_id AND date = OLD.date AND shift = OLD.shift;
END;

-- Empty bottles that a customer held at the start, with the date '', and those returned later.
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
`;
