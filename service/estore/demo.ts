/*
 * Fills the online store of a demo dairy from the records in `demoRecords.ts`. Later steps use the
 * ids of earlier ones: areas and buyers come first, then requests and orders, which look them up
 * by index, and finally settings and notifications. Times are counted back from `now`, so the data
 * looks recent whenever it is created. Some requests belong to existing customers of the dairy and
 * copy their schedules.
 */
import dayjs from 'dayjs';
import type { Database } from '../database.ts';
import { dayOf } from '../time.ts';
import { areas, newBuyers, orders, requests } from './demoRecords.ts';

/**
 * Moves a point by steps of a thousandth of a degree: `[19.9921, 73.8052]` with the step `[13,
 * -4]` gives `[20.0051, 73.8012]`. Rounding to 6 decimals removes the noise of floating-point
 * sums.
 */
const near = ([latitude, longitude]: readonly [number, number], [north, east]: readonly [number, number]) =>
  [latitude + north / 1000, longitude + east / 1000].map((degrees) => Number(degrees.toFixed(6)));

/** Returns how many hours ago a step of an order happened, if it was placed `ago` hours ago. */
const stepAgo = (ago: number, step: number) => ago - step * Math.min(10, ago / 3);

/** The status changes after an order was placed, by its current status. */
const steps: Record<string, string[]> = { pending: [], delivered: ['confirmed', 'delivered'] };

interface Dairy {
  dairyId: number;
  owner: number;
  deliveryPerson: number;
  /**
   * Must be in the order that the indexes in the demo records assume, since `productIds[product]`
   * is the sole link between them.
   */
  productIds: number[];
  customerIds: number[];
  now: Date;
}

