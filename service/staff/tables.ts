/**
 * Creates the tables that group a dairy's customers and link the groups to users. The composite
 * primary keys allow a customer or user only once within a group, while either may belong to
 * several groups. The view's UNION removes duplicates, so a customer who is assigned directly and
 * also through two groups still appears once for that person.
 */
export const tables = `
CREATE TABLE sales_group (
  id INTEGER PRIMARY KEY,
  dairy_id INTEGER NOT NULL REFERENCES dairy,
  group_name TEXT NOT NULL,
  group_description TEXT NOT NULL DEFAULT ''
);

-- The position only sorts the group. There may be gaps after customers have left or been deleted.
CREATE TABLE sales_group_customer (
  sales_group_id INTEGER NOT NULL REFERENCES sales_group ON DELETE CASCADE,
  customer_id INTEGER NOT NULL REFERENCES customer ON DELETE CASCADE,
  position INTEGER NOT NULL,
  PRIMARY KEY (sales_group_id, customer_id)
);
CREATE INDEX sales_group_of_customer ON sales_group_customer (customer_id);

CREATE TABLE sales_group_person (
  sales_group_id INTEGER NOT NULL REFERENCES sales_group ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (sales_group_id, user_id)
);

-- The customers of a delivery person: those assigned directly, and those of the person's groups.
CREATE VIEW person_customer AS
  SELECT user_id, customer_id FROM customer_delivery_person
  UNION SELECT user_id, customer_id FROM sales_group_person JOIN sales_group_customer USING (sales_group_id);
`;
