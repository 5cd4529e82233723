import type { ComponentType } from 'react';
import type { TextKey } from '../core/i18n';
import { lazy } from '../core/lazy';
import type { MilkCollectionRoutes, RouteName, SaleRoutes, ScreenProps, SharedRoutes, StoreRoutes } from '../core/routes';

/**
 * One line for each screen: its route, the text key of its title, and the component, which loads when the screen first opens:
 *
 *     customers: ['header.Customers', lazy(() => import('../customers/CustomerList'))],
 *
 * Without a title, the screen has no header and needs a back button of its own.
 */
export type Screens<Route extends RouteName> = { [Name in Route]: [title: TextKey | undefined, screen: ComponentType<ScreenProps<Name>>] };

/** The screens of both the sale and the milk-collection side. */
export const sharedScreens: Screens<keyof SharedRoutes> = {
  myProducts: ['header.myProducts', lazy(() => import('../products/OwnProduct'))],
  productForm: ['header.createProducts', lazy(() => import('../products/ProductForm'))],

  notifications: ['header.notifications', lazy(() => import('../notifications/Notifications'))],
  notificationList: ['header.notificationList', lazy(() => import('../notifications/NotificationTabs'))],

  smsSettings: ['header.smsSettings', lazy(() => import('../messaging/SMSSettings'))],
  sentSMSHistory: ['header.smsHistory', lazy(() => import('../messaging/SentSMSHistory'))],
  calculateSMSLengthWebView: ['header.smsLengthRule', lazy(() => import('../messaging/CalculateSMSLengthWebView'))],

  settings: ['header.myAccount', lazy(() => import('../account/SettingsComponent'))],
  policy: ['header.legalPolicies', lazy(() => import('../account/PrivacyPolicies'))],
  support: ['header.contactus', lazy(() => import('../account/support/Support'))],

  expDashboard: ['header.expenseManager', lazy(() => import('../expenses/ExpDashboard'))],
  addEditExpense: ['header.addExpenses', lazy(() => import('../expenses/AddEditExpense'))],
  expenseList: ['header.allExpenses', lazy(() => import('../expenses/ExpenseManagerList'))],
  expCateDashboard: ['header.expenseCategory', lazy(() => import('../expenses/CategoryList'))],

  downloads: ['header.download', lazy(() => import('../reports/downloads/Downloads'))],
  underMaintenance: ['header.underMaintenance', lazy(() => import('./Maintenance'))],
};

