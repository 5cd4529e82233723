import type { Database } from '../database.ts';
import { centred, pair, rule, wrapped } from '../papers/receiptLines.ts';
import { dayText, shiftText } from '../time.ts';

interface Purchase {
  seller_id: number;
  code: number;
  name: string;
  dairy: string;
  product_name: string;
  unit: string;
  date: string;
  shift: 'morning' | 'evening';
  quantity: number;
  fat: number | null;
  snf: number | null;
  rate: number;
  amount: number;
  note: string;
  due: number;
}

const findPurchase = (db: Database, id: number) =>
  db.get<Purchase>(
    `SELECT record.*, dairy.name AS dairy, due FROM purchase_record AS record JOIN dairy ON dairy.id = dairy_id
       JOIN seller_balance USING (seller_id) WHERE record.id = ?`,
    id,
  ) as Purchase;

const balance = (due: number) => [due < 0 ? 'Advance' : 'Balance', Math.abs(due).toFixed(2)] as const;
/** What was measured of the milk, if anything was. */
export const measured = ({ fat, snf }: Pick<Purchase, 'fat' | 'snf'>) =>
  [fat !== null && `FAT ${fat}`, snf !== null && `SNF ${snf}`].filter(Boolean).join(', ');

/** What the seller gets to read on the phone. */
export function purchaseMessage(db: Database, id: number) {
  const purchase = findPurchase(db, id);
  const { code, name, dairy, product_name, unit, date, shift, quantity, rate, amount, due } = purchase;
  return [
    `#${code} ${name}`,
    `${dayText(date)}, ${shiftText(shift)}`,
    [`${product_name}: ${quantity} ${unit}`, measured(purchase)].filter(Boolean).join(', '),
    `Rate: Rs. ${rate}`,
    `Total: Rs. ${amount.toFixed(2)}`,
    `${balance(due).join(': Rs. ')}`,
    dairy,
  ].join('\n');
}

/** The same on paper, with as many empty lines at its end as the printer needs to tear it off. */
export function purchasePrint(db: Database, id: number, space = 0) {
  const purchase = findPurchase(db, id);
  const { code, name, dairy, product_name, unit, date, shift, quantity, fat, snf, rate, amount, note, due } = purchase;
  const lines = [
    ...centred(dairy).map((line) => `<b>${line}</b>`),
    rule,
    ...wrapped(`#${code} ${name}`),
    ...pair(dayText(date), shiftText(shift)),
    rule,
    ...pair(product_name, `${quantity} ${unit}`),
    ...(fat === null ? [] : pair('FAT', String(fat))),
    ...(snf === null ? [] : pair('SNF', String(snf))),
    ...pair('Rate', String(rate)),
    // Read by those who have left their glasses at home.
    `[C]<font size='big'>Rs ${amount.toFixed(2)}</font>`,
    rule,
    ...pair(...balance(due)),
    ...wrapped(note),
  ];
  return lines.join('\n') + '\n'.repeat(space);
}

interface SellerPayment {
  name: string;
  dairy: string;
  pay_type: 'pay' | 'receive';
  amount: number;
  date: string;
  due: number;
}

/** What a seller gets to read about money that was paid or given back. */
export function sellerPaymentMessage(db: Database, id: number) {
  const { name, dairy, pay_type, amount, date, due } = db.get<SellerPayment>(
    `SELECT seller.name, dairy.name AS dairy, pay_type, amount, date, due
     FROM seller_payment JOIN seller ON seller.id = seller_id JOIN dairy ON dairy.id = dairy_id JOIN seller_balance USING (seller_id)
     WHERE seller_payment.id = ?`,
    id,
  ) as SellerPayment;
  const what = pay_type === 'pay' ? 'we have paid you' : 'we have received';
  return `Dear ${name}, ${what} Rs. ${amount.toFixed(2)} on ${dayText(date)}. ${balance(due).join(': Rs. ')}. ${dairy}`;
}
