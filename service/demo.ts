import type { Drawing } from './papers/pictures.ts';
import { permissionKeys } from './staff/permissions.ts';

interface DemoProduct {
  product_name: string;
  photo: Drawing;
  category: string;
  price: number;
  unit: string;
  [column: string]: unknown;
}

/** The demo dairies: the first works with invoices, the second with the older screens. */
export const dairies = [
  {
    name: 'Nandini Vihar Dairy',
    about: 'Fresh cow and buffalo milk at your door since 1998',
    address: '14, Station Road, Nashik, Maharashtra 422101',
    latitude: 19.9975,
    longitude: 73.7898,
    referral_code: 'NANDIN',
    invoice_feature: true,
    estore: true,
    users: [
      { role: 'milkman', name: 'Ramesh Pawar', mobile_no: '9000000001', email: 'ramesh@dairy.example', permissions: [] },
      {
        role: 'delivery_boy',
        name: 'Suresh Jadhav',
        mobile_no: '9000000011',
        permissions: permissionKeys.filter((key) => !key.startsWith('can_delete')),
      },
    ],
  },
  {
    name: 'Sundar Doodh Bhandar',
    about: 'Pure milk, honest measure',
    address: '3, Mill Gate, Indore, Madhya Pradesh 452001',
    latitude: 22.7196,
    longitude: 75.8577,
    referral_code: 'SUNDAR',
    invoice_feature: false,
    estore: false,
    users: [
      { role: 'milkman', name: 'Sundar Lal Yadav', mobile_no: '9000000002', email: 'sundar@dairy.example', permissions: [] },
      {
        role: 'delivery_boy',
        name: 'Mohan Verma',
        mobile_no: '9000000012',
        permissions: ['can_add_delivery', 'can_receive_cash', 'show_cust_mob_no', 'can_add_expense'],
      },
    ],
  },
];

export const products: DemoProduct[] = [
  {
    product_name: 'Cow Milk',
    photo: 'milk',
    category: 'Milk',
    price: 56,
    unit: 'liter',
    detail: 'Morning milk, never older than four hours',
  },
  { product_name: 'Buffalo Milk', photo: 'milk', category: 'Milk', price: 72, unit: 'liter' },
  { product_name: 'Cow Milk Bottle', photo: 'milk', category: 'Milk', price: 62, product_mrp: 65, unit: 'bottle', empty_returnable: true },
  { product_name: 'Curd', photo: 'curd', category: 'Fresh', price: 45, product_mrp: 50, gst_percentage: 5, unit: 'packet' },
  { product_name: 'Paneer', photo: 'cheese', category: 'Fresh', price: 380, gst_percentage: 5, unit: 'kg', in_stock: false },
  { product_name: 'Desi Ghee', photo: 'ghee', category: 'Ghee And Butter', price: 640, product_mrp: 680, gst_percentage: 12, unit: 'kg' },
  { product_name: 'Butter', photo: 'butter', category: 'Ghee And Butter', price: 275, gst_percentage: 12, unit: 'packet' },
  { product_name: 'Lassi', photo: 'lassi', category: 'Drinks', price: 25, gst_percentage: 12, unit: 'bottle' },
];

