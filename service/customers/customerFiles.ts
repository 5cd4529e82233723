import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileAddress, saveFile } from '../files.ts';
import { type Cell, excelType, type Table, toExcel } from '../papers/excel.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

const saveExcel = async (db: Database, table: Table) => saveFile(db, await toExcel(table), excelType, 'xlsx');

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
  title: 'Customers',
  headings: ['Name', 'Mobile number', 'Address', 'Past due balance', 'Product', 'Quantity', 'Shift', 'Start date'],
  rows: [['Sunita Sharma', '9876543210', '12, Station Road', 0, 'Cow Milk', 1.5, 'morning', '2027-01-31']],
};

/** Excel files with the customers, and for handing in new ones. */
export const customerFiles = ({ db }: Context) =>
  routes()
    .get('/public/download_mbc_details', refusesWith('failedMessage'), ownerOnly, async (c) => {
      const { active, delivery_boy_id = '' } = c.req.query();
      const rows = db.all<Record<string, Cell>>(customerSheet, c.var.user.dairy_id, active !== 'false', delivery_boy_id);
      const table = { title: 'Customers', headings: db.columns(customerSheet), rows: rows.map((row) => Object.values(row)) };
      return c.json({ success: true, file_url: fileAddress(c, await saveExcel(db, table)) });
    })
    .post('/api/v1/customers/export_customer_upload_template', refusesWith('failedErrors'), ownerOnly, async (c) =>
      c.json({ success: true, download_file_url: fileAddress(c, await saveExcel(db, upload)) }),
    );
