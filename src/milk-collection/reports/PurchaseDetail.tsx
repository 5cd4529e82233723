import { EndOfList } from '../../components/EndOfList';
import { Page } from '../../components/Foot';
import { List } from '../../components/List';
import { CardLoader } from '../../components/Placeholders';
import { useOpening } from '../../components/useOpening';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { useAppSelector } from '../../core/store';
import { getMcRates } from '../mcRateActions';
import { reportWishes } from '../reportFilter';
import { buyMilkDetailReport } from './mcReportActions';
import { PurchaseCard } from './PurchaseCard';
import { PurchaseFooter } from './PurchaseFooter';
import { PurchaseOptions } from './PurchaseOptions';
import { getDetailsFile, printDetails } from './purchaseFiles';
import { type TabProps, useTabList } from './useTabList';

/** Every purchase, the newest first. A wrong one is put right here. */
export function PurchaseDetail({ filter, filterBar, isInFront }: TabProps) {
  const { milkCollections, meta } = useAppSelector((state) => state.milkCollection.buyMilkDetailReport);
  const wishes = reportWishes(filter);
  async function load(page: number) {
    // A corrected purchase is priced by the charts of today.
    if (page === 1) void getMcRates(true);
    return buyMilkDetailReport({ ...wishes, page });
  }
  const list = useTabList(load, filter, isInFront);
  const menu = useOpening<MilkPurchase>();

  return (
    <Page
      foot={
        <PurchaseFooter
          list={list}
          meta={meta}
          filter={filter}
          hasExcel
          onFile={(wanted) => void getDetailsFile(wishes, wanted)}
          onThermalPrint={() => void printDetails(wishes)}
        />
      }
    >
      {filterBar}
      <List
        list={list}
        data={milkCollections}
        keyExtractor={({ id }) => String(id)}
        renderItem={(purchase) => <PurchaseCard purchase={purchase} onMore={menu.open} />}
        waiting={<CardLoader />}
        end={meta.nextPage ? undefined : <EndOfList />}
      />
      {menu.subject && <PurchaseOptions key={menu.key} visible={menu.visible} onClose={menu.close} purchase={menu.subject} />}
    </Page>
  );
}
