/**
 * Three districts of Nashik. An outline is a list of steps north and east of the centre, in thousandths of a degree. The last
 * district has no delivery person yet.
 */
export const areas = [
  {
    area_name: 'Gandhi Nagar',
    payment_mode: 'both',
    centre: [19.9921, 73.8052],
    outline: [
      [13, -4],
      [14, 6],
      [8, 13],
      [-1, 15],
      [-9, 9],
      [-13, 1],
      [-11, -8],
      [-3, -9],
      [-1, -14],
      [6, -13],
    ],
    products: [0, 1, 2, 3, 4, 5, 7],
    hasPerson: true,
  },
  {
    area_name: 'College Road',
    payment_mode: 'cod',
    centre: [20.0052, 73.7641],
    outline: [
      [7, -19],
      [10, -2],
      [8, 15],
      [1, 17],
      [-4, 6],
      [-8, 2],
      [-7, -12],
      [-1, -20],
    ],
    products: [0, 1, 3, 5],
    hasPerson: true,
  },
  {
    area_name: 'Panchavati',
    payment_mode: 'cod',
    centre: [20.0311, 73.8003],
    outline: [
      [15, 2],
      [4, 9],
      [2, 18],
      [-9, 11],
      [-8, -3],
      [-14, -9],
      [1, -12],
    ],
    products: [],
    hasPerson: false,
  },
] as const;

/** Buyers who aren't customers of the dairy yet. `area` is an index into `areas`. An address that was typed has no position on the map. */
export const newBuyers = [
  { name: 'Vikram Rathod', area: 0, address: '12, Shivaji Path' },
  { name: 'Deepa Nair', area: 0, address: 'Shop 4 & 5, #12, Main Market', isTyped: true },
  { name: 'Lakshmi Venkatasubramanian Narayanan', area: 1, address: 'C-1204, Gangotri Heights, behind the old post office, Thatte Nagar' },
  { name: 'Rohan Bhosale', area: 0, address: '7, Temple Street' },
  { name: 'Imtiaz Sayyed', area: 1, address: 'B-204, Sai Residency' },
  { name: 'Neha Kale', area: 1, address: '31, Model Colony' },
  { name: 'Arjun Reddy', area: 0, address: '88, Canada Corner' },
  { name: 'Pallavi Wagh', area: 2, address: '5, Ram Kund Lane' },
  { name: 'Suhas Gokhale', area: 1, address: 'Chaitanya Bungalow, Thatte Wadi' },
  { name: 'Fatima Merchant', area: 0, address: '19, Bhadrakali Road' },
  { name: 'Gurpreet Bedi', area: 0, address: '2, Ashok Stambh' },
  { name: 'Sneha Pillai', area: 1, address: 'A-11, Krishna Kunj' },
  { name: 'Harish Chandran', area: 0, address: '43, Tilak Path' },
  { name: 'Rekha Solanki', area: 0, address: '6, Saraf Bazaar' },
  { name: 'Kiran Mane', area: 1, address: '77, Gangapur Road' },
  { name: "Anita D'Souza", area: 0, address: '10, Church Lane' },
  { name: 'Yash Agarwal', area: 1, address: 'Flat 3, Vishwas Park' },
  { name: 'Madhuri Sonawane', area: 0 },
];

/**
 * Subscription requests of new buyers; those of the dairy's customers are already active. `ago` is the number of days since the
 * request.
 */
export const requests = [
  { buyer: 0, ago: 0, product: 0, quantity: 2, recurring_type: 'daily', status: 'pending' },
  { buyer: 1, ago: 0, product: 1, quantity: 1.5, recurring_type: 'alternate_days', days: 90, status: 'pending' },
  { buyer: 2, ago: 1, product: 3, quantity: 4, recurring_type: 'week_days', week_days: '135', days: 30, status: 'pending' },
  { buyer: 3, ago: 1, product: 2, quantity: 1, recurring_type: 'daily', shift: 'evening', status: 'pending' },
  { buyer: 4, ago: 2, product: 1, quantity: 1, recurring_type: 'daily', days: 180, status: 'pending' },
  { buyer: 5, ago: 3, product: 0, quantity: 0.5, recurring_type: 'every_trd_day', status: 'pending' },
  { buyer: 7, ago: 4, product: 0, quantity: 3, recurring_type: 'daily', status: 'declined' },
  { buyer: 8, ago: 6, product: 7, quantity: 6, recurring_type: 'week_days', week_days: '06', days: 60, status: 'declined' },
  { buyer: 9, ago: 9, product: 4, quantity: 0.5, recurring_type: 'every_trd_day', days: 45, status: 'declined' },
  { buyer: 10, ago: 14, product: 0, quantity: 1, recurring_type: 'daily', shift: 'evening', status: 'declined' },
  { buyer: 11, ago: 20, product: 5, quantity: 1, recurring_type: 'week_days', week_days: '0', status: 'declined' },
  { buyer: 12, ago: 27, product: 1, quantity: 2, recurring_type: 'daily', days: 15, status: 'declined' },
  { buyer: 13, ago: 41, product: 3, quantity: 1, recurring_type: 'alternate_days', status: 'declined' },
  { buyer: 14, ago: 52, product: 0, quantity: 1, recurring_type: 'daily', days: 10, status: 'declined' },
];

