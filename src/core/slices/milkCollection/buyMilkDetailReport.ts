import { changeById, noPage, removeById } from '../rows';
import { type PurchaseMetaAnswer, purchaseMetaOf, startingPurchaseMeta } from './buyMilkReport';

/** One purchase from a seller. */
export type MilkPurchase = { id: number; seller_customer_id: number; total_amount: number };

type BuyMilkDetailReportAction =
  | {
      type: 'GET_BUY_MILK_DETAIL_REPORT' | 'ADD_MORE_BUY_MILK_DETAIL_REPORT';
      milkCollections: MilkPurchase[];
      meta: PurchaseMetaAnswer;
    }
  | { type: 'DELETE_BUY_MILK_DETAIL_REPORT'; milkBuyId: number }
  | { type: 'UPDATE_BUY_MILK_DETAIL_REPORT'; id: number | string; milkCollection: MilkPurchase };

const initial = { milkCollections: [] as MilkPurchase[], meta: startingPurchaseMeta(noPage) };

export function buyMilkDetailReport(state = initial, action: BuyMilkDetailReportAction): typeof initial {
  switch (action.type) {
    case 'GET_BUY_MILK_DETAIL_REPORT':
      return { milkCollections: action.milkCollections, meta: purchaseMetaOf(action.meta) };
    case 'ADD_MORE_BUY_MILK_DETAIL_REPORT':
      return { milkCollections: [...state.milkCollections, ...action.milkCollections], meta: purchaseMetaOf(action.meta) };
    case 'DELETE_BUY_MILK_DETAIL_REPORT':
      return { ...state, milkCollections: removeById(state.milkCollections, action.milkBuyId) };
    case 'UPDATE_BUY_MILK_DETAIL_REPORT':
      return { ...state, milkCollections: changeById(state.milkCollections, Number(action.id), () => action.milkCollection) };
    default:
      return state;
  }
}
