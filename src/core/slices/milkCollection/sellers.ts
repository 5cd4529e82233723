import { changeById, removeById } from '../rows';
import type { BuyType } from './buyTypes';

/** A product that the dairy buys from a seller. */
export type SellerProduct = {
  id: number;
  /** The product in the dairy's own list. */
  milkman_product_id: number;
  product_name: string;
  buy_type: BuyType;
  fix_rate: number | null;
};

/** A person from whom the dairy buys. */
export type Seller = {
  id: number;
  /** A short number by which the user finds the seller in the queue. */
  code: number;
  name: string;
  /** "0000000000" if there is none. */
  mobile_no: string;
  address: string;
  /** The dairy can buy only from active sellers. */
  active: boolean;
  position: number;
  products: SellerProduct[];
  /** The amount that the dairy owes the seller; below 0, it is an advance. */
  due_adv_amount: number;
};

type SellersAction =
  | { type: 'GET_MC_SELLERS'; sellers: Seller[]; positions: number[] }
  | { type: 'UPDATE_SELLER_CUSTOMER'; sellerId: number; seller: Partial<Seller> }
  | { type: 'DELETE_SELLER_CUSTOMER'; sellerId: number };

const initial = { sellers: [] as Seller[], positions: [] as number[] };

/** Fields that are missing in a response keep their values. Screens crash without the list of products. */
const changed = (seller: Seller, record?: Partial<Seller>): Seller => ({
  ...seller,
  ...record,
  products: record?.products || seller.products,
});

export function sellers(state = initial, action: SellersAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_SELLERS':
      return { sellers: action.sellers.map((seller) => ({ ...seller, products: seller.products || [] })), positions: action.positions };
    case 'UPDATE_SELLER_CUSTOMER':
      return { ...state, sellers: changeById(state.sellers, action.sellerId, (row) => changed(row, action.seller)) };
    case 'DELETE_SELLER_CUSTOMER':
      return { ...state, sellers: removeById(state.sellers, action.sellerId) };
    default:
      return state;
  }
}