/** First and last names that go together, region by region; men and women take turns. */
export const customerNames = [
  {
    firsts: ['Ramesh Kumar', 'Sunita', 'Anil', 'Kavita', 'Vinod', 'Pooja', 'Rajesh', 'Manju'],
    lasts: ['Sharma', 'Gupta', 'Mishra', 'Tiwari', 'Verma'],
  },
  {
    firsts: ['Sanjay', 'Vaishali', 'Prakash', 'Archana', 'Nitin', 'Savita', 'Ganesh', 'Smita'],
    lasts: ['Patil', 'Deshmukh', 'Kulkarni', 'Shinde', 'Joshi'],
  },
  {
    firsts: ['Abdul', 'Ayesha', 'Imran', 'Farida', 'Salim', 'Nasreen', 'Yusuf', 'Shabana'],
    lasts: ['Rahman', 'Khan', 'Shaikh', 'Ansari', 'Qureshi'],
  },
  {
    firsts: ['Murugan', 'Lakshmi', 'Senthil', 'Meenakshi', 'Karthik', 'Revathi', 'Ganesan', 'Saroja'],
    lasts: ['Narayanan', 'Subramanian', 'Raman', 'Krishnan', 'Iyer'],
  },
  {
    firsts: ['Harpreet', 'Simran', 'Baldev', 'Jasleen', 'Manjit', 'Amrit', 'Kulwinder', 'Gurmeet'],
    lasts: ['Gill', 'Dhillon', 'Sandhu', 'Sidhu', 'Grewal'],
  },
  {
    firsts: ['Jignesh', 'Meena', 'Hitesh', 'Bhavna', 'Dinesh', 'Kokila', 'Mahesh', 'Hetal'],
    lasts: ['Patel', 'Shah', 'Desai', 'Mehta', 'Trivedi'],
  },
  {
    firsts: ['Joseph', 'Annamma', 'Thomas', 'Mary', 'George', 'Susan', 'Philip', 'Leela'],
    lasts: ['Mathew', 'Varghese', 'Kurian', 'Chacko', 'Thomas'],
  },
  {
    firsts: ['Subrata', 'Mitali', 'Tapan', 'Ruma', 'Amitava', 'Sharmila', 'Debashish', 'Anjali'],
    lasts: ['Ghosh', 'Banerjee', 'Das', 'Chatterjee', 'Sen'],
  },
];

export const streets = [
  'Gandhi Nagar, near Shiv Mandir',
  'Sai Residency, B Wing',
  'Old Bus Stand Road, Lane 4',
  'Temple Street',
  'Model Town',
  'Patel Chowk, Block C',
  'Church Road',
  'Nehru Colony, opposite the school',
  'Shanti Apartments',
  'Station Road',
  'Vijay Nagar, behind the market',
  'Ganga Vihar',
  'MG Road, above Ashok Medical',
];

/** Customers and products by their place from 0 on; "ago" counts the days since the delivery. */
export const bookings = [
  { customer: 1, product: 5, ago: 2, shift: 'morning', quantity: 1, rate: 640, by_customer: true },
  { customer: 2, product: 2, ago: 0, shift: 'evening', quantity: 3, rate: 62 },
  { customer: 5, product: 1, ago: -1, shift: 'morning', quantity: 4, rate: 70 },
  { customer: 5, product: 3, ago: -1, shift: 'morning', quantity: 2, rate: 45, status: 'rejected' },
  { customer: 8, product: 3, ago: -1, shift: 'morning', quantity: 2, rate: 45, status: 'pending', by_customer: true },
];

/** What customers of each dairy have uploaded, by their place in its list. The first came just now. */
export const receipts = [
  { customer: 2, ago: 0, amount: 560, note: 'Paid by UPI', hasPicture: true },
  { customer: 5, ago: 0, amount: 1200.5, note: '', hasPicture: true },
  { customer: 3, ago: 0, amount: 300, note: 'Money for the last week of the month, please add it to my account', hasPicture: false },
  { customer: 14, ago: 2, amount: 1200, note: '', hasPicture: true },
  { customer: 7, ago: 3, amount: 840, note: '', hasPicture: true, status: 'rejected' },
];

/** "ago" counts the days since it came, "other" those since the day that it speaks of. */
export interface Notice {
  tab: string;
  noti_type: string;
  ago: number;
  title: string;
  message: string;
  external_url?: string;
  link_title?: string;
  other?: number;
}

const news = [
  { title: 'Milk rates', message: 'Remember to check your sales rates for the coming month.' },
  { title: 'Holiday notice', message: 'The support line rests on the next public holiday.' },
  { title: 'Tip of the week', message: 'Long-press a tile on the Customize Dashboard screen to move it.' },
];
const olderNews = Array.from({ length: 8 }, (_, week) =>
  news.map((notice, i) => ({ ...notice, tab: 'a', noti_type: 'bc_app_noti', ago: week * 7 + i * 2 + 3 })),
).flat();

/** One tab has more than a page, and a notice with a link. */
export const notices: Notice[] = [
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

/** Told to the owner alone. */
export const staffNotices: Notice[] = [
  { tab: 'dbformm', noti_type: 'db_delivery_noti', ago: 0, title: 'Morning round', message: 'The morning round is done.' },
  { tab: 'dbformm', noti_type: 'db_delivery_noti', ago: 1, title: 'Cash received', message: '₹ 560 were received from Sanjay Patil.' },
];
