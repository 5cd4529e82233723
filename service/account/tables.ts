/**
 * Holds the SQL that creates the tables for settings, contact messages, referrals, support tickets
 * and banners. They refer to the tables dairy and user, which are not created here. The settings
 * use the dairy's id as their own key, so a dairy has at most one row. The checks on status repeat
 * the values that the routes write, so a new status must be added in both places. Creation times
 * of tickets, comments, referrals and banners are written as ISO text in UTC, which sorts by time
 * when sorted as text; the indexes on tickets and referrals rely on that order.
 */
export const tables = `
-- Settings for the customer app. A dairy that never saved any has no row.
CREATE TABLE customer_app_setting (
  id INTEGER PRIMARY KEY REFERENCES dairy,
  auto_approve_order_booking INTEGER NOT NULL,
  accept_order_in_shift TEXT NOT NULL,
  support_number TEXT NOT NULL,
  vacation_for_day INTEGER,
  vacation_for_time TEXT NOT NULL
);

CREATE TABLE contact_message (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user,
  name TEXT NOT NULL,
  mobile_no TEXT NOT NULL,
  email TEXT NOT NULL,
  message TEXT NOT NULL,
  created_at TEXT NOT NULL
);

-- A new dairy that registered with a referral code. dairy_id is the dairy that earns the points.
CREATE TABLE referral (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  referral_name TEXT NOT NULL,
  earn_point INTEGER NOT NULL,
  created_at TEXT NOT NULL
);
CREATE INDEX referral_dairy ON referral (dairy_id, created_at);

-- Support tickets that customers opened in the customer app.
CREATE TABLE support_ticket (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  title TEXT NOT NULL,
  message TEXT NOT NULL,
  support_type TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'New' CHECK (status IN ('New', 'Open', 'Closed')),
  created_at TEXT NOT NULL
);
CREATE INDEX support_ticket_dairy ON support_ticket (dairy_id, status, created_at);

CREATE TABLE support_ticket_comment (
  id INTEGER PRIMARY KEY,
  support_ticket_id INTEGER NOT NULL REFERENCES support_ticket,
  commentor_name TEXT NOT NULL,
  message TEXT NOT NULL,
  created_at TEXT NOT NULL
);
CREATE INDEX support_ticket_comment_ticket ON support_ticket_comment (support_ticket_id);

-- The dairy's advertisements in the customer app.
CREATE TABLE cust_app_banner (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  start_date TEXT NOT NULL,
  end_date TEXT NOT NULL,
  picture TEXT NOT NULL DEFAULT '',
  description TEXT NOT NULL DEFAULT '',
  video_url TEXT NOT NULL DEFAULT '',
  payable REAL NOT NULL,
  free_days INTEGER NOT NULL, -- taken from the dairy's allowance once the banner is free or paid, even if it is deleted later
  status TEXT NOT NULL CHECK (status IN ('free', 'pending', 'paid', 'failed')),
  created_at TEXT NOT NULL,
  deleted_at TEXT
);
CREATE INDEX cust_app_banner_dairy ON cust_app_banner (dairy_id);
`;
