import dayjs from 'dayjs';
import { seedAccount } from './account/demo.ts';
import type { Database } from './database.ts';
import { bookings, customerNames, dairies, type Notice, notices, products, receipts, staffNotices, streets } from './demo.ts';
import { seedEstore } from './estore/demo.ts';
import { seedExpenses } from './expenses/demo.ts';
import { saveFile } from './files.ts';
import { smsLength } from './messaging/smsSending.ts';
import { seedMilkCollection } from './milk-collection/demo.ts';
import { paymentProof, photo } from './papers/pictures.ts';
import { plan } from './schedules/plan.ts';
import { hashPassword, newJoinToken } from './secrets.ts';
import { dayOf, dayText } from './time.ts';

interface Options {
  customers: number;
  demoPassword: string;
  now: Date;
}

/** Two demo dairies with two months behind them, the same at every start but for the dates. */
export function seed(db: Database, { customers, demoPassword, now }: Options) {
  const password = hashPassword(demoPassword);
  const today = dayOf(now);
  const day = (ago: number) => dayjs(today).subtract(ago, 'day').format('YYYY-MM-DD');

  for (const { users, ...dairy } of dairies) {
    const dairyId = db.insert('dairy', dairy);
    const [owner = 0, deliveryPerson = 0] = users.map(({ permissions, ...user }) =>
      db.insert('user', { ...user, dairy_id: dairyId, password, permissions: JSON.stringify(permissions) }),
    );
    const notify = (user_id: number, { ago, other, ...notice }: Notice) =>
      db.insert('notification', {
        ...notice,
        user_id,
        read: ago > 2,
        created_at: new Date(now.getTime() - ago * 86_400_000).toISOString(),
        other_date: other === undefined ? '' : day(other),
      });
    for (const notice of notices) for (const user of [owner, deliveryPerson]) notify(user, notice);
    for (const notice of staffNotices) notify(owner, notice);

    const productIds = seedProducts(db, dairyId);
    const customerIds = seedCustomers(db, dairyId, productIds, { count: customers, deliveryPerson, day });
    for (const { ago, customer, product, ...booking } of bookings) {
      const [customer_id, product_id] = [customerIds[customer], productIds[product]];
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
  db.run(
    `INSERT INTO bottle (customer_id, product_id, date, taken, taken_by)
     SELECT customer_id, product_id, date, given, user_id FROM bottle_account WHERE date < ?`,
    day(3),
  );
  seedPayments(db, day);
  seedReceipts(db, now);
  seedSms(db, day);
  seedAccount(db, now, day);
}

/** The demo sign-ins work at every start, whatever was tried out before. */
export function keepDemoSignIns(db: Database, demoPassword: string) {
  const password = hashPassword(demoPassword);
  for (const { mobile_no } of dairies.flatMap(({ users }) => users))
    db.run('UPDATE user SET password = ? WHERE mobile_no = ?', password, mobile_no);
}

function seedProducts(db: Database, dairyId: number) {
  const categories = new Map<string, number>();
  return products.map(({ category, photo: drawing, ...product }, i) => {
    if (!categories.has(category))
      categories.set(category, db.insert('product_category', { dairy_id: dairyId, name: category, position: categories.size + 1 }));
    const pic = saveFile(db, photo(drawing), 'image/svg+xml', 'svg');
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
  const avatars = [photo('man'), photo('woman')].map((picture) => saveFile(db, picture, 'image/svg+xml', 'svg'));
  return Array.from({ length: count }, (_, i) => {
    const { firsts, lasts } = customerNames[i % customerNames.length] ?? { firsts: [], lasts: [] };
    const round = Math.floor(i / customerNames.length);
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
    if (i % 4 < 2) db.insert('sales_group_customer', { sales_group_id: groups[i % 4], customer_id: id, position: Math.floor(i / 4) + 1 });

    const milk = { customer_id: id, start_date: day(60), recurring_type: repeats[i % 8], week_days: i % 8 === 5 ? '135' : '' };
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

/** Whatever was planned until this morning was delivered; the evening is still to come. */
function seedDeliveries(db: Database, dairyId: number, day: (ago: number) => string) {
  const days = Array.from({ length: 61 }, (_, i) => day(60 - i));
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

/** Most people pay last month's milk in full, some in part, some ahead, a few not at all. */
function seedPayments(db: Database, day: (ago: number) => string) {
  const accounts = db.all<{ customer_id: number; first_month: number; total: number }>(
    'SELECT customer_id, total(CASE WHEN date < ? THEN amount END) AS first_month, total(amount) AS total FROM account GROUP BY customer_id',
    day(30),
  );
  for (const { customer_id, first_month, total } of accounts) {
    const habit = customer_id % 10;
    const paid =
      habit < 5 ? first_month : habit === 5 ? total : habit < 8 ? Math.ceil(total / 500) * 500 : habit === 8 ? first_month / 2 : 0;
    if (paid <= 0) continue;
    const mode = habit === 5 ? 'pg' : ['ca', 'onl', 'ca', 'chq'][customer_id % 4];
    db.insert('payment', { customer_id, date: day(habit < 5 || habit === 8 ? 25 - habit : 2), amount: Math.round(paid * 100) / 100, mode });
  }
  // Whoever brings the milk takes the money, each customer's at a time of its own; the others pay the owner.
  db.run(
    `UPDATE payment SET upto_date = date(date, 'start of month', '-1 day'),
       received_at = printf('%sT%02d:%02d:30.500Z', date, 1 + id % 4, id * 7 % 60),
       received_by = coalesce(
         (SELECT user_id FROM customer_delivery_person AS person WHERE person.customer_id = payment.customer_id),
         (SELECT user.id FROM user JOIN customer ON customer.dairy_id = user.dairy_id WHERE role = 'milkman' AND customer.id = payment.customer_id)
       )`,
  );
}

function seedReceipts(db: Database, now: Date) {
  for (const { id: dairyId } of db.all<{ id: number }>('SELECT id FROM dairy'))
    for (const { customer, ago, hasPicture, ...receipt } of receipts) {
      const found = db.get<{ id: number }>('SELECT id FROM customer WHERE dairy_id = ? AND position = ?', dairyId, customer);
      if (!found) continue;
      const picture = hasPicture ? saveFile(db, paymentProof(receipt.amount), 'image/svg+xml', 'svg') : '';
      const created_at = new Date(now.getTime() - ago * 86_400_000 - customer).toISOString();
      db.insert('payment_receipt', { ...receipt, customer_id: found.id, picture, created_at });
    }
}

/** The first dairy has credit and tells most customers and every seller; the second is still to buy its first pack. */
function seedSms(db: Database, day: (ago: number) => string) {
  const [dairy_id, header, footer] = [1, 'Nandini Vihar Dairy', 'Thank you'];
  db.update('dairy', dairy_id, {
    sms_balance: 320,
    sms_expires_on: day(-45),
    sms_active: true,
    sms_header: header,
    sms_footer: footer,
    sms_with_due: true,
  });
  db.run('UPDATE customer SET hears_of_deliveries = position % 6 <> 5 WHERE dairy_id = ?', dairy_id);
  const told = db.all<{ customer_id: number | null; seller_id: number | null; date: string; shift: string; lines: string }>(
    `SELECT customer_id, NULL AS seller_id, date, shift, group_concat(format('%g', quantity) || ' ' || unit || ' ' || product_name, ', ') AS lines
     FROM delivery JOIN product ON product.id = product_id JOIN customer ON customer.id = customer_id
     WHERE customer.dairy_id = ?1 AND hears_of_deliveries AND date >= ?2 GROUP BY customer_id, date, shift
     UNION ALL SELECT NULL, seller_id, date, shift, 'Milk taken: ' || format('%g', quantity) || ' liter, Rs. ' || format('%g', amount)
     FROM purchase_record WHERE dairy_id = ?1 AND date >= ?2 AND mobile_no <> '0000000000'
     ORDER BY date, shift DESC`,
    dairy_id,
    day(2),
  );
  for (const [i, { date, shift, lines, ...receiver }] of told.entries()) {
    const message = `${header}\n${lines}\n${footer}`;
    const sent_at = `${date}T${shift === 'morning' ? '01' : '12'}:${String(i % 60).padStart(2, '0')}:00.000Z`;
    const outcome =
      i % 9 === 4
        ? { status: 'failed', status_remark: 'The phone could not be reached' }
        : { status: i % 9 === 7 ? 'pending' : i % 2 ? 'delivered' : 'sent', sent_at };
    db.insert('sms', { ...receiver, ...outcome, dairy_id, message, sms_count: smsLength(message), created_at: sent_at });
  }
  const bill = { message: `${header}\nBill until ${dayText(day(1))}: Rs. 840\n${footer}`, is_web_sms_invoice: true, read: true };
  const at = { created_at: `${day(0)}T00:40:00.000Z`, sent_at: `${day(0)}T00:41:00.000Z` };
  db.insert('sms', { ...bill, ...at, dairy_id, customer_id: 2, sms_count: smsLength(bill.message), status: 'delivered' });
}
