/**
 * Holds the online store's schema as one SQL string. It has to run once the user and product
 * tables exist, because its triggers are attached to them and clean up whichever code sets active
 * or deleted_at. The view estore_placed_order derives amounts instead of storing them: lines of 2
 * × 30.5 and 1 × 20 give a subtotal of 81, a discount of 10 and a charge of 5 make 76 payable, and
 * 50 paid leaves 26. Its inner join means an order appears there once it has a line. The 1e-9 in
 * total_amount lifts products that floating point puts just below a half before rounding.
 */
export const tables = `
-- A delivery area of the online store. Its outline on the map is a JSON list of [latitude, longitude].
CREATE TABLE estore_area (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  area_name TEXT NOT NULL,
  coordinates TEXT NOT NULL,
  payment_mode TEXT NOT NULL DEFAULT 'cod' CHECK (payment_mode IN ('cod', 'pg', 'both'))
);
CREATE INDEX estore_area_dairy ON estore_area (dairy_id);

CREATE TABLE estore_area_product (
  area_id INTEGER NOT NULL REFERENCES estore_area ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  PRIMARY KEY (area_id, product_id)
);
CREATE TABLE estore_area_person (
  area_id INTEGER NOT NULL REFERENCES estore_area ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user,
  PRIMARY KEY (area_id, user_id)
);

-- A buyer in the customer app. A customer of the dairy with the same mobile number is the same person.
CREATE TABLE estore_buyer (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  created_at TEXT NOT NULL,
  UNIQUE (dairy_id, mobile_no)
);
CREATE TABLE estore_address (
  id INTEGER PRIMARY KEY,
  buyer_id INTEGER NOT NULL REFERENCES estore_buyer,
  full_address TEXT NOT NULL,
  latitude REAL,
  longitude REAL
);
CREATE INDEX estore_address_buyer ON estore_address (buyer_id);

-- A request for a standing order. Once it is active, the customer has a schedule.
CREATE TABLE estore_request (
  id INTEGER PRIMARY KEY,
  buyer_id INTEGER NOT NULL REFERENCES estore_buyer,
  address_id INTEGER NOT NULL REFERENCES estore_address,
  product_id INTEGER NOT NULL REFERENCES product,
  quantity REAL NOT NULL,
  shift TEXT NOT NULL CHECK (shift IN ('morning', 'evening')),
  recurring_type TEXT NOT NULL CHECK (recurring_type IN ('daily', 'alternate_days', 'every_trd_day', 'week_days')),
  week_days TEXT NOT NULL DEFAULT '',
  start_date TEXT NOT NULL,
  end_date TEXT,
  status TEXT NOT NULL DEFAULT 'pending' CHECK (status IN ('pending', 'active', 'declined')),
  customer_id INTEGER REFERENCES customer,
  created_at TEXT NOT NULL
);
CREATE INDEX estore_request_buyer ON estore_request (buyer_id);

-- An order for a single delivery. It doesn't affect dues, payments or sales reports.
CREATE TABLE estore_order (
  id INTEGER PRIMARY KEY,
  order_no TEXT NOT NULL,
  buyer_id INTEGER NOT NULL REFERENCES estore_buyer,
  address_id INTEGER NOT NULL REFERENCES estore_address,
  area_id INTEGER REFERENCES estore_area ON DELETE SET NULL,
  delivery_status TEXT NOT NULL DEFAULT 'pending' CHECK (delivery_status IN (
    'pending', 'confirmed', 'delivered', 'declined', 'cancelled', 'pg_payment_pending', 'pg_payment_failed', 'pg_payment_refunded')),
  delivery_date TEXT NOT NULL,
  delivery_instruction TEXT NOT NULL DEFAULT '',
  delivery_boy_id INTEGER REFERENCES user,
  payment_mode TEXT NOT NULL CHECK (payment_mode IN ('cod', 'pg', 'both')),
  promo_discount REAL NOT NULL DEFAULT 0,
  delivery_charge REAL NOT NULL DEFAULT 0,
  paid_amount REAL NOT NULL DEFAULT 0, -- online, or at the door
  delivered_payment_mode TEXT, -- how it was paid at the door
  created_at TEXT NOT NULL
);
CREATE INDEX estore_order_buyer ON estore_order (buyer_id);

CREATE TABLE estore_order_product (
  id INTEGER PRIMARY KEY,
  order_id INTEGER NOT NULL REFERENCES estore_order ON DELETE CASCADE,
  product_id INTEGER NOT NULL REFERENCES product,
  quantity REAL NOT NULL,
  price REAL NOT NULL, -- of one unit on the day of the order
  total_amount REAL NOT NULL GENERATED ALWAYS AS (round(quantity * price + 1e-9, 2)) STORED
);
CREATE INDEX estore_order_product_order ON estore_order_product (order_id);

-- The status history of an order. The first status is 'order_placed'.
CREATE TABLE estore_order_status (
  id INTEGER PRIMARY KEY,
  order_id INTEGER NOT NULL REFERENCES estore_order ON DELETE CASCADE,
  status TEXT NOT NULL,
  changed_by_user TEXT NOT NULL DEFAULT '',
  message TEXT NOT NULL DEFAULT '',
  created_at TEXT NOT NULL
);
CREATE INDEX estore_order_status_order ON estore_order_status (order_id);

-- Every order with its buyer, its address and what it costs.
CREATE VIEW estore_placed_order AS
  SELECT *, round(total_payable_amount - paid_amount, 2) AS final_amount_to_pay, paid_amount >= total_payable_amount AS is_paid
  FROM (
    SELECT estore_order.*, dairy_id, buyer.name AS customer_name, mobile_no AS customer_mobile_no, full_address, latitude, longitude,
      sub_total_amount, round(sub_total_amount - promo_discount + delivery_charge, 2) AS total_payable_amount
    FROM estore_order JOIN estore_buyer AS buyer ON buyer.id = estore_order.buyer_id JOIN estore_address AS address ON address.id = address_id
    JOIN (SELECT order_id, round(total(total_amount), 2) AS sub_total_amount FROM estore_order_product GROUP BY order_id) ON order_id = estore_order.id
  );

-- Unassigns the orders of delivery persons who leave, or nobody would see them. Declined orders may be confirmed again, so they are
-- included. Delivery areas also lose deleted persons and products.
CREATE TRIGGER estore_person_left AFTER UPDATE OF active, deleted_at ON user WHEN NOT NEW.active OR NEW.deleted_at IS NOT NULL
BEGIN
  UPDATE estore_order SET delivery_boy_id = NULL WHERE delivery_boy_id = NEW.id AND delivery_status IN ('pending', 'confirmed', 'declined');
  DELETE FROM estore_area_person WHERE user_id = NEW.id;
END;
CREATE TRIGGER estore_product_left AFTER UPDATE OF deleted_at ON product WHEN NEW.deleted_at IS NOT NULL
BEGIN
  DELETE FROM estore_area_product WHERE product_id = NEW.id;
END;
`;
