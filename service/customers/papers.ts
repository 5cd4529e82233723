/*
 * Creates two Excel files: the customers of a dairy, and a template with one sample row for
 * uploading new ones. Both pass a title and a table to toExcel.
 */
import type { Database } from '../database.ts';
import { toExcel } from '../papers/excel.ts';
import type { Table } from '../papers/table.ts';

/**
 * If ?2 is false, deleted customers are included. SQLite sorts NULL first, so active customers
 * come first by position and deleted ones follow by date. nullif leaves the cell empty for
 * position 0 and for the placeholder number.
 */
const customerSheet = `
  SELECT nullif(position, 0) AS "#", customer.name AS Name, nullif(customer.mobile_no, '0000000000') AS "Mobile number", address AS Address,
    (SELECT group_concat(user.name, ', ') FROM customer_delivery_person JOIN user ON user.id = user_id WHERE customer_id = customer.id)
      AS "Delivery person",
    account_type AS "Account type", billing_period AS "Billing period", due AS Due, day_of(deleted_at) AS "Deleted on"
  FROM customer JOIN balance ON balance.customer_id = customer.id
  WHERE dairy_id = ?1 AND (deleted_at IS NULL OR NOT ?2)
    AND (?3 = '' OR customer.id IN (SELECT customer_id FROM customer_delivery_person WHERE user_id = ?3))
  ORDER BY deleted_at, position`;

const upload: Table = {
  title: 'New customers',
  headings: ['Name', 'Mobile number', 'Address', 'Past due balance', 'Product', 'Quantity', 'Shift', 'Start date'],
  rows: [['Sunita Sharma', '9876543210', '12, Station Road', 0, 'Cow Milk', 1.5, 'morning', '2027-01-31']],
};

export const customers = (db: Database, dairyId: number, activeOnly: boolean, deliveryPersonId: string) =>
  toExcel({ title: 'Customers', ...db.table(customerSheet, dairyId, activeOnly, deliveryPersonId) });

export const uploadTemplate = () => toExcel(upload);