/**
 * `seedEstore` takes the fields that need translating out of an order and spreads the rest into
 * the `estore_order` row. That is why `delivery_status`, `delivery_instruction`, `promo_discount`
 * and `delivery_charge` are spelled like columns. A field added here ends up in the insert as
 * well, unless it is taken out there.
 */
interface DemoOrder {
  /**
   * An index into `newBuyers`, which also settles the address and the area of the order. The last
   * buyer there has no address, so no order points to that one.
   */
  buyer: number;
  /** Hours since it was placed. */
  ago: number;
  /** Days from today to the delivery, for orders that haven't been delivered. */
  due?: number;
  /**
   * Decides more than the label. A status that begins with `pg_` makes the order one with online
   * payment, 'delivered' derives the delivery date from `ago` instead of `due`, and the status
   * also determines which changes appear in the order's history.
   */
  delivery_status: string;
  /** Quantities by the index of the product. */
  lines: Record<number, number>;
  /** Whether it is assigned to the demo's delivery person. */
  isAssigned?: boolean;
  /**
   * Records the full total as paid and the payment mode as 'pg'. A delivered order without this
   * counts as paid in cash at the door; one that is neither delivered nor paid online has no paid
   * amount set.
   */
  isPaidOnline?: boolean;
  /**
   * Free text from the buyer, stored with the order. It is separate from `message`, which goes
   * into the history of status changes and not into the order itself.
   */
  delivery_instruction?: string;
  /**
   * An amount, not a percentage. No total is written down in these records: `seedEstore` reads
   * `total_payable_amount` from the database when it needs one, so a discount can be changed here
   * without adjusting another figure.
   */
  promo_discount?: number;
  /**
   * May be left out or 0. The generated orders below set 0 explicitly for every third one, while
   * the handwritten ones omit the field.
   */
  delivery_charge?: number;
  /** The reason for declining or cancelling it. */
  message?: string;
}

/**
 * Thirteen past orders, varied by remainders of the index so that the result is the same on each
 * run. Order 5 has buyer 25 % 17 = 8, was placed 315 hours ago, contains 3 of product 1 and half a
 * unit of product 5, is assigned, paid online and costs 20 to deliver. The remainder of 17 keeps
 * the buyer within 0 to 16, and `i % 4` stays below 4, so it can't collide with the key 5. They
 * reach back to 700 hours, about 29 days, and overlap the older handwritten orders, which is why
 * the combined list has to be sorted.
 */
const delivered: DemoOrder[] = Array.from({ length: 13 }, (_, i) => ({
  buyer: (i * 5) % 17,
  ago: 40 + i * 55,
  delivery_status: 'delivered',
  lines: i % 2 ? { [i % 4]: (i % 3) + 1, 5: 0.5 } : { [i % 4]: (i % 3) + 1 },
  isAssigned: i % 3 !== 0,
  isPaidOnline: i % 4 === 1,
  delivery_charge: i % 3 ? 20 : 0,
}));

/** The newest first. */
export const orders: DemoOrder[] = [
  {
    buyer: 0,
    ago: 0.2,
    due: 1,
    delivery_status: 'pending',
    lines: { 0: 2, 4: 0.5, 5: 1 },
    delivery_instruction: 'Please ring twice and leave the bottles with the guard',
    delivery_charge: 20,
    promo_discount: 50,
  },
  { buyer: 2, ago: 0.9, due: 1, delivery_status: 'pending', lines: { 3: 4 }, delivery_charge: 20 },
  { buyer: 7, ago: 3, due: 2, delivery_status: 'pending', lines: { 1: 3 } },
  { buyer: 9, ago: 5, due: 2, delivery_status: 'pg_payment_pending', lines: { 5: 2 } },
  { buyer: 15, ago: 8, due: 1, delivery_status: 'pending', lines: { 7: 12 }, delivery_charge: 20 },
  {
    buyer: 1,
    ago: 20,
    due: 0,
    delivery_status: 'confirmed',
    lines: { 1: 2, 3: 1 },
    isAssigned: true,
    delivery_instruction: 'The shop opens at 8',
    delivery_charge: 20,
  },
  { buyer: 4, ago: 22, due: 0, delivery_status: 'confirmed', lines: { 4: 1 }, isAssigned: true, promo_discount: 30 },
  {
    buyer: 6,
    ago: 23,
    due: 0,
    delivery_status: 'confirmed',
    lines: { 5: 1, 0: 1 },
    isAssigned: true,
    isPaidOnline: true,
    delivery_charge: 20,
  },
  { buyer: 10, ago: 26, due: 1, delivery_status: 'confirmed', lines: { 2: 6 } },
  { buyer: 16, ago: 30, due: 1, delivery_status: 'confirmed', lines: { 0: 5 }, delivery_charge: 20 },
  { buyer: 11, ago: 33, due: 0, delivery_status: 'pg_payment_failed', lines: { 4: 2 } },
  { buyer: 14, ago: 50, due: -1, delivery_status: 'declined', lines: { 6: 3 }, message: 'Butter is sold out until Monday' },
  { buyer: 3, ago: 75, due: -2, delivery_status: 'cancelled', lines: { 1: 1 }, message: 'Ordered twice by mistake' },
  { buyer: 12, ago: 100, due: -3, delivery_status: 'pg_payment_refunded', lines: { 5: 1 } },
  ...delivered,
].sort((a, b) => a.ago - b.ago);
