/**
 * Every screen by its route name, with the parameters that it reads. The service knows these names too: a banner names
 * the screen that it opens. A feature writes its parameters here when it builds the screen.
 */
export type Routes = SignInRoutes & SharedRoutes & SaleRoutes & MilkCollectionRoutes;
export type RouteName = keyof Routes;

/** What an opened push message or notice hands to the notifications screen. */
export type OpenedNotification = { title: string; body: string; imageUrl?: string };

export type SignInRoutes = {
  login: undefined;
  registration: undefined;
  changeForgotPassword: { mobileNo: string };
  terms: undefined;
};

/** On both working sides. */
export type SharedRoutes = {
  notifications: { notification?: OpenedNotification } | undefined;
  notificationList: undefined;
  myProducts: undefined;
  productForm: undefined;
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
  customerHoliday: undefined;
  orderBooking: undefined;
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
  paymentHistory: undefined;
  v2Payments: undefined;
  v2ReceivedPayments: undefined;
  v2PaymentReceipt: undefined;
  v2Invoices: undefined;
  v2InvoiceDetail: undefined;
  invoiceSettings: undefined;
  billingSettings: undefined;
  orderHistory: undefined;
  summaryOrderReport: undefined;
  detailOrderReport: undefined;
  v2SalesReport: undefined;
  v2SalesSummaryReport: undefined;
  v2SalesDetailReport: undefined;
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
