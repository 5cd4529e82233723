import { addPage, type PageMeta, type PageResponse, pageOf } from '../rows';

/** The purchases from one seller on the chosen dates. */
export type SellerPurchaseSummary = {
  seller_customer_id: number;
  name: string;
  mobile_no: string;
  products: {
    product_name: string;
    fat_avg: number | null;
    snf_avg: number | null;
    total_quantity: number;
    unit: string;
    total_amount: number;
  }[];
  /** The amount that the dairy owed before the first of these dates; below 0, it is an advance. */
  past_due_amount: number;
  month_paid: number;
  grand_total_amount: number;
};

export type PurchaseMetaResponse = PageResponse & {
  overall_avg_snf: number;
  overall_avg_fat: number;
  overall_total_amount: number;
  overall_total_quantity: number;
};

/** The page, and the totals of the whole report. Both the summary and the detail report have them. */
export const purchaseMetaOf = (meta: PurchaseMetaResponse) => ({
  ...pageOf(meta),
  avgSnf: Number(meta.overall_avg_snf ?? 0),
  avgFat: Number(meta.overall_avg_fat ?? 0),
  totalAmount: Number(meta.overall_total_amount ?? 0),
  totalQuantity: Number(meta.overall_total_quantity ?? 0),
});
export type PurchaseMeta = ReturnType<typeof purchaseMetaOf>;
export const startingPurchaseMeta = (page: PageMeta): PurchaseMeta => ({ ...page, avgSnf: 0, avgFat: 0, totalAmount: 0, totalQuantity: 0 });

type BuyMilkReportAction =
  | { type: 'GET_BUY_MILK_REPORT' | 'ADD_BUY_MILK_REPORT'; milkCollections: SellerPurchaseSummary[]; meta: PurchaseMetaResponse }
  /** Updates one seller's row from a report of that seller alone. */
  | { type: 'UPDATE_BUY_MILK_REPORT'; milkCollections: SellerPurchaseSummary[]; sellerId?: number | null };

const initial = {
  milkCollections: [] as SellerPurchaseSummary[],
  // No next page before the first load, so that the list doesn't request one by itself.
  meta: startingPurchaseMeta({ currentPage: 1, nextPage: null }),
};

export function buyMilkReport(state = initial, action: BuyMilkReportAction): typeof initial {
  switch (action.type) {
    case 'GET_BUY_MILK_REPORT':
      return { milkCollections: action.milkCollections, meta: purchaseMetaOf(action.meta) };
    case 'ADD_BUY_MILK_REPORT':
      return {
        milkCollections: addPage(state.milkCollections, action.milkCollections, ({ seller_customer_id }) => seller_customer_id),
        meta: purchaseMetaOf(action.meta),
      };
    case 'UPDATE_BUY_MILK_REPORT': {
      const [fresh] = action.milkCollections;
      const change = (row: SellerPurchaseSummary) => (row.seller_customer_id === action.sellerId ? { ...row, ...fresh } : row);
      return { ...state, milkCollections: state.milkCollections.map(change) };
    }
    default:
      return state;
  }
}
