/*
 * Lists the delivery persons of the user's dairy by name.
 */
import { type Context, routes } from './context.ts';
import { flag } from './input.ts';

interface DeliveryPersonRow {
  active: 0 | 1;
}

export const deliveryPersons = ({ db }: Context) =>
  routes().get('/api/v1/delivery_boys/list', (c) => {
    // `active` is 0 or 1, so the flag works as a lower bound: if set, only active persons match,
    // otherwise inactive ones do too.
    const persons = db.all<DeliveryPersonRow>(
      "SELECT id, name, mobile_no, '' AS avatar_url, active FROM user WHERE dairy_id = ? AND role = 'delivery_boy' AND active >= ? ORDER BY name",
      c.var.user.dairy_id,
      flag(c.req.query('active_db')),
    );
    return c.json({ success: true, delivery_boys: persons.map((person) => ({ ...person, active: Boolean(person.active) })) });
  });
