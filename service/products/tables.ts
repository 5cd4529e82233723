/**
 * SQL that creates the tables for products and their categories. Deleting a category sets
 * `product_category_id` to null in its products, while a deleted product stays as a row with
 * `deleted_at`, so that past deliveries can still refer to it. `position` must not become unique:
 * `moveTo` shifts the other rows first, and for a moment two of them can share a number.
 */
export const tables = `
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
`;
