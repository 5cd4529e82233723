import { permissionKeys } from './permissions.ts';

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
        permissions: ['can_add_delivery', 'can_receive_cash', 'show_cust_mob_no'],
      },
    ],
  },
];

export const products = [
  { product_name: 'Cow Milk', category: 'Milk', price: 56, unit: 'liter', detail: 'Morning milk, never older than four hours' },
  { product_name: 'Buffalo Milk', category: 'Milk', price: 72, unit: 'liter' },
  { product_name: 'Cow Milk Bottle', category: 'Milk', price: 62, product_mrp: 65, unit: 'bottle', empty_returnable: true },
  { product_name: 'Curd', category: 'Fresh', price: 45, product_mrp: 50, gst_percentage: 5, unit: 'packet' },
  { product_name: 'Paneer', category: 'Fresh', price: 380, gst_percentage: 5, unit: 'kg', in_stock: false },
  { product_name: 'Desi Ghee', category: 'Ghee And Butter', price: 640, product_mrp: 680, gst_percentage: 12, unit: 'kg' },
  { product_name: 'Butter', category: 'Ghee And Butter', price: 275, gst_percentage: 12, unit: 'packet' },
  { product_name: 'Lassi', category: 'Drinks', price: 25, gst_percentage: 12, unit: 'bottle' },
];

/** First and last names that go together, region by region. */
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
    firsts: ['Lakshmi', 'Murugan', 'Meenakshi', 'Senthil', 'Revathi', 'Karthik', 'Saroja', 'Ganesan'],
    lasts: ['Narayanan', 'Subramanian', 'Raman', 'Krishnan', 'Iyer'],
  },
  {
    firsts: ['Harpreet', 'Gurmeet', 'Manjit', 'Simran', 'Baldev', 'Jasleen', 'Kulwinder', 'Amrit'],
    lasts: ['Singh Gill', 'Dhillon', 'Sandhu', 'Sidhu', 'Grewal'],
  },
  {
    firsts: ['Meena', 'Jignesh', 'Bhavna', 'Hitesh', 'Kokila', 'Dinesh', 'Hetal', 'Mahesh'],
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

export const sellers = [
  { name: 'Bhau Gaikwad', mobile_no: '9000900001', address: 'Village Pimpalgaon', quantity: 18, rate: 38 },
  { name: 'Kisan Thorat', mobile_no: '9000900002', address: 'Village Ozar', quantity: 12, rate: 38 },
  { name: 'Radha Bai', mobile_no: '9000900003', address: 'Village Dindori', quantity: 7.5, rate: 52 },
  { name: 'Vitthal More', mobile_no: '9000900004', address: 'Village Niphad', quantity: 9, rate: 52 },
];

export const expenses = [
  { category: 'Fuel', ago: 2, amount: 850, payment_mode: 'cash', status: 'approved', detail: 'Petrol for the morning round' },
  { category: 'Fuel', ago: 17, amount: 900, payment_mode: 'cash', status: 'approved' },
  { category: 'Cattle Feed', ago: 6, amount: 4200, payment_mode: 'online', status: 'approved', detail: 'Ten bags' },
  { category: 'Cattle Feed', ago: 38, amount: 4100, payment_mode: 'online', status: 'approved' },
  { category: 'Salary', ago: 33, amount: 9000, payment_mode: 'online', status: 'approved' },
  { category: 'Repairs', ago: 11, amount: 1250, payment_mode: 'cash', status: 'pending', detail: 'Cooler' },
];
