import type { ComponentType } from 'react';
import type { TextKey } from '../core/i18n';
import { lazy } from '../core/lazy';
import type { MilkCollectionRoutes, RouteName, SaleRoutes, ScreenProps, SharedRoutes } from '../core/routes';
import { planned } from './PlannedScreen';

/**
 * One line a screen: its route, the text of its title, and what draws it. A screen is loaded when it is first opened:
 *
 *     customers: ['header.Customers', lazy(() => import('../customers/CustomerList'))],
 *
 * Without a title the screen has no header and draws its own way back.
 */
export type Screens<Route extends RouteName> = { [Name in Route]: [title: TextKey | undefined, screen: ComponentType<ScreenProps<Name>>] };

/** On both working sides. */
export const sharedScreens: Screens<keyof SharedRoutes> = {
  myProducts: ['header.myProducts', lazy(() => import('../products/OwnProduct'))],
  productForm: ['header.createProducts', lazy(() => import('../products/ProductForm'))],

  notifications: ['header.notifications', lazy(() => import('../notifications/Notifications'))],
  notificationList: ['header.notificationList', lazy(() => import('../notifications/NotificationTabs'))],

  smsSettings: ['header.smsSettings', planned], // messaging/SMSSettings
  sentSMSHistory: ['header.smsHistory', planned], // messaging/SentSMSHistory
  calculateSMSLengthWebView: ['header.smsLengthRule', planned], // messaging/CalculateSMSLengthWebView

  settings: ['header.myAccount', planned], // account/SettingsComponent
  policy: ['header.legalPolicies', planned], // account/PrivacyPolicies
  support: ['header.contactus', planned], // account/Support

  expDashboard: ['header.expenseManager', planned], // expenses/ExpDashboard
  addEditExpense: ['header.addExpenses', planned], // expenses/AddEditExpense
  expenseList: ['header.allExpenses', planned], // expenses/ExpenseManagerList
  expCateDashboard: ['header.expenseCategory', planned], // expenses/CategoryList

  downloads: ['header.download', planned], // reports/Downloads
};

