/*
 * Connects the list of sellers to the store, the payment window and the options menu. The rows and
 * totals come from the store, which `buyMilkReport` fills. Paying and the menu each have their own
 * opening, which remembers the seller whose card was pressed. After a payment, `showPayment`
 * brings that seller's card up to date without loading the whole list, unless that fails.
 */
import { useOpening } from '../../components/window/useOpening';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { useAppSelector } from '../../core/store';
import { PayModal } from '../payments/PayModal';
import { reportCriteria } from '../reportFilter';
import { buyMilkReport } from './mcReportActions';
import { getSummaryFile, printSummary } from './purchaseFiles';
import { ReportTab, type TabProps, useTabList } from './ReportTab';
import { SellerSummaryCard } from './SellerSummaryCard';
import { SummaryOptions } from './SummaryOptions';

/** The purchases by seller, with the amounts due and a button to pay. */
export function PurchaseSummary(tab: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkReport);
  const { filter } = tab;
  // Used for the list, the files and the refresh after a payment, so all of them keep to the same
  // filter.
  const criteria = reportCriteria(filter);
  const list = useTabList((page, isBGCall) => buyMilkReport({ ...criteria, page, isBGCall }), filter);
  const payment = useOpening<SellerPurchaseSummary>();
  const menu = useOpening<SellerPurchaseSummary>();

  // Asks for the report again with the same criteria but for the paid seller alone. The result is
  // applied through `show()` only on success; a failure reloads the list instead.
  async function showPayment(sellerId: number) {
    const result = await buyMilkReport({ ...criteria, sellerId, isUpdate: true });
    if (result.success) result.show();
    // Otherwise, the card would still show the amount as due.
    else list.update();
  }

  return (
    <ReportTab
      {...tab}
      list={list}
      data={milkCollections}
      meta={meta}
      keyExtractor={({ seller_customer_id }) => String(seller_customer_id)}
      renderItem={(summary, index) => <SellerSummaryCard summary={summary} index={index} onPay={payment.open} onMore={menu.open} />}
      files={{
        // Takes only `print` from the choice, as this tab doesn't set `hasExcel`. Without a
        // `sellerId`, the file covers the sellers of the filter, unlike the one from a seller's
        // own menu.
        onFile: ({ print }) => void getSummaryFile(criteria, print),
        onThermalPrint: () => void printSummary(criteria),
      }}
    >
      {payment.render((window, { seller_customer_id, name, mobile_no, grand_total_amount }) => (
        <PayModal
          {...window}
          sellerId={seller_customer_id}
          sellerName={name}
          sellerMobile={mobile_no}
          totalAmount={grand_total_amount}
          billDate={filter.endDate}
          callback={showPayment}
        />
      ))}
      {menu.render((window, seller) => (
        <SummaryOptions {...window} filter={filter} seller={seller} />
      ))}
    </ReportTab>
  );
}
