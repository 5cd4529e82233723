import { useOpening } from '../../components/window/useOpening';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { useAppSelector } from '../../core/store';
import { getMcRates } from '../mcRateActions';
import { reportWishes } from '../reportFilter';
import { buyMilkDetailReport } from './mcReportActions';
import { PurchaseCard } from './PurchaseCard';
import { PurchaseOptions } from './PurchaseOptions';
import { getDetailsFile, printDetails } from './purchaseFiles';
import { ReportTab, type TabProps, useTabList } from './ReportTab';

/** Every purchase, the newest first. A wrong one is put right here. */
export function PurchaseDetail(tab: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkDetailReport);
  const wishes = reportWishes(tab.filter);
  const list = useTabList((page, isBGCall) => {
    // A corrected purchase is priced by the charts of today.
    if (page === 1) void getMcRates(true);
    return buyMilkDetailReport({ ...wishes, page, isBGCall });
  }, tab.filter);
  const menu = useOpening<MilkPurchase>();
  return (
    <ReportTab
      {...tab}
      list={list}
      data={milkCollections}
      meta={meta}
      keyExtractor={({ id }) => String(id)}
      renderItem={(purchase) => <PurchaseCard purchase={purchase} onMore={menu.open} />}
      files={{
        hasExcel: true,
        onFile: (wanted) => void getDetailsFile(wishes, wanted),
        onThermalPrint: () => void printDetails(wishes),
      }}
    >
      {menu.subject && (
        <PurchaseOptions key={menu.key} visible={menu.visible} onClose={menu.close} purchase={menu.subject} onChanged={list.update} />
      )}
    </ReportTab>
  );
}
