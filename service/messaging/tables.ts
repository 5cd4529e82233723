/**
 * The table behind the SMS log. Each row keeps the finished message and its count, so sending
 * again composes nothing new. The index suits log queries by dairy and time.
 */
export const tables = `
-- Every requested SMS, sent or not, to either a customer or a seller.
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
`;
