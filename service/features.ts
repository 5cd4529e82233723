import { account } from './account/account.ts';
import { banners } from './account/banners.ts';
import { customerAppSettings } from './account/customerAppSettings.ts';
import { helpDesk } from './account/helpDesk.ts';
import { referrals } from './account/referrals.ts';
import { auth } from './auth/auth.ts';
import { invoiceSettings } from './billing/invoiceSettings.ts';
import { invoices } from './billing/invoices.ts';
import { paymentReceipts } from './billing/paymentReceipts.ts';
import { payments } from './billing/payments.ts';
import { customerAssignments } from './customers/customerAssignments.ts';
import { customerBottles } from './customers/customerBottles.ts';
import { customerBulk } from './customers/customerBulk.ts';
import { customerCharges } from './customers/customerCharges.ts';
import { customerFiles } from './customers/customerFiles.ts';
import { customerProfile } from './customers/customerProfile.ts';
import { customerRates } from './customers/customerRates.ts';
import { customers } from './customers/customers.ts';
import { dashboard } from './dashboard/dashboard.ts';
import { bottles } from './deliveries/bottles.ts';
import { bulkDeliveries } from './deliveries/bulkDeliveries.ts';
import { deliveryEntry } from './deliveries/deliveryEntry.ts';
import { deliveryList } from './deliveries/deliveryList.ts';
import { estoreAreas } from './estore/areas.ts';
import { estoreBuyers } from './estore/buyers.ts';
import { estoreDashboard } from './estore/dashboard.ts';
import { estoreDeliveries } from './estore/deliveries.ts';
import { estoreOrders } from './estore/orders.ts';
import { estoreRequests } from './estore/requests.ts';
import { estoreSettings } from './estore/settings.ts';
import { expenseCategories } from './expenses/expenseCategories.ts';
import { expenses } from './expenses/expenses.ts';
import { files } from './files.ts';
import { sms } from './messaging/sms.ts';
import { analysis } from './milk-collection/analysis.ts';
import { attendance } from './milk-collection/attendance.ts';
import { purchaseDownloads } from './milk-collection/purchaseDownloads.ts';
import { purchaseReports } from './milk-collection/purchaseReports.ts';
import { purchases } from './milk-collection/purchases.ts';
import { rates } from './milk-collection/rates.ts';
import { sellerPayments } from './milk-collection/sellerPayments.ts';
import { sellers } from './milk-collection/sellers.ts';
import { notifications } from './notifications/notifications.ts';
import { onlineOrders } from './onlineOrders.ts';
import { pages } from './pages.ts';
import { places } from './places.ts';
import { productCategories } from './products/productCategories.ts';
import { products } from './products/products.ts';
import { downloads } from './reports/downloads.ts';
import { dues } from './reports/dues.ts';
import { filters } from './reports/filters.ts';
import { historyReports } from './reports/historyReports.ts';
import { sales } from './reports/sales.ts';
import { salesDownloads } from './reports/salesDownloads.ts';
import { salesRequirements } from './reports/salesRequirements.ts';
import { bookings } from './schedules/bookings.ts';
import { leaves } from './schedules/leaves.ts';
import { schedules } from './schedules/schedules.ts';
import { deliveryPersons } from './staff/deliveryPersons.ts';
import { groupMembers } from './staff/groupMembers.ts';
import { salesGroups } from './staff/salesGroups.ts';

/** The routes of the service. If two of them match a path, the first one answers. */
export const features = [
  files,
  pages,
  places,
  auth,
  account,
  customerAppSettings,
  referrals,
  helpDesk,
  banners,
  dashboard,
  notifications,
  sales,
  salesDownloads,
  salesRequirements,
  downloads,
  filters,
  onlineOrders,
  estoreOrders,
  estoreDeliveries,
  estoreSettings,
  estoreDashboard,
  estoreAreas,
  estoreRequests,
  estoreBuyers,
  sms,
  sellers,
  rates,
  analysis,
  attendance,
  purchases,
  purchaseReports,
  purchaseDownloads,
  sellerPayments,
  products,
  productCategories,
  deliveryPersons,
  salesGroups,
  groupMembers,
  // Must come before `customerProfile`, whose "/customers/:id" also matches "/customers/product_deliveries".
  deliveryList,
  deliveryEntry,
  bulkDeliveries,
  customers,
  customerBulk,
  customerProfile,
  customerAssignments,
  customerCharges,
  customerRates,
  customerBottles,
  bottles,
  customerFiles,
  schedules,
  leaves,
  bookings,
  historyReports,
  dues,
  payments,
  paymentReceipts,
  invoices,
  invoiceSettings,
  expenses,
  expenseCategories,
];
