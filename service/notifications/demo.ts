/*
 * Fills the notification table with examples for an owner and a delivery person. The lists give
 * ages in days instead of dates, and these become real times only when the seeding runs, counted
 * back from the given `now`. Both users get the first list, and the owner alone gets the second
 * one too.
 */
import type { Database } from '../database.ts';

/** `ago` is the number of days since it arrived, `other` the number of days since the date that it is about. */
interface DemoNotification {
  tab: string;
  noti_type: string;
  ago: number;
  title: string;
  message: string;
  /**
   * When a notification has no link, this key is missing from the inserted row, and the column's
   * default, an empty text, applies.
   */
  external_url?: string;
  link_title?: string;
  other?: number;
}

const news = [
  { title: 'Milk rates', message: 'Remember to check your sales rates for the coming month.' },
  { title: 'Holiday notice', message: 'The support line rests on the next public holiday.' },
  { title: 'Tip of the week', message: 'Long-press a tile on the Customize Dashboard screen to move it.' },
];
/**
 * Repeats the three news items over eight weeks, at ages 3, 5 and 7 days, then 10, 12 and 14, up
 * to 56. All are older than two days, so these 24 begin as read.
 */
const olderNews = Array.from({ length: 8 }, (_, week) =>
  news.map((notification, i) => ({ ...notification, tab: 'a', noti_type: 'bc_app_noti', ago: week * 7 + i * 2 + 3 })),
).flat();

/** One tab has more than a page, and a notification with a link. */
const forBoth: DemoNotification[] = [
  {
    tab: 'a',
    noti_type: 'bc_app_noti',
    ago: 1,
    title: 'New rules for SMS',
    message: 'See how many letters fit into one SMS.',
    external_url: 'https://example.com/sms',
    link_title: 'Read more',
  },
  ...olderNews,
  { tab: 'o', noti_type: 'bc_order_noti', ago: 0, title: 'Product booking', message: 'Sunita Gupta booked 2 packets of curd.', other: -1 },
  { tab: 'o', noti_type: 'bc_order_noti', ago: 4, title: 'Product booking', message: 'Sanjay Patil booked 1 kg of ghee.', other: 2 },
  {
    tab: 'l',
    noti_type: 'leave_noti',
    ago: 1,
    title: 'Customer on leave',
    message: 'Subrata Ghosh needs no milk for three days.',
    other: -2,
  },
  {
    tab: 'onrct',
    noti_type: 'mm_online_receipt',
    ago: 2,
    title: 'Payment receipt',
    message: 'Meena Shah uploaded a receipt of ₹ 1200.',
    other: 2,
  },
];

/** Only for the owner. */
const forOwner: DemoNotification[] = [
  { tab: 'dbformm', noti_type: 'db_delivery_noti', ago: 0, title: 'Morning round', message: 'The morning round is done.' },
  { tab: 'dbformm', noti_type: 'db_delivery_noti', ago: 1, title: 'Cash received', message: '₹ 560 were received from Sanjay Patil.' },
];

interface People {
  owner: number;
  deliveryPerson: number;
  now: Date;
  day: (ago: number) => string;
}

/** Adds the notifications. Those older than two days have been read. */
export function seedNotifications(db: Database, { owner, deliveryPerson, now, day }: People) {
  // `ago` and `other` are taken out first, since the table has no such columns; they only serve to
  // compute created_at, read and other_date. A notification without `other` gets an empty date,
  // and a negative one lies ahead: -1 is tomorrow.
  const notify = (user_id: number, { ago, other, ...notification }: DemoNotification) =>
    db.insert('notification', {
      ...notification,
      user_id,
      read: ago > 2,
      created_at: new Date(now.getTime() - ago * 86_400_000).toISOString(),
      other_date: other === undefined ? '' : day(other),
    });
  // Each user gets a row of their own, so one of them can read or delete it without changing the
  // other's list.
  for (const notification of forBoth) for (const user of [owner, deliveryPerson]) notify(user, notification);
  // The owner ends up with six unread notifications and the delivery person with four.
  for (const notification of forOwner) notify(owner, notification);
}
