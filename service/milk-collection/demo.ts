/*
 * Fills a dairy with invented sellers, purchases and payments that follow from fixed tables and
 * plain arithmetic, without chance, so the same arguments give the same figures. It stores the
 * rates and price charts first, then creates the sellers one by one with their products, and
 * derives the purchase of a shift from the day, the shift and the seller's place in the list. A
 * seller's payments come last, because they are worked out from the purchases already stored.
 */
import type { Database } from '../database.ts';

interface Chart {
  /** From and to, in tenths of a percent. */
  fat: [number, number];
  snf: [number, number];
  /** The price of the poorest milk, and what each tenth adds, in paise. */
  start: number;
  perFat: number;
  perSnf: number;
}

/**
 * Both ends of a range are included, so the cow chart has 26 steps of fat times 13 of SNF, which
 * makes 338 rows. What weighed produces has to stay within these ranges, since priceIn would go on
 * calculating beyond them without an error.
 */
const charts = {
  cow: { fat: [30, 55], snf: [80, 92], start: 3200, perFat: 40, perSnf: 30 },
  buffalo: { fat: [50, 90], snf: [85, 96], start: 4100, perFat: 55, perSnf: 35 },
} satisfies Record<string, Chart>;
const fatOnlyRate = 780;

const from = ([first, last]: [number, number]) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
/**
 * Adds in whole paise and divides once at the end, which gives rupees. Cow's milk with 4.3 fat and
 * 8.5 SNF costs 3200 + 13 * 40 + 5 * 30 = 3870 paise, or 38.70.
 */
const priceIn = ({ fat, snf, start, perFat, perSnf }: Chart, f: number, s: number) =>
  (start + (f - fat[0]) * perFat + (s - snf[0]) * perSnf) / 100;

const rowsOf = (chart: Chart) =>
  from(chart.fat).flatMap((f) =>
    from(chart.snf).map((s) => ({ fat: (f / 10).toFixed(1), snf: (s / 10).toFixed(1), rate: priceIn(chart, f, s).toFixed(2) })),
  );

interface Brought {
  milk: 'cow' | 'buffalo';
  buy_type: 'fix_rate' | 'fat_only' | 'fat_snf';
  fix_rate?: number;
  /** Litres per shift. Undefined if the seller doesn't come then. */
  morning?: number;
  evening?: number;
}

interface DemoSeller {
  name: string;
  mobile_no?: string;
  address: string;
  active?: boolean;
  brings: Brought[];
  /** How the seller is paid: the bill of the first weeks, part of it, nothing yet, or more than was brought. */
  paid: 'bill' | 'part' | 'nothing' | 'ahead';
}

const cow = (morning?: number, evening?: number): Brought => ({ milk: 'cow', buy_type: 'fat_snf', morning, evening });
const buffalo = (morning?: number, evening?: number): Brought => ({ milk: 'buffalo', buy_type: 'fat_snf', morning, evening });

/** In the order of their codes. */
const sellers: DemoSeller[] = [
  { name: 'Bhau Gaikwad', mobile_no: '9000900001', address: 'Village Pimpalgaon', brings: [cow(4, 3)], paid: 'bill' },
  {
    name: 'Kisan Thorat',
    mobile_no: '9000900002',
    address: 'Village Ozar',
    brings: [{ milk: 'buffalo', buy_type: 'fat_only', morning: 3, evening: 2 }],
    paid: 'part',
  },
  {
    name: 'Radha Bai',
    mobile_no: '9000900003',
    address: 'Village Dindori',
    brings: [{ milk: 'cow', buy_type: 'fix_rate', fix_rate: 36, morning: 2 }],
    paid: 'nothing',
  },
  { name: 'Vitthal More', mobile_no: '9000900004', address: 'Village Niphad', brings: [cow(3), buffalo(2, 2)], paid: 'bill' },
  { name: 'Dagadu Shinde', mobile_no: '9000900005', address: 'Village Ozar', brings: [cow(2.5, 2)], paid: 'ahead' },
  { name: 'Parvati Kale', mobile_no: '9000900006', address: 'Village Pimpalgaon', brings: [buffalo(undefined, 3)], paid: 'bill' },
  {
    name: 'Shivaji Maharaj Dugdha Utpadak',
    mobile_no: '9000900007',
    address: 'Opposite the old sugar mill, Village Kherwadi',
    brings: [cow(5, 4)],
    paid: 'part',
  },
  {
    name: 'Anjana Wagh',
    address: 'Village Dindori',
    brings: [{ milk: 'cow', buy_type: 'fix_rate', fix_rate: 35, evening: 1.5 }],
    paid: 'nothing',
  },
  {
    name: 'Namdev Jadhav',
    mobile_no: '9000900009',
    address: 'Village Niphad',
    brings: [{ milk: 'buffalo', buy_type: 'fat_only', morning: 2 }],
    paid: 'bill',
  },
  { name: 'Laxman Pawar', mobile_no: '9000900010', address: '', brings: [cow(undefined, 2.5)], paid: 'bill' },
  { name: 'Hirabai Aher', mobile_no: '9000900011', address: 'Village Ozar', brings: [cow(1.5, 1)], paid: 'part' },
  { name: 'Tukaram Bhoir', mobile_no: '9000900012', address: 'Village Kherwadi', active: false, brings: [buffalo()], paid: 'nothing' },
];

