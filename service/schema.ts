import { tables as account } from './account/tables.ts';
import { tables as billing } from './billing/tables.ts';
import { tables as customers } from './customers/tables.ts';
import { tables as deliveries } from './deliveries/tables.ts';
import { tables as estore } from './estore/tables.ts';
import { tables as expenses } from './expenses/tables.ts';
import { tables as messaging } from './messaging/tables.ts';
import { tables as milkCollection } from './milk-collection/tables.ts';
import { tables as notifications } from './notifications/tables.ts';
import { tables as products } from './products/tables.ts';
import { tables as reports } from './reports/tables.ts';
import { tables as schedules } from './schedules/tables.ts';
import { tables as staff } from './staff/tables.ts';

/**
 * Days are text such as '2027-01-31' in the dairy's time zone, moments are UTC date-times, flags are 0 and 1.
 * Positions are 1..n within a dairy; deleted records have position 0.
 * A customer's due is never stored: the view `balance` calculates it.
 */
const common = `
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
  estore_top_message TEXT NOT NULL DEFAULT '', -- shown at the top of the store in the customer app
  allow_past_limit INTEGER NOT NULL DEFAULT 0, -- whether to deliver to customers who owe more than their limit
  sms_balance INTEGER NOT NULL DEFAULT 0,
  sms_expires_on TEXT,
  sms_active INTEGER NOT NULL DEFAULT 0, -- whether customers get an SMS for each delivery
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
  mobile_no TEXT UNIQUE, -- null once the user is deleted, so that it can be registered again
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

-- Delivery persons for pickers and filters. Deleted ones are left out, but past deliveries and payments keep their names.
CREATE VIEW delivery_person AS
  SELECT id, dairy_id, name, mobile_no, active FROM user WHERE role = 'delivery_boy' AND deleted_at IS NULL;

CREATE TABLE session (
  client TEXT PRIMARY KEY,
  token TEXT NOT NULL,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE
);

-- The responses to requests with an idempotency key, in case of a retry. Their user may be deleted by then.
CREATE TABLE stored_response (
  user_id INTEGER NOT NULL,
  key TEXT NOT NULL,
  body TEXT NOT NULL,
  created_at TEXT NOT NULL,
  PRIMARY KEY (user_id, key)
);
CREATE INDEX stored_response_age ON stored_response (created_at);

CREATE TABLE push_token (
  token TEXT PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE
);

CREATE TABLE one_time_code (
  purpose TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  user_id INTEGER NOT NULL DEFAULT 0, -- who requested it, if somebody was signed in
  code TEXT NOT NULL,
  expires_at TEXT NOT NULL,
  tries_left INTEGER NOT NULL,
  PRIMARY KEY (purpose, mobile_no, user_id)
);

CREATE TABLE file (
  name TEXT PRIMARY KEY,
  title TEXT NOT NULL DEFAULT '', -- the file name when it is saved
  type TEXT NOT NULL,
  content BLOB NOT NULL,
  expires_at TEXT
);

CREATE TABLE online_order (
  order_id TEXT PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  type TEXT NOT NULL,
  item_id INTEGER NOT NULL,
  amount REAL NOT NULL,
  token TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'pending'
);
`;

/** Each feature has its tables in its own folder. A trigger must come after the table it belongs to. */
export const schema = [
  common,
  products,
  customers,
  staff,
  schedules,
  deliveries,
  billing,
  reports,
  milkCollection,
  expenses,
  notifications,
  messaging,
  account,
  estore,
].join('\n');
