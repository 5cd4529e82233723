/*
 * Fills the database with demo dairies that look as if they had been in use for two months. For
 * each dairy, users come first, then products, customers with their schedules and leaves, and
 * bookings, since later steps need the ids of earlier ones. Deliveries follow, because they are
 * whatever the plan yields from those rows. Bottles, billing, messages and accounts are filled
 * once, after the loop. Dates are counted back from today through `day`, which is handed on to the
 * helpers.
 */
import dayjs from 'dayjs';
import { seedAccount } from './account/demo.ts';
import { seedBilling } from './billing/demo.ts';
import type { Database } from './database.ts';
import { bookings, customerNames, dairies, products, streets } from './demo.ts';
import { saveDemoPicture } from './demoPictures.ts';
import { seedEstore } from './estore/demo.ts';
import { seedExpenses } from './expenses/demo.ts';
import { seedMessaging } from './messaging/demo.ts';
import { seedMilkCollection } from './milk-collection/demo.ts';
import { seedNotifications } from './notifications/demo.ts';
import { plan } from './schedules/plan.ts';
import { hashPassword, newJoinToken } from './secrets.ts';
import { dayOf } from './time.ts';

interface Options {
  customers: number;
  demoPassword: string;
  now: Date;
}

/** Creates two demo dairies with two months of data. Apart from the dates, it is the same at every start. */
export function seed(db: Database, { customers, demoPassword, now }: Options) {
  // Hashed once for all demo users, as scrypt is slow by design.
  const password = hashPassword(demoPassword);
  const today = dayOf(now);
  // Negative numbers lie ahead: `day(-1)` is tomorrow.
  const day = (ago: number) => dayjs(today).subtract(ago, 'day').format('YYYY-MM-DD');

  for (const { users, ...dairy } of dairies) {
    const dairyId = db.insert('dairy', dairy);
    // The order of the users in the demo data matters: the first becomes the owner, the second the
    // delivery person.
    const [owner = 0, deliveryPerson = 0] = users.map(({ permissions, ...user }) =>
      db.insert('user', { ...user, dairy_id: dairyId, password, permissions: JSON.stringify(permissions) }),
    );
    seedNotifications(db, { owner, deliveryPerson, now, day });

    const productIds = seedProducts(db, dairyId);
    const customerIds = seedCustomers(db, dairyId, productIds, { count: customers, deliveryPerson, day });
    for (const { ago, customer, product, ...booking } of bookings) {
      const [customer_id, product_id] = [customerIds[customer], productIds[product]];
      // Bookings refer to customers by index, so one is skipped if too few customers were created.
      // It is dated as made the day before delivery, but no later than yesterday: an `ago` of 3
      // gives `day(4)`, and -2 gives `day(1)`.
      if (customer_id)
        db.insert('booking', {
          ...booking,
          customer_id,
          product_id,
          date: day(ago),
          created_at: `${day(Math.max(ago, 0) + 1)}T13:20:00.000Z`,
        });
    }
    seedDeliveries(db, dairyId, day);
    seedMilkCollection(db, dairyId, productIds, day);
    if (dairy.estore) seedEstore(db, { dairyId, owner, deliveryPerson, productIds, customerIds, now });
    seedExpenses(db, dairyId, { owner, deliveryPerson, now, day });
  }
  // For each day more than three days ago, as many bottles are taken back as were given. It has no
  // filter by dairy, so it must run once, not in the loop.
  db.run(
    `INSERT INTO bottle (customer_id, product_id, date, taken, taken_by)
     SELECT customer_id, product_id, date, given, user_id FROM bottle_account WHERE date < ?`,
    day(3),
  );
  seedBilling(db, now, day);
  seedMessaging(db, day);
  seedAccount(db, now, day);
}

/** Resets the passwords of the demo users, so that they can sign in after every start. */
export function keepDemoSignIns(db: Database, demoPassword: string) {
  const password = hashPassword(demoPassword);
  for (const { mobile_no } of dairies.flatMap(({ users }) => users))
    db.run('UPDATE user SET password = ? WHERE mobile_no = ?', password, mobile_no);
}

function seedProducts(db: Database, dairyId: number) {
  const categories = new Map<string, number>();
  return products.map(({ category, photo, ...product }, i) => {
    // The position is worked out before the new entry is added, so the first category gets 0 + 1.
    if (!categories.has(category))
      categories.set(category, db.insert('product_category', { dairy_id: dairyId, name: category, position: categories.size + 1 }));
    const pic = saveDemoPicture(db, photo);
    return db.insert('product', { ...product, pic, dairy_id: dairyId, product_category_id: categories.get(category), position: i + 1 });
  });
}

interface Customers {
  count: number;
  deliveryPerson: number;
  day: (ago: number) => string;
}