/** Creates the data of the online store. Active requests use existing customers and schedules, so that no other figures change. */
export function seedEstore(db: Database, { dairyId, owner, deliveryPerson, productIds, customerIds, now }: Dairy) {
  const hoursAgo = (hours: number) => new Date(now.getTime() - hours * 3_600_000).toISOString();
  const dayFrom = (moment: string, days: number) => dayjs(dayOf(moment)).add(days, 'day').format('YYYY-MM-DD');
  const nameOf = (id: number) => db.get<{ name: string }>('SELECT name FROM user WHERE id = ?', id)?.name;

  // The fields taken out here aren't columns of `estore_area`; whatever remains in `area` is
  // inserted as it is. The ids are returned in the order of `areas`, so an area's index finds its
  // id.
  const areaIds = areas.map(({ centre, outline, products, hasPerson, ...area }) => {
    const coordinates = JSON.stringify(outline.map((step) => near(centre, step)));
    const area_id = db.insert('estore_area', { ...area, dairy_id: dairyId, coordinates });
    for (const product of products) db.insert('estore_area_product', { area_id, product_id: productIds[product] });
    if (hasPerson) db.insert('estore_area_person', { area_id, user_id: deliveryPerson });
    return area_id;
  });

  const buyers = newBuyers.map(({ name, area, address, isTyped }, i) => {
    const mobile_no = String(9000700001 + i);
    const id = db.insert('estore_buyer', { dairy_id: dairyId, name, mobile_no, created_at: hoursAgo(i * 61 + 5) });
    // Scatters the buyers around the centre of their area, up to 2 steps north or south and 3 east
    // or west. Buyer 4 gets `[2, 2]`: 4 % 5 - 2 and 12 % 7 - 3. A typed address leaves both values
    // undefined.
    const [latitude, longitude] = isTyped ? [] : near(areas[area]?.centre ?? [0, 0], [(i % 5) - 2, ((i * 3) % 7) - 3]);
    const place = { buyer_id: id, latitude, longitude };
    const full_address = `${address}, ${areas[area]?.area_name}, Nashik`;
    // A buyer without an address gets no address row, and `address` stays undefined.
    return { id, name, area, address: address && db.insert('estore_address', { ...place, full_address }) };
  });

  for (const { buyer, ago, product, days, ...request } of requests) {
    // Half an hour per buyer index keeps requests of the same day apart: buyers 2 and 3, both a
    // day ago, land at 25 and 25.5 hours.
    const created_at = hoursAgo(ago * 24 + buyer / 2);
    // The morning shift stands before the spread, so a request with its own shift overrides it. A
    // request with `days: 90` starts 2 days after it was made and ends 92 days after; without
    // `days` it has no end.
    db.insert('estore_request', {
      shift: 'morning',
      ...request,
      buyer_id: buyers[buyer]?.id,
      address_id: buyers[buyer]?.address,
      product_id: productIds[product],
      start_date: dayFrom(created_at, 2),
      end_date: days && dayFrom(created_at, days + 2),
      created_at,
    });
  }
  for (const customer_id of customerIds.slice(0, 12)) {
    const created_at = hoursAgo(61 * 24 + customer_id);
    const buyer_id = db.insert('estore_buyer', {
      ...db.get<object>('SELECT dairy_id, name, mobile_no FROM customer WHERE id = ?', customer_id),
      created_at,
    });
    const address_id = db.insert('estore_address', {
      ...db.get<object>('SELECT address AS full_address FROM customer WHERE id = ?', customer_id),
      buyer_id,
    });
    // The customer's first schedule by id. The request copies it, so both show the same product
    // and quantity.
    const schedule = db.get<object>(
      'SELECT product_id, quantity, shift, recurring_type, week_days, start_date, end_date FROM schedule WHERE customer_id = ? ORDER BY id',
      customer_id,
    );
    db.insert('estore_request', { ...schedule, buyer_id, address_id, status: 'active', customer_id, created_at });
  }

  // `orders` has the newest first, so it is walked backwards to give the oldest the number 1001
  // and let ids and numbers rise with time. `toReversed` returns a copy and leaves the shared list
  // alone.
  for (const [i, { buyer, ago, due = 0, lines, isAssigned, isPaidOnline, message, ...order }] of orders.toReversed().entries()) {
    const placedBy = buyers[buyer];
    const created_at = hoursAgo(ago);
    const isDelivered = order.delivery_status === 'delivered';
    const order_id = db.insert('estore_order', {
      ...order,
      order_no: String(1001 + i),
      buyer_id: placedBy?.id,
      address_id: placedBy?.address,
      area_id: areaIds[placedBy?.area ?? 0],
      delivery_date: isDelivered ? dayOf(hoursAgo(stepAgo(ago, 2))) : dayFrom(now.toISOString(), due),
      delivery_boy_id: isAssigned ? deliveryPerson : null,
      payment_mode: isPaidOnline || order.delivery_status.startsWith('pg_') ? 'pg' : 'cod',
      delivered_payment_mode: isDelivered && !isPaidOnline ? 'cash' : null,
      created_at,
    });
    // Object keys are strings, hence the `Number` around the index. The price is copied from the
    // product into the order line.
    for (const [product, quantity] of Object.entries(lines))
      db.run(
        'INSERT INTO estore_order_product (order_id, product_id, quantity, price) SELECT ?, id, ?, price FROM product WHERE id = ?',
        order_id,
        quantity,
        productIds[Number(product)],
      );
    // Runs after the lines are inserted, because the total is read back from
    // `estore_placed_order`.
    if (isPaidOnline || isDelivered)
      db.run(
        'UPDATE estore_order SET paid_amount = (SELECT total_payable_amount FROM estore_placed_order WHERE id = estore_order.id) WHERE id = ?',
        order_id,
      );
    // A status without an entry in `steps` counts as a single change, so 'declined' gives
    // order_placed and declined.
    const changes = ['order_placed', ...(steps[order.delivery_status] ?? [order.delivery_status])];
    // The index of a change sets its time. An order placed 40 hours ago is confirmed 30 and
    // delivered 20 hours ago; for one placed 6 hours ago the gap shrinks to 2 hours, so no change
    // falls into the future.
    for (const [step, status] of changes.entries())
      db.insert('estore_order_status', {
        order_id,
        status,
        created_at: hoursAgo(stepAgo(ago, step)),
        changed_by_user: ['confirmed', 'declined'].includes(status)
          ? nameOf(owner)
          : status === 'delivered'
            ? nameOf(isAssigned ? deliveryPerson : owner)
            : placedBy?.name,
        message: step === 1 ? message : undefined,
      });
  }

  db.update('dairy', dairyId, { estore_top_message: 'Fresh milk before 7 every morning' });
  // Needed to show a payment code on delivery.
  db.update('invoice_setting', dairyId, { upi_id: 'nandini@upi' });
  // The texts repeat the first buyer's order and request by hand. Change them along with those
  // records.
  const news = [
    {
      tab: 'mm_estore_noti',
      noti_type: 'mm_estore_noti',
      title: 'New order',
      message: `${newBuyers[0]?.name} ordered milk, paneer and ghee.`,
    },
    {
      tab: 'bc_subs_mm_db',
      noti_type: 'bc_subs_noti',
      title: 'New subscription request',
      message: `${newBuyers[0]?.name} asks for 2 liter of cow milk every day.`,
    },
  ];
  for (const notification of news) db.insert('notification', { ...notification, user_id: owner, created_at: hoursAgo(0.2) });
}
