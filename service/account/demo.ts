/*
 * Fills one dairy's account with sample tickets, comments, banners and referrals. All times are
 * given as an age and counted back from the moment passed in, so the samples look equally recent
 * whenever they are created. Rows are inserted directly, without the checks and price calculation
 * of the routes, so the constants here must fit the table rules and prices by themselves.
 */
import type { Database } from '../database.ts';
import { customerNames } from '../demo.ts';
import { saveDemoPicture } from '../demoPictures.ts';

interface Ticket {
  /**
   * Counted back from the time given to seedAccount. The list is written with the newest ticket
   * first, that is, by rising age.
   */
  hoursAgo: number;
  title: string;
  message: string;
  support_type: string;
  status: 'New' | 'Open' | 'Closed';
  /** The newest first. */
  comments?: [writer: string, message: string][];
}

const tickets: Ticket[] = [
  {
    hoursAgo: 1,
    title: 'Milk came late three days in a row',
    message: 'It used to come at six, now it is after seven and the children have left.',
    support_type: 'Delivery',
    status: 'New',
  },
  {
    hoursAgo: 5,
    title: 'Wrong amount in my last invoice',
    message: 'I was on leave for five days, but these days are in the invoice.',
    support_type: 'Billing',
    status: 'New',
    comments: [['Sunita Gupta', 'The leave is in the app too, please look there.']],
  },
  {
    hoursAgo: 50,
    title: 'Can I get buffalo milk on Sundays?',
    message: 'One litre would do.',
    support_type: 'Other',
    status: 'Open',
    comments: [
      ['Sanjay Patil', 'From next Sunday, please.'],
      ['Ramesh Pawar', 'Yes. From which Sunday on?'],
    ],
  },
  {
    hoursAgo: 75,
    title: 'The bottle was not tight',
    message: 'Half of it was in the bag this morning.',
    support_type: 'Quality',
    status: 'Open',
    comments: [['Ramesh Pawar', 'I am sorry. You get a new one this evening.']],
  },
  {
    hoursAgo: 200,
    title: 'Change my address',
    message: 'We move to Patel Chowk, Block C, at the end of the month.',
    support_type: 'Account',
    status: 'Closed',
    comments: [['Ramesh Pawar', 'Done. Good luck in the new house!']],
  },
  {
    hoursAgo: 310,
    title: 'Twice the milk',
    message: 'Two litres were brought today, I had ordered one.',
    support_type: 'Delivery',
    status: 'Closed',
    comments: [['Ramesh Pawar', 'The second one is a gift.']],
  },
];

/**
 * Both from and to are days before today, so a negative number lies in the future: the second
 * banner has run for 5 days and goes on for 14 more. The amounts follow the normal price without
 * free days: 40 to 31 are 10 days, 100 plus 18 percent is 118; 5 to -14 are 20 days, which makes
 * 236.
 */
const banners = [
  { title: 'Soft Paneer', note: 'ordered today, here at 7', picture: 'banner-paneer', from: 40, to: 31, status: 'failed', payable: 118 },
  { title: 'Fresh Desi Ghee', note: '10% off this month', picture: 'banner-ghee', from: 5, to: -14, status: 'paid', payable: 236 },
] as const;

/** Gives the first dairy support tickets, banners and referrals. The second one has none. */
export function seedAccount(db: Database, now: Date, day: (ago: number) => string) {
  const dairy_id = 1;
  const hoursAgo = (hours: number) => new Date(now.getTime() - hours * 3_600_000).toISOString();

  // Inserts the oldest ticket first, so that higher ids belong to newer tickets, as with real
  // ones. toReversed makes a copy and leaves the constant in its order.
  for (const { hoursAgo: hours, comments = [], ...ticket } of tickets.toReversed()) {
    const support_ticket_id = db.insert('support_ticket', { ...ticket, dairy_id, created_at: hoursAgo(hours) });
    // Spreads the comments over the ticket's last quarters, newest first: for a ticket of 50 hours
    // they are 12.5 and 25 hours old. This works for up to three comments; a fifth would be older
    // than its ticket.
    for (const [i, [commentor_name, message]] of comments.entries())
      db.insert('support_ticket_comment', { support_ticket_id, commentor_name, message, created_at: hoursAgo((hours * (i + 1)) / 4) });
  }

  // The status and the amount arrive through the rest of the object. Each banner is created one
  // day before it starts, and with no free days it leaves the dairy's allowance untouched.
  for (const { title, note, picture, from, to, ...row } of banners)
    db.insert('cust_app_banner', {
      ...row,
      dairy_id,
      start_date: day(from),
      end_date: day(to),
      picture: saveDemoPicture(db, picture),
      description: `${title}, ${note}`,
      free_days: 0,
      created_at: hoursAgo((from + 1) * 24),
    });

  // Pairs the last names from the front with the first names from the back, group by group. A
  // group needs at least as many first names as last names, or at() gives undefined, which would
  // end up in the name.
  const friends = customerNames.flatMap(({ firsts, lasts }) => lasts.map((last, i) => `${firsts.at(-1 - i)} ${last}`)).slice(0, 24);
  // Every third referral, beginning with the first, earns 250 points and the others 500. They lie
  // 9 days apart, so 24 of them reach back 216 days.
  for (const [i, referral_name] of friends.entries())
    db.insert('referral', { dairy_id, referral_name, earn_point: i % 3 ? 500 : 250, created_at: hoursAgo((i + 1) * 24 * 9) });
}
