/**
 * Defines what the plan is calculated from: schedules with their pauses, leaves, and bookings.
 * Days are YYYY-MM-DD text, so SQL can compare them directly. The two kinds of end differ:
 * `end_date` is the last day with a delivery, `resume_date` the first one after a pause, and null
 * leaves either open. The tables themselves accept a quantity of 0: in a booking it cancels the
 * delivery, while for schedules `readSchedule` refuses it. Pauses go with their schedule, and
 * schedules, leaves and bookings with their customer.
 */
export const tables = `
-- A product that a customer gets regularly. plan.ts tells on which days.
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

-- One product ordered in advance for one day and shift. Once approved, it replaces the scheduled quantity.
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
`;
