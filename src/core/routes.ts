import type { DeliveredLine, ScheduledLine } from './slices/customersAndOrder';
import type { ChartType } from './slices/milkCollection/mcRates';
import type { Seller } from './slices/milkCollection/sellers';
import type { MilkmanProduct } from './slices/milkmanDairyItems';
import type { Invoice } from './slices/v2Invoices';

/**
 * Every screen by its route name, with the parameters that it reads. The service knows these names too: a banner names
 * the screen that it opens. A feature writes its parameters here when it builds the screen.
 */
export type Routes = SignInRoutes & SharedRoutes & SaleRoutes & StoreRoutes & MilkCollectionRoutes;
export type RouteName = keyof Routes;

/** What a screen gets: `export default function ProductForm({ route }: ScreenProps<'productForm'>)`. */
export type ScreenProps<Name extends RouteName> = { route: { params: Routes[Name] } };

/** What an opened push message or notice hands to the notifications screen. */
export type OpenedNotification = { title: string; body: string; imageUrl?: string };
/** What the service sorts notices by: app, orders, subscriptions, online store, leaves, payment receipts, delivery persons. */
export type NotificationTab = 'a' | 'o' | 'bc_subs_mm_db' | 'mm_estore_noti' | 'l' | 'onrct' | 'dbformm';

/** What a sales report starts with; without dates it shows its own. */
export type ReportParams = { customerId?: number | ''; startDate?: Date | ''; endDate?: Date | '' };
/** The payments of a customer; `back` asks for a way back to where it was opened. */
export type PaymentParams = { id?: number; startDate?: Date | ''; endDate?: Date | ''; back?: boolean };
/** From a notice: the day on which the receipt came. */
export type ReceiptParams = { id?: number; page?: number; startDate?: Date | '' };

/**
 * One of the screens that a new customer is led through, or with the id alone that of an existing customer. The customer
 * who was made a moment ago (`isNewCusVisitFirstTime`) has nothing to load yet.
 */
type NewCustomerStep = { id: number; forNewCust?: boolean; isNewCusVisitFirstTime?: boolean };

/** The round that the delivery list shows, as the start screen has it. */
export type DeliveryRound = {
  orderDate: Date;
  /** Morning or evening. */
  shift: 'm' | 'e';
  deliveryBoyId: number | null;
  salesGroupId: number | null;
  /** By which app a customer is told of a delivery; empty for none. */
  whatsappType: '' | 'whatsapp' | 'whatsappBusiness' | 'text';
};

/** Where the online store delivers, as the service has it: `coordinates` are the corners, latitude first. */
export type EstoreDeliveryLocation = {
  id: number;
  area_name: string;
  coordinates: [latitude: number, longitude: number][];
  products_count: number;
  delivery_boys_count: number;
  onetime_order_payment_mode: string;
};

/** What bringing others to the app has earned. */
export type ReferEarnRecord = { referral_code: string; invitation_message: string; available_redeem_points: number };

/** What a customer has written to the dairy from the customers' app. */
export type SupportTicket = {
  id: number;
  title: string;
  message: string;
  support_type: string;
  /** In the service's words; "Closed" ends it. */
  status: string;
  comments_count?: number;
  /** Ready to be shown. */
  created_at: string;
};

type SignInRoutes = {
  login: undefined;
  registration: undefined;
  changeForgotPassword: { mobileNo: string };
  terms: undefined;
};

/** On both working sides. */
export type SharedRoutes = {
  /** A push message to show at once; `forMc` lists only what concerns the milk-collection side. */
  notifications: { notification?: OpenedNotification; forMc?: boolean } | undefined;
  notificationList: { tab: NotificationTab };
  myProducts: undefined;
  /** Without a product a new one is made. */
  productForm: { product?: MilkmanProduct } | undefined;
  /** `openPriceModal` begins with the packs on sale. */
  smsSettings: { openPriceModal?: boolean } | undefined;
  sentSMSHistory: undefined;
  calculateSMSLengthWebView: undefined;
  downloads: undefined;
  underMaintenance: undefined;
  expDashboard: undefined;
  /** Without an id it makes a new one. */
  addEditExpense: { id: number } | undefined;
  expenseList: undefined;
  expCateDashboard: undefined;
  settings: undefined;
  policy: undefined;
  /** The message that the form starts with. */
  support: { message?: string } | undefined;
};