/** Creates sellers with two months of purchases, up to this morning, and payments. */
export function seedMilkCollection(db: Database, dairyId: number, [cowMilk, buffaloMilk]: number[], day: (ago: number) => string) {
  db.update('milk_rate', dairyId, {
    fat_only_rate: fatOnlyRate,
    cow_chart: JSON.stringify(rowsOf(charts.cow)),
    buffalo_chart: JSON.stringify(rowsOf(charts.buffalo)),
  });
  for (const [i, { brings, paid, ...seller }] of sellers.entries()) {
    // What is left of the seller after taking out brings and paid goes into the row as columns, so
    // a new field that is no column must be taken out above as well.
    const seller_id = db.insert('seller', { ...seller, dairy_id: dairyId, code: i + 1, position: i + 1 });
    for (const brought of brings) {
      const { buy_type, fix_rate, milk } = brought;
      // The caller has to pass the product of cow's milk first and that of buffalo's milk second.
      const product_id = milk === 'cow' ? cowMilk : buffaloMilk;
      const seller_product_id = db.insert('seller_product', { seller_id, product_id, buy_type, fix_rate });
      for (let ago = 60; ago >= 0; ago--)
        for (const shift of ago ? (['morning', 'evening'] as const) : (['morning'] as const)) {
          // Every seller stays away now and then.
          const quantity = (ago + i * 4) % 15 === 12 ? undefined : brought[shift];
          // A seller without litres for a shift gets no purchase, so buffalo() with no figures
          // leaves a product that was never brought. Otherwise 0, 0.5 or 1 litre is added,
          // depending on the day.
          if (quantity)
            db.insert('milk_purchase', {
              seller_id,
              seller_product_id,
              date: day(ago),
              shift,
              ...weighed(brought, quantity + ((ago + i) % 3) / 2, ago * 2 + i + (shift === 'morning' ? 1 : 0)),
            });
        }
    }
    pay(db, seller_id, paid, day);
  }
}

/** Returns the figures of one purchase. The fat and SNF vary a little from one to the next. */
function weighed({ milk, buy_type, fix_rate = 0 }: Brought, quantity: number, turn: number) {
  const chart = charts[milk];
  // The turn falls by one from each shift to the next. Turn 121 gives cow's milk 30 + 10 + 363 % 8
  // = 43 and 80 + 4 + 121 % 4 = 85, so 4.3 fat and 8.5 SNF.
  const [fat, snf] = [chart.fat[0] + 10 + ((turn * 3) % 8), chart.snf[0] + 4 + (turn % 4)];
  // All three prices are worked out and buy_type picks one, so a purchase carries just the
  // measurements its price rests on. By fat only, 6.0 fat gives 780 * 60 / 1000 = 46.8.
  const measured = {
    fix_rate: { rate: fix_rate },
    fat_only: { fat: fat / 10, rate: Number(((fatOnlyRate * fat) / 1000).toFixed(4)) },
    fat_snf: { fat: fat / 10, snf: snf / 10, rate: priceIn(chart, fat, snf), milk_type: milk },
  }[buy_type];
  return { ...measured, buy_type, quantity, amount: Math.round(quantity * measured.rate * 100) / 100 };
}

function pay(db: Database, seller_id: number, habit: DemoSeller['paid'], day: (ago: number) => string) {
  // SQLite's total() gives 0 where sum() would give null, so a seller without purchases that old
  // has a bill of 0.
  const bill = db.get<{ amount: number }>(
    'SELECT round(total(amount), 2) AS amount FROM milk_purchase WHERE seller_id = ? AND date <= ?',
    seller_id,
    day(31),
  )?.amount;
  // The bill ends 31 days ago, so even sellers who were paid in full have the purchases of the
  // last 30 days open.
  const payment = { seller_id, pay_type: 'pay', date: day(27), bill_date: day(31) };
  if (habit === 'bill') db.insert('seller_payment', { ...payment, amount: bill, notes: 'Bill paid in full' });
  if (habit === 'part') db.insert('seller_payment', { ...payment, amount: 2000 });
  if (habit !== 'ahead') return;
  db.insert('seller_payment', { ...payment, amount: bill });
  // With the old bill settled, this payment less the 1500 given back leaves 13500 to set against
  // the newer purchases.
  db.insert('seller_payment', { ...payment, date: day(9), bill_date: day(9), amount: 15000, notes: 'For a new cow' });
  db.insert('seller_payment', { seller_id, pay_type: 'receive', date: day(3), amount: 1500, notes: 'Given back in cash' });
}
