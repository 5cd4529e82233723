/*
 * Keeps the single purchases of the detail report, with the paging state and the totals of the
 * whole report in `meta`. A first page replaces the rows and a later one is merged in, and both
 * take `meta` from the response through `purchaseMetaOf`, which the summary report uses too.
 * Deleting or updating a purchase changes the rows alone.
 */
import { addPage, changeById, noPage, removeById } from '../rows';
import { type PurchaseMetaResponse, purchaseMetaOf, startingPurchaseMeta } from './buyMilkReport';
import type { BuyType, DayShift, MilkType } from './buyTypes';

/** One purchase from a seller. */
export type MilkPurchase = {
  id: number;
  seller_customer_id: number;
  code: number;
  name: string;
  seller_customer_product_id: number;
  product_name: string;
  unit: string;
  quantity: number;
  /** With a fixed price, both are null; with a price by fat alone, `snf` is. */
  fat: number | null;
  snf: number | null;
  rate: number;
  total_amount: number;
  milk_type: MilkType | null;
  purchase_date: string;
  day_shift: DayShift;
  buy_type: BuyType;
  note: string | null;
};

type BuyMilkDetailReportAction =
  | {
      type: 'GET_BUY_MILK_DETAIL_REPORT' | 'ADD_MORE_BUY_MILK_DETAIL_REPORT';
      milkCollections: MilkPurchase[];
      meta: PurchaseMetaResponse;
    }
  | { type: 'DELETE_BUY_MILK_DETAIL_REPORT'; milkBuyId: number }
  | { type: 'UPDATE_BUY_MILK_DETAIL_REPORT'; id: number | string; milkCollection: MilkPurchase };

/**
 * `startingPurchaseMeta` adds zero totals to the empty page, so the state has the same shape
 * before and after the first load.
 */
const initial = { milkCollections: [] as MilkPurchase[], meta: startingPurchaseMeta(noPage) };

export function buyMilkDetailReport(state = initial, action: BuyMilkDetailReportAction): typeof initial {
  switch (action.type) {
    case 'GET_BUY_MILK_DETAIL_REPORT':
      return { milkCollections: action.milkCollections, meta: purchaseMetaOf(action.meta) };
    case 'ADD_MORE_BUY_MILK_DETAIL_REPORT':
      return { milkCollections: addPage(state.milkCollections, action.milkCollections), meta: purchaseMetaOf(action.meta) };
    case 'DELETE_BUY_MILK_DETAIL_REPORT':
      return { ...state, milkCollections: removeById(state.milkCollections, action.milkBuyId) };
    // The id may be a string, so it is converted before the comparison: "12" finds purchase 12.
    // The row is replaced as a whole and not merged, so the action must carry the complete
    // purchase.
    case 'UPDATE_BUY_MILK_DETAIL_REPORT':
      return { ...state, milkCollections: changeById(state.milkCollections, Number(action.id), () => action.milkCollection) };
    default:
      return state;
  }
}