/** The two dashboard screens are in SaleNavigator, since they have buttons in their headers. */
export const saleScreens: Screens<Exclude<keyof SaleRoutes, 'v2KxDashboard' | 'customizeDashboard'>> = {
  productCategory: ['header.productCategories', lazy(() => import('../products/ProductCategory'))],

  customerHoliday: ['header.holidayList', lazy(() => import('../schedules/CustomerHoliday'))],
  v2ScheduleDelivery: ['header.scheduleProductDelivery', lazy(() => import('../schedules/V2ScheduleDelivery'))],
  orderBooking: ['header.bookingList', lazy(() => import('../schedules/OrderBookingScreen'))],
  addAdvanceBooking: ['header.bookingList', lazy(() => import('../schedules/AddAdvanceBooking'))],

  sendMessage: ['header.sendMessage', lazy(() => import('../messaging/SendMessage'))],

  deliverySelection: ['header.Delivery', lazy(() => import('../deliveries/start/DeliverySelection'))],
  v2DeliveryList: ['header.Delivery', lazy(() => import('../deliveries/V2DeliveryList'))],
  v2BulkDelivery: ['header.Delivery', lazy(() => import('../deliveries/bulk/BulkDelivery'))],
  deliveredQtyChanged: ['header.deliveredQtyChanged', lazy(() => import('../deliveries/DeliveredQtyChanged'))],
  receiveBottles: ['header.receiveBottles', lazy(() => import('../deliveries/bottles/ReceiveBottles'))],
  bottleManagement: ['header.bottleManagement', lazy(() => import('../deliveries/bottles/BottleManagement'))],
  bottleList: ['header.receivedBottlesReport', lazy(() => import('../deliveries/bottles/BottleList'))],

  showImage: [undefined, lazy(() => import('./ShowImage'))],

  customers: ['header.Customers', lazy(() => import('../customers/CustomerList'))],
  v2CustomerProfileForm: ['header.customerProfile', lazy(() => import('../customers/profile/V2CustomerProfileForm'))],
  v2CustomerBillingDetail: ['header.customerBillingDetail', lazy(() => import('../customers/profile/V2CustomerBillingDetail'))],
  v2ShowCustomerProfile: ['header.showProfile', lazy(() => import('../customers/profile/ShowCustomerProfile'))],
  v2CustomerProductRate: ['v2.setCusProductRate.specialRateOfProduct', lazy(() => import('../customers/rates/CustomerProductRate'))],
  v2ApplyDeliveryCharge: ['label.setDeliveryCharge', lazy(() => import('../customers/charges/ApplyDeliveryCharge'))],
  v2OpeningBalanceBottle: ['header.setOpeningBalanceBottle', lazy(() => import('../customers/profile/OpeningBalanceBottle'))],
  selectCustomersFromContact: ['header.contactList', lazy(() => import('../customers/contacts/SelectCustomersListing'))],
  selectedCustomersList: ['header.selectCustomers', lazy(() => import('../customers/contacts/SelectedCustomersList'))],

  billingSettings: ['header.updateBillingDetails', lazy(() => import('../billing/settings/BillingSettings'))],
  invoiceSettings: ['header.invoiceSettings', lazy(() => import('../billing/settings/InvoiceSettings'))],
  v2Payments: ['header.Payment History', lazy(() => import('../billing/payments/V2Payments'))],
  v2ReceivedPayments: ['v2.payments.label.receivedPayments', lazy(() => import('../billing/payments/ReceivedPayments'))],
  paymentHistory: ['header.Payment History', lazy(() => import('../billing/payments/Payment'))],
  v2PaymentReceipt: ['v2.payments.label.paymentReceipt', lazy(() => import('../billing/receipts/PaymentReceipt'))],
  v2Invoices: ['header.invoices', lazy(() => import('../billing/invoices/Invoices'))],
  v2InvoiceDetail: ['header.invoiceDetail', lazy(() => import('../billing/invoices/InvoiceDetail'))],

  terms: ['header.termConditions', lazy(() => import('../auth/Terms'))],

  salesGroupList: ['header.groups', lazy(() => import('../staff/groups/SalesGroupList'))],
  salesGroupDetail: ['header.salesGroupDetails', lazy(() => import('../staff/groups/ShowGroupDetail'))],
  salesGroupAssignDeliveryPerson: ['header.deliveryPersonSubTitle', lazy(() => import('../staff/groups/SalesGroupAssignDeliveryPerson'))],
  salesGroupAssignCustomer: ['header.assignCustomer', lazy(() => import('../staff/groups/SalesGroupAssignCustomer'))],
  salesGroupAssignCustomerChangeSequence: [
    'header.changePosition',
    lazy(() => import('../staff/groups/ChangeSequenceSalesGroupCustomers')),
  ],
  deliveryBoy: ['label.deliveryBoy', lazy(() => import('../staff/DeliveryBoy'))],
  assignedCustomersList: ['label.assignedCustomers', lazy(() => import('../staff/AssignedCustomersList'))],
  deliveryBoyPermissionsList: ['label.permissionList', lazy(() => import('../staff/DeliveryBoyPermissionsList'))],

  estoreSettings: ['estore.pageTitle.etoreSettings', lazy(() => import('../estore/settings/EstoreSettings'))],
  estoreDeliveryList: ['estore.pageTitle.deliveryList', lazy(() => import('../estore/deliveries/EstoreDeliveryList'))],
  estoreDeliverydetail: ['estore.pageTitle.orderDetails', lazy(() => import('../estore/deliveries/EstoreDeliveryDetail'))],
  estoreOTDeliveryPaymentConfirm: ['estore.pageTitle.orderDetails', lazy(() => import('../estore/deliveries/EstorePaymentConfirm'))],

  salesRequirements: ['header.salesForecasting', lazy(() => import('../reports/requirements/SalesRequirements'))],
  orderHistory: ['header.saleReport', lazy(() => import('../reports/history/OrderHistory'))],
  v2SalesReport: ['header.saleReport', lazy(() => import('../reports/sales/SalesReport'))],
  v2SalesSummaryReport: ['header.saleSummaryReport', lazy(() => import('../reports/sales/SummaryReport'))],
  summaryOrderReport: ['header.saleReport', lazy(() => import('../reports/history/MonthlyHistory'))],
  v2SalesDetailReport: ['header.saleDetailReport', lazy(() => import('../reports/sales/DetailReport'))],
  detailOrderReport: ['header.saleDetailReport', lazy(() => import('../reports/history/DetailHistory'))],
  leaveReport: ['header.holidayList', lazy(() => import('../reports/history/LeaveReport'))],
  productOrderReport: ['header.productWiseSummaryReport', lazy(() => import('../reports/history/ProductHistory'))],
  customerDues: ['header.duesList', lazy(() => import('../reports/dues/CustomerDues'))],
  deliveryChargesReport: ['header.delChargeDetailReport', lazy(() => import('../reports/history/DeliveryChargesHistory'))],

  computerLogin: ['header.computerLogin', lazy(() => import('../account/ComputerLogin'))],
  referEarn: ['header.referEarn', lazy(() => import('../account/referral/ReferEarn'))],
  referHistory: ['header.referEarn', lazy(() => import('../account/referral/ReferHistory'))],
  cusAppHelpDesk: ['header.helpDesk', lazy(() => import('../account/helpDesk/CusAppHelpDesk'))],
  cusAppTicketComments: ['header.helpDesk', lazy(() => import('../account/helpDesk/CusAppTicketComments'))],
  v2CustAppBanner: ['header.banners', lazy(() => import('../account/banners/CustAppBanner'))],
};

