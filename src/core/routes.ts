import type { DeliveredLine, ScheduledLine } from './slices/customersAndOrder';
import type { ChartType } from './slices/milkCollection/mcRates';
import type { Seller } from './slices/milkCollection/sellers';
import type { MilkmanProduct } from './slices/milkmanDairyItems';
import type { Invoice } from './slices/v2Invoices';

/**
 * Every screen by its route name, with its parameters. The service uses these names too: a banner names the screen that it opens.
 */
export type Routes = SignInRoutes & SharedRoutes & SaleRoutes & StoreRoutes & MilkCollectionRoutes;
export type RouteName = keyof Routes;

/** The props of a screen: `export default function ProductForm({ route }: ScreenProps<'productForm'>)`. */
export type ScreenProps<Name extends RouteName> = { route: { params: Routes[Name] } };

/** An opened push message, for the notifications screen to show. */
export type OpenedNotification = { title: string; body: string; imageUrl?: string };
/** The service's codes for the tabs of the notifications: app, orders, subscriptions, online store, leaves, receipts, delivery persons. */
export type NotificationTab = 'a' | 'o' | 'bc_subs_mm_db' | 'mm_estore_noti' | 'l' | 'onrct' | 'dbformm';

/** The initial filter of a sales report. Without dates, the report uses its default. */
export type ReportParams = { customerId?: number | ''; startDate?: Date | ''; endDate?: Date | '' };
/** The payments of a customer. The screens only use `id`, and choose the dates themselves. */
export type PaymentParams = { id?: number; startDate?: Date | ''; endDate?: Date | ''; back?: boolean };
/**
 * From a notification: `startDate` is the day on which the receipt arrived. `page` is the tab that the older payments screen opens,
 * counted from 0.
 */
export type ReceiptParams = { id?: number; page?: number; startDate?: Date | '' };

/**
 * Opens a step of the wizard for a new customer, or with only an id the same screen for an existing one. A customer created just now
 * (`isNewCusVisitFirstTime`) has no data to load yet.
 */
type NewCustomerStep = { id: number; forNewCust?: boolean; isNewCusVisitFirstTime?: boolean };

/** The round that the delivery list shows, as chosen on the start screen. */
export type DeliveryRound = {
  orderDate: Date;
  /** Morning or evening. */
  shift: 'm' | 'e';
  deliveryBoyId: number | null;
  salesGroupId: number | null;
  /** The app that notifies customers of a delivery; empty for none. */
  whatsappType: '' | 'whatsapp' | 'whatsappBusiness' | 'text';
};

/** An area to which the online store delivers. `coordinates` are its corners. */
export type EstoreDeliveryLocation = {
  id: number;
  area_name: string;
  coordinates: [latitude: number, longitude: number][];
  products_count: number;
  delivery_boys_count: number;
  onetime_order_payment_mode: string;
};

/** The points that the user has earned by inviting others. */
export type ReferEarnRecord = { referral_code: string; invitation_message: string; available_redeem_points: number };

/** A customer's message to the dairy from the customer app. */
export type SupportTicket = {
  id: number;
  title: string;
  message: string;
  support_type: string;
  /** As the service names it. "Closed" is final. */
  status: string;
  comments_count?: number;
  /** Already formatted. */
  created_at: string;
};

type SignInRoutes = {
  login: undefined;
  registration: undefined;
  changeForgotPassword: { mobileNo: string };
  terms: undefined;
};

