/**
 * Defines the notifications, one row for each user and message, deleted along with the user; the
 * index serves the queries for one user's tab.
 */
export const tables = `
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
`;
