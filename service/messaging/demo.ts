/*
 * Fills the SMS log for a demonstration. It gives dairy 1 its credit and settings, chooses the
 * customers who are told about deliveries, and then writes one message for each group of
 * deliveries or purchase record found. The choice must come before the query that filters on it.
 * Rows are inserted directly, so the credit stays at 320.
 */
import type { Database } from '../database.ts';
import { dayText } from '../time.ts';
import { smsLength } from './smsSending.ts';

/** Gives the first dairy SMS credit and a log of messages to customers and sellers. The second one has no credit yet. */
export function seedMessaging(db: Database, day: (ago: number) => string) {
  const [dairy_id, header, footer] = [1, 'Nandini Vihar Dairy', 'Thank you'];
  db.update('dairy', dairy_id, {
    sms_balance: 320,
    sms_expires_on: day(-45),
    sms_active: true,
    sms_header: header,
    sms_footer: footer,
    sms_with_due: true,
  });
  // Positions such as 5 and 11 leave a remainder of 5 and are not chosen.
  db.run('UPDATE customer SET sms_on_delivery = position % 6 <> 5 WHERE dairy_id = ?', dairy_id);
  // Products of one customer, day and shift share a message. Descending shift order puts morning
  // before evening.
  const told = db.all<{ customer_id: number | null; seller_id: number | null; date: string; shift: string; lines: string }>(
    `SELECT customer_id, NULL AS seller_id, date, shift, group_concat(format('%g', quantity) || ' ' || unit || ' ' || product_name, ', ') AS lines
     FROM delivery JOIN product ON product.id = product_id JOIN customer ON customer.id = customer_id
     WHERE customer.dairy_id = ?1 AND sms_on_delivery AND date >= ?2 GROUP BY customer_id, date, shift
     UNION ALL SELECT NULL, seller_id, date, shift, 'Milk taken: ' || format('%g', quantity) || ' liter, Rs. ' || format('%g', amount)
     FROM purchase_record WHERE dairy_id = ?1 AND date >= ?2 AND mobile_no <> '0000000000'
     ORDER BY date, shift DESC`,
    dairy_id,
    day(2),
  );
  for (const [i, { date, shift, lines, ...receiver }] of told.entries()) {
    const message = `${header}\n${lines}\n${footer}`;
    // The remainder keeps the minute valid: entry 61 gets minute 01.
    const sent_at = `${date}T${shift === 'morning' ? '01' : '12'}:${String(i % 60).padStart(2, '0')}:00.000Z`;
    // Among the first nine entries, 4 fails and 7 is pending; otherwise odd ones are delivered and
    // even ones sent.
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
