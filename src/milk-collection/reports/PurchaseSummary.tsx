import { useState } from 'react';
import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { CardLoader } from '../../components/Placeholders';
import { useOpening } from '../../components/useOpening';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { useAppSelector } from '../../core/store';
import { PayModal } from '../payments/PayModal';
import { reportWishes } from '../reportFilter';
import { buyMilkReport } from './mcReportActions';
import { PurchaseFooter } from './PurchaseFooter';
import { getSummaryFile, printSummary } from './purchaseFiles';
import { SellerSummaryCard } from './SellerSummaryCard';
import { SummaryOptions } from './SummaryOptions';
import { type TabProps, useTabList } from './useTabList';

/** What each seller brought and is owed; he is paid from here. */
export function PurchaseSummary({ filter, filterBar, isInFront }: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkReport);
  const wishes = reportWishes(filter);
  const list = useTabList((page) => buyMilkReport({ ...wishes, page }), filter, isInFront);
  const [paid, setPaid] = useState<SellerPurchaseSummary>();
  const menu = useOpening<SellerPurchaseSummary>();

  return (
    <Page
      foot={
        <PurchaseFooter
          list={list}
          meta={meta}
          filter={filter}
          onFile={({ print }) => void getSummaryFile(wishes, print)}
          onThermalPrint={() => void printSummary(wishes)}
        />
      }
    >
      {filterBar}
      <List
        list={list}
        data={milkCollections}
        keyExtractor={({ seller_customer_id }) => String(seller_customer_id)}
        renderItem={(summary, index) => <SellerSummaryCard summary={summary} index={index} onPay={setPaid} onMore={menu.open} />}
        waiting={<CardLoader />}
        end={meta.nextPage ? undefined : <EndOfList />}
      />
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
    </Page>
  );
}
