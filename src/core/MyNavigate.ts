/*
 * Chooses between the newer and the older screen by asking `Permission.isV2User()` at each call,
 * then hands a copy of the caller's parameters to `navigate`. Only the newer summary and detail
 * reports get default dates.
 */
import { firstAndLastDateOfMonth } from './Lib/dates';
import { navigate } from './navigation';
import { Permission } from './Permission';
import type { PaymentParams, ReceiptParams, ReportParams } from './routes';

/** The default dates of the newer sales reports. */
function thisMonth() {
  // Worked out at each call, so an app left open past the end of a month moves on to the new one.
  const { firstDay, lastDay } = firstAndLastDateOfMonth(new Date());
  return { startDate: firstDay, endDate: lastDay };
}

/** Opens report and payment screens, each in the version for the account's generation. */
export const MyNavigate = {
  navigateToKxSalesReportSelection() {
    navigate(Permission.isV2User() ? 'v2SalesReport' : 'orderHistory');
  },
  kxSummaryOrderReport(params: ReportParams = {}) {
    // The caller's parameters come last and win over the defaults, even a date that is present but
    // undefined.
    if (Permission.isV2User()) navigate('v2SalesSummaryReport', { ...thisMonth(), ...params });
    else navigate('summaryOrderReport', { ...params });
  },
  kxDetailOrderReport(params: ReportParams = {}) {
    if (Permission.isV2User()) navigate('v2SalesDetailReport', { ...thisMonth(), ...params });
    else navigate('detailOrderReport', { ...params });
  },
  kxPaymentHistoryReport(params: PaymentParams = {}) {
    navigate(Permission.isV2User() ? 'v2ReceivedPayments' : 'paymentHistory', { ...params });
  },
  kxPaymentReceipt(params: ReceiptParams = {}) {
    navigate(Permission.isV2User() ? 'v2PaymentReceipt' : 'paymentHistory', { ...params });
  },
};
