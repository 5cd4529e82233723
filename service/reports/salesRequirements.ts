import type { Context as Call } from 'hono';
import type { NeededProduct } from '../../src/reports/requirements/salesRequirementActions.ts';
import { type Context, type Env, isOwner, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { isStopped } from '../deliveries/deliveryList.ts';
import { paperUrl } from '../files.ts';
import { day, flag } from '../input.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { pair, rule, wrapped } from '../papers/receiptLines.ts';
import { ownIdOrNull, personOf } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { plan } from '../schedules/plan.ts';
import { dayText, shiftText } from '../time.ts';
import type * as papers from './papers.ts';
import { dairyName, filterNames } from './reports.ts';

const draw = drawInWorker<typeof papers>('reports');

export interface Need {
  product_name: string;
  quantity: number;
  unit: string;
}

/** The shift to load for. `person` limits it to the customers of a delivery person. */
interface LoadFilter {
  dairy: number;
  date: string;
  shift: 'morning' | 'evening';
  person: number | null;
  group: number | null;
}

/** The date and the shift have different names in each request. Delivery persons see only what they have to load themselves. */
function readLoadFilter(db: Database, c: Call<Env>, date: string | undefined, morning: string | undefined): LoadFilter {
  const { delivery_boy_id, sales_group_id } = c.req.query();
  return {
    dairy: c.var.user.dairy_id,
    date: day(date, 'Date'),
    shift: flag(morning) ? 'morning' : 'evening',
    person: personOf(db, c, delivery_boy_id),
    group: ownIdOrNull(db, 'sales_group', c, sales_group_id),
  };
}

/**
 * SQL for everything planned in a shift, except for customers past their limit. Customers who already got their delivery still
 * count, or the quantities would fall during the round.
 */
const needed = `FROM (${plan}) AS line JOIN product ON product.id = product_id
  WHERE shift = ?3 AND NOT on_leave
    AND (line.customer_id NOT IN (
        SELECT customer.id FROM customer JOIN balance ON customer_id = customer.id JOIN dairy ON dairy.id = dairy_id
        WHERE dairy_id = ?2 AND ${isStopped})
      OR EXISTS (SELECT 1 FROM delivery WHERE customer_id = line.customer_id AND date = line.date AND shift = line.shift))
    AND (?4 IS NULL OR line.customer_id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = ?4))`;
const values = ({ date, dairy, shift, group }: LoadFilter) => [JSON.stringify([date]), dairy, shift, group];

const needs = (db: Database, filter: LoadFilter): NeededProduct[] =>
  db.all<Need>(
    `SELECT product_name, round(sum(quantity), 3) AS quantity, unit ${needed}
       AND (?5 IS NULL OR line.customer_id IN (SELECT customer_id FROM person_customer WHERE user_id = ?5))
     GROUP BY product.id ORDER BY product.position, product.id`,
    ...values(filter),
    filter.person,
  );

/**
 * Returns the delivery persons with something to load, and the chosen one. Choosing a person doesn't shorten the list, so that
 * the user can choose another one next.
 */
const persons = (db: Database, c: Call<Env>, filter: LoadFilter) =>
  db.all(
    `SELECT id, name FROM user WHERE role = 'delivery_boy' AND (id = ?5 OR
       ?6 AND active AND id IN (SELECT user_id FROM person_customer WHERE customer_id IN (SELECT line.customer_id ${needed})))
     ORDER BY name`,
    ...values(filter),
    filter.person,
    isOwner(c.var.user),
  );

const titleOf = (db: Database, filter: LoadFilter) => [dayText(filter.date), shiftText(filter.shift), ...filterNames(db, filter)];

const toReceipt = (title: string[], rows: Need[]) =>
  [
    ...title.flatMap((line) => wrapped(line)),
    rule,
    ...(rows.length
      ? rows.flatMap(({ product_name, quantity, unit }) => pair(product_name, `${quantity} ${unit}`))
      : ['Nothing to deliver']),
    rule,
    '',
  ].join('\n');

/** The products to load before a round: on the screen, as a file and for the thermal printer. */
export const salesRequirements = ({ db, now }: Context) =>
  routes()
    .get('/api/v1/buyer_customer_orders/sales_requirements', refusesWith('failedMessages'), (c) => {
      const filter = readLoadFilter(db, c, c.req.query('date'), c.req.query('morning'));
      return c.json({ success: true, products: needs(db, filter), delivery_boys: persons(db, c, filter) });
    })
    .get('/public/download_predelivery_report', async (c) => {
      const filter = readLoadFilter(db, c, c.req.query('order_date'), c.req.query('morning'));
      const rows = needs(db, filter);
      const file =
        c.req.query('request_type') === 'excel'
          ? await draw(db, 'requirementSheet', titleOf(db, filter), rows)
          : await draw(db, 'requirements', dairyName(db, filter.dairy), titleOf(db, filter), rows);
      return c.json({ url: paperUrl({ db, now }, c, file) });
    })
    .get('/api/v1/buyer_customer_orders/sales_forecast_report_thermal_print', (c) => {
      const filter = readLoadFilter(db, c, c.req.query('date'), c.req.query('is_morning'));
      const title = [dairyName(db, filter.dairy), 'Sales requirements', ...titleOf(db, filter)];
      return c.json({ print_data: toReceipt(title, needs(db, filter)) });
    });