function seedCustomers(db: Database, dairyId: number, productIds: number[], { count, deliveryPerson, day }: Customers) {
  const groups = ['Morning Round', 'Market Shops'].map((group_name) => db.insert('sales_group', { dairy_id: dairyId, group_name }));
  db.insert('sales_group_person', { sales_group_id: groups[0], user_id: deliveryPerson });
  const repeats = ['daily', 'daily', 'daily', 'alternate_days', 'daily', 'week_days', 'daily', 'every_trd_day'];
  const avatars = ['man', 'woman'].map((name) => saveDemoPicture(db, name));
  return Array.from({ length: count }, (_, i) => {
    const { firsts, lasts } = customerNames[i % customerNames.length] ?? { firsts: [], lasts: [] };
    const round = Math.floor(i / customerNames.length);
    // The last name shifts by one more each time the first names are used up; otherwise lists of
    // equal length would repeat the same pairs. With 3 first and 5 last names, round 3 takes first
    // name 0 and last name (3 + 1) % 5 = 4.
    const id = db.insert('customer', {
      dairy_id: dairyId,
      name: `${firsts[round % firsts.length]} ${lasts[(round + Math.floor(round / firsts.length)) % lasts.length]}`,
      mobile_no: String(9000000000 + dairyId * 100_000 + i + 1),
      address: `${((i * 37) % 240) + 1}, ${streets[(i * 5 + dairyId) % streets.length]}`,
      position: i + 1,
      avatar: i % 5 < 2 ? avatars[round % 2] : '',
      token: newJoinToken(),
      joined: i % 3 !== 2,
      opening_balance: i % 9 === 4 ? 150 : 0,
      created_on: day(61),
      account_type: i % 10 === 6 ? 'prepaid' : 'postpaid',
    });
    if (i % 2 === 0) db.insert('customer_delivery_person', { customer_id: id, user_id: deliveryPerson });
    // Of every four customers, the first joins one group, the second the other, and two join none.
    // Customers 0, 4 and 8 get positions 1, 2 and 3.
    if (i % 4 < 2) db.insert('sales_group_customer', { sales_group_id: groups[i % 4], customer_id: id, position: Math.floor(i / 4) + 1 });

    // The remainder 5 must match the place of 'week_days' in `repeats`, since such a schedule
    // without days would never be due.
    const milk = { customer_id: id, start_date: day(60), recurring_type: repeats[i % 8], week_days: i % 8 === 5 ? '135' : '' };
    // Customer 3 gets 3 / 2 + 1 = 2.5. Customer 2 gets 2 / 1 + 1 = 3, since the third product is
    // given whole quantities here.
    db.insert('schedule', {
      ...milk,
      product_id: productIds[i % 3],
      shift: i % 5 === 3 ? 'evening' : 'morning',
      quantity: (i % 4) / (i % 3 === 2 ? 1 : 2) + 1,
    });
    if (i % 6 === 1)
      db.insert('schedule', {
        ...milk,
        recurring_type: 'every_trd_day',
        product_id: productIds[3 + (i % 5)],
        shift: 'morning',
        quantity: 1,
      });
    // Customer 3 is away today and tomorrow; customer 7 was away from 12 to 8 days ago and will be
    // again in 2 to 4 days. The pattern repeats every 11 customers.
    const daysAway = { 3: [0, -1], 7: [12, 11, 10, 9, 8, -2, -3, -4] }[i % 11] ?? [];
    for (const ago of daysAway)
      db.insert('customer_leave', {
        customer_id: id,
        date: day(ago),
        remark: ago > 0 ? 'Out of town' : '',
        created_at: `${day(Math.max(ago, 0) + 1)}T12:00:00.000Z`,
      });
    return id;
  });
}

/** Records everything that was planned up to this morning as delivered. This evening is still to come. */
function seedDeliveries(db: Database, dairyId: number, day: (ago: number) => string) {
  const days = Array.from({ length: 61 }, (_, i) => day(60 - i));
  // Without a delivery person, `delivered_by` is null and the dairy's milkman counts as the one
  // who recorded it. The left join keeps one delivery per line because seeding assigns a customer
  // at most one person.
  db.run(
    `INSERT INTO delivery (customer_id, product_id, date, shift, quantity, rate, delivered_by, recorded_by)
     SELECT line.customer_id, product_id, date, shift, quantity, rate, user_id, coalesce(user_id, (
       SELECT user.id FROM user JOIN customer USING (dairy_id) WHERE customer.id = line.customer_id AND role = 'milkman'))
     FROM (${plan}) AS line LEFT JOIN customer_delivery_person AS person ON person.customer_id = line.customer_id
     WHERE NOT on_leave AND (date < ?3 OR shift = 'morning')`,
    JSON.stringify(days),
    dairyId,
    day(0),
  );
}
