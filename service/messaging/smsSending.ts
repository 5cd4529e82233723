import type { Context } from '../context.ts';
import type { Database } from '../database.ts';
import { Refusal } from '../refusal.ts';
import { dayOf } from '../time.ts';

type Here = Pick<Context, 'db' | 'now'>;

interface SmsSetting {
  sms_balance: number;
  sms_expires_on: string | null;
  sms_active: 0 | 1;
  sms_header: string;
  sms_footer: string;
  sms_with_name: 0 | 1;
  sms_with_due: 0 | 1;
}

export type Sms = ({ customer_id: number } | { seller_id: number }) & {
  text: string;
  /** Whether the text is an invoice. */
  isInvoice?: boolean;
};

const settingOf = (db: Database, dairyId: number) =>
  db.get<SmsSetting>(
    `SELECT sms_balance, sms_expires_on, sms_active, sms_header, sms_footer, sms_with_name, sms_with_due FROM dairy WHERE id = ?`,
    dairyId,
  ) as SmsSetting;

/** Returns the SMS settings of a dairy, with the credit that it can use today. */
export function smsState({ db, now }: Here, dairyId: number) {
  const setting = settingOf(db, dairyId);
  const hasPlan = setting.sms_expires_on !== null && setting.sms_expires_on >= dayOf(now());
  return { ...setting, hasPlan, credit: hasPlan ? setting.sms_balance : 0 };
}

/** The GSM alphabet. A single other character makes the whole text take more space. */
const phoneLetters = /^[\n\r !-Z_a-zÄÖÑÜ§¿äöñüà@£¥èéùìòÇØøÅåΔΦΓΛΩΠΨΣΘΞÆæßÉ¤¡^{}[\]\\~|€]*$/;
const doubles = /[\^{}[\]\\~|€]/g;

/** Returns how many SMS a text takes. The GSM alphabet allows more characters, and each part of a longer text holds slightly fewer. */
export function smsLength(text: string) {
  const isShort = phoneLetters.test(text);
  const [whole, part] = isShort ? [160, 153] : [70, 67];
  const { length } = isShort ? text.replace(doubles, '$&$&') : text;
  return length <= whole ? 1 : Math.ceil(length / part);
}

/** The customer's balance, for the end of a message. */
export const balanceText = (due: number) => `${due < 0 ? 'Advance' : 'Due'}: Rs. ${Math.abs(due)}`;

/** The first and the last line of every SMS to a customer. */
export function smsFrame(db: Database, dairyId: number, customerName: string) {
  const { sms_header, sms_footer, sms_with_name } = settingOf(db, dairyId);
  return { header: sms_with_name ? `${sms_header} ${customerName}`.trim() : sms_header, footer: sms_footer };
}

const isMobileNo = (text: string) => /^[1-9]\d{9}$/.test(text);
const nobodyThere = () => new Refusal('There is no mobile number to send it to');

/** Pays for an SMS from the credit and returns its status. A wrong number costs nothing. */
function postTo({ db, now }: Here, dairyId: number, mobileNo: string, count: number) {
  if (!isMobileNo(mobileNo)) return { status: 'failed', status_remark: 'The mobile number is wrong', sent_at: null };
  db.run('UPDATE dairy SET sms_balance = sms_balance - ? WHERE id = ?', count, dairyId);
  return { status: 'sent', status_remark: '', sent_at: now().toISOString() };
}

const TOO_LITTLE = 'Insufficient SMS balance';
const tooLittle = () => new Refusal(TOO_LITTLE);

function toLetter(db: Database, dairyId: number, { text, isInvoice = false, ...receiver }: Sms) {
  const [table, id] = 'seller_id' in receiver ? ['seller', receiver.seller_id] : ['customer', receiver.customer_id];
  const person = db.get<{ name: string; mobile_no: string }>(`SELECT name, mobile_no FROM ${table} WHERE id = ?`, id);
  const { header, footer } = smsFrame(db, dairyId, person?.name ?? '');
  const message = [header, text, footer].filter(Boolean).join('\n');
  return { ...receiver, message, sms_count: smsLength(message), is_web_sms_invoice: isInvoice, mobileNo: person?.mobile_no ?? '' };
}

function postAndLog(here: Here, dairyId: number, { mobileNo, ...letter }: ReturnType<typeof toLetter>) {
  const outcome = postTo(here, dairyId, mobileNo, letter.sms_count);
  here.db.insert('sms', { ...letter, ...outcome, dairy_id: dairyId, created_at: here.now().toISOString() });
}

/**
 * Sends texts with the dairy's header and footer. If the credit isn't enough for all of them, none is sent. Receivers without a
 * number are logged as failed.
 */
export function sendSms(here: Here, dairyId: number, messages: Sms[]) {
  const letters = messages.map((message) => toLetter(here.db, dairyId, message));
  if (!letters.some(({ mobileNo }) => isMobileNo(mobileNo))) throw nobodyThere();
  if (letters.reduce((sum, { sms_count }) => sum + sms_count, 0) > smsState(here, dairyId).credit) throw tooLittle();
  here.db.transaction(() => {
    for (const letter of letters) postAndLog(here, dairyId, letter);
  });
}

/**
 * Sends a customer an SMS about a delivery, if they have been chosen for it. Without enough credit nothing is sent, so that the
 * delivery itself never fails.
 */
export function tellDelivery(here: Here, dairyId: number, customerId: number, delivered: string) {
  const { sms_active, sms_with_due, credit } = smsState(here, dairyId);
  const person = here.db.get<{ due: number }>(
    'SELECT due FROM customer JOIN balance ON customer_id = id WHERE id = ? AND hears_of_deliveries',
    customerId,
  );
  if (!sms_active || !person) return;
  const text = sms_with_due ? `${delivered}\n${balanceText(person.due)}` : delivered;
  const letter = toLetter(here.db, dairyId, { customer_id: customerId, text });
  if (letter.sms_count <= credit) postAndLog(here, dairyId, letter);
}

/** Sends a receipt for something that is already recorded. Without enough credit it is logged as failed, and can be sent again later. */
export function sendReceipt(here: Here, dairyId: number, receipt: Sms) {
  const { mobileNo, ...letter } = toLetter(here.db, dairyId, receipt);
  if (letter.sms_count <= smsState(here, dairyId).credit) return postAndLog(here, dairyId, { ...letter, mobileNo });
  const failed = { status: 'failed', status_remark: TOO_LITTLE, created_at: here.now().toISOString() };
  here.db.insert('sms', { ...letter, ...failed, dairy_id: dairyId });
}

interface Letter {
  dairy_id: number;
  status: string;
  sms_count: number;
  mobile_no: string;
}

/** Sends a failed SMS again, to the current number of the receiver. */
export function resendSms(here: Here, id: number) {
  const { db } = here;
  const letter = db.get<Letter>(
    `SELECT sms.dairy_id, status, sms_count, coalesce(customer.mobile_no, seller.mobile_no) AS mobile_no
     FROM sms LEFT JOIN customer ON customer.id = customer_id LEFT JOIN seller ON seller.id = seller_id WHERE sms.id = ?`,
    id,
  );
  if (letter?.status !== 'failed') throw new Refusal('Only an SMS that failed can be sent again');
  if (!isMobileNo(letter.mobile_no)) throw nobodyThere();
  if (letter.sms_count > smsState(here, letter.dairy_id).credit) throw tooLittle();
  db.transaction(() => db.update('sms', id, postTo(here, letter.dairy_id, letter.mobile_no, letter.sms_count)));
}
