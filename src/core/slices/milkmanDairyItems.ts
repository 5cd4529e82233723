import { changeById } from './rows';

/** How many days before the delivery bookings close; -1 means never. Needs a time to take effect. */
type CutOffDay = -1 | 0 | 1 | 2;

export type MilkmanProduct = {
  id: number;
  product_name: string;
  /** Includes GST, if there is any. */
  price: number;
  product_mrp: number | null;
  gst_percentage: number | null;
  unit: string;
  pic: string;
  position: number;
  in_stock: boolean;
  detail: string;
  /** The customer returns the empty container. */
  empty_returnable: boolean;
  product_category_id: number | null;
  product_category_name: string | null;
  /** Shown in the customer app. */
  is_public: boolean;
  m_cut_off_day: CutOffDay;
  m_cut_off_time: string;
  e_cut_off_day: CutOffDay;
  e_cut_off_time: string;
  cust_can_subscribe: boolean;
  cust_can_chg_subscribe: boolean;
  m_subs_cut_off_day: CutOffDay;
  m_subs_cut_off_time: string;
  e_subs_cut_off_day: CutOffDay;
  e_subs_cut_off_time: string;
};

type DairyItemsAction =
  | { type: 'MILKMAN_DAIRY_ITEMS'; data: MilkmanProduct[] }
  | { type: 'MILKMAN_DAIRY_ITEMS_UPDATE'; productId: number; changed: Partial<MilkmanProduct> };

const initial = { milkmanDairyItems: [] as MilkmanProduct[] };

/** The dairy's products, in the owner's order. */
export function milkmanDairyItems(state = initial, action: DairyItemsAction): typeof initial {
  switch (action.type) {
    case 'MILKMAN_DAIRY_ITEMS':
      return { milkmanDairyItems: action.data };
    case 'MILKMAN_DAIRY_ITEMS_UPDATE': {
      const change = (row: MilkmanProduct) => ({ ...row, ...action.changed });
      return { milkmanDairyItems: changeById(state.milkmanDairyItems, action.productId, change) };
    }
    default:
      return state;
  }
}
