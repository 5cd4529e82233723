import type { MilkmanProduct } from './slices/milkmanDairyItems';

/**
 * Every screen by its route name, with the parameters that it reads. The service knows these names too: a banner names
 * the screen that it opens. A feature writes its parameters here when it builds the screen.
 */
export type Routes = SignInRoutes & SharedRoutes & SaleRoutes & MilkCollectionRoutes;
export type RouteName = keyof Routes;

/** What a screen gets: `export default function ProductForm({ route }: ScreenProps<'productForm'>)`. */
export type ScreenProps<Name extends RouteName> = { route: { params: Routes[Name] } };

/** What an opened push message or notice hands to the notifications screen. */
export type OpenedNotification = { title: string; body: string; imageUrl?: string };
/** What the service sorts notices by: app, orders, online store, leaves, payment receipts, delivery persons. */
export type NotificationTab = 'a' | 'o' | 'mm_estore_noti' | 'l' | 'onrct' | 'dbformm';

/** What a sales report starts with; without dates it shows its own. */
export type ReportParams = { customerId?: number | ''; startDate?: Date | ''; endDate?: Date | '' };
/** The payments of a customer; `back` asks for a way back to where it was opened. */
export type PaymentParams = { id?: number; startDate?: Date | ''; endDate?: Date | ''; back?: boolean };
export type ReceiptParams = { id?: number; page?: number };

export type SignInRoutes = {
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
  smsSettings: undefined;
  sentSMSHistory: undefined;
  calculateSMSLengthWebView: undefined;
  downloads: undefined;
  expDashboard: undefined;
  addEditExpense: undefined;
  expenseList: undefined;
  expCateDashboard: undefined;
  settings: undefined;
  policy: undefined;
  support: undefined;
};

export type SaleRoutes = {
  v2KxDashboard: undefined;
  customizeDashboard: undefined;
  terms: undefined;
  showImage: { url: string };
  underMaintenance: undefined;
  productCategory: undefined;
  customers: undefined;
  v2CustomerProfileForm: undefined;
  v2CustomerBillingDetail: undefined;
  v2ShowCustomerProfile: undefined;
  v2CustomerProductRate: undefined;
  v2OpeningBalanceBottle: undefined;
  v2ApplyDeliveryCharge: undefined;
  selectCustomersFromContact: undefined;
  selectedCustomersList: undefined;
  deliveryBoy: undefined;
  deliveryBoyPermissionsList: undefined;
  assignedCustomersList: undefined;
  salesGroupList: undefined;
  salesGroupDetail: undefined;
  salesGroupAssignDeliveryPerson: undefined;
  salesGroupAssignCustomer: undefined;
  salesGroupAssignCustomerChangeSequence: undefined;
  customerHoliday: { date?: Date } | undefined;
  orderBooking: { date?: Date } | undefined;
  addAdvanceBooking: undefined;
  v2ScheduleDelivery: undefined;
  sendMessage: undefined;
  deliverySelection: undefined;
  v2DeliveryList: undefined;
  v2BulkDelivery: undefined;
  deliveredQtyChanged: undefined;
  bottleManagement: undefined;
  bottleList: undefined;
  receiveBottles: undefined;
  paymentHistory: (PaymentParams & ReceiptParams) | undefined;
  v2Payments: undefined;
  v2ReceivedPayments: PaymentParams | undefined;
  v2PaymentReceipt: ReceiptParams | undefined;
  v2Invoices: undefined;
  v2InvoiceDetail: undefined;
  invoiceSettings: undefined;
  billingSettings: undefined;
  orderHistory: undefined;
  summaryOrderReport: ReportParams | undefined;
  detailOrderReport: ReportParams | undefined;
  v2SalesReport: undefined;
  v2SalesSummaryReport: ReportParams | undefined;
  v2SalesDetailReport: ReportParams | undefined;
  salesRequirements: undefined;
  customerDues: undefined;
  leaveReport: undefined;
  productOrderReport: undefined;
  deliveryChargesReport: undefined;
  eStoreDashboard: undefined;
  estoreLocations: undefined;
  selectLocationMap: undefined;
  estoreSubscription: undefined;
  estoreCustomers: undefined;
  estoreOneTimeOrders: undefined;
  estoreOneTimeOrderDetail: undefined;
  estoreOnetimeOrderStatusHistory: undefined;
  estoreDeliveryList: undefined;
  estoreDeliverydetail: undefined;
  estoreOTDeliveryPaymentConfirm: undefined;
  estoreSettings: undefined;
  computerLogin: undefined;
  referEarn: undefined;
  referHistory: undefined;
  cusAppHelpDesk: undefined;
  cusAppTicketComments: undefined;
  v2CustAppBanner: undefined;
};

export type MilkCollectionRoutes = {
  mcDashboard: undefined;
  mcSellers: undefined;
  mcAddSeller: undefined;
  mcEditSeller: undefined;
  mcBuyMilkProduct: undefined;
  mcRateChartSelection: undefined;
  rateChartPrepare: undefined;
  mcManualRateChartPrepare: undefined;
  mcBuyMilkReport: undefined;
  mcPaymentReport: undefined;
};
