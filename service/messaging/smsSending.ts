import type { Context } from '../context.ts';
import type { Database } from '../database.ts';
import { Refusal } from '../refusal.ts';
import { dayOf } from '../time.ts';

type SmsContext = Pick<Context, 'db' | 'now'>;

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
export function smsState({ db, now }: SmsContext, dairyId: number) {
  const setting = settingOf(db, dairyId);
  const hasPlan = setting.sms_expires_on !== null && setting.sms_expires_on >= dayOf(now());
  return { ...setting, hasPlan, credit: hasPlan ? setting.sms_balance : 0 };
}

/** The GSM alphabet. A single other character makes the whole text take more space. */
const gsmAlphabet = /^[\n\r !-Z_a-zÄÖÑÜ§¿äöñüà@£¥èéùìòÇØøÅåΔΦΓΛΩΠΨΣΘΞÆæßÉ¤¡^{}[\]\\~|€]*$/;
const gsmDoubles = /[\^{}[\]\\~|€]/g;

/** Returns how many SMS a text takes. The GSM alphabet allows more characters, and each part of a longer text holds slightly fewer. */
export function smsLength(text: string) {
  const isShort = gsmAlphabet.test(text);
  const [whole, part] = isShort ? [160, 153] : [70, 67];
  const { length } = isShort ? text.replace(gsmDoubles, '$&$&') : text;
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
const noMobileNo = () => new Refusal('There is no mobile number to send the message to');

/** Pays for an SMS from the credit and returns its status. A wrong number costs nothing. */
function sendTo({ db, now }: SmsContext, dairyId: number, mobileNo: string, count: number) {
  if (!isMobileNo(mobileNo)) return { status: 'failed', status_remark: 'The mobile number is not valid', sent_at: null };
  db.run('UPDATE dairy SET sms_balance = sms_balance - ? WHERE id = ?', count, dairyId);
  return { status: 'sent', status_remark: '', sent_at: now().toISOString() };
}

const INSUFFICIENT_BALANCE = 'Insufficient SMS balance';
const insufficientBalance = () => new Refusal(INSUFFICIENT_BALANCE);

function composeSms(db: Database, dairyId: number, { text, isInvoice = false, ...receiver }: Sms) {
  const [table, id] = 'seller_id' in receiver ? ['seller', receiver.seller_id] : ['customer', receiver.customer_id];
  const person = db.get<{ name: string; mobile_no: string }>(`SELECT name, mobile_no FROM ${table} WHERE id = ?`, id);
  const { header, footer } = smsFrame(db, dairyId, person?.name ?? '');
  const message = [header, text, footer].filter(Boolean).join('\n');
  return { ...receiver, message, sms_count: smsLength(message), is_web_sms_invoice: isInvoice, mobileNo: person?.mobile_no ?? '' };
}

function sendAndLog(context: SmsContext, dairyId: number, { mobileNo, ...sms }: ReturnType<typeof composeSms>) {
  const outcome = sendTo(context, dairyId, mobileNo, sms.sms_count);
  context.db.insert('sms', { ...sms, ...outcome, dairy_id: dairyId, created_at: context.now().toISOString() });
}

/**
 * Sends texts with the dairy's header and footer. If the credit isn't enough for all of them, none is sent. Receivers without a
 * number are logged as failed.
 */
export function sendSms(context: SmsContext, dairyId: number, messages: Sms[]) {
  const composed = messages.map((message) => composeSms(context.db, dairyId, message));
  const reachable = composed.filter(({ mobileNo }) => isMobileNo(mobileNo));
  if (reachable.length === 0) throw noMobileNo();
  if (reachable.reduce((sum, { sms_count }) => sum + sms_count, 0) > smsState(context, dairyId).credit) throw insufficientBalance();
  context.db.transaction(() => {
    for (const sms of composed) sendAndLog(context, dairyId, sms);
  });
}

/**
 * Sends a customer an SMS about a delivery, if they have been chosen for it. Without enough credit nothing is sent, so that the
 * delivery itself never fails.
 */
export function sendDeliverySms(context: SmsContext, dairyId: number, customerId: number, delivered: string) {
  const { sms_active, sms_with_due, credit } = smsState(context, dairyId);
  const person = context.db.get<{ due: number }>(
    'SELECT due FROM customer JOIN balance ON customer_id = id WHERE id = ? AND sms_on_delivery',
    customerId,
  );
  if (!sms_active || !person) return;
  const text = sms_with_due ? `${delivered}\n${balanceText(person.due)}` : delivered;
  const sms = composeSms(context.db, dairyId, { customer_id: customerId, text });
  if (sms.sms_count <= credit) sendAndLog(context, dairyId, sms);
}

/** Sends a receipt for something that is already recorded. Without enough credit it is logged as failed, and can be sent again later. */
export function sendReceipt(context: SmsContext, dairyId: number, receipt: Sms) {
  const { mobileNo, ...sms } = composeSms(context.db, dairyId, receipt);
  if (sms.sms_count <= smsState(context, dairyId).credit) return sendAndLog(context, dairyId, { ...sms, mobileNo });
  const failed = { status: 'failed', status_remark: INSUFFICIENT_BALANCE, created_at: context.now().toISOString() };
  context.db.insert('sms', { ...sms, ...failed, dairy_id: dairyId });
}

interface LoggedSms {
  dairy_id: number;
  status: string;
  sms_count: number;
  mobile_no: string;
}

/** Sends a failed SMS again, to the current number of the receiver. */
export function resendSms(context: SmsContext, id: number) {
  const { db } = context;
  const sms = db.get<LoggedSms>(
    `SELECT sms.dairy_id, status, sms_count, coalesce(customer.mobile_no, seller.mobile_no) AS mobile_no
     FROM sms LEFT JOIN customer ON customer.id = customer_id LEFT JOIN seller ON seller.id = seller_id WHERE sms.id = ?`,
    id,
  );
  if (sms?.status !== 'failed') throw new Refusal('Only a failed SMS can be sent again');
  if (!isMobileNo(sms.mobile_no)) throw noMobileNo();
  if (sms.sms_count > smsState(context, sms.dairy_id).credit) throw insufficientBalance();
  db.transaction(() => db.update('sms', id, sendTo(context, sms.dairy_id, sms.mobile_no, sms.sms_count)));
}