/** The screens of both the sale and the milk-collection side. */
export type SharedRoutes = {
  /** `notification` shows at once. `forMc` lists only the notifications of the milk-collection side. */
  notifications: { notification?: OpenedNotification; forMc?: boolean } | undefined;
  notificationList: { tab: NotificationTab };
  myProducts: undefined;
  /** Without a product, the form creates one. */
  productForm: { product?: MilkmanProduct } | undefined;
  /** `openPriceModal` opens the list of SMS packs. */
  smsSettings: { openPriceModal?: boolean } | undefined;
  sentSMSHistory: undefined;
  calculateSMSLengthWebView: undefined;
  downloads: undefined;
  underMaintenance: undefined;
  expDashboard: undefined;
  /** Without an id, the form creates an expense. */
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
  /** Without an id, the form creates a customer and continues with the other two steps. */
  v2CustomerProfileForm: { id: number; forNewCust?: boolean } | undefined;
  v2CustomerBillingDetail: NewCustomerStep;
  /** The way back: `backDeliveryProp` reloads the delivery list, `moveToCustomers` leads to the list of customers. */
  v2ShowCustomerProfile: { id: number; forNewCust?: boolean; backDeliveryProp?: boolean; moveToCustomers?: boolean };
  v2CustomerProductRate: { customerId: number };
  v2OpeningBalanceBottle: { customerId: number };
  v2ApplyDeliveryCharge: { customerId: number };
  selectCustomersFromContact: undefined;
  selectedCustomersList: { selectedCustomersIds: string[]; defaultProductName: string; defaultProductId: number; defaultUnit: string };
  /** Can open with the form for a new delivery person. */
  deliveryBoy: { showAddDBWindow?: boolean } | undefined;
  deliveryBoyPermissionsList: { deliveryBoyId: number };
  assignedCustomersList: { deliveryBoyId: number };
  /** With a delivery person, the list first shows only their groups. */
  salesGroupList: { deliveryBoyId: number; deliveryBoyName: string } | undefined;
  salesGroupDetail: { salesGroupId: number };
  salesGroupAssignDeliveryPerson: { salesGroupId: number };
  salesGroupAssignCustomer: { salesGroupId: number };
  salesGroupAssignCustomerChangeSequence: { salesGroupId: number };
  /** With a customer, the screen opens the form for their leave. */
  customerHoliday: { date?: Date; id?: number } | undefined;
  orderBooking: { date?: Date } | undefined;
  addAdvanceBooking: undefined;
  v2ScheduleDelivery: NewCustomerStep;
  sendMessage: undefined;
  deliverySelection: undefined;
  v2DeliveryList: DeliveryRound;
  v2BulkDelivery: undefined;
  /** Compares what was delivered with what was planned. */
  deliveredQtyChanged: { orderedProducts: DeliveredLine[]; customerProducts: ScheduledLine[] };
  bottleManagement: undefined;
  /** Without a customer, the list shows everybody's bottles. */
  bottleList: { customerId?: number } | undefined;
  /** Without a customer, the form lists everybody. */
  receiveBottles: { customerId?: number } | undefined;
  paymentHistory: (PaymentParams & ReceiptParams) | undefined;
  v2Payments: undefined;
  v2ReceivedPayments: PaymentParams | undefined;
  v2PaymentReceipt: ReceiptParams | undefined;
  v2Invoices: ReportParams | undefined;
  v2InvoiceDetail: { preInvoiceData: Invoice };
  invoiceSettings: undefined;
  billingSettings: undefined;
  /** With an id, the screen shows the reports of that customer. */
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
  /** The record that the previous screen has loaded, with the text for invitations. */
  referHistory: { data?: ReferEarnRecord } | undefined;
  cusAppHelpDesk: undefined;
  cusAppTicketComments: { ticket: SupportTicket };
  v2CustAppBanner: undefined;
};

/** The owner's side of the online store, which has a colour of its own. */
export type StoreRoutes = {
  eStoreDashboard: undefined;
  estoreLocations: undefined;
  /** Without an area, the user draws a new one. */
  selectLocationMap: { item?: EstoreDeliveryLocation } | undefined;
  estoreSubscription: undefined;
  estoreCustomers: undefined;
  estoreOneTimeOrders: undefined;
  estoreOneTimeOrderDetail: { estoreOnetimeOrderId: number };
  estoreOnetimeOrderStatusHistory: { estoreOnetimeOrderId: number };
};

/** `title` is the last part of the title's text key. */
type ChartParams = { milkType: ChartType; title: 'prepareCowSnfChart' | 'prepareBuffaloSnfChart' };

export type MilkCollectionRoutes = {
  mcDashboard: undefined;
  mcSellers: undefined;
  mcAddSeller: undefined;
  mcEditSeller: { seller: Seller };
  /** Can open with this seller first in the queue. */
  mcBuyMilkProduct: { sellerObj: Seller } | undefined;
  mcRateChartSelection: undefined;
  rateChartPrepare: ChartParams;
  mcManualRateChartPrepare: ChartParams;
  mcBuyMilkReport: undefined;
  mcPaymentReport: undefined;
};

type SaleSide = SharedRoutes & SaleRoutes & StoreRoutes;
type RouteWithParams = { [Name in keyof SaleSide]: undefined extends SaleSide[Name] ? never : Name }[keyof SaleSide];

/** Routes with required parameters. A banner can't open them, since it only names a screen. */
export const needsParams: Record<RouteWithParams, true> = {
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
