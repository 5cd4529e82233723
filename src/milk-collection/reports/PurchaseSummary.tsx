import { useState } from 'react';
import { useOpening } from '../../components/window/useOpening';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { useAppSelector } from '../../core/store';
import { PayModal } from '../payments/PayModal';
import { reportWishes } from '../reportFilter';
import { buyMilkReport } from './mcReportActions';
import { getSummaryFile, printSummary } from './purchaseFiles';
import { ReportTab, type TabProps, useTabList } from './ReportTab';
import { SellerSummaryCard } from './SellerSummaryCard';
import { SummaryOptions } from './SummaryOptions';

/** What each seller brought and is owed; he is paid from here. */
export function PurchaseSummary(tab: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkReport);
  const { filter } = tab;
  const wishes = reportWishes(filter);
  const list = useTabList((page, isBGCall) => buyMilkReport({ ...wishes, page, isBGCall }), filter);
  const [paid, setPaid] = useState<SellerPurchaseSummary>();
  const menu = useOpening<SellerPurchaseSummary>();
  return (
    <ReportTab
      {...tab}
      list={list}
      data={milkCollections}
      meta={meta}
      keyExtractor={({ seller_customer_id }) => String(seller_customer_id)}
      renderItem={(summary, index) => <SellerSummaryCard summary={summary} index={index} onPay={setPaid} onMore={menu.open} />}
      files={{
        onFile: ({ print }) => void getSummaryFile(wishes, print),
        onThermalPrint: () => void printSummary(wishes),
      }}
    >
      {paid && (
        <PayModal
          sellerId={paid.seller_customer_id}
          sellerName={paid.name}
          sellerMobile={paid.mobile_no}
          totalAmount={paid.grand_total_amount}
          billDate={filter.endDate}
          onClose={() => setPaid(undefined)}
          callback={(sellerId) => void buyMilkReport({ ...wishes, sellerId, isUpdate: true })}
        />
      )}
      {menu.subject && <SummaryOptions key={menu.key} visible={menu.visible} onClose={menu.close} filter={filter} seller={menu.subject} />}
    </ReportTab>
  );
}
