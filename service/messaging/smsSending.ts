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
  /** Carries the invoice of a period. */
  isInvoice?: boolean;
};

const settingOf = (db: Database, dairyId: number) =>
  db.get<SmsSetting>(
    `SELECT sms_balance, sms_expires_on, sms_active, sms_header, sms_footer, sms_with_name, sms_with_due FROM dairy WHERE id = ?`,
    dairyId,
  ) as SmsSetting;

/** How a dairy's SMS stand, with what can still be sent today. */
export function smsState({ db, now }: Here, dairyId: number) {
  const setting = settingOf(db, dairyId);
  const hasPlan = setting.sms_expires_on !== null && setting.sms_expires_on >= dayOf(now());
  return { ...setting, hasPlan, credit: hasPlan ? setting.sms_balance : 0 };
}

/** The alphabet of phones. One other letter, and the whole text takes more room. */
const phoneLetters = /^[\n\r !-Z_a-zÄÖÑÜ§¿äöñüà@£¥èéùìòÇØøÅåΔΦΓΛΩΠΨΣΘΞÆæßÉ¤¡^{}[\]\\~|€]*$/;
const doubles = /[\^{}[\]\\~|€]/g;

/** A text in these letters fits more into one SMS than any other, and the parts of a longer one lose some room. */
export function smsLength(text: string) {
  const isShort = phoneLetters.test(text);
  const [whole, part] = isShort ? [160, 153] : [70, 67];
  const { length } = isShort ? text.replace(doubles, '$&$&') : text;
  return length <= whole ? 1 : Math.ceil(length / part);
}

/** How a customer's account stands, as messages end. */
export const balanceText = (due: number) => `${due < 0 ? 'Advance' : 'Due'}: Rs. ${Math.abs(due)}`;

/** The first and the last line of every SMS to a customer. */
export function smsFrame(db: Database, dairyId: number, customerName: string) {
  const { sms_header, sms_footer, sms_with_name } = settingOf(db, dairyId);
  return { header: sms_with_name ? `${sms_header} ${customerName}`.trim() : sms_header, footer: sms_footer };
}

const isMobileNo = (text: string) => /^[1-9]\d{9}$/.test(text);
const nobodyThere = () => new Refusal('There is no mobile number to send it to');

/** Takes a text from the credit and tells how it went; a text to nobody's number costs nothing. */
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
 * Sends texts from one dairy, framed by its header and footer. Its SMS credit pays for all of them, or none is sent. The log tells who
 * has no number.
 */
export function sendSms(here: Here, dairyId: number, messages: Sms[]) {
  const letters = messages.map((message) => toLetter(here.db, dairyId, message));
  if (!letters.some(({ mobileNo }) => isMobileNo(mobileNo))) throw nobodyThere();
  if (letters.reduce((sum, { sms_count }) => sum + sms_count, 0) > smsState(here, dairyId).credit) throw tooLittle();
  here.db.transaction(() => {
    for (const letter of letters) postAndLog(here, dairyId, letter);
  });
}

/** Tells a customer what was delivered, if that one is to hear of it. Too little credit never stands in the way of a delivery. */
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

/** Sends a receipt for what is in the books either way. Without credit the log shows that it did not go out, and can send it later. */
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

/** Tries a failed text again, to the number that its receiver has now. */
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