export type SaleRoutes = {
  v2KxDashboard: undefined;
  customizeDashboard: undefined;
  terms: undefined;
  showImage: { url: string };
  productCategory: undefined;
  customers: undefined;
  /** Without an id it makes a new customer and leads on to the other two steps. */
  v2CustomerProfileForm: { id: number; forNewCust?: boolean } | undefined;
  v2CustomerBillingDetail: NewCustomerStep;
  /** Left for the delivery list, that one loads anew; `moveToCustomers` leaves it for the list of customers. */
  v2ShowCustomerProfile: { id: number; forNewCust?: boolean; backDeliveryProp?: boolean; moveToCustomers?: boolean };
  v2CustomerProductRate: { customerId: number };
  v2OpeningBalanceBottle: { customerId: number };
  v2ApplyDeliveryCharge: { customerId: number };
  selectCustomersFromContact: undefined;
  selectedCustomersList: { selectedCustomersIds: string[]; defaultProductName: string; defaultProductId: number; defaultUnit: string };
  /** Can open with the form for a new one. */
  deliveryBoy: { showAddDBWindow?: boolean } | undefined;
  deliveryBoyPermissionsList: { deliveryBoyId: number };
  assignedCustomersList: { deliveryBoyId: number };
  /** Given a delivery person, it starts with that one's groups. */
  salesGroupList: { deliveryBoyId: number; deliveryBoyName: string } | undefined;
  salesGroupDetail: { salesGroupId: number };
  salesGroupAssignDeliveryPerson: { salesGroupId: number };
  salesGroupAssignCustomer: { salesGroupId: number };
  salesGroupAssignCustomerChangeSequence: { salesGroupId: number };
  /** With a customer it opens the form for that one's leave. */
  customerHoliday: { date?: Date; id?: number } | undefined;
  orderBooking: { date?: Date } | undefined;
  addAdvanceBooking: undefined;
  v2ScheduleDelivery: NewCustomerStep;
  sendMessage: undefined;
  deliverySelection: undefined;
  v2DeliveryList: DeliveryRound;
  v2BulkDelivery: undefined;
  /** What was brought, beside what was planned. */
  deliveredQtyChanged: { orderedProducts: DeliveredLine[]; customerProducts: ScheduledLine[] };
  bottleManagement: undefined;
  /** Without a customer it tells of everybody. */
  bottleList: { customerId?: number } | undefined;
  /** Without a customer it lists everybody. */
  receiveBottles: { customerId?: number } | undefined;
  paymentHistory: (PaymentParams & ReceiptParams) | undefined;
  v2Payments: undefined;
  v2ReceivedPayments: PaymentParams | undefined;
  v2PaymentReceipt: ReceiptParams | undefined;
  v2Invoices: ReportParams | undefined;
  v2InvoiceDetail: { preInvoiceData: Invoice };
  invoiceSettings: undefined;
  billingSettings: undefined;
  /** The reports of the chosen customer, if there is one. */
  orderHistory: { id?: number } | undefined;
  summaryOrderReport: ReportParams | undefined;
  detailOrderReport: ReportParams | undefined;
  v2SalesReport: undefined;
  v2SalesSummaryReport: ReportParams | undefined;
  v2SalesDetailReport: ReportParams | undefined;
  salesRequirements: undefined;
  customerDues: undefined;
  leaveReport: { customerId?: number } | undefined;
  productOrderReport: undefined;
  deliveryChargesReport: undefined;
  estoreDeliveryList: undefined;
  estoreDeliverydetail: { estoreOnetimeOrderId: number };
  estoreOTDeliveryPaymentConfirm: { estoreOnetimeOrderId: number; finalAmountToPay: number; isPaid: boolean };
  estoreSettings: undefined;
  computerLogin: undefined;
  referEarn: undefined;
  /** What the page before has loaded: an invitation sends its message. */
  referHistory: { data?: ReferEarnRecord } | undefined;
  cusAppHelpDesk: undefined;
  cusAppTicketComments: { ticket: SupportTicket };
  v2CustAppBanner: undefined;
};

/** The owner's side of the online store, which has a colour of its own. */
export type StoreRoutes = {
  eStoreDashboard: undefined;
  estoreLocations: undefined;
  /** Without an area a new one is drawn. */
  selectLocationMap: { item?: EstoreDeliveryLocation } | undefined;
  estoreSubscription: undefined;
  estoreCustomers: undefined;
  estoreOneTimeOrders: undefined;
  estoreOneTimeOrderDetail: { estoreOnetimeOrderId: number };
  estoreOnetimeOrderStatusHistory: { estoreOnetimeOrderId: number };
};

/** Whose milk the chart is for, and the last part of its title's key. */
type ChartParams = { milkType: ChartType; title: 'prepareCowSnfChart' | 'prepareBuffaloSnfChart' };

export type MilkCollectionRoutes = {
  mcDashboard: undefined;
  mcSellers: undefined;
  mcAddSeller: undefined;
  mcEditSeller: { seller: Seller };
  /** Can open with a seller at the head of the queue. */
  mcBuyMilkProduct: { sellerObj: Seller } | undefined;
  mcRateChartSelection: undefined;
  rateChartPrepare: ChartParams;
  mcManualRateChartPrepare: ChartParams;
  mcBuyMilkReport: undefined;
  mcPaymentReport: undefined;
};

type SaleSide = SharedRoutes & SaleRoutes & StoreRoutes;
type Needy = { [Name in keyof SaleSide]: undefined extends SaleSide[Name] ? never : Name }[keyof SaleSide];

/** A banner only names its screen: it can't open one that has to be told what to show. */
export const needsParams: Record<Needy, true> = {
  notificationList: true,
  showImage: true,
  v2CustomerBillingDetail: true,
  v2ShowCustomerProfile: true,
  v2CustomerProductRate: true,
  v2OpeningBalanceBottle: true,
  v2ApplyDeliveryCharge: true,
  selectedCustomersList: true,
  deliveryBoyPermissionsList: true,
  assignedCustomersList: true,
  salesGroupDetail: true,
  salesGroupAssignDeliveryPerson: true,
  salesGroupAssignCustomer: true,
  salesGroupAssignCustomerChangeSequence: true,
  v2ScheduleDelivery: true,
  v2DeliveryList: true,
  deliveredQtyChanged: true,
  v2InvoiceDetail: true,
  estoreDeliverydetail: true,
  estoreOTDeliveryPaymentConfirm: true,
  cusAppTicketComments: true,
  estoreOneTimeOrderDetail: true,
  estoreOnetimeOrderStatusHistory: true,
};
