/*
 * Serves the choices for three filter sheets of the reports, limited to the dairy of the signed-in
 * user. Each route names the lists its sheet needs, and one helper runs the query behind each name
 * and returns the rows under that same name. The invoice and sales sheets also get the upper end
 * of the slider for unpaid amounts.
 */
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';

/** The choices in the filter sheets of the reports. */
const choices = {
  customers: 'SELECT id, known_as AS name FROM customer WHERE dairy_id = ? ORDER BY position = 0, position',
  delivery_boys: 'SELECT id, name FROM delivery_person WHERE dairy_id = ? ORDER BY name',
  sales_groups: 'SELECT id, group_name AS name FROM sales_group WHERE dairy_id = ? ORDER BY group_name',
  milkman_products: 'SELECT id, product_name FROM product WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position',
};

const offer = (db: Database, dairyId: number, ...names: (keyof typeof choices)[]) =>
  Object.fromEntries(names.map((name) => [name, db.all(choices[name], dairyId)]));

/** Rounded up to a whole rupee, since the slider moves in steps of one. */
const maxUnpaid = (db: Database, dairyId: number) =>
  Math.ceil(
    db.get<{ most: number | null }>(
      `SELECT max(0, max(due)) AS most FROM balance JOIN customer ON customer.id = customer_id WHERE dairy_id = ?`,
      dairyId,
    )?.most ?? 0,
  );

export const filters = ({ db }: Context) =>
  routes()
    .get('/api/v2/filters/invoice_filters', (c) => {
      const { dairy_id } = c.var.user;
      // max_unpaid is 0 rather than null or negative when the dairy has no balances or everybody
      // has paid in advance. A largest due of -20 gives 0, and one of 72.53 gives 73.
      return c.json({ ...offer(db, dairy_id, 'customers', 'delivery_boys', 'sales_groups'), max_unpaid: maxUnpaid(db, dairy_id) });
    })
    .get('/api/v2/filters/v2sales_report_filters', (c) => {
      const { dairy_id } = c.var.user;
      const lists = offer(db, dairy_id, 'customers', 'delivery_boys', 'sales_groups', 'milkman_products');
      return c.json({ ...lists, max_unpaid: maxUnpaid(db, dairy_id) });
    })
    .get('/api/v2/filters/sales_requirement_filters', (c) => c.json(offer(db, c.var.user.dairy_id, 'delivery_boys', 'sales_groups')));
