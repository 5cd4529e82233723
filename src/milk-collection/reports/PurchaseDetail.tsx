/*
 * Connects the list of single purchases to the store, the downloads and the options menu. Loading
 * puts rows and totals into the store, and the selector brings them back for `ReportTab` to draw.
 * A card's menu button opens `PurchaseOptions` for that purchase, and a change made there calls
 * `list.update`.
 */
import { useOpening } from '../../components/window/useOpening';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { useAppSelector } from '../../core/store';
import { getMcRates } from '../mcRateActions';
import { reportCriteria } from '../reportFilter';
import { buyMilkDetailReport } from './mcReportActions';
import { PurchaseCard } from './PurchaseCard';
import { PurchaseOptions } from './PurchaseOptions';
import { getDetailsFile, printDetails } from './purchaseFiles';
import { ReportTab, type TabProps, useTabList } from './ReportTab';

/** Every purchase, newest first. The user can correct mistakes here. */
export function PurchaseDetail(tab: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkDetailReport);
  // The list and both kinds of files share these criteria, so a download covers the same filter as
  // the screen.
  const criteria = reportCriteria(tab.filter);
  const list = useTabList((page, isBGCall) => {
    // The form to correct a purchase needs the current charts.
    if (page === 1) void getMcRates(true);
    // The page and the background flag come after the spread, so they win over any criteria of the
    // same name. This request doesn't wait for the charts.
    return buyMilkDetailReport({ ...criteria, page, isBGCall });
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
        onFile: (wanted) => void getDetailsFile(criteria, wanted),
        onThermalPrint: () => void printDetails(criteria),
      }}
    >
      {menu.render((window, purchase) => (
        <PurchaseOptions {...window} purchase={purchase} onChanged={list.update} />
      ))}
    </ReportTab>
  );
}
