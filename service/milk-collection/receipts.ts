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
/** The FAT and SNF of the milk, as far as they were measured. */
export const measured = ({ fat, snf }: Pick<Purchase, 'fat' | 'snf'>) =>
  [fat !== null && `FAT ${fat}`, snf !== null && `SNF ${snf}`].filter(Boolean).join(', ');

/** The receipt as a text message. */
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

/** The receipt for the printer, with empty lines at the end, so that it can be torn off. */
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
    // Large, for sellers who don't have their glasses with them.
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

/** The text message about a payment to or from a seller. */
export function sellerPaymentMessage(db: Database, id: number) {
  const { name, dairy, pay_type, amount, date, due } = db.get<SellerPayment>(
    `SELECT seller.name, dairy.name AS dairy, pay_type, amount, date, due
     FROM seller_payment JOIN seller ON seller.id = seller_id JOIN dairy ON dairy.id = dairy_id JOIN seller_balance USING (seller_id)
     WHERE seller_payment.id = ?`,
    id,
  ) as SellerPayment;
  // A negative amount went the other way.
  const what = (pay_type === 'pay') === amount > 0 ? 'we have paid you' : 'we have received';
  return `Dear ${name}, ${what} Rs. ${Math.abs(amount).toFixed(2)} on ${dayText(date)}. ${balance(due).join(': Rs. ')}. ${dairy}`;
}