/** The owner's screens of the online store. The screens for delivering its orders are in `saleScreens`. */
export const storeScreens: Screens<keyof StoreRoutes> = {
  eStoreDashboard: ['header.eStoreDashboard', lazy(() => import('../estore/dashboard/EStoreDashboard'))],
  estoreLocations: ['header.eStoreDashboard', lazy(() => import('../estore/areas/EStoreLocations'))],
  selectLocationMap: [undefined, lazy(() => import('../estore/areas/SelectLocationMap'))],
  estoreSubscription: ['estore.pageTitle.subscriptionRequests', lazy(() => import('../estore/requests/EstoreSubscriptions'))],
  estoreCustomers: ['estore.pageTitle.estoreCustomers', lazy(() => import('../estore/buyers/EstoreCustomers'))],
  estoreOneTimeOrders: ['estore.pageTitle.onetimeOrders', lazy(() => import('../estore/orders/OneTimeOrders'))],
  estoreOneTimeOrderDetail: ['estore.pageTitle.estoreOrderDetails', lazy(() => import('../estore/orders/EstoreOnetimeOrderDetail'))],
  estoreOnetimeOrderStatusHistory: [
    'estore.pageTitle.statusHistory',
    lazy(() => import('../estore/orders/EstoreOnetimeOrderStatusHistory')),
  ],
};

/** The dashboard is in MilkNavigator. */
export const milkCollectionScreens: Screens<Exclude<keyof MilkCollectionRoutes, 'mcDashboard'>> = {
  mcSellers: ['header.SellersList', lazy(() => import('../milk-collection/sellers/Sellers'))],
  mcBuyMilkReport: ['header.buyProductReport', lazy(() => import('../milk-collection/reports/PurchaseReport'))],
  mcRateChartSelection: ['header.rateChart', lazy(() => import('../milk-collection/rates/RateChartSelection'))],
  rateChartPrepare: ['header.rateChartPrepare', lazy(() => import('../milk-collection/rates/RateChartPrepare'))],
  mcManualRateChartPrepare: ['header.manualRateChartPrepare', lazy(() => import('../milk-collection/rates/ManualRateChartPrepare'))],
  mcEditSeller: ['header.EditSeller', lazy(() => import('../milk-collection/sellers/McEditSeller'))],
  mcAddSeller: ['header.AddSeller', lazy(() => import('../milk-collection/sellers/McAddSeller'))],
  mcBuyMilkProduct: ['header.buyProduct', lazy(() => import('../milk-collection/buying/BuyMilkProduct'))],
  mcPaymentReport: ['header.paymentReport', lazy(() => import('../milk-collection/payments/PaymentReport'))],
};
