/**
 * SQL that creates two tables: the primary key of the first allows one stored list per dairy and
 * end date, and rows of the second are declared to go with their user.
 */
export const tables = `
-- The due list at the end of a day, as it was when somebody requested it.
CREATE TABLE due_list (
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  till_date TEXT NOT NULL,
  created_at TEXT NOT NULL,
  data TEXT NOT NULL,
  PRIMARY KEY (dairy_id, till_date)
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
