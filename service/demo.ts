/*
 * Sample data for demo dairies: the dairies with their users, a product list, customer names
 * grouped by region, streets and bookings. Nothing here touches the database, and the one computed
 * value is a permission list, filtered from `permissionKeys` when the module loads. Records refer
 * to each other by position instead of by id, so the order of the lists is part of the data. The
 * booking with product 5 and rate 640, for example, matches Desi Ghee, the sixth product, at its
 * price of 640.
 */
import { permissionKeys } from './staff/permissions.ts';

/**
 * The named fields are those that a product must have. Optional ones, such as `gst_percentage` or
 * `in_stock`, are given just where a product needs them.
 */
interface DemoProduct {
  /**
   * Several products may share a picture, but each has its own name here: "Cow Milk" and "Cow Milk
   * Bottle" differ in unit and price and both show `milk`.
   */
  product_name: string;
  /** The name of a demo picture. */
  photo: string;
  category: string;
  /**
   * The price for one `unit`. Where a product also has a `product_mrp`, that is the higher figure:
   * 62 against 65 for the bottle of cow milk, 45 against 50 for curd.
   */
  price: number;
  /**
   * Quantities elsewhere count in this unit, so half a unit makes sense for paneer by the kg but
   * hardly for a bottle.
   */
  unit: string;
  /**
   * Lets an entry carry further columns, such as `detail` or `empty_returnable`. The price of this
   * is that the compiler accepts a misspelled optional column without complaint, and that code
   * reading one gets `unknown` and has to narrow it first.
   */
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

/**
 * Append new products at the end. Bookings and the records of the online store point to products
 * by index, so inserting one at the top would turn index 5 from ghee into paneer without any
 * error.
 */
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

/** First and last names by region. Men's and women's names alternate. */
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

/**
 * Parts of an address without a city or postal code. Some contain a comma and others don't, so an
 * entry has to be treated as one text and not split into fields.
 */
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

/** `customer` and `product` are indexes into the dairy's lists, `ago` is the number of days since the delivery. */
export const bookings = [
  { customer: 1, product: 5, ago: 2, shift: 'morning', quantity: 1, rate: 640, by_customer: true },
  { customer: 2, product: 2, ago: 0, shift: 'evening', quantity: 3, rate: 62 },
  { customer: 5, product: 1, ago: -1, shift: 'morning', quantity: 4, rate: 70 },
  { customer: 5, product: 3, ago: -1, shift: 'morning', quantity: 2, rate: 45, status: 'rejected' },
  { customer: 8, product: 3, ago: -1, shift: 'morning', quantity: 2, rate: 45, status: 'pending', by_customer: true },
];