/** The dashboard and its customising have buttons in their headers and stand in KxNavigator. */
export const saleScreens: Screens<Exclude<keyof SaleRoutes, 'v2KxDashboard' | 'customizeDashboard'>> = {
  productCategory: ['header.productCategories', lazy(() => import('../products/ProductCategory'))],

  customerHoliday: ['header.holidayList', planned], // schedules/CustomerHoliday
  v2ScheduleDelivery: ['header.scheduleProductDelivery', planned], // schedules/V2ScheduleDelivery
  orderBooking: ['header.bookingList', planned], // schedules/OrderBookingScreen
  addAdvanceBooking: ['header.bookingList', planned], // schedules/AddAdvanceBooking

  sendMessage: ['header.sendMessage', planned], // messaging/SendMessage

  deliverySelection: ['header.Delivery', planned], // deliveries/DeliverySelection
  v2DeliveryList: ['header.Delivery', planned], // deliveries/V2DeliveryList
  v2BulkDelivery: ['header.Delivery', planned], // deliveries/BulkDelivery
  deliveredQtyChanged: ['header.deliveredQtyChanged', planned], // deliveries/DeliveredQtyChanged
  receiveBottles: ['header.receiveBottles', planned], // deliveries/ReceiveBottels
  bottleManagement: ['header.bottleManagement', planned], // deliveries/BottleManagement
  bottleList: ['header.receivedBottlesReport', planned], // deliveries/BottleList

  underMaintenance: ['header.underMaintenance', lazy(() => import('./Maintenance'))],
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

  billingSettings: ['header.updateBillingDetails', planned], // billing/BillingSettings
  invoiceSettings: ['header.invoiceSettings', planned], // billing/InvoiceSettings
  v2Payments: ['header.Payment History', planned], // billing/V2Payments
  v2ReceivedPayments: ['v2.payments.label.receivedPayments', planned], // billing/ReceivedPayments
  paymentHistory: ['header.Payment History', planned], // billing/Payment
  v2PaymentReceipt: ['v2.payments.label.paymentReceipt', planned], // billing/PaymentReceipt
  v2Invoices: ['header.invoices', planned], // billing/Invoices
  v2InvoiceDetail: ['header.invoiceDetail', planned], // billing/InvoiceDetail

  terms: ['header.termConditions', lazy(() => import('../auth/Terms'))],

  salesGroupList: ['header.groups', planned], // staff/SalesGroupList
  salesGroupDetail: ['header.salesGroupDetails', planned], // staff/ShowGroupDetail
  salesGroupAssignDeliveryPerson: ['header.deliveryPersonSubTitle', planned], // staff/SalesGroupAssignDeliveryPerson
  salesGroupAssignCustomer: ['header.assignCustomer', planned], // staff/SalesGroupAssignCustomer
  salesGroupAssignCustomerChangeSequence: ['header.changePosition', planned], // staff/ChangeSequenceSalesGroupCustomers
  deliveryBoy: ['label.deliveryBoy', planned], // staff/DeliveryBoy
  assignedCustomersList: ['label.assignedCustomers', planned], // staff/AssignedCustomersList
  deliveryBoyPermissionsList: ['label.permissionList', planned], // staff/DeliveryBoyPermissionsList

  eStoreDashboard: ['header.eStoreDashboard', planned], // estore/EStoreDashboard
  estoreLocations: ['header.eStoreDashboard', planned], // estore/EStoreLocations
  selectLocationMap: [undefined, planned], // estore/SelectLocationMap
  estoreSubscription: ['estore.pageTitle.subscriptionRequests', planned], // estore/EstoreSubscriptions
  estoreCustomers: ['estore.pageTitle.estoreCustomers', planned], // estore/EstoreCustomers
  estoreOneTimeOrders: ['estore.pageTitle.onetimeOrders', planned], // estore/OneTimeOrders
  estoreOneTimeOrderDetail: ['estore.pageTitle.estoreOrderDetails', planned], // estore/EstoreOnetimeOrderDetail
  estoreOnetimeOrderStatusHistory: ['estore.pageTitle.statusHistory', planned], // estore/EstoreOnetimeOrderStatusHistory
  estoreSettings: ['estore.pageTitle.etoreSettings', planned], // estore/EstoreSettings
  estoreDeliveryList: ['estore.pageTitle.deliveryList', planned], // estore/EstoreDeliveryList
  estoreDeliverydetail: ['estore.pageTitle.orderDetails', planned], // estore/EstoreDeliveryDetail
  estoreOTDeliveryPaymentConfirm: ['estore.pageTitle.orderDetails', planned], // estore/EstorePaymentConfirm

  salesRequirements: ['header.salesForecasting', planned], // reports/SalesRequirements
  orderHistory: ['header.saleReport', planned], // reports/OrderHistory
  v2SalesReport: ['header.saleReport', planned], // reports/SalesReport
  v2SalesSummaryReport: ['header.saleSummaryReport', planned], // reports/SummaryReport
  summaryOrderReport: ['header.saleReport', planned], // reports/MonthlyHistory
  v2SalesDetailReport: ['header.saleDetailReport', planned], // reports/DetailReport
  detailOrderReport: ['header.saleDetailReport', planned], // reports/DetailHistory
  leaveReport: ['header.holidayList', planned], // reports/LeaveReport
  productOrderReport: ['header.productWiseSummaryReport', planned], // reports/ProductHistory
  customerDues: ['header.duesList', planned], // reports/CustomerDues
  deliveryChargesReport: ['header.delChargeDetailReport', planned], // reports/DeliveryChargesHistory

  computerLogin: ['header.computerLogin', planned], // account/ComputerLogin
  referEarn: ['header.referEarn', planned], // account/ReferEarn
  referHistory: ['header.referEarn', planned], // account/ReferHistory
  cusAppHelpDesk: ['header.helpDesk', planned], // account/CusAppHelpDesk
  cusAppTicketComments: ['header.helpDesk', planned], // account/CusAppTicketComments
  v2CustAppBanner: ['header.banners', planned], // account/CustAppBanner
};

/** The dashboard stands in McNavigator. */
export const milkCollectionScreens: Screens<Exclude<keyof MilkCollectionRoutes, 'mcDashboard'>> = {
  mcSellers: ['header.SellersList', planned], // milk-collection/Sellers
  mcBuyMilkReport: ['header.buyProductReport', planned], // milk-collection/PurchaseReport
  mcRateChartSelection: ['header.rateChart', planned], // milk-collection/RateChartSelection
  rateChartPrepare: ['header.rateChartPrepare', planned], // milk-collection/RateChartPrepare
  mcManualRateChartPrepare: ['header.manualRateChartPrepare', planned], // milk-collection/ManualRateChartPrepare
  mcEditSeller: ['header.EditSeller', planned], // milk-collection/McEditSeller
  mcAddSeller: ['header.AddSeller', planned], // milk-collection/McAddSeller
  mcBuyMilkProduct: ['header.buyProduct', planned], // milk-collection/BuyMilkProduct
  mcPaymentReport: ['header.paymentReport', planned], // milk-collection/PaymentReport
};
